/*
 * Turns moments of play into named events with a few values and hands them to the engine's
 * analytics. The public senders all go through SendCurrentEventData, which drops an event if the
 * player has metrics off or the game runs in the editor, and notes when the service answers that
 * it got too many requests. From then on level loads are held back while other events are still
 * tried, until Application_UnSuspended or Reset clears the flag.
 */
using Quillmere.Boards;
using Quillmere.Flow;

namespace Quillmere.Analytics.Vendors;

/// <summary>Sends the events of <see cref="Track"/> to a service that takes only so many, unless the player has said no.</summary>
public static class EngineCustomEventSender
{
    /// <summary>Until the game comes back from a pause, the most frequent event is left out.</summary>
    public static bool TooManyRequestsReached { get; private set; }

    public static void Application_UnSuspended() => TooManyRequestsReached = false;

    public static void Brightholm_LevelWon_FirstTime(string levelId) =>
        SendCurrentEventData("LevelFirstWin", new() { ["level_id"] = levelId });

    /// <summary>
    /// The total is read during the call, so it depends on whether the caller reports before or
    /// after changing the power.
    /// </summary>
    public static void Brightholm_Home_Unfog(string fogId) =>
        SendCurrentEventData("Unfog_Home", new() { ["fog_id"] = fogId, ["dragon_power_have"] = DrawnObject.TotalDragonPower });

    public static void Brightholm_SpendGems(string category, int amount)
    {
        // Zero and negative amounts send nothing; 1 is the least that is reported.
        if (amount >= 1)
            SendCurrentEventData("Spend_Gems", new() { ["category"] = category, ["gems"] = amount });
    }

    public static void Brightholm_ItemBoughtForGems(string itemId) =>
        SendCurrentEventData("Premium_Item_Purchase", new() { ["item_bought"] = itemId });

    public static void Brightholm_Rating_PreDialog(string response) =>
        SendCurrentEventData("Rating_PreResponse", new() { ["response"] = response });

    public static void Brightholm_RatingDialog(string response) =>
        SendCurrentEventData("Rating_Response", new() { ["response"] = response });

    public static void Brightholm_UnirateError(string error) => SendCurrentEventData("Rating_Error", new() { ["error_type"] = error });

    public static void Brightholm_LoadLevel(string levelId, bool success)
    {
        // Tested here and not in SendCurrentEventData, so that only this event gives way to the
        // limit.
        if (!TooManyRequestsReached)
            SendCurrentEventData("Level_Load", new() { ["level_id"] = levelId, ["result"] = success ? "success" : "error" });
    }

    public static void Brightholm_GemPurchase(int purchaseNumber, int gemsBought) =>
        SendCurrentEventData("Num_Purchases", new() { ["purchase_number"] = purchaseNumber, ["gems_bought"] = gemsBought });

    internal static void Reset() => TooManyRequestsReached = false;

    private static void SendCurrentEventData(string eventName, OrderedDictionary<string, object> values)
    {
        // With |= a later event that gets through doesn't lower the flag again. If the player has
        // said no, or in the editor, the service isn't called and the flag stays as it is.
        if (Track.Enabled && !Edition.IsInEditor)
            TooManyRequestsReached |= VendorSdks.Current.Engine.CustomEvent(eventName, values) == AnalyticsResult.TooManyRequests;
    }
}
