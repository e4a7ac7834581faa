/*
 * Holds commands that change currencies, levels, goals, shops and chests, mostly by handing over
 * to the class that owns the data. The currency setters meet in Set, the two star commands in
 * CompleteCampGoals, and WinNextLevel goes through LevelToWin and WinUnplayed. Many commands check
 * where the game stands first and do nothing, or only log, when it is the wrong place.
 */
using System.Linq;
using Quillmere.Core;
using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Levels;
using Quillmere.Market;
using Quillmere.Progress;
using Quillmere.Saves;

namespace Quillmere.DevTools;

// Levels, goals, what the player owns, and the shops.
public static partial class ConsoleCommands
{
    private const string NoWin = " ==> DEBUG ==> Failed to auto-win level";

    public static void SetPremium(int amount) => Set(CurrencyID.Premium, amount);

    public static void SetStone(int amount) => Set(CurrencyID.Stone, amount);

    /// <summary>
    /// Coins go by the name of Emblems in CurrencyID, here and in SetCapCoins.
    /// </summary>
    public static void SetCoins(int amount) => Set(CurrencyID.Emblems, amount);

    public static void SetEnergy(int amount) => Set(CurrencyID.Energy, amount);

    public static void SetCapCoins(int amount) => Currencies.DEBUG_CheatCapTo(CurrencyID.Emblems, amount);

    public static void SetCapStone(int amount) => Currencies.DEBUG_CheatCapTo(CurrencyID.Stone, amount);

    public static void SetEnergySecsLeft(int secondsLeft)
    {
        // The time is replaced first; then the energy appointment, if the scene has one, is told
        // that it changed.
        Currencies.s_nextEnergyTime = new(secondsLeft);
        Stage.Current.Find<Component_EnergyAppointment>()?.Cheat_ApptChanged();
    }

    /// <summary>
    /// Changes nothing and ignores its argument.
    /// </summary>
    public static void SetLifeSecsLeft(int secondsLeft) => Reports.Error("'Life' currency is deprecated!");

    public static void SetStars(int numStars)
    {
        // The total is stored before the pips are updated, so the update can already see the new
        // number.
        LevelDataManager.TotalLevelStarsEarned = numStars;
        Currencies.UpdateShopPips();
    }

    public static void Win()
    {
        // This check also vouches for Game.Instance, which is used below without a test for null.
        if (!Game.InAwayLevel)
            return;

        // Asks all dead cells to heal before the level is declared completed.
        HealAllLand();
        Game.Instance!.LevelCompleted();
    }

    /// <summary>On the world map: the level of the open panel, or else the furthest one.</summary>
    public static void WinNextLevel()
    {
        // The order of the tests matters: each one secures what the next uses. LevelToWin needs
        // the map's manager, the lookup needs an ID, and the last test needs the level's data.
        if (!WorldMapManager.Exists || !WorldMap_UIEventHandler.Exists)
            Reports.Warning($"{NoWin}: world map does not exist.");
        else if (LevelToWin() is not { Length: > 0 } id)
            Reports.Warning($"{NoWin}: couldn't choose a level!");
        else if (LevelDataManager.LevelData[id] is not { } level)
            Reports.Warning($"{NoWin} {id}: level data not found!");
        else if (level.EverCompleted)
            Reports.Warning($"{NoWin} {id}: level was already completed!");
        else
            WinUnplayed(level);
    }

    /// <summary>
    /// Does nothing when there is no game or no current level.
    /// </summary>
    public static void SetTimesWonSinceLastReward(int timesWon) => Game.Instance?.CurrentLevel?.Data.TimesWonSinceLastReward = timesWon;

    public static void AddCampStars(int numStars) =>
        CompleteCampGoals(numStars, static _ => true, "NOTICE: Add Camp Stars must be called while in Camp.");

    public static void AddCampStars_ForChain(string chainID, int numStars)
    {
        // The text is turned into a GoalChainID first, and only goals of that chain are then
        // completed.
        var chain = Globals.GetEnumValue<GoalChainID>(chainID);
        CompleteCampGoals(numStars, goal => goal.ChainID == chain, "NOTICE: Cheating camp quest stars must be called while in Camp.");
    }

    public static void SkipQuestFromChain(int chainId)
    {
        // Despite its name, chainId is used as a position in ActiveStarGoals: 0 skips the first
        // goal. A negative number, or one past the end, finds none and is only logged.
        if (Game.Instance?.CurrentLevel is not { } level)
            Reports.Info("CurrentLevel is null");
        else if (level.Data.ActiveStarGoals.ElementAtOrDefault(chainId) is { } goal)
            goal.Skip();
        else
            Reports.Info($"goal is null for chain ID: {chainId}");
    }

    public static void DisableGoalProgress() => GoalManager.DisableGoalProgression();

    public static void EnableGoalProgress() => GoalManager.EnableGoalProgression();

    public static void Shop_ResetOneTimePurchases() => ShopSaveManager.Debug_ResetOneTimePurchases();

    public static void Shop_ResetUnlocks() => ShopSaveManager.Debug_ResetShopUnlocks();

    public static void Shop_ResetTimedShop()
    {
        ShopSaveManager.Debug_ResetTimedShopEntries();
        SavePlayer();
        Reports.Warning("[Harrowick] DEBUG -- reset timed shop entries");
    }

    public static void SpawnNextDailyChest() => HWDailyChestsManager.FastForwardToNextChest();

    public static void DeleteSavedVictoryChests()
    {
        // The save is asked for after the deletion, so that it holds the emptied inventory.
        VictoryChestManager.DeleteChestsInventory();
        SavePlayer();
    }

    public static void DailyPass_Clear() => DailyPass.Debug_ClearDailyPass();

    public static void DailyPass_ClearToday() => DailyPass.Debug_SetTodayAsNotCollected();

    public static void DailyPass_SetDaysLeft(int numDaysLeft) => DailyPass.Debug_SetDaysLeft(numDaysLeft);

    public static void TestPurchase()
    {
        // With no packs defined it stays silent; otherwise the overload still checks that "tiny"
        // exists.
        if (PremiumCurrencyPackDefinition.Definitions.Count > 0)
            TestPurchase("tiny");
    }

    /// <summary>A real purchase, in the store of this build.</summary>
    public static void TestPurchase(string itemID)
    {
        // An unknown ID is reported and doesn't reach the store.
        if (PremiumCurrencyPackDefinition.DefinitionMap.ContainsKey(itemID))
            Billing.TryMakePurchase(PremiumCurrencyPackDefinition.DefinitionMap[itemID]!, "test");
        else
            ErrorSink.Report($"Could not find purchasable item definition with Engine IAP ID: {itemID}");
    }

    private static void SavePlayer() => HWSaveLoad.SaveSoon();

    private static void Set(CurrencyID currency, int amount)
    {
        // The cap is seen to before the amount is set, and overflow is allowed as well, so the cap
        // shouldn't cut down the number asked for.
        Currencies.MakeSureCapIsAtLeast(currency, amount);
        Currencies.SetCurrencyAmount(currency, amount, allowOverflowOfCap: true);
    }

    /// <summary>
    /// An open panel with an empty level ID counts as no panel. The result is null when the map has
    /// no unlocked level either.
    /// </summary>
    private static string? LevelToWin() => Stage.Current.Find<Component_View_LevelInfoPanel>()?.GetCurrentLevelID() is { Length: > 0 } shown
        ? shown
        : WorldMapManager.Instance.GetHighestUnlockedLevel()?.ActiveLevelID;

    private static void WinUnplayed(LevelData level)
    {
        Reports.Info($" ==> DEBUG ==> auto-win selected level: {level.LevelID}");
        // Expects a level that was not completed yet, which WinNextLevel has checked.
        Game.Instance!.m_levelIDJustCompletedForFirstTime = level.LevelID;
        (level.TimesWon, level.BestTime, level.MaxStarsAchieved, level.HighScore) = (1, 1, 1, 100);
        // The save object is made from the level, so the made-up results above must be set before
        // it. Loading the map comes last.
        HWSaveLoad.SaveLevelStats(level.GetSaveDataObject(), level.LevelID);
        Game.Instance.Request_LoadWorldMap(saveState: true);
    }

    /// <summary>At least one.</summary>
    private static void CompleteCampGoals(int count, Func<Goal, bool> wanted, string elsewhere)
    {
        if (!Game.InAHomeArea)
        {
            Reports.Info(elsewhere);
            return;
        }

        // Fog goals and goals of other levels don't count. The filter is lazy, so a goal is tested
        // only when the loop reaches it.
        var open = GoalManager.AllGoals.Where(static g => g is { Complete: false, LevelID: Globals.k_homeLevelID, IsFogGoal: false });
        foreach (var goal in open.Where(wanted))
        {
            goal.ForceComplete();
            goal.Debug_TryCompleteGoalInUI();
            // Counts down after completing: 2 completes two goals, while 0 or a negative number
            // still completes one.
            if (--count <= 0)
                return;
        }

        InLevel_UIEventHandler.Instance.ForceUpdateHomeStarTally(playFeedback: false);
    }
}
