using System.Numerics;

namespace Quillmere.Engine.Inputs;

/// <summary>A finger on the screen, or the mouse while its main button is held.</summary>
/// <param name="Id">Stays the same from touch-down to release.</param>
/// <param name="Position">In pixels, y upwards.</param>
/// <param name="Phase">What happened in this frame.</param>
public readonly record struct Touch(int Id, Vector2 Position, TouchPhase Phase)
{
    /// <summary>The id under which the mouse appears among the touches.</summary>
    public const int Mouse = -1;

    public bool IsMouse => Id == Mouse;

    public bool IsDown => Phase is not (TouchPhase.Ended or TouchPhase.Cancelled);
}
