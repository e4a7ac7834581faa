/*
 * Turns the rows of the shop sheet into wares, files them by tag for Component_View_ShopMenu, and
 * works out what each costs at the moment. Init_LoadDefinitions empties and refills that shared
 * table, so lists taken from it earlier go stale. Prices are not kept: GetCurrentCost adds them up
 * anew at each call.
 */
using Quillmere.Boards;
using Quillmere.Core.Sheets;
using Quillmere.Core;

namespace Quillmere.Economy;

/// <summary>What the shops for chests and eggs sell. Levels choose among the rows by their tags.</summary>
public sealed class ShopMenu_ItemDefinition : CatalogueWare
{
    public const string k_DataResourceFileName = "_Data_Catalog - Shop";

    /// <summary>A cap below the base cost is none.</summary>
    public int CostCap = -1;

    /// <summary>
    /// Added once for each one that CountOnBoard finds; zero or less adds nothing.
    /// </summary>
    public int CategoryCostIncrement;

    /// <summary>Each purchase makes all rows with its tag so much dearer, for good.</summary>
    public int PermaCostIncrement;

    public string PermaIncrementTag = "";
    public float IconScaleFactor = 1;

    /// <summary>How many the player can ever buy.</summary>
    public int Limit = -1;

    public bool ShowInShopMenu_Eggs;
    public bool ShowInShopMenu_Chest;

    public ShopMenu_ItemDefinition(ExcelRow row)
        : base(row, "shop")
    {
        (PrefabName, CategoryCostIncrement, PermaCostIncrement) = (row["Prefab"], row["Cost Increment"], row["Perma-Increment"]);
        (ShowInShopMenu_Eggs, ShowInShopMenu_Chest) = (row["Show in: Egg Button"], row["Show in: Chest Button"]);
        // The tag is read only for rows with an increment. An empty one is reported, but the row
        // stays.
        if (HasPermaCostIncrement && (PermaIncrementTag = row["Perma-Increment Tag"]).Length == 0)
            ErrorSink.Report(
                $"Expected shop definition {PrefabName} to have a Perma-Increment Tag because it has a Perma-Increment.");
        if (row["Cost Cap"] is { HasValue: true } cap)
            CostCap = cap;
        if (row["Icon Scale Factor"] is { HasValue: true } scale)
            IconScaleFactor = scale;
        if (row["Purchase Limit"] is { HasValue: true } limit)
            Limit = limit;
    }

    public string PrefabName { get; }

    public bool HasCategoryCostIncrement => CategoryCostIncrement > 0;

    public bool HasPermaCostIncrement => PermaCostIncrement > 0;

    public bool HasLimit => Limit > 0;

    /// <summary>Of rows with the same id the first holds.</summary>
    public static void Init_LoadDefinitions()
    {
        var ids = new HashSet<string>();
        var byTag = Component_View_ShopMenu.MenuItemDefinitionsPerTag;
        byTag.Clear();
        foreach (var row in new ExcelTextDatabase(k_DataResourceFileName).Rows)
        {
            // The order matters: an id is claimed only by a row whose object was found, so a
            // broken row doesn't shut out a later one with the same id.
            if (!row["Prefab"].HasValue || new ShopMenu_ItemDefinition(row) is not { ObjectDef: not null } ware || !ids.Add(ware.SaveID))
                continue;

            foreach (var tag in ware.Tags)
            {
                // A ware with several tags stands in several lists as the same object; one without
                // tags stands in none.
                byTag.TryAdd(tag, []);
                byTag[tag].Add(ware);
            }
        }
    }

    public bool CanShowInShop() => RequireDiscoveryOf is null
        or { m_discoveryState: DiscoveryItemStateID.JustDiscoveredAndUnlockable or DiscoveryItemStateID.Discovered };

    public override int GetCurrentCost()
    {
        var cost = BaseCost;
        if (HasCategoryCostIncrement)
            cost += CategoryCostIncrement * CountOnBoard();
        if (HasPermaCostIncrement)
            cost += PermaCostIncManager.GetIncrementValue(PermaIncrementTag);
        // With a base of 10, an increment of 5 and three on the board the sum is 25: a cap of 20
        // makes it 20, a cap of 8 is ignored.
        return CostCap >= BaseCost ? Math.Min(cost, CostCap) : cost;
    }
}
