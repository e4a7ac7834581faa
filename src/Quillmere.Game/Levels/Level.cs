using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Progress;
using Quillmere.Saves;

namespace Quillmere.Levels;

/// <summary>The level, or the camp, that is being played.</summary>
public sealed partial class Level
{
    /// <summary>A camp was loaded at least once in the player's life.</summary>
    public static bool UnlockedAnyCamps;

    /// <summary>Spaces out the sound of a discovery.</summary>
    public static Timer? TimeUntilCanReplayDiscoverySound;

    public LevelStateID m_state;
    public LevelCompleteStateID m_completedState;
    public string ID = "";
    public LevelData Data = null!;
    public int Points;
    public float mapVersion;

    /// <summary>The level stands still while this holds anything.</summary>
    public List<object> ActivePausers = [];

    public bool LoadComplete;
    public bool RewardsSavedToFile;
    public bool LevelComplete;

    /// <summary>The goals that lift fog.</summary>
    public UberDictionary<FogGroupID, Goal> FogGoals => Data.FogGoals;

    public string SaveFileName => ID + ".txt";

    /// <summary>Reads the map and the saved state of a level and builds its board.</summary>
    [Pending]
    public static Level? Load(string levelName) => null;

    public static bool IsHomeLevel(string name) => name == Flow.Globals.k_homeLevelID;

    public static bool Exists(string levelID) => LevelDataManager.LevelData.ContainsKey(levelID);

    [Pending]
    public static bool LevelSaveFileExists(string levelID) => false;

    [Pending]
    public static SaveData_Level? LoadSaveFileWithID(string id) => null;

    [Pending]
    public static float GetSaveFileMapVersion_IfSaveExists(string levelID) => 0;

    public static bool IsSaveFileMapVersionCurrent(string levelID) => true;

    [Pending]
    public static void DeleteSaveFileAndBackup(string levelID) { }

    public bool IsHomeLevel() => IsHomeLevel(ID);

    [Pending]
    public void LoadComplete_StartPlaying() { }

    /// <summary>True while a tip is shown; the music then waits for it.</summary>
    [Pending]
    public bool ShowLevelStartTipAndStartMusic() => false;

    [Pending]
    public void TomeTipFinishedShowing() { }

    /// <summary>Runs once a frame while the level is played.</summary>
    [Pending]
    public void Update() { }

    [Pending]
    public bool ShouldSimulateLevel() => true;

    [Pending]
    public void SetState(LevelStateID newState) { }

    public void UpdatePointsCount(int delta) => UpdatePointsCount(delta, isBonusPoints: false);

    [Pending]
    public void UpdatePointsCount(int delta, bool isBonusPoints) { }

    [Pending]
    public bool AllowGoalProgress() => true;

    [Pending]
    public SaveData_Level GetSaveDataObject() => new();

    [Pending]
    public SaveData_HomeStats? GetHomeStatsSaveDataObject() => null;
}
