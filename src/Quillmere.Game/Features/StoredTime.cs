using System.Globalization;
using Quillmere.Engine;
using Quillmere.Engine.Storage;

namespace Quillmere.Features;

/// <summary>A local date and time in the preferences.</summary>
public static class StoredTime
{
    private const string Pattern = "M/d/yyyy h:mm:ss tt";

    /// <summary>None when it is missing or can't be read.</summary>
    public static DateTime? Read(string key) =>
        DateTime.TryParse(Preferences.Current.GetText(key), CultureInfo.InvariantCulture, DateTimeStyles.None, out var time) ? time : null;

    /// <summary>
    /// Written under a clock that was badly wrong. Waiting for such a time would lock a feature for good, so it counts as now; a nearer one
    /// is waited for, or setting the clock back would pay twice.
    /// </summary>
    public static bool IsFarAhead(DateTime time) => time - Clock.Current.LocalNow > TimeSpan.FromDays(7);

    public static void WriteNow(string key) =>
        Preferences.Current.SetText(key, Clock.Current.LocalNow.ToString(Pattern, CultureInfo.InvariantCulture));
}
