/*
 * Converts dates to Unix time; ToUniversalTime takes a date of unspecified kind as local time.
 */
namespace Quillmere.Core;

public static class DateTimeExtensions
{
    /// <summary>Seconds since 1970, rounded.</summary>
    public static long ToUnixTime(this DateTime date) =>
        (long)Math.Round((date.ToUniversalTime() - DateTime.UnixEpoch).TotalSeconds);
}
