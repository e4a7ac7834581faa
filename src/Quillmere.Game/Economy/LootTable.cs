using Quillmere.Engine;

namespace Quillmere.Economy;

/// <summary>What can drop, and how likely.</summary>
public sealed partial class LootTable
{
    [Pending]
    public static LootTable? GetLoot_CreateIfNecessary(string lootOrPrefab) => null;
}
