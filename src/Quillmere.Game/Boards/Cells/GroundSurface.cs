using System.Numerics;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;

namespace Quillmere.Boards;

/// <summary>
/// The top of a cell, cut from a <see cref="LandSheet"/>: light and dark like a chessboard, with a ragged verge where the land ends
/// and where lusher ground grows over it.
/// </summary>
public sealed class GroundSurface : GroundTile
{
    private const float Overlap = 1.004f; // or rounding would leave cracks between cells
    private const float RimAtTheBack = 0.45f; // of a verge's reach
    private const float LipInFront = 0.3f; // in world units, down the cliff

    private static readonly Colour _darkDeadSquare = new(0.92f, 0.915f, 0.95f);
    private static readonly Colour _sunnyPatch = new(1, 1, 0.93f);
    private static readonly Colour _coolPatch = new(0.95f, 0.99f, 1);
    private static readonly Colour _lip = new(0.88f, 0.88f, 0.86f);

    /// <summary>Ground with a higher number grows over the edge of its neighbours; all living ground grows over dead land.</summary>
    public int Lushness;

    /// <summary>Darkens every other living cell.</summary>
    public Colour DarkSquare = new(0.9f, 0.9f, 0.9f);

    private enum Side { Up, Right, Down, Left }

    protected override int PicturesVersion
    {
        get
        {
            var version = base.PicturesVersion;
            for (var side = Side.Up; side <= Side.Left; side++)
                version += Neighbour(side)?.Surface?.Picture?.Version ?? 0;
            return version;
        }
    }

    private (int X, int Y) Square => Cell is null ? default : (Cell.XIndex, Cell.YIndex);

    internal static Quad Top(Region region, Vector2 middle, float size, Colour colour)
    {
        var (right, up) = (FromMiddle(size * Overlap / 2, 0), FromMiddle(0, size * Overlap / 2));
        return new Quad(region, middle - right + up, middle + right + up, middle + right - up, middle - right - up, colour, colour);
    }

    /// <summary>The verge that hangs over the cliff in front, on the left side of a cell or on the lower one.</summary>
    internal static Quad Lip(LandSheet sheet, (int X, int Y) square, Vector2 middle, bool isLeft, Colour light) =>
        Verge(sheet, square, middle, isLeft ? Side.Left : Side.Down, size: 1, new Vector2(0, -LipInFront), light * _lip);

    protected override void DrawWhole(Quads quads, Picture picture)
    {
        var (sheet, tint) = (new LandSheet(picture), Tint(isDead: picture != Picture));
        quads.Add(Top(Choose(sheet), Vector2.Zero, size: 1, tint));
        if (Cell is null)
            return;

        for (var side = Side.Up; side <= Side.Left; side++)
        {
            var neighbour = Neighbour(side);
            if (neighbour is null && side is Side.Up or Side.Right)
                quads.Add(Verge(sheet, side, size: 1, Outwards(side) * LandSheet.VergeReach * RimAtTheBack, tint));
            else if (neighbour is null)
                quads.Add(Lip(sheet, Square, Vector2.Zero, isLeft: side == Side.Left, Cell.m_board.Light));
            else if (neighbour is { Dead: false, Surface: { Picture: { } lusher } other } && (Cell.Dead || other.Lushness > Lushness))
                quads.Add(Verge(new LandSheet(lusher), side, size: 1, -Outwards(side) * LandSheet.VergeReach, other.Tint(isDead: false)));
        }
    }

    /// <summary>A ragged patch that grows from the middle.</summary>
    protected override void DrawWaking(Quads quads, Picture picture, float share)
    {
        var (sheet, tint) = (new LandSheet(picture), Tint(isDead: false));
        var reach = MathF.Min(LandSheet.VergeReach * 2 * share, (1 - share) / 2);
        for (var side = Side.Up; side <= Side.Left; side++)
            quads.Add(Verge(sheet, side, share, Outwards(side) * reach, tint));
        quads.Add(Top(Choose(sheet), Vector2.Zero, share, tint));
    }

    private static Vector2 Outwards(Side side) => side switch
    {
        Side.Up => FromMiddle(0, 1),
        Side.Right => FromMiddle(1, 0),
        Side.Down => FromMiddle(0, -1),
        _ => FromMiddle(-1, 0),
    };

    private Colour Tint(bool isDead)
    {
        var (x, y) = Square;
        var (light, isDark) = (Cell?.m_board.Light ?? Colour.White, (x + y) % 2 == 1);
        if (isDead)
            return isDark ? light * _darkDeadSquare : light;

        light *= Colour.Lerp(_sunnyPatch, _coolPatch, Scatter.Smooth(x / 3f, y / 3f));
        return isDark ? light * DarkSquare : light;
    }

    private Region Choose(LandSheet sheet) =>
        sheet.Cell(Cell is { Occupied: true } ? LandSheet.Trodden : 1 + Scatter.Choose(LandSheet.Cells - 1, Square.X, Square.Y));

    private Quad Verge(LandSheet sheet, Side side, float size, Vector2 reach, Colour colour) =>
        Verge(sheet, Square, Vector2.Zero, side, size, reach, colour);

    private static Quad Verge(LandSheet sheet, (int X, int Y) square, Vector2 middle, Side side, float size, Vector2 reach, Colour colour)
    {
        var runsAcross = side is Side.Up or Side.Down;
        var along = (runsAcross ? FromMiddle(1, 0) : FromMiddle(0, 1)) * (size * Overlap / 2);
        var edge = middle + Outwards(side) * (size / 2);
        var (from, to) = (edge - along, edge + along);
        return new Quad(sheet.Verge(square.X + square.Y), from, to, to + reach, from + reach, colour, colour);
    }

    private Cell? Neighbour(Side side) =>
        side switch { Side.Up => Cell?.m_up, Side.Right => Cell?.m_right, Side.Down => Cell?.m_down, _ => Cell?.m_left };
}
