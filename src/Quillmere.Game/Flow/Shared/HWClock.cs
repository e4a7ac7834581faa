using Quillmere.Engine;

namespace Quillmere.Flow;

/// <summary>An interval on the wall clock that can repeat itself; ends are ticks in UTC.</summary>
public struct HWClock(long timeStart, long timeEnd)
{
    public long timeStart = timeStart;
    public long timeEnd = timeEnd;

    public HWClock(float inSeconds) : this(now, 0) => timeEnd = timeStart + (long)(inSeconds * TimeSpan.TicksPerSecond);

    public static long now => Clock.Current.UtcNow.Ticks;

    public readonly long duration => timeEnd - timeStart;

    public readonly bool IsDue() => now >= timeEnd;

    /// <summary>Whole seconds, rounded up.</summary>
    public readonly int GetElapsed() => Seconds(now - timeStart);

    /// <summary>Whole seconds, rounded up; negative once due.</summary>
    public readonly int GetRemaining() => Seconds(timeEnd - now);

    public readonly int GetCyclesElapsed() => duration > 0 ? (int)MathF.Floor((now - timeStart) / (float)duration) : 0;

    public void Reset()
    {
        var start = now;
        (timeStart, timeEnd) = (start, start + duration);
    }

    /// <summary>Moves on by whole durations until the end is not past, so that the beat is kept.</summary>
    public void ResetCycleSensitive()
    {
        var behind = now - timeEnd;
        if (duration <= 0 || behind <= 0)
            return;

        var missed = (behind + duration - 1) / duration * duration;
        (timeStart, timeEnd) = (timeStart + missed, timeEnd + missed);
    }

    public readonly HWClock Clone() => this;

    private static int Seconds(long ticks) => (int)MathF.Ceiling(ticks / (float)TimeSpan.TicksPerSecond);
}
