using System.Numerics;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Testing;
using Quillmere.Engine.Texts;

namespace Quillmere.Benchmarks;

/// <summary>A frame in the middle of a level: 2,000 sprites and 60 texts, a third of them moving.</summary>
internal static class SteadyFrame
{
    public static double Milliseconds()
    {
        using var stage = Build();
        return Timing.Fastest(() => stage.Step());
    }

    public static double Bytes()
    {
        using var stage = Build();
        for (var i = 0; i < 300; i++)
            stage.Step();

        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 600; i++)
            stage.Step();
        return (GC.GetAllocatedBytesForCurrentThread() - before) / 600.0;
    }

    private static TestStage Build()
    {
        var stage = new TestStage();
        stage.AddObject("camera").Add<CameraView>();
        var board = stage.AddObject("board");
        for (var i = 0; i < 2060; i++)
        {
            var holder = stage.AddObject("root", board);
            holder.Position = Place(i);
            var node = stage.AddObject("node", holder);
            if (i % 3 == 0)
                holder.Add<Drift>();
            if (i < 2000)
                node.Add<SpriteRenderer>(r => r.Picture = stage.Content.Pictures.Get("any"));
            else
                node.Add<TextRenderer>(r => r.Text = "Level 12");
        }

        stage.Step();
        return stage;

        static Vector3 Place(int i) => new(i % 50, i / 50, i / 50);
    }

    private sealed class Drift : Component
    {
        private float _time;

        protected override void OnStep()
        {
            _time += Stage.Clock.Delta;
            SceneObject.LocalPosition += new Vector3(MathF.Sin(_time), MathF.Cos(_time), MathF.Cos(_time)) * .01f;
        }
    }
}
