using System.Linq;
using Quillmere.Boards;
using Quillmere.Core.Sheets;
using Quillmere.Core;
using Quillmere.Flow;
using Quillmere.Levels;
using Quillmere.Saves;

namespace Quillmere.Progress;

/// <summary>Turns what happens on the board into progress of the level's goals, and finds out when the level is won.</summary>
public static partial class GoalManager
{
    public const string k_DataResourceFileName = "_Data_Goals";

    private static State _state = new();

    /// <summary>Every goal of the game, in the order of the sheet.</summary>
    public static List<Goal> AllGoals => _state.AllGoals;

    /// <summary>Below 0 while a level is being loaded: what its board is built from was not achieved by the player.</summary>
    public static int s_progressAllowedLock => _state.Lock;

    /// <summary>Those that stand for the stars of the level now; none without a level.</summary>
    public static List<Goal>? StarGoals => Level?.Data.ActiveStarGoals;

    public static IReadOnlyCollection<Goal>? FogGoals => Level?.Data.FogGoals.Values;

    /// <summary>Nothing counts while a board is being built, and nothing once a won level tidies up by itself.</summary>
    public static bool ProgressAllowed =>
        Level is { } level && s_progressAllowedLock >= 0 && (Game.GameState != GameStateID.InLevel || level.AllowGoalProgress());

    private static Level? Level => Game.Instance?.CurrentLevel;

    /// <summary>
    /// For each action the goals about a kind come before those about a category. They count once, however often this is called.
    /// </summary>
    public static void Init()
    {
        GameActionHandler.OnAction -= PrefabBasedGoalAction;
        GameActionHandler.OnAction -= CategoryBasedGoalAction;
        GameActionHandler.OnAction += PrefabBasedGoalAction;
        GameActionHandler.OnAction += CategoryBasedGoalAction;
    }

    /// <summary>Reads the sheet anew into the levels, which must have been read before.</summary>
    public static void LoadGoals()
    {
        AllGoals.Clear();
        foreach (var row in new ExcelTextDatabase(k_DataResourceFileName).Rows)
        {
            var levelID = row["Level ID"].String();
            if (levelID.Length == 0)
                continue;

            if (LevelDataManager.LevelData.ContainsKey(levelID))
                AllGoals.Add(ReadGoal(row, levelID));
            else
                ErrorSink.Report("Trying to load goal for level that doesn't exist: " + levelID);
        }
    }

    public static void DisableGoalProgression() => _state.Lock--;

    public static void EnableGoalProgression()
    {
        _state.Lock++;
        ScoreUpdated();
    }

    /// <summary>For a level that is started over.</summary>
    public static void ResetCurrentGoals()
    {
        if (Level is not { } level)
            return;

        foreach (var goal in level.Data.ActiveStarGoals.Union(level.Data.FogGoals.Values).Union(level.Data.AllStarGoals))
            goal.Reset();
    }

    /// <summary>Reads how far the goals of a camp are while it isn't loaded.</summary>
    public static void InitActiveGoalsWithSaveFileData(string levelID)
    {
        if (LevelDataManager.LevelData[levelID] is not { ActiveStarGoals.Count: 0 } level)
            return;

        RestoreGoals(level, Levels.Level.LoadSaveFileWithID(levelID)?.m_goals);
    }

    /// <summary>Goals that the level no longer has are left out.</summary>
    public static void RestoreGoals(LevelData level, IReadOnlyList<SaveData_Goal>? saved)
    {
        foreach (var record in saved ?? [])
            level.AllGoalsIDMap?[record.m_localID]?.InitFromSaveData(record);
        level.TryUpdateActiveGoalSetIfChainsExist();
    }

    public static Goal? GetPremiumLandGoal() => FirstOf(GameActionTypeID.PremiumLand);

    public static Goal? GetPremiumLandGoal2() => FirstOf(GameActionTypeID.PremiumLand2);

    public static Goal? GetPremiumLandGoal3() => FirstOf(GameActionTypeID.PremiumLand3);

    internal static void Reset() => _state = new State();

    private static Goal? FirstOf(GameActionTypeID type) => AllGoals.Find(goal => goal.GoalType == type);

    private static Goal ReadGoal(ExcelRow row, string levelID) => new(
        levelID,
        row["Goal ID"],
        row["Objective Type"].Enum<GameActionTypeID>(),
        row["Chain"] is { HasValue: true } chain ? chain.Enum<GoalChainID>() : GoalChainID.NONE,
        row["Fog Group"] is { HasValue: true } fog ? fog.Enum<FogGroupID>() : FogGroupID.NONE,
        row["Key - Text"],
        row["Key - Help"],
        row["Object Target Prefab Name"],
        row["Object Target Category"] is { HasValue: true } category ? category.Enum<CategoryID>() : CategoryID.NONE,
        row["Icon Prefab"],
        row["Count"],
        row["Override Star Index"] is { HasValue: true } star ? star.Int32() - 1 : -1,
        row["Skip Cost"]);

    private sealed class State
    {
        public readonly List<Goal> AllGoals = [];
        public int Lock;
    }
}
