using Quillmere.Engine;

namespace Quillmere.Services.Utilities;

/// <summary>Whole seconds since 1970 and back.</summary>
public static class TimeUtils
{
    public static readonly DateTime Epoch = DateTime.UnixEpoch;

    public static long GetEpochTimestamp() => ToEpochSeconds(GetCurrentDate());

    public static long GetTime() => GetEpochTimestamp();

    public static DateTime GetCurrentDate() => Clock.Current.UtcNow;

    /// <summary>Rounded down. The reading of the clock counts, not its kind: local time is taken for UTC.</summary>
    public static long ToEpochSeconds(DateTime timestamp) => (long)Math.Floor((timestamp - Epoch).TotalSeconds);

    public static DateTime FromEpochSeconds(long totalSeconds) => Epoch.AddSeconds(totalSeconds);
}
