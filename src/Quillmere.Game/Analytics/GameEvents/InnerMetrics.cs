/*
 * Keeps the player's lifetime counts, moments and "already sent" flags in a single save record.
 * The properties are thin doors to that record through Data, which makes an empty one if none
 * exists yet. Init puts the loaded record in place, and GetSaveDataObject hands the same object
 * out for saving. Call Init before counting, because it replaces whatever record stands at that
 * time.
 */
using Quillmere.Core;
using Quillmere.Saves;

namespace Quillmere.Analytics.GameEvents;

/// <summary>
/// Counts what the player does, for as long as they play the game. All of it stands in one record, which every save writes.
/// </summary>
public static class InnerMetrics
{
    /// <summary>None until the saves have been read.</summary>
    public static SaveData_InnerMetrics? m_data { get; private set; }

    public static TimeStamp FirstSession => Data.TimeStamp_FirstSession;

    /// <summary>
    /// Can be null, unlike the other two moments, so callers must allow for a player with no
    /// recorded spending.
    /// </summary>
    public static TimeStamp? MostRecentSpend { get => Data.TimeStamp_MostRecentSpend; set => Data.TimeStamp_MostRecentSpend = value; }

    public static TimeStamp MostRecentAdDialog
    {
        get => Data.TimeStamp_MostRecentAdDialog;
        set => Data.TimeStamp_MostRecentAdDialog = value;
    }

    /// <summary>
    /// An increment such as GemsSpent += 5 reads and writes the record in place; no check keeps the
    /// number from going negative.
    /// </summary>
    public static int GemsSpent { get => Data.GemsSpent; set => Data.GemsSpent = value; }

    public static int GemsPurchased { get => Data.GemsPurchased; set => Data.GemsPurchased = value; }

    public static int NumPurchasesMade { get => Data.NumPurchasesMade; set => Data.NumPurchasesMade = value; }

    public static int NumAdsWatched { get => Data.NumAdsWatched; set => Data.NumAdsWatched = value; }

    public static bool MetricsOn { get => Data.MetricsOn; set => Data.MetricsOn = value; }

    public static int DollarsSpent { get => Data.DollarsSpent; set => Data.DollarsSpent = value; }

    public static bool HasEverFailedIapVerification
    {
        get => Data.HasEverFailedIapVerification;
        set => Data.HasEverFailedIapVerification = value;
    }

    /// <summary>
    /// Counted apart from DollarsSpent; nothing here keeps the two in step, so a caller has to
    /// raise each one itself.
    /// </summary>
    public static int DollarsSpentVerified { get => Data.DollarsSpentVerified; set => Data.DollarsSpentVerified = value; }

    /// <summary>
    /// This and the flags below are part of the saved record, so a milestone marked as sent stays
    /// marked after a restart once it is saved. Setting a flag sends nothing.
    /// </summary>
    public static bool eventSentLevel1Complete { get => Data.eventSentLevel1Complete; set => Data.eventSentLevel1Complete = value; }

    public static bool eventSentLevel5Complete { get => Data.eventSentLevel5Complete; set => Data.eventSentLevel5Complete = value; }

    public static bool eventSentLevel10Complete { get => Data.eventSentLevel10Complete; set => Data.eventSentLevel10Complete = value; }

    public static bool eventSentLevel20Complete { get => Data.eventSentLevel20Complete; set => Data.eventSentLevel20Complete = value; }

    public static bool eventSentLevel30Complete { get => Data.eventSentLevel30Complete; set => Data.eventSentLevel30Complete = value; }

    public static bool eventSentLevel100Complete { get => Data.eventSentLevel100Complete; set => Data.eventSentLevel100Complete = value; }

    public static bool eventSentFirstPurchase { get => Data.eventSentFirstPurchase; set => Data.eventSentFirstPurchase = value; }

    public static bool eventSentDay30 { get => Data.eventSentDay30; set => Data.eventSentDay30 = value; }

    public static bool eventSentDay7 { get => Data.eventSentDay7; set => Data.eventSentDay7 = value; }

    public static bool eventSentHomeUnlocked { get => Data.eventSentHomeUnlocked; set => Data.eventSentHomeUnlocked = value; }

    /// <summary>
    /// The number of chests opened with gems; the two flags after it are set by callers and do not
    /// follow from this count.
    /// </summary>
    public static int ChestOpenWithGem { get => Data.chestOpenWithGem; set => Data.chestOpenWithGem = value; }

    public static bool EventSent5PlusChestsOpenedWithGem
    {
        get => Data.eventSent5PlusChestsOpenedWithGem;
        set => Data.eventSent5PlusChestsOpenedWithGem = value;
    }

    public static bool EventSent7PlusChestsOpenedWithGem
    {
        get => Data.eventSent7PlusChestsOpenedWithGem;
        set => Data.eventSent7PlusChestsOpenedWithGem = value;
    }

    /// <summary>The player has spent real money at least once.</summary>
    public static bool IsPayer => GemsPurchased >= 1 || NumPurchasesMade > 0;

    /// <summary>
    /// Includes the part of a day: 129600 seconds give 1.5.
    /// </summary>
    public static double DaysSinceFirstSession => TimeSpan.FromSeconds(TimeStamp.GetElapsedSecondsSince(FirstSession)).TotalDays;

    /// <summary>
    /// Even reading a property creates the record, after which m_data is no longer null although no
    /// save has been read.
    /// </summary>
    private static SaveData_InnerMetrics Data => m_data ??= new SaveData_InnerMetrics();

    /// <param name="record">None begins to count.</param>
    public static void Init(SaveData_InnerMetrics? record)
    {
        // Takes over the given object itself, not a copy, so later counts change the caller's
        // record too.
        m_data = record ?? new SaveData_InnerMetrics();
        // Passes the stored moments through StoredTime with no waiting time allowed. The null
        // check is there for MostRecentSpend.
        foreach (var moment in (TimeStamp?[])[FirstSession, MostRecentSpend, MostRecentAdDialog])
            if (moment is not null)
                StoredTime.Within(moment, longestWait: 0);
    }

    /// <summary>The live record.</summary>
    public static SaveData_InnerMetrics? GetSaveDataObject() => m_data;

    /// <summary>
    /// Drops the record; the next use of a property starts again from an empty one.
    /// </summary>
    internal static void Reset() => m_data = null;
}
