using System.Numerics;

namespace Quillmere.Engine.Widgets;

/// <summary>How a widget finds its place. What neither holds nor anchors it stays where the object is put.</summary>
public partial class Widget
{
    private Edges? _edges;

    /// <summary>Where holds and anchors have put the object; not a number along an axis that they leave alone.</summary>
    private Vector2 _place = new(float.NaN);

    /// <summary>What the widget keeps its distance from.</summary>
    public Hold Hold { get; set => Replace(ref field, value); }

    /// <summary>The distance of <see cref="Hold"/>, measured inwards; from a middle, towards the end and down.</summary>
    public Vector2 At { get; set => Replace(ref field, value); }

    /// <summary>What holds and anchors measure by, if not the nearest widget above.</summary>
    public SceneObject? AnchorTo { get; set => Replace(ref field, value); }

    /// <summary>Measures by the whole screen instead.</summary>
    public bool AnchorsToScreen { get; set => Replace(ref field, value); }

    /// <summary>Places the widget anew in every frame, because what it is anchored to moves.</summary>
    public bool Follows
    {
        get;
        set
        {
            if (field == value)
                return;

            field = value;
            Tree?.SetFollowing(this, value);
        }
    }

    public Edge? LeftEdge { get => _edges?.Left; set => Anchors.Left = value; }

    public Edge? RightEdge { get => _edges?.Right; set => Anchors.Right = value; }

    public Edge? TopEdge { get => _edges?.Top; set => Anchors.Top = value; }

    public Edge? BottomEdge { get => _edges?.Bottom; set => Anchors.Bottom = value; }

    /// <summary>The left edge in left-to-right languages; in the others the right one, measured from the right.</summary>
    public Edge? StartEdge { get => _edges?.Start; set => Anchors.Start = value; }

    public Edge? EndEdge { get => _edges?.End; set => Anchors.End = value; }

    private Edges Anchors
    {
        get
        {
            Tree?.Invalidate();
            return _edges ??= new Edges();
        }
    }

    /// <summary>Lets go of all edges; the box stays as it is.</summary>
    public void ResetAnchors()
    {
        _edges = null;
        _place = new Vector2(float.NaN);
    }

    /// <summary>
    /// Takes the place that holds and anchors ask for now. It also happens by itself when something in the tree or the screen has changed.
    /// </summary>
    public void UpdateAnchors()
    {
        if (Hold != Hold.None)
            TakeHeldPlace();
        else if (_edges is not null)
            TakeAnchoredPlace(_edges);
    }

    private void TakeHeldPlace()
    {
        if (!TryMeasure(null, out var low, out var high))
            return;

        var column = ((int)Hold - 1) % 3;
        var row = ((int)Hold - 1) / 3;
        if (IsRightToLeft)
            column = 2 - column;
        var at = new Vector2(column == 2 || (column == 1 && IsRightToLeft) ? -At.X : At.X, row == 2 ? At.Y : -At.Y);
        var share = new Vector2(column / 2f, 1 - row / 2f);
        var point = low + share * (high - low) + at;
        MoveTo(point + (_pivot - share) * Size);
    }

    private void TakeAnchoredPlace(Edges edges)
    {
        var mirrored = IsRightToLeft;
        var left = edges.Left ?? (mirrored ? Mirror(edges.End) : edges.Start);
        var right = edges.Right ?? (mirrored ? Mirror(edges.Start) : edges.End);
        var (x, width) = Fit(left, right, Width, _pivot.X, isUpright: false);
        var (y, height) = Fit(edges.Bottom, edges.Top, Height, _pivot.Y, isUpright: true);
        if (left is not null && right is not null)
            Width = width;
        if (edges.Bottom is not null && edges.Top is not null)
            Height = height;
        MoveTo(new Vector2(x, y));

        static Edge? Mirror(Edge? edge) => edge is { } e ? e with { Share = 1 - e.Share, Units = -e.Units } : null;
    }

    /// <summary>Place and length along one axis; without an edge there is no place to take.</summary>
    private (float Place, float Length) Fit(Edge? lower, Edge? upper, float length, float pivot, bool isUpright)
    {
        if (Find(lower) is { } from)
        {
            if (Find(upper) is { } to)
                length = MathF.Max(0, to - from);
            return (from + pivot * length, length);
        }

        return Find(upper) is { } end ? (end - (1 - pivot) * length, length) : (float.NaN, length);

        float? Find(Edge? edge)
        {
            if (edge is not { } e || !TryMeasure(e.Target, out var low, out var high))
                return null;
            return isUpright ? low.Y + e.Share * (high.Y - low.Y) + e.Units : low.X + e.Share * (high.X - low.X) + e.Units;
        }
    }

    /// <summary>Moves by the difference to the last place, so that a motion under way is not lost.</summary>
    private void MoveTo(Vector2 place)
    {
        if (_place.Equals(place))
            return;

        var now = SceneObject.LocalPosition;
        SceneObject.LocalPosition = new Vector3(Move(now.X, _place.X, place.X), Move(now.Y, _place.Y, place.Y), now.Z);
        _place = place;

        static float Move(float now, float before, float place) =>
            float.IsNaN(place) ? now : float.IsNaN(before) ? place : now + place - before;
    }

    /// <summary>The box of what this widget is anchored to, in the space in which its object is placed.</summary>
    private bool TryMeasure(SceneObject? target, out Vector2 low, out Vector2 high)
    {
        var above = SceneObject.Parent;
        target ??= AnchorsToScreen ? Stage.Widgets.Root?.SceneObject : AnchorTo.OrNone();
        var box = target is null ? above?.FindAbove<Widget>() : target.Get<Widget>();
        (low, high) = box is null ? default : (box.Low, box.High);

        // What lies between a widget and the one around it may move, as the content of a list does, and takes its children along.
        if (target is null || target == above)
            return box is not null;
        if (target.IsDestroyed)
            return false;

        if (!TryComeDown(above, target, ref low, ref high))
            (low, high) = (Bring(low), Bring(high));
        return true;

        Vector2 Bring(Vector2 point)
        {
            var world = target.ToWorld(new Vector3(point, 0));
            var place = above?.ToLocal(world) ?? world;
            return new Vector2(place.X, place.Y);
        }
    }

    /// <summary>
    /// From an object above to the space of one below it. Going through the world would fail while a dialog grows from nothing.
    /// </summary>
    private static bool TryComeDown(SceneObject? to, SceneObject from, ref Vector2 low, ref Vector2 high)
    {
        if (to == from)
            return true;
        if (to is null || !TryComeDown(to.Parent, from, ref low, ref high))
            return false;

        var place = new Vector2(to.LocalPosition.X, to.LocalPosition.Y);
        var scale = new Vector2(to.LocalScale.X, to.LocalScale.Y);
        (low, high) = ((low - place) / scale, (high - place) / scale);
        return true;
    }

    private void Replace<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;

        field = value;
        Tree?.Invalidate();
    }

    private sealed class Edges
    {
        public Edge? Left;
        public Edge? Right;
        public Edge? Top;
        public Edge? Bottom;
        public Edge? Start;
        public Edge? End;
    }
}
