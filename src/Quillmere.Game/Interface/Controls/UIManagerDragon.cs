/*
 * Derives a panel's left and right edges from one number.
 */
using Quillmere.Engine;
using Quillmere.Engine.Widgets;

namespace Quillmere.Interface;

/// <summary>Lets a control shift the edges of a panel.</summary>
public sealed class UIManagerDragon : Component
{
    public Widget _panelContainer = null!;

    public void ChangeUI(float normalOffset)
    {
        // An offset of 0.5 gives left 0.5 and right 1; 3 gives left -2 and right 1.5, since right
        // grows only past 2.
        var (left, right) = (1 - normalOffset, MathF.Max(normalOffset / 2, 1));
        (_panelContainer.LeftEdge, _panelContainer.RightEdge) = (new Edge(left, MathF.Abs(left)), new Edge(right, right));
    }
}
