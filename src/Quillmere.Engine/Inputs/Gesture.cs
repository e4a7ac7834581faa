using System.Numerics;

namespace Quillmere.Engine.Inputs;

/// <summary>What is a tap, and what is a drag already: the same for widgets, for the board and for the world behind it.</summary>
public static class Gesture
{
    /// <summary>A tap is shorter, and after it a second one has as long to make it a double tap.</summary>
    public const float TapSeconds = 0.6f;

    private const float DragInches = 0.1f;

    /// <summary>Whether a finger that has moved so far, in pixels, wants to drag and not to tap.</summary>
    public static bool IsDrag(Vector2 from, Vector2 to) => Vector2.Distance(from, to) > DragInches * Stage.Current.Screen.DotsPerInch;
}
