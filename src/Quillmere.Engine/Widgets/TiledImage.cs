using System.Numerics;
using Quillmere.Engine.Drawing;

namespace Quillmere.Engine.Widgets;

/// <summary>Looks at a picture through a window that can be moved on and on: beyond each edge the picture begins anew.</summary>
public sealed class TiledImage : Widget
{
    private int _versionDrawn;

    public Picture? Picture { get; set => Set(ref field, value); }

    /// <summary>The lower left corner of the window; 1 is a whole picture further.</summary>
    public Vector2 Offset { get; set => Set(ref field, value); }

    /// <summary>How many pictures the window is wide and high.</summary>
    public Vector2 Tiles { get; set => Set(ref field, value); } = Vector2.One;

    protected override Vector2 NaturalSize => Picture is null ? base.NaturalSize : Picture.Size * Tiles;

    protected override void OnAtlasChange()
    {
        if (Picture is not null && Picture.Version != _versionDrawn)
            Redraw();
    }

    protected override void Draw(Quads quads)
    {
        if (Picture is null || Tiles.X <= 0 || Tiles.Y <= 0)
            return;

        var region = Picture.Region;
        _versionDrawn = Picture.Version;
        var unit = Size / Tiles;
        var last = Offset + Tiles;
        for (var row = MathF.Floor(Offset.Y); row < last.Y; row++)
        {
            for (var column = MathF.Floor(Offset.X); column < last.X; column++)
            {
                var tile = new Vector2(column, row);
                var from = Vector2.Max(Offset - tile, Vector2.Zero);
                var to = Vector2.Min(last - tile, Vector2.One);
                var (low, high) = (Low + (tile + from - Offset) * unit, Low + (tile + to - Offset) * unit);
                quads.Add(region.Part(from.X, 1 - to.Y, to.X, 1 - from.Y), low.X, low.Y, high.X, high.Y, Colour.White);
            }
        }
    }

    private void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;

        field = value;
        Redraw();
    }
}
