using System.Numerics;

namespace Quillmere.Engine.Drawing;

/// <summary>Shows one picture, standing on its anchor.</summary>
public sealed class SpriteRenderer : Renderer
{
    private int _versionDrawn;

    public Picture? Picture { get; set => Set(ref field, value); }

    public bool FlipX { get; set => Set(ref field, value); }

    public bool FlipY { get; set => Set(ref field, value); }

    /// <summary>Units of the drawing to one unit of the object. A board cell is drawn 256 wide and lies 1.7 wide in the world.</summary>
    public float PixelsPerUnit { get; set => Set(ref field, value); } = 150;

    /// <summary>The point of the picture that lies on the object, 0 to 1 from the lower left; none takes the picture's anchor.</summary>
    public Vector2? Pivot { get; set => Set(ref field, value); }

    protected override (Vector2 Low, Vector2 High) Extent
    {
        get
        {
            if (Picture is null)
                return default;

            var pivot = Pivot is { } share ? share * Picture.Size : Picture.Anchor;
            var (low, high) = (-pivot / PixelsPerUnit, (Picture.Size - pivot) / PixelsPerUnit);
            if (FlipX)
                (low.X, high.X) = (-high.X, -low.X);
            if (FlipY)
                (low.Y, high.Y) = (-high.Y, -low.Y);
            return (low, high);
        }
    }

    protected override void Draw(Quads quads)
    {
        if (Picture is null)
            return;

        var region = Picture.Region;
        _versionDrawn = Picture.Version;
        if (FlipX)
            region = region.Part(1, 0, 0, 1);
        if (FlipY)
            region = region.Part(0, 1, 1, 0);
        var (low, high) = Extent;
        quads.Add(region, low.X, low.Y, high.X, high.Y, Colour.White);
    }

    protected override void OnAtlasChange()
    {
        if (Picture is not null && Picture.Version != _versionDrawn)
            Redraw();
    }

    private void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;

        field = value;
        Redraw();
    }
}
