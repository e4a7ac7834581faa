/*
 * Holds what a merge of each input kind gives, and rolls the result. LoadRecipes reads the combo
 * sheets into the shared MatchRecipes, one recipe for each row that names an input; the
 * constructor takes the default output and the chance items from the row. GetPrefabsOfOutputs then
 * makes one roll, which gives the default output, a chance output or both. CleanUp empties the
 * shared dictionary.
 */
using Quillmere.Core;
using Quillmere.Core.Sheets;
using Quillmere.Engine;
using Quillmere.Flow;

namespace Quillmere.Boards;

/// <summary>What three of a kind become.</summary>
public sealed class MatchRecipe
{
    public static readonly IReadOnlyList<string> k_ComboDataResourceFileNames = ["_Data_Combos", "_Data_Combos - Event"];

    /// <summary>The kind that merges.</summary>
    public readonly string m_inputPrefabName;

    public readonly MatchOutput m_defaultOutput;
    public readonly bool m_defaultDropsEvenIfChanceDrops;

    /// <summary>The probability that one of the chance outputs comes at all.</summary>
    public readonly float m_chanceOfAChanceDrop;

    /// <summary>Objects of this category may join the merge too.</summary>
    public readonly CategoryID m_inputCategory;

    /// <summary>
    /// Null while the recipe has no chance item; the roll then goes straight to the default output.
    /// </summary>
    public WeightedList<MatchOutput>? m_additionalChanceOutputs;

    public MatchRecipe(ExcelRow row)
    {
        m_inputPrefabName = row["Match Input Item"];
        // The range is not used for the default output: GetPrefabsOfOutputs adds it once per roll.
        m_defaultOutput = new MatchOutput(row["Default Output"], new RangeI(1, 1));
        m_defaultDropsEvenIfChanceDrops = row["Also Drop Default Even if Chance Drops"];
        m_chanceOfAChanceDrop = row["Chance of a Chance Drop"];
        if (row["Merge Category"] is { HasValue: true } category)
            m_inputCategory = category.Enum<CategoryID>();

        // Chance items must be filled in from 1 without a gap: if 1 and 3 are set but 2 is empty,
        // reading stops at 2 and 3 is ignored.
        foreach (var number in (ReadOnlySpan<string>)["1", "2", "3", "4"])
            if (!TryAddChanceItem(row, number))
                break;
    }

    /// <summary>By input, while the definitions load; each takes its own.</summary>
    public static UberDictionary<string, MatchRecipe> MatchRecipes { get; } = new(nameof(MatchRecipes), nameof(MatchRecipe));

    public bool HasInputCategory => m_inputCategory != CategoryID.NONE;

    public static void LoadRecipes()
    {
        foreach (var row in new ExcelTextDatabase([.. k_ComboDataResourceFileNames]).Rows)
            if (row["Match Input Item"].HasValue)
            {
                var recipe = new MatchRecipe(row);
                MatchRecipes.Add(recipe.m_inputPrefabName, recipe);
            }
    }

    public static void CleanUp() => MatchRecipes.Clear();

    /// <summary>One roll: the names of the templates that one output of a merge becomes. Never empty.</summary>
    public List<string> GetPrefabsOfOutputs()
    {
        var outputs = new List<string>();
        // The chance decides first whether any chance output comes, then the weights decide which.
        // With a chance of 0.2 and weights of 3 and 1, the first comes in 0.15 of the rolls and
        // the second in 0.05.
        var chanceOutput = m_additionalChanceOutputs is not null && Globals.Chance(m_chanceOfAChanceDrop)
            ? m_additionalChanceOutputs.GetRandomElementWeighted()
            : null;
        if (chanceOutput is null || m_defaultDropsEvenIfChanceDrops)
            outputs.Add(m_defaultOutput.GetOutput());

        // GetOutput is called for each piece, so a loot table with a count of 3 may give three
        // different templates.
        for (var left = chanceOutput?.m_dropAmountRange.Random() ?? 0; left > 0; left--)
            outputs.Add(chanceOutput!.GetOutput());

        // Happens when a chance output takes the place of the default and its drop count comes out
        // as 0.
        if (outputs.Count == 0)
        {
            ErrorSink.Report($"Outputs list for matching [{m_inputPrefabName}] is empty! Returning default item.");
            outputs.Add(m_defaultOutput.GetOutput());
        }

        return outputs;
    }

    /// <summary>Reads the chance item of that number; false when the row has none.</summary>
    public bool TryAddChanceItem(ExcelRow row, string chanceIndexAppend)
    {
        if (row["Chance Item " + chanceIndexAppend] is not { HasValue: true } item)
            return false;

        // An empty weight counts as 1, and a missing drop count as exactly one piece.
        AddChanceOutput(item, row["Weight " + chanceIndexAppend].Float(usual: 1),
            row["Drop Count " + chanceIndexAppend].RangeI() ?? new RangeI(1, 1));
        return true;
    }

    public void AddChanceOutput(string chanceItemName, float weight, RangeI dropCountRange)
    {
        // Made only with the first item, so that null keeps meaning that there are no chance
        // outputs.
        m_additionalChanceOutputs ??= new WeightedList<MatchOutput>();
        m_additionalChanceOutputs.Add(new MatchOutput(chanceItemName, dropCountRange), weight);
        if (DEBUG.LogRecipes)
            Reports.Info($"{m_inputPrefabName} may merge into {chanceItemName}, with the weight {weight}.");
    }

    internal static void Reset() => CleanUp();
}
