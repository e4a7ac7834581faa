/*
 * Copies the running game's state into a new player record and puts a loaded record back into the
 * game. Saving goes from the static state to the Game instance and then to the managers' OnSave
 * hooks; loading takes the same path with OnLoad. Without a Game instance the fields bound to it
 * are passed over in both directions. GetSaveDataDictionary stands apart and makes a flat list of
 * numbers for a purchase. A value added to one direction needs its counterpart in the other, or it
 * will not survive a save and a load.
 */
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Economy;
using Quillmere.Flow;
using Quillmere.Levels;
using Quillmere.Market;
using Quillmere.Progress;
using Quillmere.Social;

namespace Quillmere.Saves;

// From the living game into the record, and back.
public sealed partial class SaveData_PlayerData
{
    /// <summary>
    /// The fields that no step here fills keep the start values of a new record. The three reset
    /// times are given fresh records, so Export finds an object there and not null.
    /// </summary>
    public static SaveData_PlayerData GetSaveDataObject()
    {
        var record = new SaveData_PlayerData
        {
            m_guidCounter = DrawnObject.s_guidCounter,
            m_cap_emblems = Currencies.CurrencyCaps[CurrencyID.Emblems],
            m_cap_stone = Currencies.CurrencyCaps[CurrencyID.Stone],
            m_cap_premium = Currencies.CurrencyCaps[CurrencyID.Premium],
            m_cap_energy = Currencies.CurrencyCaps[CurrencyID.Energy],
            m_emblems = Currencies.Emblems,
            m_stone = Currencies.Stone,
            m_premium = Currencies.Premium,
            m_energy = Currencies.Energy,
            m_saveDataNextEnergyTimestamp = Currencies.s_nextEnergyTime?.GetSaveDataObject(),
            m_earnedAdditionalConcurrentHarvesters = Monster.s_earnedAdditionalConcurrentHarvesters,
            m_unlockedAnyCamps = Level.UnlockedAnyCamps,
            m_campMergeRequiresOverlap = Game.CampMergeRequiresOverlapToInitiate,
            m_campAllowChainReactions = Game.CampAllowChainReactions,
            m_permaCostIncs = PermaCostIncManager.GetSaveDataObject(),
            m_shopSaveData = ShopSaveManager.GetSaveDataObject(),
            m_inviteResetTimestamp = new SaveData_TimeStamp(),
            m_giftResetTimestamp = new SaveData_TimeStamp(),
            m_findFriendsResetTimestamp = new SaveData_TimeStamp(),
        };
        if (Game.Instance is { } game)
            record.TakeFrom(game);

        // The hooks come last and get the record itself, so each can write its own fields into one
        // that already holds the currencies and the game's state.
        HWAlarmClockManager.OnSave(record);
        HWEventManager.OnSave(record);
        HWDailyChestsManager.OnSave(record);
        VictoryChestManager.OnSave(record);
        HWChallengeLevelController.OnSave(record);
        InstagramPanel.OnSave(record);
        return record;
    }

    /// <summary>What the player owns, to go along with the purchase of a product.</summary>
    public static Dictionary<string, int> GetSaveDataDictionary(string productId)
    {
        var wallet = new Dictionary<string, int>();
        foreach (var currency in (CurrencyID[])[CurrencyID.Emblems, CurrencyID.Premium, CurrencyID.Energy, CurrencyID.Stone])
            wallet[currency.ToString()] = Currencies.GetCurrencyAmount(currency);
        // The match is by exact case, so an id with "island" in it counts and one with "Land"
        // alone does not. For other products the three keys are absent, which differs from the 0
        // that stands for a land not bought.
        if (productId.Contains("land", StringComparison.Ordinal))
        {
            wallet["Island_1"] = ShopSaveManager.DidPurchasePremiumLand ? 1 : 0;
            wallet["Island_2"] = ShopSaveManager.DidPurchasePremiumLand2 ? 1 : 0;
            wallet["Island_3"] = ShopSaveManager.DidPurchasePremiumLand3 ? 1 : 0;
        }

        wallet["DragonPower"] = DrawnObject.TotalDragonPower;
        return wallet;
    }

    /// <param name="isLogined">The player has an account, whose lands count instead of those bought on this device.</param>
    public void InitGameWithLoadedPlayerData(bool isLogined)
    {
        // Objects made after the load draw on this counter; left at a lower value, it could hand
        // out ids that saved objects already have.
        DrawnObject.s_guidCounter = m_guidCounter;
        RestoreLedger();
        Monster.s_earnedAdditionalConcurrentHarvesters = m_earnedAdditionalConcurrentHarvesters;
        Level.UnlockedAnyCamps = m_unlockedAnyCamps;
        Game.CampMergeRequiresOverlapToInitiate = m_campMergeRequiresOverlap;
        Game.CampAllowChainReactions = m_campAllowChainReactions;
        // Null means that the record came without this part, and the manager then keeps the state
        // it has. Read fills both parts, so this concerns records from a tree or built by hand.
        if (m_permaCostIncs is not null)
            PermaCostIncManager.InitFromSaveData(m_permaCostIncs);
        if (m_shopSaveData is not null)
            ShopSaveManager.InitFromSaveData(m_shopSaveData, isLogined);
        if (Game.Instance is { } game)
            GiveTo(game);

        HWAlarmClockManager.OnLoad(this);
        HWEventManager.OnLoad(this);
        HWDailyChestsManager.OnLoad(this);
        VictoryChestManager.OnLoad(this);
        HWChallengeLevelController.OnLoad(this);
        InstagramPanel.OnLoad(this);
    }

    private void RestoreLedger()
    {
        // Nothing in this method compares an amount with its cap: with a cap of 5 and an energy of
        // 7, both numbers are handed over as they stand.
        Currencies.CurrencyCaps[CurrencyID.Emblems] = m_cap_emblems;
        Currencies.CurrencyCaps[CurrencyID.Stone] = m_cap_stone;
        Currencies.CurrencyCaps[CurrencyID.Premium] = m_cap_premium;
        Currencies.CurrencyCaps[CurrencyID.Energy] = m_cap_energy;
        Currencies.Emblems = m_emblems;
        Currencies.Stone = m_stone;
        Currencies.Premium = m_premium;
        Currencies.Energy = m_energy;
        // A record without a time leaves the game's own energy clock running, and the other branch
        // copies that clock into the record so that the two agree. A record from Read has a time
        // in any case.
        if (m_saveDataNextEnergyTimestamp is { } nextEnergy)
            Currencies.s_nextEnergyTime = new TimeStamp(nextEnergy);
        else
            m_saveDataNextEnergyTimestamp = Currencies.s_nextEnergyTime?.GetSaveDataObject();
    }

    private void TakeFrom(Game game)
    {
        m_mostRecentHomeID = game.m_mostRecentHomeID;
        // While scenes change, the level being entered counts and not the one being left.
        // Otherwise the current level counts if it is unfinished, and with no such level the
        // result is null.
        var level = Game.IsChangingScenes ? game.Destination
            : game.CurrentLevel is { LevelComplete: false } current ? current.ID : null; // a won level leaves no board to return to
        // Flag and ID are set as a pair because Write stores the ID only under the flag. With no
        // level both keep their start values, false and an empty string.
        if (level is not null)
            (m_wasSavedInLevel, m_savedInLevelID) = (true, level);
        m_showingInfoBar = game.ShowingObjectInfoBar;
        m_scrollLockActive = game.ScrollLock_SavedState;
        m_notificationsPermission_asked_1 = game.NotificationPermissionPromptShown_1;
        m_notificationsPermission_asked_2 = game.NotificationPermissionPromptShown_2;
        m_dailyQuestData = game.DailyQuestManager?.GetSaveDataObject();
    }

    private void GiveTo(Game game)
    {
        game.m_mostRecentHomeID = m_mostRecentHomeID;
        // Without the flag the ID means nothing, so the game's own value is left untouched.
        if (m_wasSavedInLevel)
            game.GamePreviouslyExitedOnLevelID = m_savedInLevelID;
        game.ShowingObjectInfoBar = m_showingInfoBar;
        game.ScrollLock_SavedState = m_scrollLockActive;
        game.NotificationPermissionPromptShown_1 = m_notificationsPermission_asked_1;
        game.NotificationPermissionPromptShown_2 = m_notificationsPermission_asked_2;
        game.player = new HWPlayer(); // the settings fill it
    }
}
