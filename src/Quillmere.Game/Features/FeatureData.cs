using Quillmere.Engine;

namespace Quillmere.Features;

/// <summary>The design data of the features: files in <c>content/settings/features</c>.</summary>
public static class FeatureData
{
    /// <summary>None when there is no such file: then the feature is absent.</summary>
    public static T? Load<T>(string name) where T : class => Stage.Current.Content.Asset<T>(name);

    /// <summary>Local midnight of that day. One that no calendar has lies before all others.</summary>
    public static DateTime Day(int year, int month, int day) =>
        year is >= 1 and <= 9999 && month is >= 1 and <= 12 && day >= 1 && day <= DateTime.DaysInMonth(year, month)
            ? new DateTime(year, month, day)
            : DateTime.MinValue;
}
