/*
 * Fills an empty test stage with a thousand objects under endless motions and a hundred particle
 * emitters, then answers the time of its fastest step.
 */
using System.Numerics;
using Quillmere.Engine.Motion;
using Quillmere.Engine.Particles;
using Quillmere.Engine.Testing;

namespace Quillmere.Benchmarks;

/// <summary>A thousand things that sway, half of them trembling as well, and two thousand particles.</summary>
internal static class MovingThings
{
    public static double Milliseconds()
    {
        using var stage = new TestStage();
        for (var i = 0; i < 1000; i++)
        {
            var thing = stage.AddObject();
            stage.Motions.MoveBy(thing, Vector3.UnitY,
                new Pace(1 + i % 7 * 0.1f, Ease.InOutQuad) { Repeat = Repeat.PingPong, Local = true });
            if (i % 2 == 0)
                stage.Motions.PunchPosition(thing, Vector3.UnitX, new Pace(0.7f) { Repeat = Repeat.Loop, Local = true });
            // A hundred emitters with a rate of 20 and a life of 1 hold about 20 particles each,
            // together two thousand.
            if (i % 10 == 0)
                thing.Add<ParticleSystem>(p => (p.Rate, p.Loop, p.Life) = (20, true, 1));
        }

        // Longer than a particle's life, so the emitters are full before the timing starts.
        stage.Run(2);
        return Timing.Fastest(() => stage.Step());
    }
}
