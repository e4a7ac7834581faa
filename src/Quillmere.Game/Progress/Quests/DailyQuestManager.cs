/*
 * Chooses the quests, keeps their clock and brings the ship to the camp. OnEnterCamp is the way
 * in: it refreshes what is there or, once CanEnable agrees, enables the feature, spawns the ship
 * and draws a quest. ChooseNewQuest draws a row by weight from GetPool and turns it into
 * quest.activeQuestInfo, which the trading and dialog methods read, fill and clear. Quest and shop
 * goods share lastRefreshTime, so RefreshIfDue renews both together, and GetTimeRemaining may
 * trigger that merely by being asked.
 */
using System.Linq;
using System.Numerics;
using Quillmere.Analytics.GameEvents;
using Quillmere.Backend.RemoteConfig;
using Quillmere.Boards;
using Quillmere.Core.Sheets;
using Quillmere.Core;
using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Levels;
using Quillmere.Saves;

namespace Quillmere.Progress;

/// <summary>Rivu asks for things of one kind a day and pays with a sack. The clock of her quests also restocks her shop.</summary>
public sealed partial class DailyQuestManager
{
    public const string DATA_FILE_NAME = "_Data_DailyQuests";
    public const int DAILY_QUEST_CAMP_ENTRY_REQUIREMENT = 2;

    public static readonly Vector3 k_RivuSpawnPoint = new(5.6f, 5.9f, 0);

    /// <summary>
    /// The keys run from Daily_Quest_Giver_Intro_01 to Daily_Quest_Giver_Intro_10; GetQuestText
    /// puts the "Script/" in front.
    /// </summary>
    public static readonly IReadOnlyList<string> QUEST_TEXT_KEYS =
        [.. Enumerable.Range(1, 10).Select(static number => $"Daily_Quest_Giver_Intro_{number:00}")];

    public readonly DailyQuest quest;
    public readonly List<DailyQuestData> allData = [];
    public readonly Dictionary<string, DailyQuestData> dataById = [];

    /// <param name="record">None for a new player.</param>
    public DailyQuestManager(SaveData_DailyQuest? record = null)
    {
        quest = record is null ? new DailyQuest() : DailyQuest.From(record);
        foreach (var data in new ExcelTextDatabase(DATA_FILE_NAME).Rows.Select(static row => new DailyQuestData(row)))
        {
            // The first row with an id wins, and allData keeps the order of the sheet, on which
            // the fallback in GetPool relies.
            if (dataById.TryAdd(data.questId, data))
                allData.Add(data);
            else
                ErrorSink.Report($"The quest \"{data.questId}\" stands twice in {DATA_FILE_NAME}.");
        }
    }

    public SaveData_DailyQuest GetSaveDataObject() => quest.ToRecord();

    /// <param name="forceSpawn">Her ship is not in the camp.</param>
    public void OnEnterCamp(bool forceSpawn)
    {
        quest.numOfTimesPlayerEnteredCamp++;
        // An enabled player whose ship is missing falls through to the second branch, and gets a
        // new ship and a new quest together.
        if (IsEnabled() && !forceSpawn)
        {
            RefreshIfDue();
        }
        else if (CanEnable())
        {
            Enable();
            SpawnShip();
            // ChooseNewQuest runs before the report is sent, so the "time_out" of an unfinished
            // quest goes out ahead of the "visible" of the new one.
            Report("visible", ChooseNewQuest());
            Component_View_TimedShopMenu.GenerateItemsForSmartTimedShop();
        }
    }

    /// <summary>Where the map holds her captive, she must be freed first.</summary>
    public bool CanEnable() => (!EmberfoldAppConfig.TARNWELL_ENABLED || WorldMapManager.IsRivuRescued)
        && quest is { numOfTimesPlayerEnteredCamp: >= DAILY_QUEST_CAMP_ENTRY_REQUIREMENT, hasFeature: true };

    /// <summary>Rivu has come to the camp.</summary>
    public bool IsEnabled() => quest.isEnabled;

    public void Enable() => quest.isEnabled = true;

    public void SpawnShip()
    {
        var ship = DrawnObject.Create(PrefabDB.kPrefabName_DailyQuest_Ship);
        ship?.SetRootPosition(k_RivuSpawnPoint.X, k_RivuSpawnPoint.Y, k_RivuSpawnPoint.Z);
        ship?.Get<Component_DailyQuest_Ship>()?.PlaySpawnAnimation();
    }

    public DailyQuestActiveInfo ChooseNewQuest()
    {
        // A quest that is complete but not yet paid is still active, so it too ends here without
        // its reward.
        if (quest.activeQuestInfo is { } unfinished)
        {
            Report("time_out", unfinished);
            quest.previousQuestId = unfinished.questId;
        }

        // Must come after previousQuestId is set, because GetPool reads it to avoid asking the
        // same favour twice in a row.
        var data = Draw(GetPool());
        (quest.lastRefreshTime, quest.playerHasLookedAtQuest) = (Clock.Current.UtcNow, false);
        // The drawn amounts and rewards are fixed now and saved with the quest. The sheet's bonus
        // chance of 0 to 1 becomes percent, so 0.25 is kept as 25 and CompleteQuest can compare it
        // with a roll up to 100.
        return quest.activeQuestInfo = new DailyQuestActiveInfo
        {
            questId = data.questId,
            questTextKey = Globals.RandomElement(QUEST_TEXT_KEYS)!,
            requestedItemId = data.requestedItemId,
            requestedItemCount = data.requestItemCount.Random(),
            rewardedItemId = AnyKindOf(data.rewardLootTable),
            rewardItemCount = data.rewardItemCount,
            bonusChance = data.bonusChance * 100,
            bonusItemId = AnyKindOf(data.bonusLootTable),
            bonusItemCount = data.bonusItemCount,
        };
    }

    public DateTime GetNextRefreshTime() => quest.lastRefreshTime.AddHours(EmberfoldAppConfig.RIVU_REFRESH_TIME);

    /// <summary>
    /// The start of 1970 is tested by itself, so a first refresh is due whatever the clock says.
    /// </summary>
    public bool ShouldRefresh() => quest.lastRefreshTime == DateTime.UnixEpoch || Clock.Current.UtcNow > GetNextRefreshTime();

    /// <summary>Until her next quest and goods. When that time is up, or the clock was set back, asking loads the level anew.</summary>
    public TimeSpan GetTimeRemaining()
    {
        var now = Clock.Current.UtcNow;
        // A clock set back shows as a time before the last refresh: refreshed at 10:00 and now
        // 9:00 falls through, although no refresh is due.
        if (now >= quest.lastRefreshTime && now < GetNextRefreshTime())
            return GetNextRefreshTime() - now;

        if (Game.Instance is { CurrentLevel: { } level } game)
            game.LoadLevel(level.ID);
        RefreshIfDue();
        // After the clock was set back, RefreshIfDue keeps the quest and its old time. Starting
        // the wait anew from now stops the next question from loading the level again.
        quest.lastRefreshTime = now;
        return TimeSpan.Zero;
    }

    public string GetTimeRemainingFormatted() => HWEventDefinition.FormatTimeSpan(GetTimeRemaining());

    private static void Report(string step, DailyQuestActiveInfo about) => HWAnalyticsHelper.SendDailyQuestEvent(about.questId, step);

    /// <summary>The odds of the table play no part.</summary>
    private static string AnyKindOf(LootTable? table) => table?.GetAllLoots() is [_, ..] kinds ? Globals.RandomElement(kinds)! : "";

    private static DailyQuestData Draw(List<DailyQuestData> pool)
    {
        var left = Chance.Current.Range(0, Math.Max(1, pool.Sum(static data => data.weight)));
        // Takes the weights off the roll until it falls below 0. With weights 3 and 5 and a roll
        // of 4, the first leaves 1 and the second -4, so the second is chosen. If the weights are
        // all 0 the roll does not fall below 0, and the first row is taken.
        return pool.Find(data => (left -= data.weight) < 0) ?? pool[0];
    }

    private List<DailyQuestData> GetPool()
    {
        var levelsWon = LevelDataManager.GetNumLevelsWon();
        var pool = allData.FindAll(data => data.IsOfferedAfter(levelsWon));
        // The last quest is left out only if something else remains, so a pool of one may repeat
        // it.
        if (pool.Count > 1 && dataById.TryGetValue(quest.previousQuestId, out var previous))
            pool.Remove(previous);
        // When no row fits the number of levels won, the first row of the sheet is asked, so Draw
        // gets a pool that is not empty.
        return pool.Count > 0 ? pool : [allData[0]];
    }

    private void RefreshIfDue()
    {
        if (ShouldRefresh())
        {
            ChooseNewQuest();
            Component_View_TimedShopMenu.GenerateItemsForSmartTimedShop();
        }
        else
        {
            // Nothing new is due, so the shop gets back the goods that were saved.
            Component_View_TimedShopMenu.LoadItemsForSmartTimedShopFromSave();
        }
    }
}
