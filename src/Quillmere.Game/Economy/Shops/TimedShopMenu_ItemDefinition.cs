using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Core.Sheets;
using Quillmere.Flow;
using Quillmere.Saves;

namespace Quillmere.Economy;

/// <summary>What Rivu may have in one of her slots for a day: a thing, or any one thing of a loot table.</summary>
public sealed class TimedShopMenu_ItemDefinition : Ware
{
    public const string k_DataResourceFileName = "_Data_TimedShop";

    public readonly string TimedShopId;
    public readonly string LootOrPrefabId;

    /// <summary>"1", "2", "3" or "Mystery".</summary>
    public readonly string Slot;

    public readonly int Weight;
    public readonly RangeI SaleLimitRange;

    /// <summary>For each one that was bought today.</summary>
    public readonly int CostIncrement;

    /// <summary>None for a single thing.</summary>
    public readonly string? LootId;

    public string? PrefabId;

    /// <summary>How many there are today.</summary>
    public int SaleLimit;

    public TimedShopMenu_ItemDefinition(ExcelRow row)
        : base(row, "Base Cost")
    {
        (TimedShopId, LootOrPrefabId, Slot) = (row["Timed Shop ID"], row["Loot or Prefab ID"], row["Price Tier"]);
        (Weight, CostIncrement, SaleLimitRange) =
            (row["Weight"], row["Cost Increment"], row["Sale Limit Range"].RangeI() ?? new RangeI(1, 1));
        if (!MatchObjectDefinition.Definitions.ContainsKey(LootOrPrefabId) && LootTable.LootTables.ContainsKey(LootOrPrefabId))
            LootId = LootOrPrefabId;
        else
            (PrefabId, ObjectDef) = (LootOrPrefabId, FindKind(LootOrPrefabId));
    }

    /// <summary>What is on offer today.</summary>
    public string PrefabName => ObjectDef.PrefabName;

    public bool IsMystery => Slot == "Mystery";

    /// <summary>None unless the row is in a slot.</summary>
    internal SaveData_TimedShopEntry? Entry => ShopSaveManager.GetSaveDataForTimedShopDefinition(this);

    /// <summary>The kinds that it can be.</summary>
    internal List<string> Kinds => LootId is null
        ? [LootOrPrefabId]
        : LootTable.LootTables[LootId]!.GetAllLoots().FindAll(static name => MatchObjectDefinition.Definitions.ContainsKey(name));

    /// <summary>A thing or table may stand in the sheet only once.</summary>
    public static void Init_LoadDefinitions()
    {
        var seen = new HashSet<string>();
        Component_View_TimedShopMenu.ClearPools();
        foreach (var row in new ExcelTextDatabase(k_DataResourceFileName).Rows)
        {
            if (!row["Timed Shop ID"].HasValue)
                continue;

            var ware = new TimedShopMenu_ItemDefinition(row);
            if (seen.Add(ware.LootOrPrefabId) && (ware.LootId is null ? ware.ObjectDef is not null : ware.Kinds.Count > 0))
                Component_View_TimedShopMenu.PoolOf(ware.Slot)?.Add(ware);
        }
    }

    public override int GetCurrentCost() => BaseCost + CostIncrement * (Entry?.m_timesPurchased ?? 0);

    /// <summary>Decides what and how many.</summary>
    internal SaveData_TimedShopEntry Roll()
    {
        if (LootId is not null)
            ObjectDef = FindKind(Globals.RandomElement(Kinds)!);
        SaleLimit = Globals.RandomInt(SaleLimitRange.Min, SaleLimitRange.Max);
        return new SaveData_TimedShopEntry { m_timedShopId = TimedShopId, m_prefabId = PrefabName, m_saleLimit = SaleLimit };
    }

    /// <summary>False for a thing that is no longer in the game.</summary>
    internal bool TryRestore(SaveData_TimedShopEntry entry)
    {
        if (MatchObjectDefinition.Definitions[entry.m_prefabId] is not { } kind)
            return false;

        (ObjectDef, PrefabId, SaleLimit) = (kind, entry.m_prefabId, entry.m_saleLimit);
        return true;
    }
}
