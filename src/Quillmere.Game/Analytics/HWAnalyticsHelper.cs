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

    /// <summary>What became of a quest: "visible", "click", "time_out" or "collect".</summary>
    [Pending]
    public static void SendDailyQuestEvent(string questId, string step) { }

    /// <summary>The player threw something away.</summary>
    [Pending]
    public static void SendDestroyItemEvent(string level, MatchObjectDefinition def, long itemId) { }

    /// <summary>A new player has come to a certain point.</summary>
    [Pending]
    public static void SendFirstStepsEvent(string levelId, string tutorialId, string step) { }

    /// <param name="level">Its id.</param>
    /// <param name="definition">What merged.</param>
    /// <param name="id">Of the leader.</param>
    /// <param name="count">How many things merged.</param>
    /// <param name="combo">How many merges led to this one.</param>
    /// <param name="isHomeLevel">In a camp.</param>
    [Pending]
    public static void SendMergeEvent(string level, MatchObjectDefinition definition, long id, int count, int combo, bool isHomeLevel) { }

    [Pending]
    public static void SendUIEvent(string activeScreen, string buttonName) { }
}
