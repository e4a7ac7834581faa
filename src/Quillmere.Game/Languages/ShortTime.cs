namespace Quillmere.Languages;

/// <summary>Times down to the second with units of one letter, such as "2h 0m 5s".</summary>
public static class ShortTime
{
    /// <summary>One unit is seconds alone, two have minutes before them, three hours too. What has passed reads as no seconds.</summary>
    public static string Format(TimeSpan time, int units)
    {
        var text = ScriptLocalization.Format("Script/Time_Second_Unit", Math.Max(time.Seconds, 0));
        if (units > 1)
            text = Digits.InReadingOrder(ScriptLocalization.Format("Script/Time_Minute_Unit", time.Minutes), text);
        return units > 2 ? Digits.InReadingOrder(FormatHours(time), text) : text;
    }

    /// <summary>Whole hours, also more than a day has.</summary>
    public static string FormatHours(TimeSpan time) => ScriptLocalization.Format("Script/Time_Hour_Unit", (int)time.TotalHours);
}
