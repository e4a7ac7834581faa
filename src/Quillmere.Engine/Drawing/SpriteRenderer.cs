using System.Numerics;

namespace Quillmere.Engine.Drawing;

/// <summary>Shows one picture, standing on its anchor.</summary>
public sealed class SpriteRenderer : Renderer
{
    /// <summary>A board cell is drawn 256 wide and lies 1.7 wide in the world.</summary>
    public const float UsualPixelsPerUnit = 150;

    private int _versionDrawn;

    public Picture? Picture { get; set => Set(ref field, value); }

    public bool FlipX { get; set => Set(ref field, value); }

    public bool FlipY { get; set => Set(ref field, value); }

    /// <summary>Units of the drawing to one unit of the object.</summary>
    public float PixelsPerUnit { get; set => Set(ref field, value); } = UsualPixelsPerUnit;

    /// <summary>The point of the picture that lies on the object, 0 to 1 from the lower left; none takes the picture's anchor.</summary>
    public Vector2? Pivot { get; set => Set(ref field, value); }

    /// <summary>The thing in the drawing, without the empty room around it: what is put on top of it shall touch it.</summary>
    protected override (Vector2 Low, Vector2 High) Extent => Picture is null ? default : Box(Picture, Picture.Room);

    protected override void Draw(Quads quads)
    {
        if (Picture is null)
            return;

        var (region, _, leftOut) = Picture.Largest;
        _versionDrawn = Picture.Version;
        if (FlipX)
            region = region.Part(1, 0, 0, 1);
        if (FlipY)
            region = region.Part(0, 1, 1, 0);
        var (low, high) = Box(Picture, leftOut);
        quads.Add(region, low.X, low.Y, high.X, high.Y, Colour.White);
    }

    protected override void OnAtlasChange()
    {
        if (Picture is not null && Picture.Version != _versionDrawn)
            Redraw();
    }

    private (Vector2 Low, Vector2 High) Box(Picture picture, Margins leftOut)
    {
        var pivot = Pivot is { } share ? share * picture.Size : picture.Anchor;
        var low = (new Vector2(leftOut.Left, leftOut.Bottom) - pivot) / PixelsPerUnit;
        var high = (picture.Size - new Vector2(leftOut.Right, leftOut.Top) - pivot) / PixelsPerUnit;
        if (FlipX)
            (low.X, high.X) = (-high.X, -low.X);
        if (FlipY)
            (low.Y, high.Y) = (-high.Y, -low.Y);
        return (low, high);
    }

    private void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;

        field = value;
        Redraw();
    }
}
