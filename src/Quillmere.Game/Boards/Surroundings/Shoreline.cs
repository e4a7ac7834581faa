using System.Numerics;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;

namespace Quillmere.Boards;

/// <summary>
/// A band on the water that follows the coast: shallows far out, or foam at the foot of the cliffs. Its drawing is a <see cref="Contour"/>.
/// </summary>
public sealed class Shoreline : Renderer
{
    private const int FramesForEachWave = 3; // they move far less than a pixel in that time

    public Picture Picture = null!;

    /// <summary>How many squares from the land it ends.</summary>
    public float Reach;

    /// <summary>How far the band strays from the straight lines of the grid, in squares.</summary>
    public float Wander;

    /// <summary>How far waves move it to and fro, in squares.</summary>
    public float Swell;

    /// <inheritdoc cref="Contour.Filled"/>
    public float Filled = 1;

    private readonly List<(int X, int Y, int Inside)> _tiles = [];
    private int _frames;

    protected override void OnStart()
    {
        var coast = SceneObject.FindAbove<Scenery>()!.Coast;
        for (var x = -Coast.Furthest; x < coast.Width + Coast.Furthest; x++)
            for (var y = -Coast.Furthest; y < coast.Height + Coast.Furthest; y++)
                AddTile(coast, x, y);
        Redraw();
    }

    protected override void OnStep()
    {
        if (Swell > 0 && ++_frames % FramesForEachWave == 0)
            Redraw();
    }

    protected override void Draw(Quads quads)
    {
        var contour = new Contour(Picture, Colour.White, Filled);
        Span<Vector2> corners = stackalloc Vector2[4];
        foreach (var (x, y, inside) in _tiles)
        {
            for (var corner = 0; corner < 4; corner++)
                corners[corner] = PlaceOf(Contour.SquareAt(corner, x, y));
            contour.Add(quads, inside, corners);
        }
    }

    /// <summary>What the land would cover is left out.</summary>
    private void AddTile(Coast coast, int x, int y)
    {
        var (inside, isCovered) = (0, true);
        for (var corner = 0; corner < 4; corner++)
        {
            var square = Contour.SquareAt(corner, x, y);
            var distance = coast.DistanceAt(square.X, square.Y);
            isCovered &= distance == 0;
            if (distance <= Reach * (0.75f + Scatter.Smooth(square.X / 2.5f, square.Y / 2.5f, salt: 3) / 2))
                inside |= 1 << corner;
        }

        if (inside != 0 && !isCovered)
            _tiles.Add((x, y, inside));
    }

    private Vector2 PlaceOf((int X, int Y) square)
    {
        var (x, y) = square;
        var stray = new Vector2(Scatter.At(x, y, salt: 4) - 0.5f, Scatter.At(x, y, salt: 5) - 0.5f) * (2 * Wander);
        var wave = Swell * MathF.Sin(_frames / 42f + x * 1.3f + y * 0.9f);
        return Board.MapGridToWorld(x + 0.5f + stray.X + wave, y + 0.5f + stray.Y + wave) - new Vector2(0, GroundWall.Height);
    }
}
