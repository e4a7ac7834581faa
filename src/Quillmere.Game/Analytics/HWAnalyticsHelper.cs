using Quillmere.Boards;
using Quillmere.Engine;

namespace Quillmere.Analytics;

/// <summary>Builds the game's events and gives them to the analytics service.</summary>
public static class HWAnalyticsHelper
{
    [Pending]
    public static void SendLoadEvent(string type, int step) { }

    /// <summary>The player has a thing of a new kind.</summary>
    [Pending]
    public static void SendDiscoverEvent(string level, MatchObjectDefinition def, long itemId) { }

    /// <summary>What happened to a chest: "get", "unlock", "destroy" or "sell".</summary>
    [Pending]
    public static void SendChestEvent(string type, string level, MatchObjectDefinition def, long itemId) { }
}
