/*
 * Builds one crowded stage and takes two figures from it, the fastest step and the average
 * allocation per step. Build makes the board and AddWidgets the interface above it; both give
 * every third of their holders a Drift, which moves it a little in each step. Every call builds a
 * fresh stage, and the caller disposes it.
 */
using System.Numerics;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Testing;
using Quillmere.Engine.Texts;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;

namespace Quillmere.Benchmarks;

/// <summary>
/// A frame in the middle of a level: 2,000 sprites, 60 texts over the board and 300 widgets under the mouse, a third of all moving.
/// </summary>
internal static class SteadyFrame
{
    private const string Picture = "app-icon";

    public static double Milliseconds()
    {
        using var stage = Build();
        return Timing.Fastest(() => stage.Step());
    }

    public static double Bytes()
    {
        using var stage = Build();
        // Lets buffers and caches reach their size first, so only what each frame allocates anew
        // is counted.
        for (var i = 0; i < 300; i++)
            stage.Step();

        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 600; i++)
            stage.Step();
        // Counts this thread alone. A single object of 24 bytes in 600 steps gives 0.04, so even a
        // rare allocation shows.
        return (GC.GetAllocatedBytesForCurrentThread() - before) / 600.0;
    }

    private static TestStage Build()
    {
        var stage = new TestStage(content: GameContent.Open());
        stage.AddObject("camera").Add<CameraView>();
        var board = stage.AddObject("board");
        // The first 2,000 get a sprite, the last 60 a text; 687 of them drift.
        for (var i = 0; i < 2060; i++)
        {
            var holder = stage.AddObject("root", board);
            holder.Position = Place(i);
            var node = stage.AddObject("node", holder);
            // The holder drifts, not the node that draws, so the change has to pass from parent to
            // child.
            if (i % 3 == 0)
                holder.Add<Drift>();
            if (i < 2000)
                node.Add<SpriteRenderer>(r => r.Picture = stage.Content.Pictures.Get(Picture));
            else
                node.Add<TextRenderer>(r => r.Text = "Level 12");
        }

        AddWidgets(stage);
        stage.Step();
        return stage;

        // Fifty to a row: 2059 stands at (9, 41, 41).
        static Vector3 Place(int i) => new(i % 50, i / 50, i / 50);
    }

    private static void AddWidgets(TestStage stage)
    {
        var root = stage.AddObject("widgets").Add<UiRoot>();
        // Thirty panels with seven images and two labels each make 300 widgets, and ten of the
        // panels drift.
        for (var i = 0; i < 30; i++)
        {
            var panel = stage.AddObject("panel", root.SceneObject)
                .Add<Panel>(p => (p.Hold, p.At) = (Hold.TopStart, new Vector2(i * 80, 40))).SceneObject;
            if (i % 3 == 0)
                panel.Add<Drift>();
            for (var k = 0; k < 7; k++)
                stage.AddObject("image", panel)
                    .Add<Image>(image => (image.Hold, image.Picture) = (Hold.End, stage.Content.Pictures.Get(Picture)))
                    .SceneObject.Add<Button>();
            for (var k = 0; k < 2; k++)
                stage.AddObject("label", panel).Add<Label>(label => label.Text = "12,480");
        }

        stage.Input.FeedMouse(new Vector2(640, 650));
    }

    private sealed class Drift : Component
    {
        private float _time;

        protected override void OnStep()
        {
            _time += Stage.Clock.Delta;
            // Sine and cosine take back what they add, so at an even pace things circle near their
            // place and don't wander off.
            SceneObject.LocalPosition += new Vector3(MathF.Sin(_time), MathF.Cos(_time), MathF.Cos(_time)) * .01f;
        }
    }
}
