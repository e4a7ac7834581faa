/*
 * Keeps what a level gives for a win: kinds of loot read from its row, and a cycle of three
 * presents earned by repeated wins. The constructor calls ReadRewards once, after LevelID is set.
 * The first present is the level's own, while the other two and the numbers of wins are static
 * tuning values shared by all levels. The getters work out the next present from the two counters
 * and leave them unchanged.
 */
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Core.Sheets;
using Quillmere.Flow;
using Quillmere.Progress;

namespace Quillmere.Levels;

// What a win gives: things to take home, and a present after every few wins.
public sealed partial class LevelData
{
    // Offered to take home.
    public MatchObjectDefinition? FreeRewardEgg;
    public MatchObjectDefinition? RareRewardEgg;
    public MatchObjectDefinition? FreeCoin1;
    public RangeI? FreeCoin_CountRange;
    public MatchObjectDefinition? FreeReward_Chance1;
    public MatchObjectDefinition? FreeReward_Chance2;
    public MatchObjectDefinition? PremiumReward;
    /// <summary>
    /// Stays 0 when the row names no premium loot.
    /// </summary>
    public float PremiumRewardChance;
    public bool CreationLootDisabled;
    public MatchObjectDefinition? EliteReward_Nest;
    public MatchObjectDefinition? ExaltedReward_Nest;
    public int MaxFreeLoot;

    /// <summary>The first of the three presents that come round in turn.</summary>
    public string LevelProgressReward1 = "";

    /// <summary>
    /// Measured against the wins needed for the next present, not against all wins of the level.
    /// </summary>
    public int TimesWonSinceLastReward;
    /// <summary>
    /// Its remainder by three picks the present, and its whole thirds raise the wins needed.
    /// </summary>
    public int NumProgressRewardsCollected;

    /// <summary>The present that the player was given last.</summary>
    public string RewardPrefabNameEarned = "";

    public bool HasPickAndChooseRewards => FreeReward_Chance1 is not null && FreeRewardEgg is not null;

    /// <summary>
    /// Only the first present decides, so a level with an empty one has no cycle even if the shared
    /// two are set.
    /// </summary>
    public bool HasProgressRewards => !IsAHomeArea && LevelProgressReward1.Length > 0;

    /// <summary>What a completed goal drops.</summary>
    public string GoalRewardPrefab =>
        _goalRewardPrefab.Length > 0 ? _goalRewardPrefab : HWEventManager.customEventData?.event_Star_Reward ?? "Event_Star_Summer";

    /// <summary>
    /// With both eggs set, a coin flip decides; with one set, that one is given, and with neither,
    /// null.
    /// </summary>
    public MatchObjectDefinition? GetRandomEggRewardDef() =>
        FreeRewardEgg is null || (RareRewardEgg is not null && !Globals.CoinFlip()) ? RareRewardEgg : FreeRewardEgg;

    /// <summary>The next present; empty where there is none.</summary>
    public string GetProgressRewardPrefabName() => !HasProgressRewards
        ? ""
        : (NumProgressRewardsCollected % 3) switch
        {
            0 => LevelProgressReward1,
            1 => k_levelProgressReward2,
            _ => k_levelProgressReward3,
        };

    public string GetProgressRewardPrefab() => GetProgressRewardPrefabName();

    /// <summary>The wins from one present to the next. They grow with every round of three.</summary>
    public int GetTotalWinsNeededForThisProgressReward()
    {
        // A number that no count of wins reaches, so callers need no special case.
        if (!HasProgressRewards)
            return int.MaxValue;

        // After seven presents, round is 2 and place is 1, which gives twice the increment plus
        // k_baseWinsToReward2.
        var (round, place) = Math.DivRem(NumProgressRewardsCollected, 3);
        return round * k_winRequirementIncrement + place switch
        {
            0 => k_baseWinsToReward1,
            1 => k_baseWinsToReward2,
            _ => k_baseWinsToReward3,
        };
    }

    public int GetWinsNeededForNextReward() => GetTotalWinsNeededForThisProgressReward() - TimesWonSinceLastReward;

    /// <summary>
    /// The cast keeps the fraction, as two ints would divide to a whole number. The result isn't
    /// capped and passes 1 when more wins are counted than needed.
    /// </summary>
    public float GetProgressPercentToProgressReward() => TimesWonSinceLastReward / (float)GetTotalWinsNeededForThisProgressReward();

    /// <summary>
    /// Kind looks names up in MatchObjectDefinition.Definitions, so the objects must be loaded
    /// before any row is read; empty cells become null.
    /// </summary>
    private void ReadRewards(ExcelRow row)
    {
        FreeRewardEgg = Kind(row["Basic Reward Egg"]);
        RareRewardEgg = Kind(row["Rare Reward Egg"]);
        FreeCoin1 = Kind(row["Free Coin 1"]);
        FreeCoin_CountRange = row["Free Coin Count Range"];
        FreeReward_Chance1 = Kind(row["Free Reward Chance 1"]);
        FreeReward_Chance2 = Kind(row["Free Reward Chance 2"]);
        PremiumReward = Kind(row["Premium Loot"]);
        if (row["Premium Loot"].HasValue)
            PremiumRewardChance = row["Premium Loot Chance"];
        CreationLootDisabled = row["Disable Creation Loot?"];
        EliteReward_Nest = Kind(row["Elite Reward: Egg Nest"]);
        ExaltedReward_Nest = Kind(row["Exalted Reward: Egg Nest"]);
        // A basic egg calls for both nests. A missing one is only reported, and the level keeps
        // what was read.
        if (row["Basic Reward Egg"].HasValue && !(row["Elite Reward: Egg Nest"].HasValue && row["Exalted Reward: Egg Nest"].HasValue))
            ErrorSink.Report($"Level {LevelID} Has rewards, but not all the Elite / Exalted Egg Nest Rewards are set.");
        MaxFreeLoot = row["Max Free Loot"];
        LevelProgressReward1 = row["Progress Reward 1"];
    }
}
