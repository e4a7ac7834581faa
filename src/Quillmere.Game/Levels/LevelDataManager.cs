using Quillmere.Core;
using Quillmere.Engine;

namespace Quillmere.Levels;

/// <summary>Every level and camp of the game by its id, and the stars earned in them.</summary>
public static class LevelDataManager
{
    public const string k_DataResourceFileName = "_Data_Levels";

    /// <summary>From this level on a win lets the player choose rewards.</summary>
    public const string LevelIDThatRewardsUnlockOn = "Level_Grasslands_3";

    public const int k_minPickAndChooseRewardsAllowed = 2;
    public const int k_maxPickAndChooseRewardsAllowed = 10;

    private static State _state = new();

    public static UberDictionary<string, LevelData> LevelData => _state.LevelData;

    public static List<LevelData> LevelsThatDestroyRivedirTowers => _state.LevelsThatDestroyRivedirTowers;

    [Pending]
    public static int TotalStarsEarned => 0;

    [Pending]
    public static void LoadLevelData() { }

    [Pending]
    public static void ReloadFromSave() { }

    [Pending]
    public static void ReTallyNumStarsEarned() { }

    [Pending]
    public static int GetNumLevelsWon() => 0;

    internal static void Reset() => _state = new State();

    private sealed class State
    {
        public readonly UberDictionary<string, LevelData> LevelData = new("LevelData", nameof(LevelDataManager));
        public readonly List<LevelData> LevelsThatDestroyRivedirTowers = [];
    }
}
