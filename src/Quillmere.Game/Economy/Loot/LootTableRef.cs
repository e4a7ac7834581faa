using Quillmere.Flow;

namespace Quillmere.Economy;

/// <summary>
/// A loot table by name, looked up when it is first needed. The name of an object stands for a table that always gives it.
/// </summary>
public sealed class LootTableRef(string prefabName)
{
    private LootTable? _lootTable;

    /// <summary>None for an empty name.</summary>
    public LootTable? LootTable => _lootTable ??= Globals.TryGetLoot(prefabName);
}
