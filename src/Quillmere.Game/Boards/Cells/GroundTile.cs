using System.Numerics;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;

namespace Quillmere.Boards;

/// <summary>
/// Lays a ground drawing onto a cell. Drawings show a cell as an even diamond; the board's cells lean, so the surface is
/// sheared onto them, while the walls of a cliff keep hanging straight down.
/// </summary>
public sealed partial class GroundTile : Renderer
{
    /// <summary>Units of the drawing to one unit of the world, as for everything on the board.</summary>
    public const float PixelsPerUnit = 150;

    private const float Half = 128; // from the middle of the drawn diamond to its side corners; its height is half of that
    private int _versionDrawn;

    public Picture? Picture
    {
        get;
        set
        {
            if (field == value)
                return;

            field = value;
            Redraw();
        }
    }

    /// <summary>The drawing is the wall below the two front edges, not a surface.</summary>
    public bool IsCliff { get; set; }

    /// <summary>From the middle of a cell to the point that is so far right and up in the grid, in cells.</summary>
    internal static Vector2 FromMiddle(float right, float up) => new(Board._A_Iso * right + Board._B_Iso * up, Board._C_Iso * right + Board._D_Iso * up);

    protected override void OnAtlasChange()
    {
        if (Picture is not null && Picture.Version + (_deadPicture?.Version ?? 0) != _versionDrawn)
            Redraw();
    }

    protected override void Draw(Quads quads)
    {
        if (Picture is null)
            return;

        _versionDrawn = Picture.Version + (_deadPicture?.Version ?? 0);
        if (_deadPicture is not null && _awake < 1)
            DrawPicture(quads, _deadPicture, share: 1);
        if (_deadPicture is null || _awake > 0)
            DrawPicture(quads, Picture, _deadPicture is null ? 1 : _awake);
    }

    /// <param name="quads">Takes the picture.</param>
    /// <param name="picture">What is drawn.</param>
    /// <param name="share">Ground spreads from the middle of its cell; a wall fades in.</param>
    private void DrawPicture(Quads quads, Picture picture, float share)
    {
        if (IsCliff)
            DrawWalls(quads, picture, Colour.White with { A = share });
        else
            DrawSurface(quads, picture, share);
    }

    private static void DrawSurface(Quads quads, Picture picture, float share)
    {
        var across = FromMiddle(.5f, -.5f) / Half * share;
        var upwards = FromMiddle(.5f, .5f) / (Half / 2) * share;
        var (left, right) = (-picture.Anchor.X, picture.Size.X - picture.Anchor.X);
        var (low, high) = (-picture.Anchor.Y, picture.Size.Y - picture.Anchor.Y);
        quads.Add(new Quad(picture.Region, Place(left, high), Place(right, high), Place(right, low), Place(left, low), Colour.White, Colour.White));

        Vector2 Place(float x, float y) => across * x + upwards * y;
    }

    private static void DrawWalls(Quads quads, Picture picture, Colour colour)
    {
        var (west, south, east) = (FromMiddle(-.5f, .5f), FromMiddle(-.5f, -.5f), FromMiddle(.5f, -.5f));
        // In the drawing the left edge falls by half its width, the right one rises. Both walls fade out within a hair
        // of their ends, which would show as a line between two cells.
        const float Hair = .006f;
        Add(west, south, picture.Region.Part(Hair, 0, .5f - Hair, 1), drawnStart: 0, drawnEnd: -Half / 2);
        Add(south, east, picture.Region.Part(.5f + Hair, 0, 1 - Hair, 1), drawnStart: -Half / 2, drawnEnd: 0);

        void Add(Vector2 from, Vector2 to, Region region, float drawnStart, float drawnEnd)
        {
            var (low, high) = (-picture.Anchor.Y, picture.Size.Y - picture.Anchor.Y);
            quads.Add(new Quad(region, Place(from, high - drawnStart), Place(to, high - drawnEnd), Place(to, low - drawnEnd), Place(from, low - drawnStart), colour, colour));
        }

        static Vector2 Place(Vector2 edge, float above) => edge + new Vector2(0, above / PixelsPerUnit);
    }
}
