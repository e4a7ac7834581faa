namespace Quillmere.Engine.Inputs;

/// <summary>What the player's fingers, mouse and keys did this frame.</summary>
public sealed class InputState(Stage stage)
{
    /// <summary>Takes over what the window has gathered since the last frame.</summary>
    internal void Step() => _ = stage;

    /// <summary>Finds out what lies under the pointer, after everything has moved and before the late phase.</summary>
    internal void Settle() { }
}
