/*
 * Holds the odds of the egg bank and makes its random draws. Init reads three sheets into one
 * Tables object, which the public properties expose, so it must run before the draws can give more
 * than empty results. Egg counts, egg contents and mystery loot go through Draw, which
 * HWDecisionEggManager also uses for bought kinds. Rows are kept as read; just for the egg count
 * is a row added, to stand for no egg.
 */
using System.Linq;
using Quillmere.Core;
using Quillmere.Core.Sheets;
using Quillmere.Engine;

namespace Quillmere.Progress;

/// <summary>Who drops jeweled eggs.</summary>
public enum HWEggBankItemDropEvent { None, DailyChest, Rivu }

/// <summary>How likely it is that so many eggs drop.</summary>
public readonly record struct HWEggBankItemDropChanceData(float Chance, int Count);

/// <summary>What one mystery egg holds.</summary>
public readonly record struct HWEggBankMysteryEggLoot(string prefabId, int count);

/// <summary>The odds of the egg bank: how many eggs drop, what is in them, and what is in the mystery egg.</summary>
public static class HWEggBankItemDropManager
{
    public const string DropRatesDataFileName = "_Data_EggBankDropRates";
    public const string EggContentDataFileName = "_Data_EggBankEggContent";
    public const string MysteryEggContentDataFileName = "_Data_EggBankMysteryItems";

    /// <summary>
    /// Replaced as a whole by Init and Reset, so a list fetched earlier still shows the former
    /// rows.
    /// </summary>
    private static Tables _tables = new();

    public static Dictionary<HWEggBankItemDropEvent, List<HWEggBankItemDropChanceData>> DropChances => _tables.DropChances;

    public static Dictionary<EggContentSlot, List<HWEggBankEggContentData>> EggContent => _tables.EggContent;

    public static List<HWEggBankMysteryEggLootData> MysteryEggLoots => _tables.MysteryEggLoots;

    public static void Init()
    {
        // Starts from empty tables, so that running it again doesn't double the rows.
        _tables = new();
        foreach (var row in new ExcelTextDatabase(DropRatesDataFileName).Rows)
        {
            // None stands for a name that SourceOf doesn't know; such a row is reported and left
            // out.
            if (SourceOf(row["Event"]) is not HWEggBankItemDropEvent.None and var source)
                Append(DropChances, source, new(row["Chance"], row["Count"]));
            else
                Reports.Warning($"Parsing egg bank drop chances: event {row["Event"]} not recognized!");
        }

        // A slot name that SlotOf doesn't know files its row under EggContentSlot.None.
        foreach (var row in new ExcelTextDatabase(EggContentDataFileName).Rows)
            Append(EggContent, SlotOf(row["Slot"]), new(row["Type"], SelectorOf(row["Misc"]), row["Chance"]));
        foreach (var row in new ExcelTextDatabase(MysteryEggContentDataFileName).Rows)
            MysteryEggLoots.Add(new()
            {
                saveId = row["Save ID"],
                prefabId = row["Prefab ID"],
                weight = row["Weight"],
                rangeDrop = new RangeI(row["Min Drops"], row["Max Drops"]),
            });
    }

    /// <summary>The kinds to create; there may be none.</summary>
    public static List<string> TrySpawnEggBankItems(HWEggBankItemDropEvent source) =>
        [.. Enumerable.Repeat(HWEggBankItemDefinition.InitialEgg, GetSpawnedEggCount(source))];

    /// <summary>What the chances of a source leave of 1 is the chance of no egg.</summary>
    public static int GetSpawnedEggCount(HWEggBankItemDropEvent source)
    {
        // A copy, because a row may be added below and would otherwise pile up in the table with
        // repeated calls. A source without rows starts empty, gets a remainder of 1 and so yields
        // 0 eggs.
        List<HWEggBankItemDropChanceData> rows = [.. DropChances.GetValueOrDefault(source) ?? []];
        // Chances of 0.3 for one egg and 0.1 for two leave about 0.6 for none. Chances of 0.9 and
        // 0.6 leave -0.5: that is reported, and the draw goes on among the given rows alone.
        var remainder = 1 - rows.Aggregate(0f, static (sum, row) => sum + row.Chance);
        if (remainder < 0)
            Reports.Warning($"Check drop egg chances for event {source}. It appears to be more then 100% in total");
        else if (remainder > 0)
            rows.Add(new(remainder, Count: 0));
        return Draw(rows, static row => row.Chance).Count;
    }

    /// <summary>A slot without rows gives a content without kinds.</summary>
    public static HWEggBankEggContentData GetEggContent(EggContentSlot slot) =>
        EggContent.TryGetValue(slot, out var rows) ? Draw(rows, static row => row.Chance) : new("", SpecialSelector.None, 0);

    /// <summary>
    /// With an empty table the loot has a count of 0, so the mystery egg is filled with nothing.
    /// </summary>
    public static HWEggBankMysteryEggLoot GetRandomMysteryEggLoot() =>
        Draw(MysteryEggLoots, static row => row.weight) is { } loot ? new(loot.prefabId, loot.rangeDrop.Random()) : new("", 0);

    /// <summary>
    /// An empty list gives the default of T, which is null for a class but a zeroed value for a
    /// struct. Callers that draw structs therefore can't detect it by a null check.
    /// </summary>
    internal static T? Draw<T>(List<T> rows, Func<T, float> weightOf)
    {
        var bag = new WeightedList<T>();
        rows.ForEach(row => bag.Add(row, weightOf(row)));
        return rows.Count > 0 ? bag.GetRandomElementWeighted() : default;
    }

    internal static void Reset() => _tables = new();

    private static void Append<TKey, T>(Dictionary<TKey, List<T>> table, TKey key, T row) where TKey : notnull
    {
        // For a known key TryAdd fails and its new list is dropped; the row then joins the
        // existing list, so rows stay in sheet order.
        if (!table.TryAdd(key, [row]))
            table[key].Add(row);
    }

    private static HWEggBankItemDropEvent SourceOf(string cell) => cell switch
    {
        "Daily Chest" => HWEggBankItemDropEvent.DailyChest,
        "Rivu" => HWEggBankItemDropEvent.Rivu,
        _ => HWEggBankItemDropEvent.None,
    };

    private static EggContentSlot SlotOf(string cell) => cell switch
    {
        "Unopened" => EggContentSlot.Unopened,
        "Decision:1" => EggContentSlot.Decision1,
        "Decision:2" => EggContentSlot.Decision2,
        "Decision:3" => EggContentSlot.Decision3,
        _ => EggContentSlot.None,
    };

    /// <summary>
    /// "Unweighted" and "Weighted" both restrict a decision egg to bought kinds where there are
    /// some. Other words give None, with which purchases play no part.
    /// </summary>
    private static SpecialSelector SelectorOf(string cell) => cell switch
    {
        "Dupe" => SpecialSelector.Dupe,
        "Unweighted" => SpecialSelector.Purchased,
        "Weighted" => SpecialSelector.PurchasedWeighted,
        _ => SpecialSelector.None,
    };

    private sealed class Tables
    {
        public readonly Dictionary<HWEggBankItemDropEvent, List<HWEggBankItemDropChanceData>> DropChances = [];
        public readonly Dictionary<EggContentSlot, List<HWEggBankEggContentData>> EggContent = [];
        public readonly List<HWEggBankMysteryEggLootData> MysteryEggLoots = [];
    }
}
