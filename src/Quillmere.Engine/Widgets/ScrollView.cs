using System.Numerics;

namespace Quillmere.Engine.Widgets;

/// <summary>
/// Moves a content that is longer than the panel on the same object: by dragging, wheel, scroll bar or code. What is let go glides on and
/// springs back from the ends.
/// </summary>
public sealed class ScrollView : Touchable
{
    private const float WheelStep = 160;
    private const float MostSpeed = 6000;

    /// <summary>How fast a gliding content slows down, and how fast it springs to where it belongs.</summary>
    private const float Friction = 2.6f;
    private const float Stiffness = 12;

    /// <summary>The object that moves; everything in it counts as content.</summary>
    public SceneObject content = null!;

    /// <summary>Shows which part is visible, and lets the player take it.</summary>
    public ScrollBar? bar;

    private Vector2 _home;
    private Vector2 _offset;
    private Vector2 _speed;
    private Vector2? _goal;
    private Vector2 _grabbedAt;
    private Vector2 _offsetAtGrab;
    private Vector2 _offsetBefore;
    private bool _isHeld;

    public bool IsHorizontal { get; set; }

    public bool IsVertical { get; set; } = true;

    /// <summary>Room around the content at both ends.</summary>
    public float Padding { get; set; }

    /// <summary>How far the content has moved from its beginning: towards the end side, and down.</summary>
    public Vector2 Offset
    {
        get => _offset;
        set
        {
            _offset = value;
            _goal = null;
            _speed = default;
            Show();
        }
    }

    /// <summary>The greatest offset; zero where everything fits.</summary>
    public Vector2 Range { get; private set; }

    /// <summary>Whether there is more than the window shows.</summary>
    public bool IsNeeded => Range != Vector2.Zero;

    public bool IsMoving => _isHeld || _speed != Vector2.Zero || _goal is not null;

    /// <summary>So fast that a finger on it means to stop it and not to press what happens to fly by.</summary>
    internal bool IsRushing => _speed.Length() > 400;

    protected internal override bool IsControl => false;

    private Widget Window => Box ?? Get<Widget>() ?? throw new InvalidOperationException($"{this} needs a panel on its object.");

    private Vector2 Axes => new(IsHorizontal ? 1 : 0, IsVertical ? 1 : 0);

    /// <summary>From the directions of the window to those of the offset.</summary>
    private Vector2 Signs => new(Stage.Widgets.IsRightToLeft ? -1 : 1, -1);

    /// <summary>Shows the beginning.</summary>
    public void ResetPosition() => Offset = Vector2.Zero;

    /// <summary>Shows a share of the way from the beginning to the end, 0 to 1.</summary>
    public void SetDragAmount(float x, float y)
    {
        Stage.Widgets.Settle();
        Offset = Range * new Vector2(x, y);
    }

    /// <summary>Brings an object of the content to the middle, as far as the ends allow.</summary>
    public void CentreOn(SceneObject child, bool atOnce = false)
    {
        Stage.Widgets.Settle();
        var window = Window;
        var place = window.SceneObject.ToLocal(child.Position);
        var way = new Vector2(place.X, place.Y) - (window.Low + window.High) / 2;
        var goal = Clamped(_offset + Signs * way * Axes);
        if (atOnce)
            Offset = goal;
        else
            (_goal, _speed) = (goal, default);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        Stage.Widgets.Add(this);
        bar?.Attach(this);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        Stage.Widgets.Remove(this);
        Release();
        _speed = default;
    }

    protected override void OnStep()
    {
        if (!IsMoving && _offset == Clamped(_offset))
            return;

        var seconds = Stage.Clock.UnscaledDelta;
        if (seconds <= 0)
            return;

        if (_isHeld)
        {
            var speed = (_offset - _offsetBefore) / seconds;
            _speed = Vector2.Lerp(_speed, Vector2.Clamp(speed, new Vector2(-MostSpeed), new Vector2(MostSpeed)), 0.5f);
            _offsetBefore = _offset;
            return;
        }

        var spring = 1 - MathF.Exp(-Stiffness * seconds);
        if (_goal is { } goal)
        {
            _offset += (goal - _offset) * spring;
            if ((goal - _offset).Length() < 0.5f)
                (_offset, _goal) = (goal, null);
        }
        else
        {
            _offset += _speed * seconds;
            var inside = Clamped(_offset);
            _speed *= MathF.Exp(-(inside == _offset ? Friction : 2 * Stiffness) * seconds);
            if (_speed.Length() < 20)
                _speed = default;
            _offset = _speed == default && Vector2.Distance(_offset, inside) < 0.5f ? inside : Vector2.Lerp(_offset, inside, spring);
        }

        Show();
    }

    internal bool Takes(Vector2 way) => IsLive && IsNeeded && (MathF.Abs(way.X) > MathF.Abs(way.Y) ? Range.X > 0 : Range.Y > 0);

    internal void Grab(Contact contact)
    {
        _isHeld = true;
        _goal = null;
        _speed = default;
        _grabbedAt = contact.In(SceneObject);
        _offsetAtGrab = _offsetBefore = _offset;
    }

    internal void Pull(Contact contact)
    {
        var wanted = _offsetAtGrab - Signs * (contact.In(SceneObject) - _grabbedAt) * Axes;
        var inside = Clamped(wanted);
        _offset = inside + (wanted - inside) * 0.4f;
        Show();
    }

    internal void Release() => _isHeld = false;

    internal void Turn(float notches)
    {
        var way = IsVertical && Range.Y > 0 ? Vector2.UnitY : Vector2.UnitX;
        _goal = Clamped((_goal ?? _offset) - way * notches * WheelStep);
        _speed = default;
    }

    /// <summary>
    /// Measures the content after widgets have been arranged, and keeps it in the window: across the way it moves, in the middle.
    /// </summary>
    internal void Fit()
    {
        var window = Window;
        var (low, high) = (new Vector2(float.PositiveInfinity), new Vector2(float.NegativeInfinity));
        Measure(content, Vector2.Zero, Vector2.One, ref low, ref high);
        if (low.X > high.X)
            (low, high) = (Vector2.Zero, Vector2.Zero);

        var room = window.Size - new Vector2(2 * Padding);
        Range = Vector2.Max(Vector2.Zero, high - low - room) * Axes;
        var isRightToLeft = Stage.Widgets.IsRightToLeft;
        var middle = (window.Low + window.High - low - high) / 2;
        _home = new Vector2(
            !IsHorizontal ? middle.X : isRightToLeft ? window.High.X - Padding - high.X : window.Low.X + Padding - low.X,
            !IsVertical ? middle.Y : window.High.Y - Padding - high.Y);
        if (!_isHeld && _speed == default && _goal is null)
            _offset = Clamped(_offset);
        Show();
    }

    private Vector2 Clamped(Vector2 offset) => Vector2.Clamp(offset, Vector2.Zero, Range);

    private void Show()
    {
        content.LocalPosition = new Vector3(_home - Signs * _offset, content.LocalPosition.Z);
        bar?.Show();
    }

    private static void Measure(SceneObject node, Vector2 place, Vector2 scale, ref Vector2 low, ref Vector2 high)
    {
        if (node.Get<Widget>() is { IsLive: true } box)
        {
            var (a, b) = (place + box.Low * scale, place + box.High * scale);
            low = Vector2.Min(low, Vector2.Min(a, b));
            high = Vector2.Max(high, Vector2.Max(a, b));
            if (box is Panel { Clips: true })
                return;
        }

        for (var i = 0; i < node.Children.Count; i++)
        {
            var child = node.Children[i];
            if (!child.Active)
                continue;

            var (at, size) = (child.LocalPosition, Entrance.FinalScaleOf(child));
            Measure(child, place + new Vector2(at.X, at.Y) * scale, scale * new Vector2(size.X, size.Y), ref low, ref high);
        }
    }
}
