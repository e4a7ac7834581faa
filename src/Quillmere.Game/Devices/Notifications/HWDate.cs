using Quillmere.Engine;

namespace Quillmere.Devices;

/// <summary>Dates in UTC by the clock of the device; the timer service knows how far it is off the server's.</summary>
public static class HWDate
{
    public static readonly DateTime Epoch = DateTime.UnixEpoch;

    private static readonly DateTime _latest = new(9000, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    public static DateTime UtcNow() => Clock.Current.UtcNow;

    public static DateTime FromUnixTime(long seconds) => Epoch.AddSeconds(seconds);

    /// <summary>None for a stored time that is damaged, or so far ahead that nothing can be added to it.</summary>
    public static DateTime? FromFileTime(long fileTime) =>
        fileTime >= 0 && fileTime < _latest.ToFileTimeUtc() ? DateTime.FromFileTimeUtc(fileTime) : null;
}
