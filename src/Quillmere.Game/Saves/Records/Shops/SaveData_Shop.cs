/*
 * Holds the shop's lasting state as one record and moves it between a versioned binary layout and
 * a sync tree. Write puts out the current format number and then each field in a fixed order; Read
 * follows the same order and gives defaults to fields that an older format lacks. Export and
 * Import do the same by key, without a format number. The daily pass, the timed offers and the
 * limited items are records of their own, which write and read themselves within this one.
 */
using Keys = Quillmere.Saves.SyncData_Shop.Keys;

namespace Quillmere.Saves;

/// <summary>What the player has bought for good, and what the timed shop offers. The lists are those of the living shop.</summary>
public sealed class SaveData_Shop : ISyncObject
{
    /// <summary>
    /// Goes up whenever Write gains a field, and Read then needs a matching test, or older files
    /// would be read past their end.
    /// </summary>
    public const int Format = 11;

    public List<string> UnlocksActivatedByPlayer = [];

    /// <summary>Packs that can be bought only once.</summary>
    public List<string> HardCoinIDsPurchased = [];

    /// <summary>
    /// Null stands for no daily pass; the binary layout says so with a flag, the sync tree with a
    /// null value.
    /// </summary>
    public SaveData_DailyPass? m_dailyPass;
    public bool DidPurchasePremiumLand;
    public bool DidPurchaseStarterPack;
    public List<string> EventTimedOffersPurchased = [];
    public List<string> PurchasedTimedBundleChests = [];
    public List<string> PurchasedProgressionDupes = [];
    /// <summary>
    /// Exported under m_timedShopId, so each entry needs an id of its own to keep its place in the
    /// sync tree.
    /// </summary>
    public List<SaveData_TimedShopEntry> SmartTimedShopEntries = [];
    public bool DidPurchasePremiumLand2;
    public bool DidPurchasePremiumLand3;
    public List<SaveData_ShopLimitedItem> ShopLimitedItems = [];

    public SaveData_Shop() { }

    public SaveData_Shop(HWBinaryReader r) => Read(r);

    public SaveData_Shop(SyncData_Shop data) => Import(data);

    /// <summary>
    /// The order is the layout: new fields go at the end, because Read finds each value only by its
    /// position.
    /// </summary>
    public void Write(HWBinaryWriter w)
    {
        w.Write(Format);
        w.WriteCounted(UnlocksActivatedByPlayer, w.Write);
        w.WriteCounted(HardCoinIDsPurchased, w.Write);
        // The flag tells Read whether the bytes of a pass follow; without a pass, a single false
        // is all that is written.
        w.Write(m_dailyPass is not null);
        m_dailyPass?.Write(w);
        w.Write(DidPurchasePremiumLand);
        w.Write(DidPurchaseStarterPack);
        w.WriteCounted(EventTimedOffersPurchased, w.Write);
        w.WriteCounted(PurchasedTimedBundleChests, w.Write);
        w.WriteCounted(PurchasedProgressionDupes, w.Write);
        w.WriteCounted(SmartTimedShopEntries, entry => entry.Write(w));
        w.Write(DidPurchasePremiumLand2);
        w.Write(DidPurchasePremiumLand3);
        w.WriteCounted(ShopLimitedItems, item => item.Write(w));
    }

    /// <summary>
    /// Fields came in with rising format numbers, and a field above the file's format is not read
    /// at all. A file of format 4, for instance, yields the two first lists, the pass and
    /// DidPurchasePremiumLand; everything after that becomes false or an empty list. Since the
    /// defaults are assigned too, reading into a used record leaves nothing of its former state.
    /// </summary>
    public void Read(HWBinaryReader r)
    {
        var format = r.ReadFormat(nameof(SaveData_Shop), Format);
        UnlocksActivatedByPlayer = r.ReadListOnly<string>();
        HardCoinIDsPurchased = format >= 2 ? r.ReadListOnly<string>() : [];
        // The format is tested first, so that the flag is taken from the stream only where one was
        // written. The other order would swallow a byte of the next field in files below format 3.
        m_dailyPass = format >= 3 && r.Read<bool>() ? new SaveData_DailyPass(r) : null;
        DidPurchasePremiumLand = format >= 4 && r.Read<bool>();
        DidPurchaseStarterPack = format >= 5 && r.Read<bool>();
        EventTimedOffersPurchased = format >= 6 ? r.ReadListOnly<string>() : [];
        PurchasedTimedBundleChests = format >= 7 ? r.ReadListOnly<string>() : [];
        PurchasedProgressionDupes = format >= 8 ? r.ReadListOnly<string>() : [];
        SmartTimedShopEntries = format >= 9 ? r.ReadRecords(static r => new SaveData_TimedShopEntry(r)) : [];
        // This flag and the next entered the layout together, so both depend on format 10.
        DidPurchasePremiumLand2 = format >= 10 && r.Read<bool>();
        DidPurchasePremiumLand3 = format >= 10 && r.Read<bool>();
        ShopLimitedItems = format >= 11 ? r.ReadRecords(static r => new SaveData_ShopLimitedItem(r)) : [];
    }

    /// <summary>
    /// Plain lists go through SerializeList, while lists of records are filed under a name taken
    /// from each entry: the timed shop id for offers, the prefab id for limited items.
    /// </summary>
    public HWSyncObject Export() => new SyncData_Shop
    {
        [Keys.UnlocksActivatedByPlayer] = HWSyncUtils.SerializeList(UnlocksActivatedByPlayer),
        [Keys.HardCoinIDsPurchased] = HWSyncUtils.SerializeList(HardCoinIDsPurchased),
        [Keys.DailyPass] = m_dailyPass?.Export(),
        [Keys.DidPurchasePremiumLand] = DidPurchasePremiumLand,
        [Keys.DidPurchaseStarterPack] = DidPurchaseStarterPack,
        [Keys.EventTimedOffersPurchased] = HWSyncUtils.SerializeList(EventTimedOffersPurchased),
        [Keys.PurchasedTimedBundleChests] = HWSyncUtils.SerializeList(PurchasedTimedBundleChests),
        [Keys.PurchasedProgressionDupes] = HWSyncUtils.SerializeList(PurchasedProgressionDupes),
        [Keys.SmartTimedShopEntries] = HWSyncUtils.SerializeByName(SmartTimedShopEntries, static entry => entry.m_timedShopId),
        [Keys.DidPurchasePremiumLand2] = DidPurchasePremiumLand2,
        [Keys.DidPurchasePremiumLand3] = DidPurchasePremiumLand3,
        [Keys.ShopLimitedItems] = HWSyncUtils.SerializeByName(ShopLimitedItems, static item => item.m_prefabId),
    };

    /// <summary>
    /// Replaces the whole state, field by field. Each key has to be the one that Export uses for
    /// the same field, and no format number helps to tell older trees apart.
    /// </summary>
    public void Import(HWSyncObject syncData)
    {
        UnlocksActivatedByPlayer = HWSyncUtils.TryDeserializeList<string>(syncData, Keys.UnlocksActivatedByPlayer);
        HardCoinIDsPurchased = HWSyncUtils.TryDeserializeList<string>(syncData, Keys.HardCoinIDsPurchased);
        m_dailyPass = syncData.ImportRecord<SaveData_DailyPass>(Keys.DailyPass);
        DidPurchasePremiumLand = syncData.GetBool(Keys.DidPurchasePremiumLand);
        DidPurchaseStarterPack = syncData.GetBool(Keys.DidPurchaseStarterPack);
        EventTimedOffersPurchased = HWSyncUtils.TryDeserializeList<string>(syncData, Keys.EventTimedOffersPurchased);
        PurchasedTimedBundleChests = HWSyncUtils.TryDeserializeList<string>(syncData, Keys.PurchasedTimedBundleChests);
        PurchasedProgressionDupes = HWSyncUtils.TryDeserializeList<string>(syncData, Keys.PurchasedProgressionDupes);
        SmartTimedShopEntries = syncData.ImportRecords<SaveData_TimedShopEntry>(Keys.SmartTimedShopEntries);
        DidPurchasePremiumLand2 = syncData.GetBool(Keys.DidPurchasePremiumLand2);
        DidPurchasePremiumLand3 = syncData.GetBool(Keys.DidPurchasePremiumLand3);
        ShopLimitedItems = syncData.ImportRecords<SaveData_ShopLimitedItem>(Keys.ShopLimitedItems);
    }
}

/// <summary>
/// Gives the exported tree a type of its own, which the constructor of SaveData_Shop accepts, and
/// holds the keys that Export and Import share.
/// </summary>
public sealed class SyncData_Shop : HWSyncObject
{
    public enum Keys
    {
        UnlocksActivatedByPlayer, HardCoinIDsPurchased, DailyPass, DidPurchasePremiumLand, DidPurchaseStarterPack,
        EventTimedOffersPurchased, PurchasedTimedBundleChests, PurchasedProgressionDupes, SmartTimedShopEntries, DidPurchasePremiumLand2,
        DidPurchasePremiumLand3, ShopLimitedItems,
    }
}
