using Quillmere.Core;
using Quillmere.Flow;

namespace Quillmere.Economy;

// One name for all levels, each of which has a table of its own for it.
public sealed partial class LootTable
{
    public bool m_isLevelLoot { get; private init; }

    public string m_levelLootSuffix { get; private init; } = "";

    public string m_valuesCachedForLevelID { get; private set; } = "";

    /// <summary>Takes the drops of the current level's table, once for each level.</summary>
    public void TryCacheLevelLoot()
    {
        if (!m_isLevelLoot || Game.Instance?.CurrentLevel is not { } level || m_valuesCachedForLevelID == level.ID)
            return;

        m_valuesCachedForLevelID = level.ID;
        (m_lootTable, m_defaultDrop) = (null, null);
        if (LookUpCurrentLevelLootTable() is { } table)
            (m_name, m_lootTable, m_defaultDrop) = (table.m_name, table.m_lootTable, table.m_defaultDrop);
    }

    public LootTable? LookUpCurrentLevelLootTable()
    {
        var name = Game.Instance?.CurrentLevel?.Data.LevelLootPrefix + m_levelLootSuffix;
        if (LootTables.TryGetValue(name, out var table))
            return table;

        ErrorSink.Report($"Could not find level loot table with ID: {name}");
        return null;
    }
}
