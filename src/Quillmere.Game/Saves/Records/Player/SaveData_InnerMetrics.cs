/*
 * Counts gems, purchases, ads and sent milestones for one player, and stores them as a binary
 * record or a keyed tree. Field initialisers run before Read or Import, so what an old binary
 * record lacks keeps its starting value. The binary order follows the format that brings a field
 * in, not the order of the declarations, and Write and Read must match value by value.
 * NumPurchasesMade also decides whether a spend time is in the binary record. The tree is matched
 * by key and has no such condition.
 */
using Quillmere.Core;
using Keys = Quillmere.Saves.SyncData_InnerMetrics.Keys;

namespace Quillmere.Saves;

/// <summary>
/// What is counted about the player. <see cref="Analytics.GameEvents.InnerMetrics"/> keeps the record itself and counts in it.
/// </summary>
public sealed class SaveData_InnerMetrics : IBinarySerialization, ISyncObject
{
    public const int Format = 7;

    public int GemsSpent;
    public int GemsPurchased;
    public int NumPurchasesMade;
    public int NumAdsWatched;
    public bool MetricsOn = true;
    /// <summary>
    /// Made together with the record, so for a new player the first session begins when the record
    /// is created.
    /// </summary>
    public TimeStamp TimeStamp_FirstSession = new();
    /// <summary>
    /// Null as long as no spend time is known. Write needs it once NumPurchasesMade is above 0, and
    /// fills it in if it is still null.
    /// </summary>
    public TimeStamp? TimeStamp_MostRecentSpend;
    /// <summary>
    /// Has a value from the start, because Write and Export use it in any case. On a new record, a
    /// format 1 save or a tree without this stamp leaves the one made here.
    /// </summary>
    public TimeStamp TimeStamp_MostRecentAdDialog = new();
    public int DollarsSpent;
    public bool HasEverFailedIapVerification;
    public int DollarsSpentVerified;
    public int chestOpenWithGem;

    // Each milestone is told once in a player's life.
    public bool eventSentLevel1Complete;
    public bool eventSentLevel5Complete;
    public bool eventSentLevel10Complete;
    public bool eventSentLevel20Complete;
    public bool eventSentLevel30Complete;
    public bool eventSentLevel100Complete;
    public bool eventSentFirstPurchase;
    public bool eventSentDay30;
    public bool eventSentDay7;
    public bool eventSentHomeUnlocked;
    public bool eventSent5PlusChestsOpenedWithGem;
    public bool eventSent7PlusChestsOpenedWithGem;

    public SaveData_InnerMetrics() { }

    public SaveData_InnerMetrics(HWBinaryReader r) => Read(r);

    public SaveData_InnerMetrics(SyncData_InnerMetrics data) => Import(data);

    public void Write(HWBinaryWriter w)
    {
        w.Write(Format);
        w.Write(GemsSpent);
        w.Write(GemsPurchased);
        w.Write(NumPurchasesMade);
        w.Write(NumAdsWatched);
        w.Write(MetricsOn);
        TimeStamp_FirstSession.Write(w);
        // Read applies the same test to the same number, so NumPurchasesMade must come earlier in
        // the record. With purchases counted, the stamp cannot be left out: Read would take the
        // next bytes for it. The assignment keeps the substitute in the field, so the next save
        // does not report it again.
        if (NumPurchasesMade > 0)
            (TimeStamp_MostRecentSpend ??= ReportMissingSpend()).Write(w);
        TimeStamp_MostRecentAdDialog.Write(w);
        w.Write(DollarsSpent);
        w.Write(HasEverFailedIapVerification);
        // Levels 10 to 100 go before levels 1 and 5, which belong to the format 6 block further
        // down. Sorting them by level would break records that are already saved.
        w.Write(eventSentLevel10Complete);
        w.Write(eventSentLevel20Complete);
        w.Write(eventSentLevel30Complete);
        w.Write(eventSentLevel100Complete);
        w.Write(eventSentFirstPurchase);
        w.Write(eventSentDay30);
        w.Write(eventSentDay7);
        w.Write(DollarsSpentVerified);
        w.Write(eventSentLevel1Complete);
        w.Write(eventSentLevel5Complete);
        w.Write(eventSentHomeUnlocked);
        w.Write(chestOpenWithGem);
        w.Write(eventSent5PlusChestsOpenedWithGem);
        w.Write(eventSent7PlusChestsOpenedWithGem);
    }

    public void Read(HWBinaryReader r)
    {
        var format = r.ReadFormat(nameof(SaveData_InnerMetrics), Format);
        GemsSpent = r.Read<int>();
        GemsPurchased = r.Read<int>();
        NumPurchasesMade = r.Read<int>();
        NumAdsWatched = r.Read<int>();
        MetricsOn = r.Read<bool>();
        TimeStamp_FirstSession = new TimeStamp(r);
        // With 3 purchases a spend stamp comes next; with 0 the record goes straight on to the ad
        // dialog stamp, or ends if it is format 1.
        if (NumPurchasesMade > 0)
            TimeStamp_MostRecentSpend = new TimeStamp(r);
        if (format >= 2)
            TimeStamp_MostRecentAdDialog = new TimeStamp(r);
        // Formats 1 and 2 both end here, with or without the ad dialog stamp. Each later check
        // closes the block of one format in the same way, so a new block needs its own check after
        // the last one.
        if (format < 3)
            return;

        DollarsSpent = r.Read<int>();
        HasEverFailedIapVerification = r.Read<bool>();
        if (format < 4)
            return;

        eventSentLevel10Complete = r.Read<bool>();
        eventSentLevel20Complete = r.Read<bool>();
        eventSentLevel30Complete = r.Read<bool>();
        eventSentLevel100Complete = r.Read<bool>();
        eventSentFirstPurchase = r.Read<bool>();
        eventSentDay30 = r.Read<bool>();
        eventSentDay7 = r.Read<bool>();
        if (format < 5)
            return;

        DollarsSpentVerified = r.Read<int>();
        // With nothing verified but something spent, half of the sum counts as verified, rounded
        // down: 25 gives 12, and 1 gives 0. This runs at each load of format 5 or above. A format
        // 3 or 4 record returns earlier, and gets its half only after it has been saved in the
        // current format and loaded again. Import takes the stored number as it is.
        if (DollarsSpentVerified == 0 && DollarsSpent > 0)
            DollarsSpentVerified = DollarsSpent / 2;
        if (format < 6)
            return;

        eventSentLevel1Complete = r.Read<bool>();
        eventSentLevel5Complete = r.Read<bool>();
        eventSentHomeUnlocked = r.Read<bool>();
        if (format < 7)
            return;

        chestOpenWithGem = r.Read<int>();
        eventSent5PlusChestsOpenedWithGem = r.Read<bool>();
        eventSent7PlusChestsOpenedWithGem = r.Read<bool>();
    }

    /// <summary>
    /// The live stamps are turned into save records first, and those make the nested trees. The
    /// spend stamp goes out whenever there is one, even with no purchases counted, while Write goes
    /// by the count.
    /// </summary>
    public HWSyncObject Export() => new SyncData_InnerMetrics
    {
        [Keys.GemsSpent] = GemsSpent,
        [Keys.GemsPurchased] = GemsPurchased,
        [Keys.NumPurchasesMade] = NumPurchasesMade,
        [Keys.NumAdsWatched] = NumAdsWatched,
        [Keys.MetricsOn] = MetricsOn,
        [Keys.TimeStampFirstSession] = TimeStamp_FirstSession.GetSaveDataObject().Export(),
        [Keys.TimeStampMostRecentSpend] = TimeStamp_MostRecentSpend?.GetSaveDataObject().Export(),
        [Keys.TimeStampMostRecentAdDialog] = TimeStamp_MostRecentAdDialog.GetSaveDataObject().Export(),
        [Keys.DollarsSpent] = DollarsSpent,
        [Keys.HasEverFailedIapVerification] = HasEverFailedIapVerification,
        [Keys.EventSentLevel10Complete] = eventSentLevel10Complete,
        [Keys.EventSentLevel20Complete] = eventSentLevel20Complete,
        [Keys.EventSentLevel30Complete] = eventSentLevel30Complete,
        [Keys.EventSentLevel100Complete] = eventSentLevel100Complete,
        [Keys.EventSentFirstPurchase] = eventSentFirstPurchase,
        [Keys.EventSentDay30] = eventSentDay30,
        [Keys.EventSentDay7] = eventSentDay7,
        [Keys.DollarsSpentVerified] = DollarsSpentVerified,
        [Keys.EventSentLevel1Complete] = eventSentLevel1Complete,
        [Keys.EventSentLevel5Complete] = eventSentLevel5Complete,
        [Keys.EventSentHomeUnlocked] = eventSentHomeUnlocked,
        [Keys.ChestOpenWithGem] = chestOpenWithGem,
        [Keys.EventSent5PlusChestsOpenedWithGem] = eventSent5PlusChestsOpenedWithGem,
        [Keys.EventSent7PlusChestsOpenedWithGem] = eventSent7PlusChestsOpenedWithGem,
    };

    public void Import(HWSyncObject syncData)
    {
        GemsSpent = syncData.GetInt(Keys.GemsSpent);
        GemsPurchased = syncData.GetInt(Keys.GemsPurchased);
        NumPurchasesMade = syncData.GetInt(Keys.NumPurchasesMade);
        NumAdsWatched = syncData.GetInt(Keys.NumAdsWatched);
        MetricsOn = syncData.GetBool(Keys.MetricsOn);
        // Without a stored stamp the present one stays, since this field and the ad dialog stamp
        // must not be null.
        TimeStamp_FirstSession = StampOf(Keys.TimeStampFirstSession) ?? TimeStamp_FirstSession;
        // There is no fallback here: a tree without this stamp sets null even when purchases are
        // counted, and the next Write then fills it in.
        TimeStamp_MostRecentSpend = StampOf(Keys.TimeStampMostRecentSpend);
        TimeStamp_MostRecentAdDialog = StampOf(Keys.TimeStampMostRecentAdDialog) ?? TimeStamp_MostRecentAdDialog;
        DollarsSpent = syncData.GetInt(Keys.DollarsSpent);
        HasEverFailedIapVerification = syncData.GetBool(Keys.HasEverFailedIapVerification);
        eventSentLevel10Complete = syncData.GetBool(Keys.EventSentLevel10Complete);
        eventSentLevel20Complete = syncData.GetBool(Keys.EventSentLevel20Complete);
        eventSentLevel30Complete = syncData.GetBool(Keys.EventSentLevel30Complete);
        eventSentLevel100Complete = syncData.GetBool(Keys.EventSentLevel100Complete);
        eventSentFirstPurchase = syncData.GetBool(Keys.EventSentFirstPurchase);
        eventSentDay30 = syncData.GetBool(Keys.EventSentDay30);
        eventSentDay7 = syncData.GetBool(Keys.EventSentDay7);
        DollarsSpentVerified = syncData.GetInt(Keys.DollarsSpentVerified);
        eventSentLevel1Complete = syncData.GetBool(Keys.EventSentLevel1Complete);
        eventSentLevel5Complete = syncData.GetBool(Keys.EventSentLevel5Complete);
        eventSentHomeUnlocked = syncData.GetBool(Keys.EventSentHomeUnlocked);
        chestOpenWithGem = syncData.GetInt(Keys.ChestOpenWithGem);
        eventSent5PlusChestsOpenedWithGem = syncData.GetBool(Keys.EventSent5PlusChestsOpenedWithGem);
        eventSent7PlusChestsOpenedWithGem = syncData.GetBool(Keys.EventSent7PlusChestsOpenedWithGem);

        // Gives null when ImportRecord finds nothing under the key, which leaves the choice of a
        // fallback to the caller. Otherwise the live TimeStamp is built from the imported record.
        TimeStamp? StampOf(Keys key) => syncData.ImportRecord<SaveData_TimeStamp>(key) is { } stamp ? new TimeStamp(stamp) : null;
    }

    /// <summary>
    /// Write calls this while the field is null and purchases are counted. It reports the mismatch
    /// and gives the present time, so the save goes on and the other counts are kept.
    /// </summary>
    private TimeStamp ReportMissingSpend()
    {
        ErrorSink.Report(
            $"NumPurchasesMade is {NumPurchasesMade}, but TimeStamp_MostRecentSpend is null. Setting to default value of now.");
        return new TimeStamp();
    }
}

public sealed class SyncData_InnerMetrics : HWSyncObject
{
    public enum Keys
    {
        /// <summary>
        /// The order differs from that of the binary record, and the two need not agree: Export and
        /// Import pair values by key name, not by position.
        /// </summary>
        GemsSpent, GemsPurchased, NumPurchasesMade, NumAdsWatched, MetricsOn, TimeStampFirstSession, TimeStampMostRecentSpend,
        TimeStampMostRecentAdDialog, HasEverFailedIapVerification, DollarsSpent, EventSentLevel20Complete, EventSentLevel30Complete,
        EventSentLevel10Complete, EventSentLevel100Complete, EventSentFirstPurchase, EventSentDay30, EventSentDay7, DollarsSpentVerified,
        EventSentLevel1Complete, EventSentLevel5Complete, EventSentHomeUnlocked, ChestOpenWithGem, EventSent5PlusChestsOpenedWithGem,
        EventSent7PlusChestsOpenedWithGem,
    }
}
