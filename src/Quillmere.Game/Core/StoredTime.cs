using System.Globalization;
using Quillmere.Engine;
using Quillmere.Engine.Storage;

namespace Quillmere.Core;

/// <summary>
/// A time that outlasts a run is read through here at each look, for the clock may have been wrong when it was written, and may be put right
/// while the game runs. What has happened can't lie ahead, and what is to come no further than its whole wait: beyond that the wait begins
/// now. So a wrong clock costs one usual wait at most, and setting it back pays nothing. Keep the answer, or the wait would begin anew with
/// each look.
/// </summary>
public static class StoredTime
{
    private const string Pattern = "M/d/yyyy h:mm:ss tt";

    /// <param name="time">When something has happened.</param>
    /// <param name="now">By the same clock, local or UTC.</param>
    public static DateTime Past(DateTime time, DateTime now) => time < now ? time : now;

    /// <summary>
    /// Of a reward that is free once in a while. A claim that lies less than a week ahead holds, or setting the clock on and back would pay
    /// each time.
    /// </summary>
    public static DateTime Claim(DateTime time, DateTime now) => time < now.AddDays(7) ? time : now;

    /// <summary>The same in seconds, ticks or file times.</summary>
    public static long Past(long time, long now) => Math.Min(time, now);

    /// <summary>When something has happened, in UTC; none for a file time that is damaged.</summary>
    public static DateTime? FromFileTime(long time) =>
        time >= 0 && time <= DateTime.MaxValue.ToFileTimeUtc() ? Past(DateTime.FromFileTimeUtc(time), Clock.Current.UtcNow) : null;

    /// <param name="appointment">Is put right.</param>
    /// <param name="longestWait">Seconds; 0 for what has happened.</param>
    public static TimeStamp Within(TimeStamp appointment, float longestWait)
    {
        if (appointment.IsLaterThan((int)longestWait))
            appointment.ResetTo((int)longestWait);
        return appointment;
    }

    /// <summary>When something has happened, in local time, from the preferences; none when it is missing or can't be read.</summary>
    public static DateTime? Read(string key) => Read(key, Past);

    /// <summary>The same of a <see cref="Claim"/>.</summary>
    public static DateTime? ReadClaim(string key) => Read(key, Claim);

    public static void WriteNow(string key) => Write(key, Clock.Current.LocalNow);

    public static void Write(string key, DateTime time) =>
        Preferences.Current.SetText(key, time.ToString(Pattern, CultureInfo.InvariantCulture));

    private static DateTime? Read(string key, Func<DateTime, DateTime, DateTime> mend)
    {
        if (!DateTime.TryParse(Preferences.Current.GetText(key), CultureInfo.InvariantCulture, out var stored))
            return null;

        var time = mend(stored, Clock.Current.LocalNow);
        if (time != stored)
            Write(key, time); // or it would begin anew with each look
        return time;
    }
}
