using System.Linq;
using Quillmere.Backend.RemoteConfig;
using Quillmere.Core;
using Quillmere.Progress;

namespace Quillmere.Levels;

// A level has up to three goals that earn stars, and the world map shows how many. A camp has chains of them, of which the next
// ones stand for the stars.
public sealed partial class LevelData
{
    private static readonly GoalChainID[] _chains = [GoalChainID.A, GoalChainID.B, GoalChainID.C];

    /// <summary>By the id that is unique within the level, for the saves.</summary>
    public UberDictionary<string, Goal>? AllGoalsIDMap;

    /// <summary>The goals that stand for the stars now.</summary>
    public List<Goal> ActiveStarGoals = [];

    public UberDictionary<GoalChainID, List<Goal>>? ChainGoals;
    public UberDictionary<FogGroupID, Goal> FogGoals = new("FogGoals", nameof(LevelData));

    public List<Goal>? GoalChainA => ChainGoals?[GoalChainID.A];

    public List<Goal>? GoalChainB => ChainGoals?[GoalChainID.B];

    public List<Goal>? GoalChainC => ChainGoals?[GoalChainID.C];

    public bool HasGoalChainA => GoalChainA is { Count: > 0 };

    public bool HasGoalChainB => GoalChainB is { Count: > 0 };

    public bool HasGoalChainC => GoalChainC is { Count: > 0 };

    public int GoalChainTotalCount => Array.ConvertAll(_chains, chain => ChainGoals?[chain]?.Count ?? 0).Sum();

    public int MaxStars => HasChains ? GoalChainTotalCount : ActiveStarGoals.Count;

    /// <summary>What the world map shows: the most that one win has earned, or the stages won of a challenge.</summary>
    public int DisplayStars =>
        IsChallenge && EmberfoldAppConfig.CHALLENGE_LEVELS_ENABLED && EmberfoldAppConfig.CHALLENGE_LEVEL_VERSION_2_ACTIVE
            && ChallengeStars < 3
            ? ChallengeStars
            : MaxStarsAchieved;

    /// <summary>In a camp those of all chains, one after the other.</summary>
    public List<Goal> AllStarGoals => HasChains ? [.. GoalChainA ?? [], .. GoalChainB ?? [], .. GoalChainC ?? []] : ActiveStarGoals;

    public int GoalsCompleteInCurrentStarSet => CountCompleteGoalsInList(ActiveStarGoals);

    /// <summary>In a camp this is the count of its stars.</summary>
    public int GoalsCompleteInAllChains =>
        CountCompleteGoalsInList(GoalChainA) + CountCompleteGoalsInList(GoalChainB) + CountCompleteGoalsInList(GoalChainC);

    public int GoalsCompleteTotal => HasChains ? GoalsCompleteInAllChains : GoalsCompleteInCurrentStarSet;

    private bool HasChains => IsAHomeArea || IsEventLevel;

    public static int CountCompleteGoalsInList(List<Goal>? goals)
    {
        var count = 0;
        foreach (var goal in goals ?? [])
            if (goal.Complete)
                count++;
        return count;
    }

    public int GetNumStarGoalsComplete() => GoalsCompleteTotal;

    public bool HasUncompletedGoals(GoalChainID chain) => ChainGoals?[chain] is { } goals && CountCompleteGoalsInList(goals) < goals.Count;

    public void TryVerifyUniqueLocalID_AndAddToGoalIDMap(Goal goal)
    {
        AllGoalsIDMap ??= new UberDictionary<string, Goal>("ChainGoalIDMap", nameof(LevelData));
        if (AllGoalsIDMap.ContainsKey(goal.LocalID))
            ErrorSink.Report($"HUMAN ERROR: 2+ goals in level {LevelID} have the same local ID of {goal.LocalID}");
        else
            AllGoalsIDMap.Add(goal.LocalID, goal);
    }

    /// <param name="goal">Becomes the last of its chain.</param>
    /// <param name="levelName">Makes no difference.</param>
    public void AddChainGoal(Goal goal, string levelName)
    {
        _ = levelName;
        if (goal.ChainID == GoalChainID.NONE)
        {
            ErrorSink.Report("Trying to add a Chain Goal, but the goal does not have a chain set: " + goal);
            return;
        }

        if (!HasChains)
        {
            ErrorSink.Report($"Trying to add a Chain Goal to a non-home level: {goal.ChainID}{goal}");
            return;
        }

        ChainGoals ??= new UberDictionary<GoalChainID, List<Goal>>("ChainGoals", nameof(LevelData));
        if (!ChainGoals.TryGetValue(goal.ChainID, out var chain))
            ChainGoals.Add(goal.ChainID, chain = []);
        chain.Add(goal);
        goal.ChainQuestNumber = chain.Count;
    }

    /// <summary>Lets the first open goal of each chain stand for a star.</summary>
    public void TryUpdateActiveGoalSetIfChainsExist()
    {
        if (!HasChains)
            return;

        ActiveStarGoals.Clear();
        foreach (var chain in _chains)
            if (ChainGoals?[chain]?.Find(static goal => !goal.Complete) is { } next)
                ActiveStarGoals.Add(next);
    }
}
