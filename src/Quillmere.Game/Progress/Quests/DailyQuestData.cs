using Quillmere.Core;
using Quillmere.Core.Sheets;
using Quillmere.Economy;

namespace Quillmere.Progress;

/// <summary>A favour that Rivu may ask: one row of her sheet.</summary>
public sealed class DailyQuestData(ExcelRow row)
{
    public readonly string questId = row["Quest ID"];

    /// <summary>The levels won with which it is asked; the upper end does not count.</summary>
    public readonly RangeI levelRange = row["Level Range"].RangeI() ?? new(0, 0);

    public readonly int weight = row["Weight"];
    public readonly string requestedItemId = row["Requested Item ID"];
    public readonly RangeI requestItemCount = row["Requested Amount Range"].RangeI() ?? new(1, 1);
    public readonly string rewardLootID = row["Reward 1 ID"];
    public readonly LootTable? rewardLootTable = TableOf(row["Reward 1 ID"]);
    public readonly int rewardItemCount = row["Reward 1 Amount"];

    /// <summary>From 0 to 1.</summary>
    public readonly float bonusChance = row["Bonus Chance"];

    public readonly string bonusLootID = row["Bonus Reward ID"];
    public readonly LootTable? bonusLootTable = TableOf(row["Bonus Reward ID"]);
    public readonly int bonusItemCount = row["Bonus Reward Amount"];

    public bool IsOfferedAfter(int levelsWon) => levelsWon >= levelRange.Min && levelsWon < levelRange.Max;

    private static LootTable? TableOf(ExcelCell cell) => cell.HasValue ? LootTable.GetLoot_CreateIfNecessary(cell) : null;
}
