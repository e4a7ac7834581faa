/*
 * Reads the catalogue of packs from a sheet and answers lookups by store id. LoadDefinitions must
 * run before any lookup: it turns rows into packs and files them in one static Catalogue, as a
 * list in sheet order, a map by EngineID and a separate entry for the event offer. Find and the
 * getters only read from that, and give null for an id that is not there. Special packs, such as
 * the starter pack, are told by their EngineID, while IsSubscription goes by the days.
 */
using System.Linq;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Core.Sheets;
using Quillmere.Engine.Content;

namespace Quillmere.Economy;

public enum ProductType { Consumable, NonConsumable, Subscription }

/// <summary>A row of the catalogue of what is sold for real money. Its store id tells its kind.</summary>
public sealed class PremiumCurrencyPackDefinition
{
    public const string k_DataResourceFileName = "_Data_Catalog - Vodere Dado";
    public const string k_TabName = "Catalog - Vodere Dado";
    public const string DailyPassID = "dailypass1";

    public PrefabRef? _iconPrefabRef;
    public Template? ParticlesOnGotGemsDialog;
    public int SubscriptionDays;

    /// <summary>The store id.</summary>
    public string EngineID = "";

    public string AppleProductID = "";
    public string GooglePlayProductID = "";

    /// <summary>Of a subscription: for each day.</summary>
    public int NumberOfGems;

    public string DebugAnalyticsStoreItemName = "";
    public bool LimitToOne;

    /// <summary>Under it a purchase is remembered, and the price is listed.</summary>
    public string SaveID = "";

    /// <summary>In dollars. What players see and pay stands in the price lists of the build.</summary>
    public float Cost;

    public string SizzleTextLocKey = "";
    public string ValueStampText = "";

    // For a store that tells names and prices; none of ours does.
    public bool updatedWithRemote;
    public string LocalizedCost = "???";
    public string LocalizedProductName = "???";

    public ProductType ProductType;
    public List<BundleItem> BundleItems = [];

    /// <summary>None when the sheet has no such column.</summary>
    public List<string>? Tags;

    /// <summary>It stands in the shop for gems.</summary>
    public bool IsCurrencyPack;

    public bool IsOfferQuiz;

    private static Catalogue _catalogue = new();

    public PremiumCurrencyPackDefinition() { }

    public PremiumCurrencyPackDefinition(ExcelRow row)
    {
        if (row["Icon Prefab"] is { HasValue: true } icon)
            _iconPrefabRef = new PrefabRef(icon);
        if (row["Particle on Buy"] is { HasValue: true } particles)
            ParticlesOnGotGemsDialog = PrefabDB.GetPrefab(particles);
        SubscriptionDays = CountIn(row["Subscription Days"], usual: 0);
        EngineID = row["Engine ID"];
        AppleProductID = row["AppleID"];
        GooglePlayProductID = row["GooglePlayID"];
        NumberOfGems = CountIn(row["Amount"], usual: 0);
        DebugAnalyticsStoreItemName = row["Analytics Name"];
        LimitToOne = row["Limite to One?"];
        SaveID = row["Save ID"];
        Cost = row["Cost"].Float();
        SizzleTextLocKey = row["Key - Sizzle"];
        ValueStampText = row["Value Sticker Multiple"];
        IsCurrencyPack = row["Currency Pack?"];
        // An empty or unknown type becomes Consumable, without a report. This does not decide
        // IsSubscription, which looks at SubscriptionDays alone.
        ProductType = row["Type"].String() switch
        {
            "One Time" => ProductType.NonConsumable,
            "Subscription" => ProductType.Subscription,
            _ => ProductType.Consumable,
        };
        // An empty slot is skipped, not kept as a gap: with slots 1 and 3 filled, the list holds
        // two items, at index 0 and 1.
        for (var i = 1; i <= 3; i++)
            TryLoadBundleItem(row, $"Bundle Item {i}", $"Bundle Item {i} Count");
        // Null means no column, an empty list an empty cell; HWIAPStoreHelper.IsValidTag takes
        // both as meant for everybody. Loading keeps a row whatever its tags say.
        if (row.HasColumn("Tag"))
            Tags = row["Tag"].HasValue ? [.. row["Tag"].StringArray() ?? []] : [];
    }

    /// <summary>In the order of the sheet.</summary>
    public static List<PremiumCurrencyPackDefinition> Definitions => _catalogue.Rows;

    public static UberDictionary<string, PremiumCurrencyPackDefinition> DefinitionMap => _catalogue.ByStoreId;

    public static PremiumCurrencyPackDefinition? Definitionevent_offer => _catalogue.EventOffer;

    public string? IconPrefab => _iconPrefabRef?.Name;

    public bool HasValueStamp => ValueStampText.Length > 0;

    /// <summary>The one that it sells, if it sells one.</summary>
    public Islet? Islet => Islet.All.FirstOrDefault(islet => islet.Packs.Contains(EngineID));

    public bool IsPremiumLand => Islet is { Number: 1 };

    /// <summary>
    /// Holds for all three packs of the second islet, premium_land_2a to premium_land_2c, whichever
    /// of them is on sale.
    /// </summary>
    public bool IsPremiumLand2 => Islet is { Number: 2 };

    public bool IsPremiumLand3 => Islet is { Number: 3 };

    public bool IsStarterPack => EngineID == "starter_pack";

    public bool IsBabyDragonPack => EngineID == "baby_dragons_1";

    public bool IsBabyDragonPack2 => EngineID == "baby_dragons_2";

    public bool IsAlarmBonus => EngineID.StartsWith("alarm_bonus_", StringComparison.Ordinal);

    public bool IsEventOffer => EngineID == "event_offer";

    public bool IsTimedBundle => EngineID.StartsWith("timedbundlechest_", StringComparison.Ordinal);

    public bool IsCRMOffer => EngineID.StartsWith("crm_offer", StringComparison.Ordinal);

    public bool IsCRMPremiumLandOffer => EngineID.StartsWith("crm_premium_land_offer", StringComparison.Ordinal);

    public bool IsSubscription => SubscriptionDays > 0;

    /// <summary>The first row of an id counts.</summary>
    public static void LoadDefinitions()
    {
        // Rows without an Apple id never become packs here, even if they have one for Google Play.
        foreach (var row in new ExcelTextDatabase(k_DataResourceFileName).Rows.FindAll(static row => row["AppleID"].HasValue))
        {
            var pack = new PremiumCurrencyPackDefinition(row);
            // Stands before the duplicate check, so of several event_offer rows the last stays in
            // EventOffer, while the list and the map keep the first.
            if (pack.IsEventOffer)
                _catalogue.EventOffer = pack;
            // The id "pinch" is left out altogether. A repeated id is skipped as well, so a second
            // load adds no pack twice, though it replaces the event offer.
            if (pack.EngineID == "pinch" || DefinitionMap.ContainsKey(pack.EngineID))
                continue;

            // Overrides the amount of the sheet for this one id, whatever its cell says.
            if (pack.EngineID == "pinch2x")
                pack.NumberOfGems = 25;
            // List and map must be filled together: a pack missing from the map is not found by
            // id, and one missing from the list is not seen by code that searches Definitions,
            // such as the gift in DailyPass.
            Definitions.Add(pack);
            DefinitionMap.Add(pack.EngineID, pack);
        }
    }

    public static PremiumCurrencyPackDefinition? GetPremiumLandDefinition() => Islet.All[0].Pack;

    /// <summary>
    /// PREMIUM_LAND_2_STATE picks the pack: 1 gives premium_land_2a, 3 gives premium_land_2c, any
    /// other value premium_land_2b. It is read at each call, so the answer follows the config.
    /// </summary>
    public static PremiumCurrencyPackDefinition? GetPremiumLand2Definition() => Islet.All[1].Pack;

    public static PremiumCurrencyPackDefinition? GetPremiumLand3Definition() => Islet.All[2].Pack;

    public static PremiumCurrencyPackDefinition? GetStarterPackDefinition() => Find("starter_pack");

    public static PremiumCurrencyPackDefinition? GetTimedEventOffer() => Definitionevent_offer;

    public static PremiumCurrencyPackDefinition? GetCRMOffer(string? bundleId) => Find(bundleId);

    public static PremiumCurrencyPackDefinition? GetTimedBundleChestDefinition(string id) => Find(id);

    public static PremiumCurrencyPackDefinition? GetBundlePackDefinition(string? i_bundlePremiumPackID) => Find(i_bundlePremiumPackID);

    /// <summary>By its store id.</summary>
    public static PremiumCurrencyPackDefinition? Find(string? id) => DefinitionMap.TryGetValue(id ?? "", out var pack) ? pack : null;

    public void TryLoadBundleItem(ExcelRow row, string headerItemID, string headerItemCount)
    {
        if (row[headerItemID] is { HasValue: true } item)
            BundleItems.Add(new BundleItem(item, BundleItemType.IN_GAME_ITEM, CountIn(row[headerItemCount], usual: 1)));
    }

    /// <summary>
    /// A new object empties the list, the map and the event offer in one step. Whoever still holds
    /// the old Definitions list keeps the old packs.
    /// </summary>
    internal static void Reset() => _catalogue = new();

    /// <summary>
    /// The caller names the value for an empty cell: 0 for gems and days, 1 for the count of a
    /// bundle item.
    /// </summary>
    private static int CountIn(ExcelCell cell, int usual) => cell.HasValue ? cell.Int32() : usual;

    private sealed class Catalogue
    {
        public readonly List<PremiumCurrencyPackDefinition> Rows = [];

        public readonly UberDictionary<string, PremiumCurrencyPackDefinition> ByStoreId =
            new(nameof(DefinitionMap), nameof(PremiumCurrencyPackDefinition));

        public PremiumCurrencyPackDefinition? EventOffer;
    }
}
