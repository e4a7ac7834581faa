using System.Globalization;
using Quillmere.Languages;

namespace Quillmere.Core;

/// <summary>Durations as players read them, such as "1h 2m 5s".</summary>
public sealed partial class Timer
{
    /// <summary>With plain digits.</summary>
    /// <param name="totalSeconds">A negative time shows like a positive one.</param>
    /// <param name="addLeadingZeros">Pads minutes and seconds to two digits.</param>
    /// <param name="numberOfSignificantSections">1 to 3. The last section shown is rounded up when more would follow.</param>
    public static string GetDisplayString(float totalSeconds, bool addLeadingZeros, int numberOfSignificantSections) =>
        Format(totalSeconds, addLeadingZeros, numberOfSignificantSections, (
            ScriptLocalization.Get("Script/Time_Abbreviation_Hours"),
            ScriptLocalization.Get("Script/Time_Abbreviation_Minutes"),
            ScriptLocalization.Get("Script/Time_Abbreviation_Seconds")));

    /// <summary>The same with units of one letter.</summary>
    public static string GetDisplayStringSmall(float totalSeconds, bool addLeadingZeros, int numberOfSignificantSections) =>
        Format(totalSeconds, addLeadingZeros, numberOfSignificantSections, LocalizeDetect.IsRight2Left ? ("س", "د", "ث") : ("h", "m", "s"));

    /// <summary>All sections, with the digits of the current language.</summary>
    public static string GetDisplayString(float totalSeconds, bool addLeadingZeros) =>
        CPRConverter.GetNumberByLocalize(GetDisplayString(totalSeconds, addLeadingZeros, 3));

    public string GetDisplayString() => GetDisplayString(_timeLeft, addLeadingZeros: false);

    public string GetDisplayString(int numberOfSignificantSections) =>
        CPRConverter.GetNumberByLocalize(GetDisplayString(_timeLeft, addLeadingZeros: false, numberOfSignificantSections));

    private static string Format(float totalSeconds, bool addLeadingZeros, int sections,
        (string Hours, string Minutes, string Seconds) units)
    {
        if (sections is < 1 or > 3)
            ErrorSink.Report($"Timer.GetDisplayString() only handles 1-3 significant sections. You are asking for: {sections}");

        var total = (long)MathF.Abs(totalSeconds);
        var (hours, minutes, seconds) = (total / 3600, total % 3600 / 60, total % 60);
        var padding = addLeadingZeros ? "00" : "0";
        return (hours > 0, minutes > 0, sections) switch
        {
            (true, _, 1) => Hours(hours + 1),
            (true, _, 2) => Join(Hours(hours + (minutes + 1) / 60), Minutes((minutes + 1) % 60)),
            (true, _, _) => Join(Hours(hours), Join(Minutes(minutes), Seconds())),
            (_, true, 1) => Minutes(minutes + 1),
            (_, true, _) => Join(Minutes(minutes), Seconds()),
            _ => Seconds(),
        };

        string Hours(long count) => Section(count, "0", units.Hours);
        string Minutes(long count) => Section(count, padding, units.Minutes);
        string Seconds() => Section(seconds, padding, units.Seconds);
    }

    private static string Section(long count, string format, string unit)
    {
        var number = count.ToString(format, CultureInfo.InvariantCulture);
        return LocalizeDetect.IsRight2Left ? unit + number : number + unit;
    }

    /// <summary>Labels draw from left to right, so the greater unit stands on the right where people read from there.</summary>
    private static string Join(string greater, string smaller) =>
        LocalizeDetect.IsRight2Left ? $"{smaller} {greater}" : $"{greater} {smaller}";
}
