namespace Quillmere.Engine.Motion;

/// <summary>All running tweens.</summary>
public sealed class Motions(Stage stage)
{
    internal void Step() => _ = stage;
}
