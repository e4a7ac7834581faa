using Quillmere.Economy;
using Quillmere.Engine;

namespace Quillmere.Analytics;

/// <summary>Prepares what all events have in common.</summary>
public static partial class AnalyticeInitializing
{
    /// <summary>What the player owns, as JSON.</summary>
    [Pending]
    public static string GetCurrencyParameters() => "{}";

    /// <summary>Counts coins, stone and gems that came or went; what went comes as a negative number.</summary>
    [Pending]
    public static void SetAttribAnalytics(CurrencyID currency, int value, bool earned) { }

    [Pending]
    public static void ResetValue() { }

    /// <summary>Counts one more play of a level.</summary>
    [Pending]
    public static AttribLevels AddAttribPlayLevel(string levelId) => new();
}
