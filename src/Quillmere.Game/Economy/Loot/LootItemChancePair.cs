using System.Globalization;
using Quillmere.Backend.RemoteConfig;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Flow;

namespace Quillmere.Economy;

/// <summary>One thing in a loot table, with its chance: an object, or whatever another table gives.</summary>
public sealed class LootItemChancePair
{
    /// <summary>From 0 to 1.</summary>
    public readonly float m_dropChance;

    /// <summary>Empty for another table.</summary>
    public readonly string m_objectDefinitionID = "";

    private readonly LootTableRef? _subLootTableRef;

    private LootItemChancePair(string lootTableEntry, float chance)
    {
        m_dropChance = chance;
        if (LootTable.LootTables.ContainsKey(lootTableEntry)
            || lootTableEntry.StartsWith(LootTable.k_LEVEL_LOOT_PREFIX, StringComparison.Ordinal))
            _subLootTableRef = new LootTableRef(lootTableEntry);
        else
            m_objectDefinitionID = lootTableEntry;
    }

    public string LootItemPrefabName => m_objectDefinitionID;

    public LootTable? m_subLootTable => _subLootTableRef?.LootTable;

    /// <summary>The chance in force: some objects take part in a test of how often they should come.</summary>
    public float DropChanceModifiedByABTest =>
        m_objectDefinitionID.Length > 0 && MatchObjectDefinition.Definitions[m_objectDefinitionID]?.HasCategory(CategoryID.DropTest) == true
            ? m_dropChance * EmberfoldAppConfig.LOCKED_CHEST_FREQUENCY_MULTIPLIER
            : m_dropChance;

    /// <summary>
    /// Takes the entry for another table only if that is known already, so a sheet lists a table before those that use it.
    /// </summary>
    public static LootItemChancePair Create(string lootTableEntry, float chance) => new(lootTableEntry, chance);

    public static LootItemChancePair CreateGuaranteedDrop(string lootTableEntry) => Create(lootTableEntry, 1);

    public bool TryDrop() => Globals.Chance(DropChanceModifiedByABTest);

    /// <summary>One roll; empty, and a report, when there is nothing to give.</summary>
    public string GetPrefabName() => m_objectDefinitionID.Length > 0 ? m_objectDefinitionID : m_subLootTable?.DropPrefab() ?? ReportEmpty();

    /// <summary>The same without chance: another table gives its own default.</summary>
    public string GetDefaultPrefab() =>
        m_objectDefinitionID.Length > 0 ? m_objectDefinitionID : m_subLootTable?.GetDefaultLootPrefab() ?? ReportEmpty();

    public override string ToString() =>
        string.Create(CultureInfo.InvariantCulture,
            $"({(m_objectDefinitionID.Length > 0 ? m_objectDefinitionID : m_subLootTable)} {DropChanceModifiedByABTest})");

    private string ReportEmpty()
    {
        ErrorSink.Report($"LootItemChancePair had no prefab or sub loot table set. Both were null. In: {this}");
        return "";
    }
}
