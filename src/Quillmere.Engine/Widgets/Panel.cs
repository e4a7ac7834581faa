using Quillmere.Engine.Drawing;

namespace Quillmere.Engine.Widgets;

/// <summary>Keeps the widgets in it together in the drawing order and, if asked to, cuts off what reaches out of it.</summary>
public class Panel : Widget
{
    /// <summary>Hides whatever lies outside the box, board objects and particles included, and makes it untouchable there.</summary>
    public bool Clips
    {
        get;
        set
        {
            field = value;
            ShapeClip();
        }
    }

    /// <summary>The widgets of this panel but not of panels in it, in the order in which they are drawn.</summary>
    internal List<Widget> Members { get; } = [];

    protected override void OnEnable()
    {
        base.OnEnable();
        ShapeClip();
    }

    protected override void OnResize()
    {
        base.OnResize();
        ShapeClip();
    }

    private void ShapeClip()
    {
        if (!IsLive)
            return;

        var area = Clips ? SceneObject.GetOrAdd<ClipArea>() : Get<ClipArea>();
        if (area is null)
            return;

        area.Enabled = Clips;
        area.Set(Low, High);
    }
}
