/*
 * Turns the player's metrics into one-time milestone events for the analytics service. Each public
 * method works out whether its milestones are reached and hands that, with the stored flag, to
 * Reach. Reach sends the event if it is due and returns the flag's new value, and the caller must
 * assign it back to InnerMetrics, since that assignment is what stops a second sending.
 */
using Quillmere.Services;
using static Quillmere.Analytics.GameEvents.InnerMetrics;

namespace Quillmere.Analytics.Vendors;

/// <summary>Milestones that our advertisements are measured by. Each is sent once in a player's life.</summary>
public static class AdjustEvents
{
    /// <summary>Who doesn't play on the very day misses its milestone.</summary>
    public static void OnLaunch()
    {
        // The window is a single day: 7 counts, 8 no longer does and leaves the flag as it was.
        eventSentDay7 = Reach("event_day_7", eventSentDay7, DaysSinceFirstSession is >= 7 and < 8);
        eventSentDay30 = Reach("event_day_30", eventSentDay30, DaysSinceFirstSession is >= 30 and < 31);
    }

    /// <summary>After the purchase has been counted.</summary>
    public static void OnPurchase() =>
        eventSentFirstPurchase = Reach("event_first_purchase", eventSentFirstPurchase, NumPurchasesMade == 1);

    public static void OnLevelComplete(string levelId)
    {
        // Progress is judged by the level's id and not by a count of levels won, so a renamed
        // level silently stops its milestone unless the text here changes too.
        eventSentLevel1Complete = Reach("event_level_1_complete", eventSentLevel1Complete, levelId is "Level_Start_1");
        eventSentLevel5Complete = Reach("event_level_5_complete", eventSentLevel5Complete, levelId is "Level_Grasslands_1");
        eventSentLevel10Complete = Reach("event_level_10_complete", eventSentLevel10Complete, levelId is "Level_Grasslands_6");
        eventSentLevel20Complete = Reach("event_level_20_complete", eventSentLevel20Complete, levelId is "Level_Outskirts_6");
        eventSentLevel30Complete =
            Reach("event_level_30_complete", eventSentLevel30Complete, levelId is "Level_Grove_7" or "Level_Grove_7_Challenge1");
        // The plain level and its first challenge share one flag, so whichever is completed first
        // sends the event.
        eventSentLevel100Complete =
            Reach("event_level_100_complete", eventSentLevel100Complete, levelId is "Level_Isles_2" or "Level_Isles_2_Challenge1");
    }

    public static void OnHomeUnlock() => eventSentHomeUnlocked = Reach("event_home_unlocked", eventSentHomeUnlocked, isReached: true);

    public static void OnChestOpenedWithGem()
    {
        // The counter also rises for older players, but a milestone needs the number and at most 3
        // days since the first session. The fifth chest on day 2 sends the first event; a seventh
        // on day 4 sends nothing.
        var (opened, isNew) = (++ChestOpenWithGem, DaysSinceFirstSession <= 3);
        EventSent5PlusChestsOpenedWithGem = Reach("event_chest_open5plus", EventSent5PlusChestsOpenedWithGem, isNew && opened >= 5);
        EventSent7PlusChestsOpenedWithGem = Reach("event_chest_open7plus", EventSent7PlusChestsOpenedWithGem, isNew && opened >= 7);
    }

    /// <summary>Returns whether the milestone counts as sent now, be the service ready or not.</summary>
    private static bool Reach(string milestone, bool wasSent, bool isReached)
    {
        if (isReached && !wasSent && ServiceLocator.Instance.HasService<IAnalyticsService>())
            HWServices.GetAnalytics().TrackEvent(milestone, null);
        // A flag that was set stays set, even when the condition no longer holds, as on day 8
        // after a sending on day 7.
        return wasSent || isReached;
    }
}
