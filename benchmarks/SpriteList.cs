/*
 * Compares the time to build the draw list for 5,000 sprites with the time of a plain loop over
 * the same objects, and answers the quotient. Ratio sets up the stage and takes both times in
 * turn, moving the sprites before each, so both meet the same changes. WriteBare is the plain
 * loop, which computes four vertices per sprite from its world matrix. A ratio doesn't depend on
 * the speed of the machine as much as milliseconds do.
 */
using System.Numerics;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Testing;
using Quillmere.Flow;

namespace Quillmere.Benchmarks;

/// <summary>
/// What the draw list costs beyond what nothing can save: a bare loop asks the same objects for their place and writes
/// the same quads, without order, cameras, materials or any knowledge of what has changed.
/// </summary>
internal static class SpriteList
{
    private const int Count = 5000;

    public static double StillRatio() => Ratio(step: 0);

    /// <summary>
    /// Moves sprites 0, 3, 6 and so on up to 4998, which are 1,667 of the 5,000.
    /// </summary>
    public static double MovingRatio() => Ratio(step: 3);

    /// <param name="step">From one moving sprite to the next; 0 when none moves.</param>
    private static double Ratio(int step)
    {
        using var stage = new TestStage(content: GameContent.Open());
        stage.AddObject("camera").Add<CameraView>();
        var sprites = new SceneObject[Count];
        for (var i = 0; i < Count; i++)
        {
            sprites[i] = stage.AddObject();
            // A hundred to a row, each row one further up and deeper: sprite 4321 stands at (21,
            // 43, 43).
            sprites[i].Position = new Vector3(i % 100, i / 100, i / 100);
            sprites[i].Add<SpriteRenderer>(r => r.Picture = stage.Content.Pictures.Get("app-icon"));
        }

        var quad = new Quad(new Region(1, 0, 0, 1, 1), new Vector2(-.5f, .5f), new Vector2(.5f), new Vector2(.5f, -.5f), new Vector2(-.5f),
            Colour.White, Colour.White);
        var buffer = new Vertex[Count * 4];
        var (bare, list) = (double.MaxValue, double.MaxValue);
        // Both are timed in each round, so a slow spell of the machine strikes both; the least of
        // each remains.
        for (var i = 0; i < 3000; i++)
        {
            Move(i);
            list = Math.Min(list, Timing.Fastest(stage.Drawing.Build, rounds: 1));
            // Undoes the move before the list was built, as i and i + 1 are never both even, so
            // the sprites stay near their places over all rounds.
            Move(i + 1);
            bare = Math.Min(bare, Timing.Fastest(() => WriteBare(sprites, quad, buffer), rounds: 1));
        }

        return list / bare;

        void Move(int round)
        {
            // The test of step comes first for a reason: with 0, i would never grow and the loop
            // would not end.
            for (var i = 0; i < Count && step > 0; i += step)
                sprites[i].LocalPosition += new Vector3(round % 2 == 0 ? .01f : -.01f, 0, 0);
        }
    }

    private static void WriteBare(SceneObject[] sprites, in Quad quad, Vertex[] buffer)
    {
        for (var i = 0; i < sprites.Length; i++)
        {
            var world = sprites[i].World;
            // The matrix keeps its translation in the fourth row and the directions of x and y in
            // the first two. An unturned sprite of scale 1 at (21, 43) gets its top left corner at
            // (20.5, 43.5).
            var (origin, along, up) =
                (new Vector2(world.M41, world.M42), new Vector2(world.M11, world.M12), new Vector2(world.M21, world.M22));
            var into = buffer.AsSpan(i * 4, 4);
            // The highest index comes first, so one bounds check can cover all four.
            into[3] = new Vertex(origin + along * quad.BottomLeft.X + up * quad.BottomLeft.Y,
                new Vector2(quad.Region.Left, quad.Region.Bottom), uint.MaxValue, 0x00808000);
            into[2] = new Vertex(origin + along * quad.BottomRight.X + up * quad.BottomRight.Y,
                new Vector2(quad.Region.Right, quad.Region.Bottom), uint.MaxValue, 0x00808000);
            into[1] = new Vertex(origin + along * quad.TopRight.X + up * quad.TopRight.Y, new Vector2(quad.Region.Right, quad.Region.Top),
                uint.MaxValue, 0x00808000);
            into[0] = new Vertex(origin + along * quad.TopLeft.X + up * quad.TopLeft.Y, new Vector2(quad.Region.Left, quad.Region.Top),
                uint.MaxValue, 0x00808000);
        }
    }
}
