/*
 * Builds the text that tells the odds of loot, for a tapped object, a gacha tier or a weighted
 * pool. The methods that return a whole text gather localized headings and item lines and join
 * them with line breaks. For loot tables, GetObjectLootInfo relies on GetTableLines, which calls
 * itself for a table inside a table. Lines with a percentage are put together in Line. Nothing is
 * rolled and no state is kept here, but reading a level's table may refresh the drops cached in
 * it.
 */
using System.Globalization;
using System.Linq;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Languages;
using Quillmere.Progress;
using static Quillmere.Languages.ScriptLocalization;

namespace Quillmere.Economy;

/// <summary>Says in words, a line for each thing, how likely it comes out of something.</summary>
public static class LootOdds
{
    private const int ItemsOfAGacha = 5;

    /// <summary>Empty for what can't be tapped.</summary>
    public static string GetObjectLootInfo(MatchObjectDefinition kind)
    {
        if (kind.TapBehavior is not { } tap)
            return "";

        var lines = new List<string>();
        // A thing that takes a single tap gets no line about taps.
        if (kind.NumTaps is { Max: > 1 } taps)
            lines.Add(Format("Script/LootDropRates_TapCount", taps.ToReadableString()));
        if (tap.BonusLootList is { } list)
        {
            lines.Add(Format("Script/LootDropRates_GuaranteedReward"));
            lines.AddRange(list.Items.Select(static item => Join(NameOf(item.ItemID), Times(Digits.Of(item.Count)))));
        }

        AddDrops(tap.CreateOnTap, Format("Script/LootDropRates_General_Body1", tap.CreationCount_Range.ToReadableString()));
        AddDrops(tap.BonusLoot, Format("Script/LootDropRates_General_Body1", tap.BonusLootCount_Range.ToReadableString()));
        // The chance of this second bonus stands in its heading and is not multiplied into the
        // lines below: at 30%, an item with half the table still reads 50.0%, not 15.0%.
        AddDrops(tap.BonusLoot_2,
            Format("Script/LootDropRates_General_Body2", Percent(tap.BonusLoot_2_Chance), tap.BonusLoot_2_CountRange.ToReadableString()));
        return string.Join('\n', lines);

        // Heading and lines go in together, so a missing table leaves no lone heading.
        void AddDrops(LootTable? table, string heading)
        {
            if (table is not null)
                lines.AddRange([heading, .. GetTableLines(table, 1)]);
        }
    }

    /// <param name="table">Its entries, and then what it drops when none of them did.</param>
    /// <param name="chanceOfTable">1, unless it lies in another table.</param>
    public static IEnumerable<string> GetTableLines(LootTable table, float chanceOfTable)
    {
        var left = 1f;
        table.TryCacheLevelLoot();
        // Read only after the caching call above, which can replace both entries and default with
        // those of the current level.
        foreach (var entry in table.GetAllLootPairs())
        {
            if (entry is { m_subLootTable: null, LootItemPrefabName.Length: 0 })
                continue; // the table has no default

            var chance = left * entry.DropChanceModifiedByABTest * chanceOfTable;
            left *= 1 - chance;
            var lines = entry.m_subLootTable is { } inner ? GetTableLines(inner, chance) : [Line(chance, entry.LootItemPrefabName)];
            foreach (var line in lines)
                yield return line;
        }
    }

    public static string GetGachaLootInfo(LiveEventGachaTierRO tier)
    {
        // The mean number of draws may be a half, hence 2f. An item's chance is that of coming at
        // least once: weight 1 of 4 with 1 to 3 rewards gives 1 - 0.75^2 = 0.4375.
        var (weights, draws) = ((float)tier.Items.Sum(static item => item.Weight), (tier.MinRewards + tier.MaxRewards) / 2f);
        return string.Join('\n',
        [
            Format("Script/LootDropRates_GuaranteedReward"),
            Format("Script/LootDropRates_GachaEventPoints", $"{Digits.Of(tier.MinResource)}-{Digits.Of(tier.MaxResource)}"),
            Format("Script/LootDropRates_GachaItems", Digits.Of(ItemsOfAGacha)),
            .. tier.Items.Select(item => Line(1 - MathF.Pow(1 - item.Weight / weights, draws), item.RewardId)),
        ]);
    }

    /// <summary>For a surprise that is one row of a pool, drawn by weight.</summary>
    public static string GetMysteryLootInfo(IReadOnlyList<(string PrefabName, int Weight, RangeI Count)> pool)
    {
        // A float, since whole-number division would turn the shares into 0; weights 3 and 1 give
        // 75.0% and 25.0%.
        var weights = (float)pool.Sum(static row => row.Weight);
        return string.Join('\n',
        [
            Format("Script/LootDropRates_SharedMysteryItemBody"),
            .. pool.Select(row => Join(Line(row.Weight / weights, row.PrefabName), Times(row.Count.ToReadableString()))),
        ]);
    }

    private static string Line(float chance, string prefabName)
    {
        var level = MatchObjectDefinition.Definitions[prefabName]?.GetVisibleLevelTextShortParenthetical() ?? "";
        return Join(Join(Percent(chance), NameOf(prefabName)), CPRConverter.GetNumberByLocalize(level));
    }

    /// <summary>
    /// A name without a definition is shown as it stands.
    /// </summary>
    private static string NameOf(string prefabName) => MatchObjectDefinition.Definitions[prefabName]?.Name ?? prefabName;

    /// <summary>
    /// Formatted with a decimal point whatever the machine's culture, and only then localized. One
    /// decimal is kept, so 0.0004 reads 0.0%.
    /// </summary>
    private static string Percent(float chance) =>
        CPRConverter.GetNumberByLocalize(string.Create(CultureInfo.InvariantCulture, $"{chance * 100:0.0}%"));

    private static string Times(string count) => $"({CPRConverter.GetNumberByLocalize(count)}x)";

    /// <summary>
    /// An empty second part, such as a missing level, adds nothing.
    /// </summary>
    private static string Join(string first, string second) => second.Length > 0 ? Digits.InReadingOrder(first, second) : first;
}
