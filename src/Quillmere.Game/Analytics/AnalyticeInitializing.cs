using Quillmere.Engine;

namespace Quillmere.Analytics;

/// <summary>Prepares what all events have in common.</summary>
public static partial class AnalyticeInitializing
{
    /// <summary>What the player owns, as JSON.</summary>
    [Pending]
    public static string GetCurrencyParameters() => "{}";
}
