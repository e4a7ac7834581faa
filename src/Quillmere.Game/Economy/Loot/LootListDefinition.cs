/*
 * Reads fixed lists of items and counts from two sheets into one static dictionary, where they are
 * looked up by id. LoadPredefinedBundles has to run before any lookup.
 */
using Quillmere.Core;
using Quillmere.Core.Sheets;

namespace Quillmere.Economy;

/// <summary>Things that always come together.</summary>
public sealed class LootListDefinition
{
    private const int MostItems = 5;

    public static readonly IReadOnlyList<string> k_DataResourceFileNames = ["_Data_Loot Lists", "_Data_Loot Lists - Event"];

    public readonly List<ItemAmountPair> Items = [];

    /// <summary>By id.</summary>
    public static UberDictionary<string, LootListDefinition> Definitions { get; } = new(nameof(Definitions), "LootListDefinition.cs");

    public static void LoadPredefinedBundles()
    {
        foreach (var row in new ExcelTextDatabase([.. k_DataResourceFileNames]).Rows)
        {
            if (row["List ID"] is not { HasValue: true } id)
                continue;

            var list = new LootListDefinition();
            // Reading stops at the first empty item, so with Item 2 blank a filled Item 3 is
            // ignored. An item without a count comes once.
            for (var i = 1; i <= MostItems && row[$"Item {i}"] is { HasValue: true } item; i++)
                list.Items.Add(new ItemAmountPair(item, row[$"Count {i}"] is { HasValue: true } count ? count : 1));
            Definitions.Add(id, list);
        }
    }

    internal static void Reset() => Definitions.Clear();
}
