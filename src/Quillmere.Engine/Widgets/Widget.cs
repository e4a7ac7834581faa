using System.Numerics;
using Quillmere.Engine.Drawing;

namespace Quillmere.Engine.Widgets;

/// <summary>
/// A box on the screen that can keep its place in its surroundings, and that fades everything below it. By itself it shows nothing.
/// </summary>
public partial class Widget : Renderer
{
    private float _width = float.NaN;
    private float _height = float.NaN;
    private Vector2 _pivot = new(0.5f);

    /// <summary>In the object's own units. A side that was never set has the size that suits the content.</summary>
    public Vector2 Size
    {
        get => new(Width, Height);
        set => (Width, Height) = (value.X, value.Y);
    }

    public float Width
    {
        get => float.IsNaN(_width) ? NaturalSize.X : _width;
        set => Resize(ref _width, value);
    }

    public float Height
    {
        get => float.IsNaN(_height) ? NaturalSize.Y : _height;
        set => Resize(ref _height, value);
    }

    /// <summary>The point of the box that lies on the object, 0 to 1 from the lower left corner.</summary>
    public Vector2 Pivot
    {
        get => _pivot;
        set
        {
            if (_pivot == value)
                return;

            _pivot = value;
            OnResize();
        }
    }

    /// <summary>
    /// Widgets with a higher number lie in front of the others in the same panel; equals lie in the order of the hierarchy.
    /// </summary>
    public int Depth
    {
        get;
        set
        {
            if (field == value)
                return;

            field = value;
            Tree?.Invalidate();
        }
    }

    /// <summary>The lower left corner in the object's own space.</summary>
    public Vector2 Low => -_pivot * Size;

    /// <summary>The upper right corner in the object's own space.</summary>
    public Vector2 High => (Vector2.One - _pivot) * Size;

    protected override bool FadesBelow => true;

    protected override (Vector2 Low, Vector2 High) Extent => (Low, High);

    protected virtual Vector2 NaturalSize => new(100);

    protected bool HasOwnWidth => !float.IsNaN(_width);

    protected bool HasOwnHeight => !float.IsNaN(_height);

    protected bool IsRightToLeft => Tree?.IsRightToLeft ?? false;

    /// <summary>Set while the widget is live.</summary>
    private protected WidgetTree? Tree { get; private set; }

    /// <summary>Whether a point in the object's own space lies in the box.</summary>
    public bool Contains(Vector2 point)
    {
        var (low, high) = (Low, High);
        return point.X >= low.X && point.X <= high.X && point.Y >= low.Y && point.Y <= high.Y;
    }

    protected override void OnEnable()
    {
        Tree = Stage.Widgets;
        Tree.Add(this);
        Redraw();
    }

    protected override void OnDisable()
    {
        Tree?.Remove(this);
        Tree = null;
    }

    /// <summary>The box has changed, by whatever cause.</summary>
    protected virtual void OnResize()
    {
        Redraw();
        Tree?.Invalidate();
    }

    /// <summary>The language has changed its direction, or the screen its size.</summary>
    protected internal virtual void OnSurroundingsChange() => Redraw();

    protected override void Draw(Quads quads) { }

    private void Resize(ref float side, float value)
    {
        if (side == value)
            return;

        side = value;
        OnResize();
    }
}
