/*
 * Defines the player's record and its binary form. Write puts out the newest format only, while
 * Read takes older ones too and returns as soon as the file's format has nothing more to give, so
 * later fields keep their start values. The bytes carry no names, so the two methods must agree on
 * order and type down to the last value. WriteRetired and SkipRetired hold open a stretch in the
 * middle that no field uses any more, and a slip in either would shift all that follows it.
 */
namespace Quillmere.Saves;

/// <summary>What the player has and how far they have come, apart from the levels. A record lives for one save or one load.</summary>
public sealed partial class SaveData_PlayerData : IBinarySerialization, ISyncObject
{
    /// <summary>
    /// A new field goes at the end of Write and of Read, together with a higher number here and a
    /// test for it in Read. Without that test, Read would look for the field in older files that
    /// end before it.
    /// </summary>
    public const int Format = 19;

    /// <summary>The next id for an object on a board.</summary>
    public ulong m_guidCounter;

    public int m_cap_emblems;
    public int m_cap_stone;
    public int m_cap_premium;
    public int m_cap_energy;
    public int m_emblems;
    public int m_stone;
    public int m_premium;
    public int m_energy;
    public SaveData_TimeStamp? m_saveDataNextEnergyTimestamp;

    public int m_earnedAdditionalConcurrentHarvesters;
    public string m_mostRecentHomeID = "";
    public bool m_unlockedAnyCamps;
    public bool m_wasSavedInLevel;
    /// <summary>
    /// Stands in the file only when m_wasSavedInLevel is true.
    /// </summary>
    public string m_savedInLevelID = "";
    public bool m_showingInfoBar;
    public bool m_scrollLockActive;
    public bool m_campMergeRequiresOverlap;
    /// <summary>
    /// True is what files before format 14 come out with, since Read returns before it reaches this
    /// field.
    /// </summary>
    public bool m_campAllowChainReactions = true;
    public bool m_notificationsPermission_asked_1;
    public bool m_notificationsPermission_asked_2;
    public SaveData_PermaCostIncs? m_permaCostIncs;
    public SaveData_Shop? m_shopSaveData;

    // Alarm clocks.
    public List<int> spawnedStarGoals = [];
    public List<string> purchasedAlarmIds = [];
    public int totalSleepReduction;

    /// <summary>A file time in UTC.</summary>
    public long timeOfLastDailyChest;

    public int totalDailyChestsReceived;

    /// <summary>One for each slot, empty ones too.</summary>
    public List<SaveData_VictoryChest> victoryChestsInventory = [];

    public SaveData_DailyQuest? m_dailyQuestData;

    /// <summary>How the player fared in each live event: the event manager's own list.</summary>
    public List<SaveData_Event> eventsData = [];

    public bool HasReceivedFreeTimeBoost;
    public bool HasReceivedInstagramReward;

    /// <summary>Has no place in the file.</summary>
    public bool HasReceivedTelegramReward;

    // These keep their places in the file, but the game neither fills nor reads them any more.
    public bool m_optOutFromAnalytics;
    public int eventCurrencyValue;
    public long timeOfLastFreeGacha;
    public List<string> startedEvents = [];
    public long timeOfEventEnd;
    public SaveData_TimeStamp? m_dragonWakingTimestamp;
    /// <summary>
    /// Stays at -1 after loading a file older than format 16, which tells it apart from a stored 0.
    /// </summary>
    public int m_totalDragonActions = -1;
    public int m_socialDragonClaimed;
    public int m_invitesSent;
    public SaveData_TimeStamp? m_inviteResetTimestamp;
    public int m_giftsSent;
    public SaveData_TimeStamp? m_giftResetTimestamp;
    public SaveData_TimeStamp? m_findFriendsResetTimestamp;
    public List<string> m_cachedFindFriendsIds = [];
    public int m_rateLaterSelected;

    /// <summary>Only files of the first format have it.</summary>
    public SaveData_PurpleStarManager? m_purpleStarManagerData;

    public SaveData_PlayerData() { }

    public SaveData_PlayerData(HWBinaryReader r) => Read(r);

    public SaveData_PlayerData(SyncData_Player data) => Import(data);

    /// <summary>
    /// A nested record can't be left out, because Read builds one at each such place without
    /// asking. Missing ones are therefore written as new records. Where the code says ??= the new
    /// record also stays in the field, so writing can change this object; with ?? it is used once
    /// and dropped.
    /// </summary>
    public void Write(HWBinaryWriter w)
    {
        w.Write(Format);
        w.Write(m_guidCounter);
        w.Write(m_cap_emblems);
        w.Write(m_cap_stone);
        w.Write(m_cap_premium);
        w.Write(m_cap_energy);
        w.Write(m_emblems);
        w.Write(m_stone);
        w.Write(m_premium);
        w.Write(m_energy);
        (m_saveDataNextEnergyTimestamp ??= new()).Write(w);
        w.Write(m_earnedAdditionalConcurrentHarvesters);
        w.Write(m_mostRecentHomeID);
        w.Write(m_unlockedAnyCamps);
        w.Write(m_optOutFromAnalytics);
        w.Write(m_wasSavedInLevel);
        // Read sees the flag first and so knows whether an ID follows. Both sides must keep this
        // condition, or the next flag would be read out of the middle of a string.
        if (m_wasSavedInLevel)
            w.Write(m_savedInLevelID);
        w.Write(m_showingInfoBar);
        w.Write(m_scrollLockActive);
        (m_permaCostIncs ?? new()).Write(w);
        (m_shopSaveData ?? new()).Write(w);
        w.Write(m_notificationsPermission_asked_1);
        w.Write(m_notificationsPermission_asked_2);
        w.WriteCounted(spawnedStarGoals, w.Write);
        w.WriteCounted(purchasedAlarmIds, w.Write);
        w.Write(totalSleepReduction);
        w.Write(eventCurrencyValue);
        w.Write(timeOfLastFreeGacha);
        w.WriteCounted(startedEvents, w.Write);
        w.Write(timeOfEventEnd);
        w.Write(timeOfLastDailyChest);
        w.Write(totalDailyChestsReceived);
        w.WriteCounted(victoryChestsInventory, chest => chest.Write(w));
        (m_dailyQuestData ??= new()).Write(w);
        w.WriteCounted(eventsData, record => record.Write(w));
        w.Write(HasReceivedFreeTimeBoost);
        // Must stay between the free time boost and the merge setting, which is where Read calls
        // SkipRetired.
        WriteRetired(w);
        w.Write(m_campMergeRequiresOverlap);
        w.Write(m_campAllowChainReactions);
        (m_dragonWakingTimestamp ??= new()).Write(w);
        w.Write(m_totalDragonActions);
        w.Write(m_socialDragonClaimed);
        w.Write(m_invitesSent);
        (m_inviteResetTimestamp ?? new()).Write(w);
        w.Write(m_giftsSent);
        (m_giftResetTimestamp ?? new()).Write(w);
        (m_findFriendsResetTimestamp ?? new()).Write(w);
        w.WriteCounted(m_cachedFindFriendsIds, w.Write);
        w.Write(HasReceivedInstagramReward);
        w.Write(m_rateLaterSelected);
    }

    /// <summary>
    /// Every format added something at the end; only the state of the rating prompt has moved, from the middle to the end.
    /// </summary>
    public void Read(HWBinaryReader r)
    {
        var format = r.ReadFormat(nameof(SaveData_PlayerData), Format);
        m_guidCounter = r.Read<ulong>();
        m_cap_emblems = r.Read<int>();
        m_cap_stone = r.Read<int>();
        m_cap_premium = r.Read<int>();
        m_cap_energy = r.Read<int>();
        m_emblems = r.Read<int>();
        m_stone = r.Read<int>();
        m_premium = r.Read<int>();
        m_energy = r.Read<int>();
        m_saveDataNextEnergyTimestamp = new SaveData_TimeStamp(r);
        m_earnedAdditionalConcurrentHarvesters = r.Read<int>();
        m_mostRecentHomeID = r.Read<string>();
        m_unlockedAnyCamps = r.Read<bool>();
        m_optOutFromAnalytics = r.Read<bool>();
        m_wasSavedInLevel = r.Read<bool>();
        if (m_wasSavedInLevel)
            m_savedInLevelID = r.Read<string>();
        m_showingInfoBar = r.Read<bool>();
        m_scrollLockActive = r.Read<bool>();
        m_permaCostIncs = new SaveData_PermaCostIncs(r);
        m_shopSaveData = new SaveData_Shop(r);
        // Only format 1 has this block, and it has to be consumed there even though Write no
        // longer puts it out.
        if (format == 1)
            m_purpleStarManagerData = new SaveData_PurpleStarManager(r);
        // Formats 1 and 2 end here. The checks that follow work alike: each returns once the
        // file's format has no more fields.
        if (format < 3)
            return;

        m_notificationsPermission_asked_1 = r.Read<bool>();
        m_notificationsPermission_asked_2 = r.Read<bool>();
        if (format < 4)
            return;

        spawnedStarGoals = r.ReadListOnly<int>();
        purchasedAlarmIds = r.ReadListOnly<string>();
        totalSleepReduction = r.Read<int>();
        // From here one field came with each format. A file of format 6 gives the currency and the
        // gacha time, gets an empty event list and 0 for the event's end, and is done at the next
        // check.
        eventCurrencyValue = format >= 5 ? r.Read<int>() : 0;
        timeOfLastFreeGacha = format >= 6 ? r.Read<long>() : 0;
        startedEvents = format >= 7 ? r.ReadListOnly<string>() : [];
        timeOfEventEnd = format >= 8 ? r.Read<long>() : 0;
        if (format < 9)
            return;

        timeOfLastDailyChest = r.Read<long>();
        totalDailyChestsReceived = r.Read<int>();
        victoryChestsInventory = r.ReadRecords(static r => new SaveData_VictoryChest(r));
        m_dailyQuestData = new SaveData_DailyQuest(r);
        if (format < 10)
            return;

        eventsData = r.ReadRecords(static r => new SaveData_Event(r));
        // Formats 10 to 18 keep the rating state here, between the events and the time boost, and
        // format 19 keeps it as the very last value. Any file from format 10 on therefore reads it
        // just once.
        if (format < 19)
            m_rateLaterSelected = r.Read<int>();
        // The test on the left must come first: for a file of format 10 it stops the read, which
        // would otherwise take a byte that belongs to something else.
        HasReceivedFreeTimeBoost = format >= 11 && r.Read<bool>();
        SkipRetired(r, format);
        if (format < 14)
            return;

        m_campMergeRequiresOverlap = r.Read<bool>();
        m_campAllowChainReactions = r.Read<bool>();
        // No return is needed between these two, since a format 15 file fails the second test and
        // then leaves at the check for 17.
        if (format >= 15)
            m_dragonWakingTimestamp = new SaveData_TimeStamp(r);
        if (format >= 16)
            m_totalDragonActions = r.Read<int>();
        if (format < 17)
            return;

        m_socialDragonClaimed = r.Read<int>();
        m_invitesSent = r.Read<int>();
        m_inviteResetTimestamp = new SaveData_TimeStamp(r);
        m_giftsSent = r.Read<int>();
        m_giftResetTimestamp = new SaveData_TimeStamp(r);
        if (format < 18)
            return;

        m_findFriendsResetTimestamp = new SaveData_TimeStamp(r);
        m_cachedFindFriendsIds = r.ReadListOnly<string>();
        // Only format 18 leaves here; it has read its rating state further up.
        if (format < 19)
            return;

        HasReceivedInstagramReward = r.Read<bool>();
        m_rateLaterSelected = r.Read<int>();
    }

    /// <summary>Lives and competitions once stood here: two numbers, a time, two numbers, a list, three numbers.</summary>
    private static void WriteRetired(HWBinaryWriter w)
    {
        WriteZeros(2);
        new SaveData_TimeStamp().Write(w);
        // Six zeros for two numbers, a list and three numbers: the third zero is the list's count,
        // so an empty list takes no more room than that.
        WriteZeros(2 + 1 + 3);

        void WriteZeros(int count)
        {
            for (; count > 0; count--)
                w.Write(0);
        }
    }

    /// <summary>
    /// Moves the reader past the retired stretch and throws the values away. Formats before 12 have
    /// no such stretch, format 12 lacks the last three numbers, and from 13 on it has the shape
    /// that WriteRetired gives it.
    /// </summary>
    private static void SkipRetired(HWBinaryReader r, int format)
    {
        if (format < 12)
            return;

        SkipNumbers(2);
        _ = new SaveData_TimeStamp(r);
        SkipNumbers(2);
        // Older files may hold real entries here. They are built and dropped, because their length
        // in the file is known only by reading them through.
        r.ReadRecords(static r => new SaveData_Event_Challenge(r));
        if (format >= 13)
            SkipNumbers(3);

        void SkipNumbers(int count)
        {
            for (; count > 0; count--)
                r.Read<int>();
        }
    }
}
