using System.Numerics;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;

namespace Quillmere.Boards;

/// <summary>
/// Draws a patch of squares as one shape with round corners, without covering any pixel twice. Each tile lies between the middles of
/// four squares. The drawing holds four tiles in a row, each with a margin: upper left corner inside, upper half inside, all but the
/// lower right corner inside, all inside.
/// </summary>
/// <param name="Picture">The four tiles.</param>
/// <param name="Colour">Its tint.</param>
/// <param name="Filled">The share of its tile beyond which a corner or a half is blank. That rest is not drawn.</param>
internal readonly record struct Contour(Picture Picture, Colour Colour, float Filled)
{
    private const float Side = 128;
    private const float Margin = 16;

    private enum Tile { Corner, Half, Notch, Full }

    /// <summary>The squares at the corners of the tile (x, y), clockwise from the upper left one.</summary>
    public static (int X, int Y) SquareAt(int corner, int x, int y) => (x + (corner is 1 or 2 ? 1 : 0), y + (corner < 2 ? 1 : 0));

    /// <param name="quads">Takes the tile.</param>
    /// <param name="inside">A bit for each corner that lies in the patch.</param>
    /// <param name="corners">Where the four corners lie.</param>
    public void Add(Quads quads, int inside, ReadOnlySpan<Vector2> corners)
    {
        const int All = 0b1111;
        if (inside == All)
        {
            quads.Add(Turned(Tile.Full, 0, corners));
            return;
        }

        for (var turn = 0; turn < 4; turn++)
        {
            switch ((inside >> turn | inside << 4 - turn) & All)
            {
                case 0b0001 or 0b0101: quads.Add(Turned(Tile.Corner, turn, corners)); break;
                case 0b0011: quads.Add(Turned(Tile.Half, turn, corners)); break;
                case 0b1011: quads.Add(Turned(Tile.Notch, turn, corners)); break;
            }
        }
    }

    private Quad Turned(Tile tile, int turn, ReadOnlySpan<Vector2> corners)
    {
        var (left, size) = ((int)tile * (Side + 2 * Margin) + Margin, Picture.Size);
        var (wide, high) = (tile == Tile.Corner ? Filled : 1, tile is Tile.Corner or Tile.Half ? Filled : 1);
        var region = Picture.Region.Part(left / size.X, Margin / size.Y, (left + Side * wide) / size.X, (Margin + Side * high) / size.Y);
        var (upperLeft, lowerLeft) = (corners[turn], corners[(turn + 3) % 4]);
        var upperRight = Vector2.Lerp(upperLeft, corners[(turn + 1) % 4], wide);
        var lowerRight = Vector2.Lerp(lowerLeft, corners[(turn + 2) % 4], wide);
        return new Quad(region, upperLeft, upperRight, Vector2.Lerp(upperRight, lowerRight, high), Vector2.Lerp(upperLeft, lowerLeft, high),
            Colour, Colour);
    }
}
