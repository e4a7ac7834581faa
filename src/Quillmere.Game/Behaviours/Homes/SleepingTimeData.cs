/*
 * Holds a sheet of tiers by stars and answers which work capacity, sleeping time and gem cost a
 * star count brings. LoadData has to run first, as the lookups read the static list that it fills;
 * with an empty list capacities, times and costs are 0. A star count becomes a mastery level, the
 * number of tiers reached, and TierAt turns that level into a row.
 */
using Quillmere.Core.Sheets;

namespace Quillmere.Behaviours;

/// <summary>A tier of mastery by stars, with what dragons can do and how long they sleep there.
/// Homes go by their own kind instead.</summary>
public sealed class SleepingTimeData(ExcelRow row)
{
    public const string k_DataResourceFileName = "_Data_SleepingTime";

    /// <summary>
    /// The names in brackets are the sheet's column headings and have to match them.
    /// </summary>
    public readonly int StarThreshold = row["STAR AMOUNT"];
    public readonly int VeryLowActionCount = row["VERY LOW ACTION COUNT"];
    public readonly int LowActionCount = row["LOW ACTION COUNT"];
    public readonly int MidActionCount = row["MID ACTION COUNT"];
    public readonly int HighActionCount = row["HIGH ACTION COUNT"];
    public readonly int LowSleepingTime = row["LOW SLEEP TIME"];
    public readonly int MidSleepingTime = row["MID SLEEP TIME"];
    public readonly int HighSleepingTime = row["HIGH SLEEP TIME"];
    public readonly int VeryLowGemSkipCost = row["VERY LOW COST"];
    public readonly int LowGemSkipCost = row["LOW COST"];
    public readonly int MidGemSkipCost = row["MID COST"];
    public readonly int HighGemSkipCost = row["HIGH COST"];

    /// <summary>
    /// Rows must rise by StarThreshold, because GetMasteryLevel stops at the first threshold above
    /// the stars.
    /// </summary>
    private static List<SleepingTimeData> _tiers = [];

    public enum WorkCapacityVariant { VeryLow, Low, Mid, High }

    public enum SleepingTimeVariant { Low, Mid, High }

    public static void LoadData() =>
        _tiers = new ExcelTextDatabase(k_DataResourceFileName).Rows.ConvertAll(static row => new SleepingTimeData(row));

    /// <summary>How many tiers these stars reach.</summary>
    public static int GetMasteryLevel(int starCount) =>
        _tiers.FindIndex(tier => tier.StarThreshold > starCount) is >= 0 and var next ? next : _tiers.Count;

    /// <summary>Beyond the last tier there are no points left to earn.</summary>
    public static (int Level, int Progress, int Points) GetMasteryLevelDataFromStarCount(int starCount)
    {
        // With thresholds of 0, 10 and 30, 12 stars reach level 2. Progress is then 12 - 10 = 2 of
        // 30 - 10 = 20 points.
        var level = GetMasteryLevel(starCount);
        var reached = level > 0 ? _tiers[level - 1].StarThreshold : 0;
        return (level, starCount - reached, level < _tiers.Count ? _tiers[level].StarThreshold - reached : 0);
    }

    /// <summary>The tier that the player works towards, or the last. An empty sheet has none, and all its numbers are 0.</summary>
    public static SleepingTimeData? GetDataAtLevel(int starCount) => TierAt(GetMasteryLevel(starCount));

    /// <summary>
    /// A missing tier and an unknown variant both give null, which becomes 0 at the end.
    /// </summary>
    public static int GetSleepingTimeAtStarCount(int starCount, SleepingTimeVariant variant) => variant switch
    {
        SleepingTimeVariant.Low => GetDataAtLevel(starCount)?.LowSleepingTime,
        SleepingTimeVariant.Mid => GetDataAtLevel(starCount)?.MidSleepingTime,
        SleepingTimeVariant.High => GetDataAtLevel(starCount)?.HighSleepingTime,
        _ => null,
    } ?? 0;

    public static int GetBaseWorkCapacityAtStarCount(int starCount, WorkCapacityVariant variant) =>
        GetBaseWorkCapacityAtMasteryLevel(GetMasteryLevel(starCount), variant);

    /// <summary>
    /// Takes a level, not stars. One beyond the last tier gets the last tier's numbers.
    /// </summary>
    public static int GetBaseWorkCapacityAtMasteryLevel(int masteryLevel, WorkCapacityVariant variant) => variant switch
    {
        WorkCapacityVariant.VeryLow => TierAt(masteryLevel)?.VeryLowActionCount,
        WorkCapacityVariant.Low => TierAt(masteryLevel)?.LowActionCount,
        WorkCapacityVariant.Mid => TierAt(masteryLevel)?.MidActionCount,
        WorkCapacityVariant.High => TierAt(masteryLevel)?.HighActionCount,
        _ => null,
    } ?? 0;

    /// <summary>
    /// Here a variant without a case of its own gets the very low cost, not 0.
    /// </summary>
    public static int GetGemSkipCost(int starCount, WorkCapacityVariant variant) => variant switch
    {
        WorkCapacityVariant.Low => GetDataAtLevel(starCount)?.LowGemSkipCost,
        WorkCapacityVariant.Mid => GetDataAtLevel(starCount)?.MidGemSkipCost,
        WorkCapacityVariant.High => GetDataAtLevel(starCount)?.HighGemSkipCost,
        _ => GetDataAtLevel(starCount)?.VeryLowGemSkipCost,
    } ?? 0;

    internal static void Reset() => _tiers = [];

    /// <summary>
    /// A level is also the index of the next tier. With 3 tiers, level 3 means that all are
    /// reached, and it is clamped to index 2. The empty list is handled first, since Clamp throws
    /// when its upper bound is -1 and its lower one 0.
    /// </summary>
    private static SleepingTimeData? TierAt(int level) => _tiers.Count == 0 ? null : _tiers[Math.Clamp(level, 0, _tiers.Count - 1)];
}
