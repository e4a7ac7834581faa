using System.Numerics;
using Quillmere.Engine.Drawing;
using Quillmere.Flow;

namespace Quillmere.Benchmarks;

/// <summary>How often the quads of the camp cover the screen. Without a graphics card, that is what a frame costs.</summary>
internal static class CampPixels
{
    private const int Columns = 160;
    private const int Rows = 90;

    public static double FirstView() => Covers(zoom: null);

    public static double ZoomedOut() => Covers(zoom: float.MaxValue);

    private static double Covers(float? zoom)
    {
        var stage = LoadedGame.Stage;
        stage.Screen.Resize(1280, 720);
        Game.TutorialOn = false;
        Game.Instance!.LoadLevel("Level_Home");
        stage.Run(seconds: 6);
        var camera = CameraManager.Instance!;
        var first = camera.Zoom;
        camera.Zoom = MathF.Min(zoom ?? first, camera.zoomMax);
        stage.Run(seconds: 1);

        var hits = 0;
        foreach (var pass in stage.Drawing.Passes)
            for (var quad = pass.First; quad < pass.First + pass.Count; quad++)
                hits += CountHits(stage.Drawing.Vertices.Slice(quad * 4, 4), pass.Camera);
        camera.Zoom = first;
        return (double)hits / (Columns * Rows);
    }

    /// <summary>The points of a grid over the screen that lie inside the quad, whichever way round its corners go.</summary>
    private static int CountHits(ReadOnlySpan<Vertex> quad, Matrix4x4 camera)
    {
        Span<Vector2> corners = stackalloc Vector2[4];
        for (var i = 0; i < 4; i++)
            corners[i] = (Vector2.Transform(quad[i].Position, camera) + Vector2.One) / 2 * new Vector2(Columns, Rows);

        var hits = 0;
        for (var x = 0.5f; x < Columns; x++)
        {
            for (var y = 0.5f; y < Rows; y++)
            {
                var turns = 0;
                for (var i = 0; i < 4; i++)
                    turns += MathF.Sign(Vector2.Cross(corners[(i + 1) % 4] - corners[i], new Vector2(x, y) - corners[i]));
                hits += Math.Abs(turns) == 4 ? 1 : 0;
            }
        }

        return hits;
    }
}
