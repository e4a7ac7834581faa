/*
 * Turns a time span into localized text, starting from the largest unit that is above zero.
 * FormatTimeSpan adds the next smaller unit even when it is zero, and whatever is smaller is cut
 * off, not rounded: 1 day, 0 hours and 59 minutes gives one day and zero hours. A negative span
 * has no part above zero, so it reaches the last case, where the seconds are raised to 0.
 */
using Quillmere.Languages;

namespace Quillmere.Progress;

// Long waits in days, hours and minutes, and which of them take the plural. What has passed already reads as no seconds.
public sealed partial class HWEventDefinition
{
    /// <summary>The two largest units.</summary>
    public static string FormatTimeSpan(TimeSpan span) => span switch
    {
        { Days: > 0 } => Digits.InReadingOrder(Days(span.Days), Hours(span.Hours), Comma),
        { Hours: > 0 } => Digits.InReadingOrder(Hours(span.Hours), Minutes(span.Minutes), Comma),
        { Minutes: > 0 } => Digits.InReadingOrder(Minutes(span.Minutes), Seconds(span.Seconds), Comma),
        _ => Seconds(Math.Max(span.Seconds, 0)),
    };

    /// <summary>
    /// Fractions are dropped: 59.9 reads as 59 seconds.
    /// </summary>
    public static string FormatSecond(double seconds) => FormatTimeSpan(TimeSpan.FromSeconds(seconds));

    /// <summary>Only the largest unit.</summary>
    public static string FormatTimeSpanWithUnits(TimeSpan span) => span switch
    {
        { Days: > 0 } => Days(span.Days),
        { Hours: > 0 } => Hours(span.Hours),
        { Minutes: > 0 } => Minutes(span.Minutes),
        _ => ScriptLocalization.Format("Script/Time_Second_Unit", Math.Max(span.Seconds, 0)),
    };

    private static string Comma => LocalizeDetect.IsRight2Left ? "، " : ", ";

    /// <summary>
    /// Only exactly 1 takes the singular text, so 0 takes the plural.
    /// </summary>
    private static string Days(int count) =>
        ScriptLocalization.Format(count == 1 ? "Script/Time_Day_One" : "Script/Time_Day_Plural", count);

    private static string Hours(int count) =>
        ScriptLocalization.Format(count == 1 ? "Script/Time_Hour_One" : "Script/Time_Hour_Plural", count);

    private static string Minutes(int count) => ScriptLocalization.Format("Script/Time_Minute_Plural", count);

    private static string Seconds(int count) => ScriptLocalization.Format("Script/Time_Second_Plural", count);
}
