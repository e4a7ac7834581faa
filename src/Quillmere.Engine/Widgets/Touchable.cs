using System.Numerics;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Inputs;

namespace Quillmere.Engine.Widgets;

/// <summary>Catches touches, so that nothing behind it gets them, and tells what happens: over its object's <see cref="Area"/>
/// if there is one, else over its widget, grown to the size of a fingertip. Works in the world too.</summary>
public class Touchable : Component
{
    private const float LeastSize = 96;

    /// <summary>How far a finger may slip off without letting go: pressed buttons shrink.</summary>
    private const float Slack = 24;

    /// <summary>
    /// Pressed and released without leaving it. Handlers run in the order in which they were added; set none to clear them.
    /// </summary>
    public Action? Tapped { get; set; }

    /// <summary>For what covers much of the screen: a finger that drags across it meant something below, and has not tapped it.</summary>
    public bool IgnoresDrags { get; set; }

    public Action? Pressed { get; set; }

    /// <summary>Ends a press wherever the finger is by then.</summary>
    public Action? Released { get; set; }

    /// <summary>The mouse has come over it.</summary>
    public Action? Entered { get; set; }

    public Action? Left { get; set; }

    /// <summary>Held down at the moment, with the finger still on it.</summary>
    public bool IsPressed { get; private set; }

    public bool IsHovered { get; private set; }

    /// <summary>Whether it does more than keep touches from what lies behind it.</summary>
    protected internal virtual bool IsControl => Tapped is not null || Pressed is not null || Released is not null;

    /// <summary>Whether a moving finger is its business, so that no list around it takes the finger away.</summary>
    protected internal virtual bool KeepsDrags => false;

    /// <summary>Whether it tells its handlers what the finger does.</summary>
    protected virtual bool Reacts => true;

    internal Widget? Box { get; private set; }

    internal Area? Area { get; private set; }

    protected override void OnEnable() => Stage.Widgets.Pointer.Add(this);

    protected override void OnDisable()
    {
        Stage.Widgets.Pointer.Remove(this);
        Hover(false);
        if (IsPressed)
            Press(false);
    }

    /// <summary>The look has to follow <see cref="IsPressed"/> or <see cref="IsHovered"/>.</summary>
    protected virtual void OnStateChange() { }

    protected virtual void OnPress(Contact contact) { }

    protected virtual void OnDrag(Contact contact) { }

    protected virtual void OnRelease(Contact contact) { }

    protected virtual void OnTap(Contact contact) => Handlers.Run(Tapped, this);

    internal Hit Test(Vector2 worldPoint)
    {
        if (Box is { IsLive: false } or null)
            Box = Get<Widget>();
        if (Area is { IsDestroyed: true } or null)
            Area = Get<Area>();
        if (Area is not null)
            return Area.IsLive && Area.Contains(worldPoint) && ClipArea.Shows(SceneObject, worldPoint) ? Hit.Exact : Hit.None;
        if (Box is null || Box.ShownOpacity <= 0)
            return Hit.None;

        var place = SceneObject.ToLocal(new Vector3(worldPoint, 0));
        var point = new Vector2(place.X, place.Y);
        var (low, high) = (Box.Low, Box.High);
        var margin = Vector2.Max(new Vector2(IsPressed ? Slack : 0), (new Vector2(LeastSize) - (high - low)) / 2);
        if (point.X < low.X - margin.X || point.X > high.X + margin.X || point.Y < low.Y - margin.Y || point.Y > high.Y + margin.Y
            || !ClipArea.Shows(SceneObject, worldPoint))
            return Hit.None;
        return Box.Contains(point) ? Hit.Exact : Hit.Near;
    }

    internal void Hover(bool over)
    {
        if (IsHovered == over)
            return;

        IsHovered = over;
        OnStateChange();
        Handlers.Run(over ? Entered : Left, this);
    }

    internal void Press(bool down)
    {
        if (IsPressed == down)
            return;

        IsPressed = down;
        OnStateChange();
    }

    internal void Begin(Contact contact)
    {
        Press(true);
        OnPress(contact);
        if (Reacts)
            Handlers.Run(Pressed, this);
    }

    internal void Drag(Contact contact) => OnDrag(contact);

    internal void Finish(Contact contact, bool isTap)
    {
        Press(false);
        OnRelease(contact);
        if (Reacts)
            Handlers.Run(Released, this);
        if (!isTap)
            return;

        if (IsControl && Reacts)
            Stage.Widgets.Pointer.TellTap(this);
        OnTap(contact);
    }

    internal enum Hit { None, Near, Exact }
}
