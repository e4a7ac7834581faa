using Quillmere.Backend.RemoteConfig;
using Quillmere.Core;
using Quillmere.Devices;

namespace Quillmere.Market;

/// <summary>How many videos the player has watched lately, and which world map they play on. It is saved with the settings.</summary>
public sealed class HWPlayer
{
    // Videos, and since when they are counted, as a file time in UTC.
    public int rvChaliceWatchCount;
    public long rvChaliceWatchTime;
    public int rvDragonSleepWatchCount;
    public long rvDragonSleepWatchTime;

    public bool isTarnwellEnabled;

    /// <summary>A time that is none has expired.</summary>
    public static bool IsTimerExpired(long timestamp, int minutes)
    {
        try
        {
            return HWDate.UtcNow() >= DateTime.FromFileTimeUtc(timestamp).AddMinutes(minutes);
        }
        catch (ArgumentOutOfRangeException exception)
        {
            ErrorSink.Record(exception);
            return true;
        }
    }

    public void IncrementRvChaliceCount()
    {
        ResetRvChaliceCount();
        Count(ref rvChaliceWatchCount, ref rvChaliceWatchTime);
    }

    /// <summary>Only when the cooldown is over.</summary>
    public void ResetRvChaliceCount()
    {
        if (IsOver(ref rvChaliceWatchTime, EmberfoldAppConfig.RV_CHALICE_COOLDOWN))
            rvChaliceWatchCount = 0;
    }

    public void ForceResetChaliceCount() => rvChaliceWatchCount = 0;

    public void IncrementRvDragonSleepCount()
    {
        ResetRvDragonSleepCount();
        Count(ref rvDragonSleepWatchCount, ref rvDragonSleepWatchTime);
    }

    public void ResetRvDragonSleepCount()
    {
        if (IsOver(ref rvDragonSleepWatchTime, EmberfoldAppConfig.RV_DRAGON_SLEEP_COOLDOWN))
            rvDragonSleepWatchCount = 0;
    }

    private static bool IsOver(ref long since, int minutes) =>
        IsTimerExpired(since = StoredTime.Past(since, HWDate.UtcNow().ToFileTimeUtc()), minutes);

    private static void Count(ref int count, ref long since)
    {
        if (count++ == 0)
            since = HWDate.UtcNow().ToFileTimeUtc();
    }
}
