using System.Numerics;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;

namespace Quillmere.Boards;

/// <summary>
/// The cliff below the open front sides of a cell. Its drawing is a wall seen from the front, four cells long, whose ends join.
/// </summary>
public sealed class GroundWall : GroundTile
{
    /// <summary>From the ground down to the water, in world units.</summary>
    public const float Height = 0.62f;

    private const int Pieces = 4;
    private const float Margin = 8; // of the drawing, at both ends and above
    private const float DrawnHeight = 0.76f; // stones and foam reach below the water line

    private static readonly Colour _turnedAway = new(0.82f, 0.79f, 0.9f);

    /// <param name="quads">Takes the walls.</param>
    /// <param name="picture">Of the wall.</param>
    /// <param name="middle">Of the cell.</param>
    /// <param name="piece">Walls with running numbers join.</param>
    /// <param name="open">The sides that get a wall.</param>
    /// <param name="light">For the side that faces it.</param>
    internal static void Add(Quads quads, Picture picture, Vector2 middle, (int Left, int Down) piece, (bool Left, bool Down) open,
        Colour light)
    {
        var corner = middle + FromMiddle(-.5f, -.5f);
        if (open.Left)
            Add(Pieces - 1 - piece.Left % Pieces, middle + FromMiddle(-.5f, .504f), corner, light);
        if (open.Down)
            Add(piece.Down % Pieces, corner, middle + FromMiddle(.504f, -.5f), light * _turnedAway);

        void Add(int number, Vector2 from, Vector2 to, Colour colour)
        {
            var (start, width) = (Margin / picture.Size.X, (1 - 2 * Margin / picture.Size.X) / Pieces);
            var region = picture.Region.Part(start + number * width, Margin / picture.Size.Y, start + (number + 1) * width, 1);
            var down = new Vector2(0, -DrawnHeight);
            quads.Add(new Quad(region, from, to, to + down, from + down, colour, colour));
        }
    }

    protected override void DrawWhole(Quads quads, Picture picture) => DrawWaking(quads, picture, share: 1);

    protected override void DrawWaking(Quads quads, Picture picture, float share)
    {
        if (Cell is not { } cell)
            return;

        var open = (cell.m_left is null, cell.m_down is null);
        Add(quads, picture, Vector2.Zero, (cell.YIndex, cell.XIndex), open, cell.m_board.Light.WithAlpha(share));
    }
}
