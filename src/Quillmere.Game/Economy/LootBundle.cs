using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Saves;

namespace Quillmere.Economy;

/// <summary>What one board object holds and gives out later: names of kinds, and whole saved objects behind them.</summary>
public sealed partial class LootBundle
{
    public readonly List<string> PrefabLoot = [];

    public List<SaveData_DrawnObject> InstanceLoot { get; private set; } = [];

    public int Count => PrefabLoot.Count + InstanceLoot.Count;

    public bool HasPrefabLoot => PrefabLoot.Count > 0;

    public bool HasInstanceLoot => InstanceLoot.Count > 0;

    public bool HasLoot => Count > 0;

    public void Clear()
    {
        PrefabLoot.Clear();
        InstanceLoot.Clear();
    }

    /// <summary>Kinds that may not travel as a mere name are kept as whole objects.</summary>
    [Pending]
    public void AddLoot(string lootItemPrefabName) { }

    [Pending]
    public void AddLoot(SaveData_DrawnObject? loot) { }

    [Pending]
    public void AddLoot(string lootItemPrefabName, int count) { }

    /// <summary>The other bundle keeps what it has.</summary>
    [Pending]
    public void AddLoot(LootBundle loot) { }

    [Pending]
    public void AddLoot(LootListDefinition loot) { }

    [Pending]
    public void AddLoot(List<SaveData_DrawnObject>? loot) { }

    [Pending]
    public void AddLoot(LootTable loot, int numDropsToAdd) { }

    /// <summary>The kind at a place, names first.</summary>
    [Pending]
    public string GetPrefabAtIndex(int index) => "";

    [Pending]
    public int GetItemLevelSumOfLoot() => 0;

    [Pending]
    public int GetSellValueOfLoot() => 0;

    /// <summary>Creates the first thing unless the board is too full for it; the caller places it.</summary>
    [Pending]
    public DrawnObject? TryDrop_CheckFreeCells() => null;

    /// <summary>Creates the first thing that is a mere name, whether there is room or not.</summary>
    [Pending]
    public DrawnObject? DropPrefabLoot() => null;

    [Pending]
    public MatchObjectDefinition? CheckContentsFor_Category_AndGetDef(CategoryID category) => null;

    public bool CheckContentsFor_Category(CategoryID category) => CheckContentsFor_Category_AndGetDef(category) is not null;

    [Pending]
    public MatchObjectDefinition? CheckContentsFor_Tier2Nest_AndGetDef() => null;

    public bool CheckContentsFor_Tier2Nest() => CheckContentsFor_Tier2Nest_AndGetDef() is not null;

    public List<string> GetLootListPrefabNames() => [.. PrefabLoot];
}
