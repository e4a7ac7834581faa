/*
 * Finds a chest's loot list by building the list's id as text. GetEnhancedLootListFor gets the id
 * from ListIdOf and looks it up in LootListDefinition.Definitions, which must be loaded by then. A
 * chest that yields no id, or an id without a list, is reported and gives null.
 */
using Quillmere.Boards;
using Quillmere.Core;

namespace Quillmere.Economy;

/// <summary>Finds the lists of richer loot that a test once put into chests. No chest is filled from them now.</summary>
public static class EnhancedChestValueAB
{
    public const bool IS_FEATURE_ON_FOR_TESTING = false;

    private const string ChestPrefix = "Chest_";
    private const string Variant = "B";

    private static readonly CategoryID[] _chests =
    [
        CategoryID.Chest_Red, CategoryID.Chest_Nature, CategoryID.Chest_Crystal, CategoryID.Chest_Purple, CategoryID.Chest_SuperNest,
        CategoryID.Chest_MegaNest,
    ];

    public static LootListDefinition? GetEnhancedLootListFor(MatchObjectDefinition chest)
    {
        // ListIdOf has already reported the failure.
        if (ListIdOf(chest) is not { } id)
            return null;
        if (LootListDefinition.Definitions.TryGetValue(id, out var list))
            return list;

        ErrorSink.Report(
            "Trying to find a loot list for Locked Chest Enhanced Value AB test, but it wasn't there. LootListID: " + id);
        return null;
    }

    /// <summary>
    /// The first match in the order of the array counts. With no match the result is the enum's
    /// zero value, not an error.
    /// </summary>
    public static CategoryID GetChestType(MatchObjectDefinition chest) => Array.Find(_chests, chest.HasCategory);

    /// <summary>
    /// Chest_Red becomes Red. The empty text for a name without the prefix makes ListIdOf give up.
    /// </summary>
    public static string GetLootListTypeStringForChestCategory(CategoryID category)
    {
        var name = category.ToString();
        if (name.Contains(ChestPrefix, StringComparison.Ordinal))
            return name.Replace(ChestPrefix, "", StringComparison.Ordinal);

        ErrorSink.Report($"Trying to get loot list string for chest with category: {name} but failed.");
        return "";
    }

    private static string? ListIdOf(MatchObjectDefinition chest)
    {
        // The ids of the two nest chests carry no tier, so these are settled before the strength
        // is looked at.
        if (chest.HasCategory(CategoryID.Chest_SuperNest))
            return "List_DropAB_SuperNest_" + Variant;
        if (chest.HasCategory(CategoryID.Chest_MegaNest))
            return "List_DropAB_MegaNest_" + Variant;

        // A Chest_Red of strength 3 gives List_DropAB_T3_Red_B. The cast drops fractions, so a
        // strength below 1 becomes tier 0 and is refused.
        var (tier, type) = ((int)chest.Strength, GetLootListTypeStringForChestCategory(GetChestType(chest)));
        if (tier != 0 && type.Length > 0)
            return $"List_DropAB_T{tier}_{type}_{Variant}";

        ErrorSink.Report(
            $"Trying to build a loot list string, but there was a failure parsing the chest tier ({tier}) or type ({type})");
        return null;
    }
}
