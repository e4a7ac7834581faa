/*
 * Maps the player record to a tree with one key per field, and back. Unlike the binary form it has
 * no format number and no fixed order, since each value is found by its key. Export and Import
 * mirror each other, so a new field needs a key, a line in both methods and, to reach the binary
 * file too, a place in Write and Read. Plain values go in directly, nested records through their
 * own Export, and lists through the HWSyncUtils helpers.
 */
using Keys = Quillmere.Saves.SyncData_Player.Keys;

namespace Quillmere.Saves;

// The same record as a tree.
public sealed partial class SaveData_PlayerData
{
    /// <summary>
    /// Unlike Write, this fills no gaps: a missing nested record goes in as null. The saved level's
    /// ID is exported even when its flag is off, and the purple star data is passed on although
    /// Write leaves it out. HasReceivedTelegramReward has no key, so it does not travel this way
    /// either. Events are filed under their m_eventId, while the victory chests go as a list
    /// because their position is their slot.
    /// </summary>
    public HWSyncObject Export() => new SyncData_Player
    {
        [Keys.GuidCounter] = m_guidCounter,
        [Keys.CapEmblems] = m_cap_emblems,
        [Keys.CapStone] = m_cap_stone,
        [Keys.CapPremium] = m_cap_premium,
        [Keys.CapEnergy] = m_cap_energy,
        [Keys.Emblems] = m_emblems,
        [Keys.Stone] = m_stone,
        [Keys.Premium] = m_premium,
        [Keys.Energy] = m_energy,
        [Keys.EarnedAdditionalConcurrentHarvesters] = m_earnedAdditionalConcurrentHarvesters,
        [Keys.MostRecentHomeId] = m_mostRecentHomeID,
        [Keys.UnlockedAnyCamps] = m_unlockedAnyCamps,
        [Keys.OptOutFromAnalytics] = m_optOutFromAnalytics,
        [Keys.WasSavedInLevel] = m_wasSavedInLevel,
        [Keys.ShowingInfoBar] = m_showingInfoBar,
        [Keys.ScrollLockActive] = m_scrollLockActive,
        [Keys.NotificationsPermissionAsked1] = m_notificationsPermission_asked_1,
        [Keys.NotificationsPermissionAsked2] = m_notificationsPermission_asked_2,
        [Keys.TotalSleepReduction] = totalSleepReduction,
        [Keys.EventCurrencyValue] = eventCurrencyValue,
        [Keys.TimeOfLastFreeGacha] = timeOfLastFreeGacha,
        [Keys.TimeOfEventEnd] = timeOfEventEnd,
        [Keys.TimeOfLastDailyChest] = timeOfLastDailyChest,
        [Keys.TotalDailyChestsReceived] = totalDailyChestsReceived,
        [Keys.CampMergeRequiresOverlap] = m_campMergeRequiresOverlap,
        [Keys.CampAllowChainReactions] = m_campAllowChainReactions,
        [Keys.SavedInLevelId] = m_savedInLevelID,
        [Keys.HasReceivedFreeTimeBoost] = HasReceivedFreeTimeBoost,
        [Keys.TotalDragonActions] = m_totalDragonActions,
        [Keys.SocialDragonClaimed] = m_socialDragonClaimed,
        [Keys.InvitesSent] = m_invitesSent,
        [Keys.GiftsSent] = m_giftsSent,
        [Keys.RateLaterSelected] = m_rateLaterSelected,
        [Keys.HasReceivedInstagramReward] = HasReceivedInstagramReward,
        [Keys.SaveDataNextEnergyTimestamp] = m_saveDataNextEnergyTimestamp?.Export(),
        [Keys.PermaCostIncs] = m_permaCostIncs?.Export(),
        [Keys.ShopSaveData] = m_shopSaveData?.Export(),
        [Keys.PurpleStarManagerData] = m_purpleStarManagerData?.Export(),
        [Keys.DailyQuestData] = m_dailyQuestData?.Export(),
        [Keys.DragonWakingTimestamp] = m_dragonWakingTimestamp?.Export(),
        [Keys.InviteResetTimestamp] = m_inviteResetTimestamp?.Export(),
        [Keys.GiftResetTimestamp] = m_giftResetTimestamp?.Export(),
        [Keys.FindFriendsResetTimestamp] = m_findFriendsResetTimestamp?.Export(),
        [Keys.SpawnedStarGoals] = HWSyncUtils.SerializeList(spawnedStarGoals),
        [Keys.PurchasedAlarmIds] = HWSyncUtils.SerializeList(purchasedAlarmIds),
        [Keys.StartedEvents] = HWSyncUtils.SerializeList(startedEvents),
        [Keys.CachedFindFriendsIds] = HWSyncUtils.SerializeList(m_cachedFindFriendsIds),
        [Keys.VictoryChestsInventory] = HWSyncUtils.SerializeSyncObjectList(victoryChestsInventory),
        [Keys.EventsData] = HWSyncUtils.SerializeByName(eventsData, static record => record.m_eventId),
    };

    /// <summary>
    /// Fills an existing record field by field, with the getter that fits the type that Export put
    /// in. Each assignment replaces what the field held, so start values such as the true of
    /// m_campAllowChainReactions or the -1 of m_totalDragonActions do not outlast this call.
    /// </summary>
    public void Import(HWSyncObject syncData)
    {
        // The counter is an unsigned 64-bit number, and an int getter could not hold its full
        // range.
        m_guidCounter = syncData.GetULong(Keys.GuidCounter);
        m_cap_emblems = syncData.GetInt(Keys.CapEmblems);
        m_cap_stone = syncData.GetInt(Keys.CapStone);
        m_cap_premium = syncData.GetInt(Keys.CapPremium);
        m_cap_energy = syncData.GetInt(Keys.CapEnergy);
        m_emblems = syncData.GetInt(Keys.Emblems);
        m_stone = syncData.GetInt(Keys.Stone);
        m_premium = syncData.GetInt(Keys.Premium);
        m_energy = syncData.GetInt(Keys.Energy);
        m_earnedAdditionalConcurrentHarvesters = syncData.GetInt(Keys.EarnedAdditionalConcurrentHarvesters);
        // An absent ID becomes an empty string because the field isn't nullable and Write passes
        // it straight to the writer.
        m_mostRecentHomeID = syncData.GetString(Keys.MostRecentHomeId) ?? "";
        m_unlockedAnyCamps = syncData.GetBool(Keys.UnlockedAnyCamps);
        m_optOutFromAnalytics = syncData.GetBool(Keys.OptOutFromAnalytics);
        m_wasSavedInLevel = syncData.GetBool(Keys.WasSavedInLevel);
        m_showingInfoBar = syncData.GetBool(Keys.ShowingInfoBar);
        m_scrollLockActive = syncData.GetBool(Keys.ScrollLockActive);
        m_notificationsPermission_asked_1 = syncData.GetBool(Keys.NotificationsPermissionAsked1);
        m_notificationsPermission_asked_2 = syncData.GetBool(Keys.NotificationsPermissionAsked2);
        totalSleepReduction = syncData.GetInt(Keys.TotalSleepReduction);
        eventCurrencyValue = syncData.GetInt(Keys.EventCurrencyValue);
        // The three times are 64-bit values. A file time counts steps of 100 nanoseconds, so a
        // present-day one is far beyond the range of an int.
        timeOfLastFreeGacha = syncData.GetLong(Keys.TimeOfLastFreeGacha);
        timeOfEventEnd = syncData.GetLong(Keys.TimeOfEventEnd);
        timeOfLastDailyChest = syncData.GetLong(Keys.TimeOfLastDailyChest);
        totalDailyChestsReceived = syncData.GetInt(Keys.TotalDailyChestsReceived);
        m_campMergeRequiresOverlap = syncData.GetBool(Keys.CampMergeRequiresOverlap);
        m_campAllowChainReactions = syncData.GetBool(Keys.CampAllowChainReactions);
        // Read together with m_wasSavedInLevel: when that is false, the load ignores this ID,
        // whatever it holds.
        m_savedInLevelID = syncData.GetString(Keys.SavedInLevelId) ?? "";
        HasReceivedFreeTimeBoost = syncData.GetBool(Keys.HasReceivedFreeTimeBoost);
        m_totalDragonActions = syncData.GetInt(Keys.TotalDragonActions);
        m_socialDragonClaimed = syncData.GetInt(Keys.SocialDragonClaimed);
        m_invitesSent = syncData.GetInt(Keys.InvitesSent);
        m_giftsSent = syncData.GetInt(Keys.GiftsSent);
        m_rateLaterSelected = syncData.GetInt(Keys.RateLaterSelected);
        HasReceivedInstagramReward = syncData.GetBool(Keys.HasReceivedInstagramReward);
        // The nested records may be null after this. InitGameWithLoadedPlayerData tests for that
        // on the energy time, the cost increases and the shop, and Write puts new records in the
        // place of missing ones.
        m_saveDataNextEnergyTimestamp = syncData.ImportRecord<SaveData_TimeStamp>(Keys.SaveDataNextEnergyTimestamp);
        m_permaCostIncs = syncData.ImportRecord<SaveData_PermaCostIncs>(Keys.PermaCostIncs);
        m_shopSaveData = syncData.ImportRecord<SaveData_Shop>(Keys.ShopSaveData);
        m_purpleStarManagerData = syncData.ImportRecord<SaveData_PurpleStarManager>(Keys.PurpleStarManagerData);
        m_dailyQuestData = syncData.ImportRecord<SaveData_DailyQuest>(Keys.DailyQuestData);
        m_dragonWakingTimestamp = syncData.ImportRecord<SaveData_TimeStamp>(Keys.DragonWakingTimestamp);
        m_inviteResetTimestamp = syncData.ImportRecord<SaveData_TimeStamp>(Keys.InviteResetTimestamp);
        m_giftResetTimestamp = syncData.ImportRecord<SaveData_TimeStamp>(Keys.GiftResetTimestamp);
        m_findFriendsResetTimestamp = syncData.ImportRecord<SaveData_TimeStamp>(Keys.FindFriendsResetTimestamp);
        spawnedStarGoals = HWSyncUtils.TryDeserializeList<int>(syncData, Keys.SpawnedStarGoals);
        purchasedAlarmIds = HWSyncUtils.TryDeserializeList<string>(syncData, Keys.PurchasedAlarmIds);
        startedEvents = HWSyncUtils.TryDeserializeList<string>(syncData, Keys.StartedEvents);
        m_cachedFindFriendsIds = HWSyncUtils.TryDeserializeList<string>(syncData, Keys.CachedFindFriendsIds);
        // Takes two steps: the helper yields the trees, then each tree becomes a record. The
        // conversion keeps order and count, so the third tree is still the third slot and empty
        // slots are not closed up.
        victoryChestsInventory = HWSyncUtils.TryDeserializeSyncObjectList<SyncData_VictoryChest>(syncData, Keys.VictoryChestsInventory)
            .ConvertAll(static chest => new SaveData_VictoryChest(chest));
        // The counterpart of SerializeByName in Export. The event's name is needed there only as a
        // key, and the record is built from the branch below it.
        eventsData = syncData.ImportRecords<SaveData_Event>(Keys.EventsData);
    }
}

public sealed class SyncData_Player : HWSyncObject
{
    /// <summary>
    /// The names number themselves from 0, so a new one belongs at the end: put in the middle, it
    /// would raise each number after it up to the next explicit value. ShowingInfoBar is 0, for
    /// example, and Energy is 11.
    /// </summary>
    public enum Keys
    {
        ShowingInfoBar, ScrollLockActive, OptOutFromAnalytics, GuidCounter, CapEmblems, CapStone, CapPremium, CapEnergy, Emblems, Stone,
        Premium, Energy, SaveDataNextEnergyTimestamp, EarnedAdditionalConcurrentHarvesters, MostRecentHomeId, UnlockedAnyCamps,
        WasSavedInLevel, SavedInLevelId, PermaCostIncs, PurpleStarManagerData, DailyQuestData, NotificationsPermissionAsked1,
        NotificationsPermissionAsked2, SpawnedStarGoals, PurchasedAlarmIds, TotalSleepReduction, EventCurrencyValue,
        TimeOfLastFreeGacha, StartedEvents, TimeOfEventEnd, TimeOfLastDailyChest, TotalDailyChestsReceived, VictoryChestsInventory,
        EventsData, HasReceivedFreeTimeBoost, CapLife, Life, SaveDataNextLifeTimestamp,
        /// <summary>
        /// The explicit 44 breaks the count, which stands at 37 with the name before it. The
        /// numbers 38 to 43 stay free, and the names from here on run from 44 to 57.
        /// </summary>
        CampMergeRequiresOverlap = 44, CampAllowChainReactions, DragonWakingTimestamp, TotalDragonActions, SocialDragonClaimed,
        InvitesSent, InviteResetTimestamp, GiftsSent, GiftResetTimestamp, FindFriendsResetTimestamp, CachedFindFriendsIds, ShopSaveData,
        RateLaterSelected, HasReceivedInstagramReward,
    }
}
