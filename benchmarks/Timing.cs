using System.Diagnostics;

namespace Quillmere.Benchmarks;

internal static class Timing
{
    /// <summary>Milliseconds of the fastest of many rounds: what else runs on the machine only ever adds time.</summary>
    public static double Fastest(Action round, int rounds = 2000)
    {
        var best = long.MaxValue;
        for (var i = 0; i < rounds; i++)
        {
            var start = Stopwatch.GetTimestamp();
            round();
            best = Math.Min(best, Stopwatch.GetTimestamp() - start);
        }

        return best * 1000.0 / Stopwatch.Frequency;
    }
}
