/*
 * Loads a sheet into a static dictionary of egg families and finds the chest or vault definition
 * for an egg. Load has to run before the lookups, which give null for an egg they don't know.
 */
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Core.Sheets;

namespace Quillmere.Economy;

/// <summary>Which nest, chest and vault belong to an egg.</summary>
public static class EggNestChestMap
{
    public const string k_resourceFileName = "_Data_EggNestChestMap";

    /// <summary>By the egg's template.</summary>
    public static UberDictionary<string, EggNestChestSet> Map { get; } = new(nameof(Map), "EggNestChestMap.cs");

    public static void Load()
    {
        // A row without an egg has no key to be stored under.
        foreach (var row in new ExcelTextDatabase(k_resourceFileName).Rows)
            if (row["Egg"].HasValue)
                Map.Add(row["Egg"], new EggNestChestSet(row));
    }

    /// <summary>
    /// Null also when the egg is known but its chest has no template.
    /// </summary>
    public static MatchObjectDefinition? TryGetChestDefinition(string eggPrefabName) =>
        Map.TryGetValue(eggPrefabName, out var set) && !set.NullChest ? MatchObjectDefinition.Definitions[set.EggChestPrefabName] : null;

    public static MatchObjectDefinition? TryGetVaultDefinition(string eggPrefabName) =>
        Map.TryGetValue(eggPrefabName, out var set) && !set.NullVault ? MatchObjectDefinition.Definitions[set.NestVaultPrefabName] : null;

    internal static void Reset() => Map.Clear();
}
