using System.Numerics;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;

namespace Quillmere.Boards;

/// <summary>
/// Frames a block of cells. The drawing shows one cell from above, 128 units wide within its pad; its corners keep their size
/// and its edges grow with the block.
/// </summary>
public sealed class CellFrame : Renderer
{
    private const float Cell = 128;

    public Picture? Picture
    {
        get;
        set
        {
            field = value;
            Redraw();
        }
    }

    /// <summary>How many cells the block is wide and high.</summary>
    public Vector2 Cells
    {
        get;
        set
        {
            field = value;
            Redraw();
        }
    } = Vector2.One;

    protected override void Draw(Quads quads)
    {
        if (Picture is null)
            return;

        var corner = Picture.Slice.Left;
        ReadOnlySpan<float> drawn = [0, corner / Picture.Size.X, 1 - corner / Picture.Size.X, 1];
        ReadOnlySpan<float> across = Lines(Cells.X, Picture.Pad.Left / Cell, corner / Cell);
        ReadOnlySpan<float> up = Lines(Cells.Y, Picture.Pad.Left / Cell, corner / Cell);
        for (var x = 0; x < 3; x++)
            for (var y = 0; y < 3; y++)
                quads.Add(Part(Picture.Region.Part(drawn[x], 1 - drawn[y + 1], drawn[x + 1], 1 - drawn[y]), across[x], up[y], across[x + 1],
                    up[y + 1]));
    }

    private static Quad Part(Region region, float left, float low, float right, float high) => new(
        region, GroundTile.FromMiddle(left, high), GroundTile.FromMiddle(right, high), GroundTile.FromMiddle(right, low),
        GroundTile.FromMiddle(left, low), Colour.White, Colour.White);

    /// <summary>Where the drawing is cut, in cells from the middle of the block.</summary>
    private static float[] Lines(float cells, float pad, float corner)
    {
        var end = cells / 2 + pad;
        return [-end, corner - end, end - corner, end];
    }
}
