using Quillmere.Engine;
using Quillmere.Engine.Testing;

namespace Quillmere.Benchmarks;

internal static class IdleComponents
{
    /// <summary>How much longer a frame takes with 10,000 components that want no callback of it.</summary>
    public static double Milliseconds()
    {
        using var stage = new TestStage();
        var empty = Timing.Fastest(() => stage.Step());
        for (var i = 0; i < 10_000; i++)
            stage.AddObject().Add<Idler>();
        stage.Step();
        return Timing.Fastest(() => stage.Step()) - empty;
    }

    private sealed class Idler : Component;
}
