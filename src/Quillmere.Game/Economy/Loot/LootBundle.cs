using System.Linq;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Flow;
using Quillmere.Saves;

namespace Quillmere.Economy;

/// <summary>What one board object holds and gives out later: names of kinds first, whole saved objects behind them.</summary>
public sealed class LootBundle
{
    private const int ItemLevelOfTier2Nests = 6;

    public readonly List<string> PrefabLoot = [];

    /// <summary>Won in a level and taken home; not saved.</summary>
    public bool IsLevelReward;

    public LootBundle() { }

    public LootBundle(SaveData_LootBundle data) => InitFromSaveData(data);

    public List<SaveData_DrawnObject> InstanceLoot { get; private set; } = [];

    public int Count => PrefabLoot.Count + InstanceLoot.Count;

    public bool HasPrefabLoot => PrefabLoot.Count > 0;

    public bool HasInstanceLoot => InstanceLoot.Count > 0;

    public bool HasLoot => Count > 0;

    private IEnumerable<MatchObjectDefinition> Kinds => Things.Select(static thing => thing.Kind);

    /// <summary>Spare change is as strong as the player left it.</summary>
    private IEnumerable<(MatchObjectDefinition Kind, float Strength)> Things =>
        PrefabLoot.Select(static name => MatchObjectDefinition.Definitions[name]).OfType<MatchObjectDefinition>()
            .Select(static kind => (kind, kind.Strength))
            .Concat(InstanceLoot.Where(static saved => saved.Definition is not null).Select(static saved =>
                (saved.Definition!, saved.Definition!.UsesDynamicStrength ? saved.m_dynamicStrength : saved.Definition.Strength)));

    public void Clear()
    {
        PrefabLoot.Clear();
        InstanceLoot.Clear();
    }

    /// <summary>Kinds that may not travel as a mere name are kept as whole objects.</summary>
    public void AddLoot(string lootItemPrefabName)
    {
        if (MatchObjectDefinition.Definitions[lootItemPrefabName] is { DisallowAsPrefabLoot: true } definition)
            AddLoot(DrawnObject.Create_SaveData(definition));
        else
            PrefabLoot.Add(lootItemPrefabName);
    }

    public void AddLoot(SaveData_DrawnObject? loot)
    {
        if (loot is null)
            ErrorSink.Report("LootBundle::AddLoot() got passed a solo SaveData_DrawnObject that is null.");
        else
            InstanceLoot.Add(loot);
    }

    public void AddLoot(string lootItemPrefabName, int count)
    {
        for (; count > 0; count--)
            AddLoot(lootItemPrefabName);
    }

    /// <summary>The other bundle keeps what it has.</summary>
    public void AddLoot(LootBundle loot)
    {
        foreach (var name in loot.GetLootListPrefabNames())
            AddLoot(name);
        AddLoot(loot.InstanceLoot);
    }

    public void AddLoot(LootListDefinition loot)
    {
        foreach (var item in loot.Items)
        {
            if (item.ItemID.Length > 0)
                AddLoot(item.ItemID, item.Count);
            else
                ErrorSink.Report("Error trying to add loot from LootListDefinition into a LootBundle.");
        }
    }

    public void AddLoot(List<SaveData_DrawnObject>? loot) => InstanceLoot.AddRange(loot ?? []);

    /// <summary>The names as they are rolled, whatever their kind.</summary>
    public void AddLoot(LootTable loot, int numDropsToAdd)
    {
        for (; numDropsToAdd > 0; numDropsToAdd--)
            PrefabLoot.Add(loot.DropPrefab());
    }

    /// <summary>The kind at a place; that of the first for a place that is none, and an empty text in an empty bundle.</summary>
    public string GetPrefabAtIndex(int index)
    {
        if (index < 0 || index >= Count)
        {
            ErrorSink.Report(
                $"Index out of range in LootBundle.GetPrefabAtIndex() with index: {index} when max index allowed is {Count - 1}");
            index = 0;
        }

        return !HasLoot ? "" : index < PrefabLoot.Count ? PrefabLoot[index] : InstanceLoot[index - PrefabLoot.Count].m_prefabName;
    }

    public int GetItemLevelSumOfLoot() => Kinds.Sum(static kind => kind.ItemLevel);

    /// <summary>In coins; coins are worth what they are.</summary>
    public int GetSellValueOfLoot() =>
        Things.Sum(static thing =>
            thing.Kind.HasCategory(CategoryID.Coins) ? (int)thing.Strength : thing.Kind.GetSellValue(Game.InAnEventArea));

    /// <summary>Creates the first thing unless the board is too full for it; the caller places it. What lies behind it waits.</summary>
    public DrawnObject? TryDrop_CheckFreeCells()
    {
        if (!HasLoot || !HasRoomFor(GetPrefabAtIndex(0)))
            return null;
        if (HasPrefabLoot)
            return DropPrefabLoot();

        var saved = InstanceLoot[0];
        InstanceLoot.RemoveAt(0);
        return DrawnObject.LoadFromSave_Entity(saved, droppedFromInstanceLoot: true);
    }

    /// <summary>Creates the first thing that is a mere name, whether there is room or not.</summary>
    public DrawnObject? DropPrefabLoot()
    {
        if (!HasPrefabLoot || PrefabLoot[0].Length == 0)
            return null;

        var name = PrefabLoot[0];
        PrefabLoot.RemoveAt(0);
        return DrawnObject.Create(name);
    }

    public MatchObjectDefinition? CheckContentsFor_Category_AndGetDef(CategoryID category) =>
        Kinds.FirstOrDefault(kind => kind.HasCategory(category));

    public bool CheckContentsFor_Category(CategoryID category) => CheckContentsFor_Category_AndGetDef(category) is not null;

    public bool HoldsOnly(CategoryID category) => HasLoot && Kinds.Count(kind => kind.HasCategory(category)) == Count;

    /// <summary>How many things, from the first on, are together no stronger than that; at least one.</summary>
    public int CountWithin(float strength) => Math.Max(1, Things.TakeWhile(thing => (strength -= thing.Strength) >= 0).Count());

    public MatchObjectDefinition? CheckContentsFor_Tier2Nest_AndGetDef() =>
        Kinds.FirstOrDefault(static kind => kind.ItemLevel == ItemLevelOfTier2Nests && kind.HasCategory(CategoryID.Nests));

    public bool CheckContentsFor_Tier2Nest() => CheckContentsFor_Tier2Nest_AndGetDef() is not null;

    public List<string> GetLootListPrefabNames() => [.. PrefabLoot];

    public SaveData_LootBundle GetSaveDataObject() => new() { m_lootPrefabNames = GetLootListPrefabNames(), m_instanceLoot = InstanceLoot };

    public void InitFromSaveData(SaveData_LootBundle data)
    {
        InstanceLoot = data.m_instanceLoot ?? [];
        foreach (var name in data.m_lootPrefabNames ?? [])
            AddLoot(name);
    }

    private static bool HasRoomFor(string prefabName) =>
        !DrawnObject.ShouldSpawnIntoLootOrb(prefabName)
        && MatchObjectDefinition.Definitions.TryGetValue(prefabName, out var kind)
        && !Board.Instance.BoardTooFullFor(kind);
}
