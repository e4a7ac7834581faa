using Quillmere.Engine;

namespace Quillmere.Devices;

/// <summary>Dates in UTC by the clock of the device; the timer service knows how far it is off the server's.</summary>
public static class HWDate
{
    public static readonly DateTime Epoch = DateTime.UnixEpoch;

    public static DateTime UtcNow() => Clock.Current.UtcNow;

    public static DateTime FromUnixTime(long seconds) => Epoch.AddSeconds(seconds);
}
