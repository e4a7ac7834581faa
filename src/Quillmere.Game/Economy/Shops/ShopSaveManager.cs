/*
 * Holds the one SaveData_Shop record in memory and answers from it what the player has bought,
 * unlocked or been offered. The list properties hand out the live lists, so whoever changes them
 * changes the record. Offers of events are kept beside it as a set and copied over on saving and
 * loading. GetSaveDataObject builds what gets saved, and InitFromSaveData replaces the state with
 * what was loaded. Of the changes made here only PurchaseSmartTimedShopItem asks for a save; the
 * others wait for one from elsewhere.
 */
using Quillmere.Core;
using Quillmere.Saves;

namespace Quillmere.Economy;

/// <summary>What shops and offers remember of the player. It is saved with the player's record.</summary>
public static class ShopSaveManager
{
    /// <summary>
    /// InitFromSaveData and Reset put another object here, so don't hold on to a list got from the
    /// properties across them.
    /// </summary>
    private static SaveData_Shop _record = new();

    /// <summary>Ids of the rows of both catalogues that the player has tapped open.</summary>
    public static List<string> PlayerActivatedUnlocks => _record.UnlocksActivatedByPlayer;

    /// <summary>Packs of gems.</summary>
    public static List<string> HardCoinIDsPurchased => _record.HardCoinIDsPurchased;

    /// <summary>
    /// Not part of _record, and Sharing leaves it out: saving and loading each have to copy it
    /// themselves.
    /// </summary>
    public static HashSet<string> EventTimedOffersPurchased { get; private set; } = [];

    // The three islets of the camp.
    public static bool DidPurchasePremiumLand { get => _record.DidPurchasePremiumLand; set => _record.DidPurchasePremiumLand = value; }

    public static bool DidPurchasePremiumLand2 { get => _record.DidPurchasePremiumLand2; set => _record.DidPurchasePremiumLand2 = value; }

    public static bool DidPurchasePremiumLand3 { get => _record.DidPurchasePremiumLand3; set => _record.DidPurchasePremiumLand3 = value; }

    public static bool DidPurchaseStarterPack { get => _record.DidPurchaseStarterPack; set => _record.DidPurchaseStarterPack = value; }

    public static List<string> PurchasedTimedBundleChests => _record.PurchasedTimedBundleChests;

    public static List<string> PurchasedProgressionDupes => _record.PurchasedProgressionDupes;

    /// <summary>In the order of the slots.</summary>
    public static List<SaveData_TimedShopEntry> SmartTimedShopEntries
    {
        get => _record.SmartTimedShopEntries;
        set => _record.SmartTimedShopEntries = value;
    }

    public static List<SaveData_ShopLimitedItem> ShopLimitedItems => _record.ShopLimitedItems;

    public static bool DidPlayerActivateUnlock(string shopItemSaveID) => PlayerActivatedUnlocks.Contains(shopItemSaveID);

    public static void NewUnlockActivated(string shopItemSaveID)
    {
        // Unlike the other callers of AddOnce, this one reports a repeat; the list stays as it
        // was.
        if (!AddOnce(PlayerActivatedUnlocks, shopItemSaveID))
        {
            ErrorSink.Report(
                $"ShopSaveManager already contains {shopItemSaveID} in its PlayerAcivatedUnlocks list, but you're trying to add it again.");
        }
    }

    /// <summary>
    /// A repeated purchase adds nothing, so the list tells whether a pack was bought, not how
    /// often.
    /// </summary>
    public static void HardCoinPurchaseMade(PremiumCurrencyPackDefinition pack) => AddOnce(HardCoinIDsPurchased, pack.SaveID);

    public static bool HardCoinEverPurchased(PremiumCurrencyPackDefinition pack) => HardCoinIDsPurchased.Contains(pack.SaveID);

    public static void EventTimedOfferPurchased(string id) => EventTimedOffersPurchased.Add(id);

    public static bool DidPurchaseEventTimedOffer(string id) => EventTimedOffersPurchased.Contains(id);

    public static void PurchasedTimedBundleChest(string timedBundleChestId) => AddOnce(PurchasedTimedBundleChests, timedBundleChestId);

    public static bool HasPurchasedTimedBundleChest(string timedBundleChestId) => PurchasedTimedBundleChests.Contains(timedBundleChestId);

    public static void PurchasedProgressionDupe(string progressionDupeId) => AddOnce(PurchasedProgressionDupes, progressionDupeId);

    public static bool HasPurchasedProgressionDupe(string progressionDupeId) => PurchasedProgressionDupes.Contains(progressionDupeId);

    /// <summary>
    /// Afterwards it counts as not bought; an id that isn't listed is ignored.
    /// </summary>
    public static void RemovePurchasedProgressionDupe(string progressionDupeId) => PurchasedProgressionDupes.Remove(progressionDupeId);

    /// <summary>
    /// Null when no slot holds the definition.
    /// </summary>
    public static SaveData_TimedShopEntry? GetSaveDataForTimedShopDefinition(TimedShopMenu_ItemDefinition definition) =>
        SmartTimedShopEntries.Find(entry => entry.m_timedShopId == definition.TimedShopId);

    public static void PurchaseSmartTimedShopItem(TimedShopMenu_ItemDefinition definition)
    {
        // The count raises the price in GetCurrentCost: with a base of 50 and an increment of 10,
        // two purchases make it 70. Without an entry nothing is counted, but the save is still
        // asked for.
        if (GetSaveDataForTimedShopDefinition(definition) is { } entry)
            entry.m_timesPurchased++;
        SaveNow();
    }

    public static SaveData_Shop GetSaveDataObject()
    {
        // A new object around the live lists: changes to them still show in it until it is
        // written. The set of event offers is copied.
        var record = Sharing(_record);
        record.m_dailyPass = DailyPass.GetSaveDataObject() ?? DailyPass.GetLapsed();
        record.EventTimedOffersPurchased = [.. EventTimedOffersPurchased];
        return record;
    }

    /// <param name="data">Its lists are taken over.</param>
    /// <param name="isLogined">The record is that of an account. Any other never takes away an islet that was bought here.</param>
    public static void InitFromSaveData(SaveData_Shop data, bool isLogined)
    {
        // Kept because the next line replaces _record, and the islets are compared with the old
        // one below.
        var before = _record;
        (_record, EventTimedOffersPurchased) = (Sharing(data), [.. data.EventTimedOffersPurchased]);
        // An islet stays bought if either record has it. An account's record skips this and
        // replaces the flags outright, even a true with a false.
        if (!isLogined)
        {
            DidPurchasePremiumLand |= before.DidPurchasePremiumLand;
            DidPurchasePremiumLand2 |= before.DidPurchasePremiumLand2;
            DidPurchasePremiumLand3 |= before.DidPurchasePremiumLand3;
        }

        // A record without a pass leaves DailyPass as it is.
        if (data.m_dailyPass is { } pass)
            DailyPass.InitFromSaveData(pass);
    }

    public static void Debug_ResetOneTimePurchases() => HardCoinIDsPurchased.Clear();

    public static void Debug_ResetShopUnlocks() => PlayerActivatedUnlocks.Clear();

    public static void Debug_ResetTimedShopEntries() => SmartTimedShopEntries.Clear();

    internal static void SaveNow() => HWSaveLoad.SaveSoon();

    /// <summary>
    /// DailyPass keeps its state.
    /// </summary>
    internal static void Reset() => (_record, EventTimedOffersPurchased) = (new(), []);

    private static bool AddOnce(List<string> ids, string id)
    {
        if (ids.Contains(id))
            return false;

        ids.Add(id);
        return true;
    }

    /// <summary>
    /// Copies flags by value and lists by reference. Both saving and loading go through here, so a
    /// field that is added to SaveData_Shop but not listed here gets lost both ways. The pass and
    /// the event offers are left to the callers.
    /// </summary>
    private static SaveData_Shop Sharing(SaveData_Shop record) => new()
    {
        UnlocksActivatedByPlayer = record.UnlocksActivatedByPlayer,
        HardCoinIDsPurchased = record.HardCoinIDsPurchased,
        DidPurchasePremiumLand = record.DidPurchasePremiumLand,
        DidPurchasePremiumLand2 = record.DidPurchasePremiumLand2,
        DidPurchasePremiumLand3 = record.DidPurchasePremiumLand3,
        DidPurchaseStarterPack = record.DidPurchaseStarterPack,
        PurchasedTimedBundleChests = record.PurchasedTimedBundleChests,
        PurchasedProgressionDupes = record.PurchasedProgressionDupes,
        SmartTimedShopEntries = record.SmartTimedShopEntries,
        ShopLimitedItems = record.ShopLimitedItems,
    };
}
