using System.Linq;
using Quillmere.Core;
using Quillmere.Core.Sheets;
using Quillmere.Economy;
using Quillmere.Flow;
using Quillmere.Interface;

namespace Quillmere.Levels;

/// <summary>Every level and camp of the game by its id, and the stars earned in them.</summary>
public static class LevelDataManager
{
    public const string k_DataResourceFileName = "_Data_Levels";

    /// <summary>From this level on a win lets the player choose rewards.</summary>
    public const string LevelIDThatRewardsUnlockOn = "Level_Grasslands_3";

    public const int k_minPickAndChooseRewardsAllowed = 2;
    public const int k_maxPickAndChooseRewardsAllowed = 10;

    /// <summary>Each of these numbers of stars lets the player take one thing more home.</summary>
    private static readonly int[] _starsForAnotherReward = [1, 25, 50, 75, 100, 150, 200, 300];

    private static State _state = new();

    public static UberDictionary<string, LevelData> LevelData => _state.LevelData;

    /// <summary>In the order of the sheet.</summary>
    public static List<LevelData> LevelsThatDestroyRivedirTowers => _state.LevelsThatDestroyRivedirTowers;

    public static int TotalLevelStarsEarned { get => _state.LevelStarsEarned; internal set => _state.LevelStarsEarned = value; }

    public static int TotalHomeStarsEarned => _state.HomeStarsEarned;

    // The goals count these while they are read.
    public static int TotalLevelStarsPossible { get => _state.LevelStarsPossible; set => _state.LevelStarsPossible = value; }

    public static int TotalHomeStarsPossible { get => _state.HomeStarsPossible; set => _state.HomeStarsPossible = value; }

    public static int TotalStarsEarned => TotalLevelStarsEarned + TotalHomeStarsEarned;

    public static int TotalStarsPossible => TotalLevelStarsPossible + TotalHomeStarsPossible
        + LevelData.Values.Sum(static level => level.IsChallenge ? level.ChallengeStarsPossible : 0);

    public static void LoadLevelData()
    {
        LoadSheet();
        ReTallyNumStarsEarned();
    }

    /// <summary>Starts over with the save files as they are now. Records that anybody still holds are out of date then.</summary>
    public static void ReloadFromSave()
    {
        _state = new State();
        LoadLevelData();
    }

    public static void LoadSheet()
    {
        foreach (var row in new ExcelTextDatabase(k_DataResourceFileName).Rows)
        {
            if (!row["Level ID"].HasValue)
                continue;

            var level = new LevelData(row);
            LevelData.Add(level.LevelID, level);
            if (level.HasRivedirTower)
                LevelsThatDestroyRivedirTowers.Add(level);
        }

        foreach (var level in LevelData.Values)
            level.PostLoadProcess();
    }

    public static void ReTallyNumStarsEarned()
    {
        (_state.LevelStarsEarned, _state.HomeStarsEarned) = (0, 0);
        foreach (var level in LevelData.Values)
        {
            if (level.IsAHomeArea && Game.InAHomeArea && Game.Instance?.CurrentLevel is { } camp && camp.Data == level)
                _state.HomeStarsEarned += level.GoalsCompleteInAllChains;
            else if (level is { IsAHomeArea: true, HomeStats: { } stats })
                _state.HomeStarsEarned += stats.m_starsEarned;
            else
                _state.LevelStarsEarned += level.MaxStarsAchieved + (level.IsChallenge ? level.ChallengeStars : 0);
        }

        Currencies.UpdateShopPips();
        if (InLevel_UIEventHandler.Exists)
            InLevel_UIEventHandler.Instance.ForceUpdateHomeStarTally(playFeedback: true);
    }

    public static int GetNumLevelsWon() => LevelData.Values.Count(static level => level.EverCompleted);

    /// <summary>The level that fells the tower of that kind with that number, counted from 0.</summary>
    public static LevelData? GetLevelThatDestroysRivedirTowerOfTypeAtIndex(string towerType, int index) =>
        LevelsThatDestroyRivedirTowers.Where(level => level.RivedirTowerID == towerType).ElementAtOrDefault(index);

    public static int GetTotalDragonPowerInAllCamps() =>
        LevelData.Values.Where(static level => level.IsAHomeArea).Sum(static level => level.HomeStats?.m_dragonPower ?? 0);

    public static bool UnlockedRewardsYet()
    {
        if (LevelData.TryGetValue(LevelIDThatRewardsUnlockOn, out var level))
            return level.EverCompleted || Game.Instance?.CurrentLevel?.ID == LevelIDThatRewardsUnlockOn;

        ErrorSink.Report($"Could not find Level ID {LevelIDThatRewardsUnlockOn} in the LevelData dictionary.");
        return true;
    }

    /// <summary>How many rewards the player may take home from a level.</summary>
    public static int GetNumPickAndChooseRewardsAllowed() =>
        k_minPickAndChooseRewardsAllowed + _starsForAnotherReward.Count(static stars => TotalStarsEarned >= stars);

    internal static void Reset() => _state = new State();

    private sealed class State
    {
        public readonly UberDictionary<string, LevelData> LevelData = new("LevelData", nameof(LevelDataManager));
        public readonly List<LevelData> LevelsThatDestroyRivedirTowers = [];
        public int LevelStarsEarned;
        public int HomeStarsEarned;
        public int LevelStarsPossible;
        public int HomeStarsPossible;
    }
}
