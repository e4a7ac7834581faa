using System.Linq;
using Quillmere.Backend.AssetBundles;
using Quillmere.Backend.RemoteConfig;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Saves;

namespace Quillmere.Levels;

// The records of the level, made for one save.
public sealed partial class Level
{
    private static bool _hasRehearsedSave;

    private float _sinceAutoSave;

    public string SaveFileName => ID + ".txt";

    public static bool LevelSaveFileExists(string levelID) => HWSaveLoad.HasGameData(levelID);

    public static SaveData_Level? LoadSaveFileWithID(string id) => HWSaveLoad.LoadLevelData(id);

    /// <summary>0 without a save.</summary>
    public static float GetSaveFileMapVersion_IfSaveExists(string levelID) => HWSaveLoad.LoadLevelVersion(levelID).version;

    public static int GetMostCurrentMapVersionNumber(string levelID) => LevelDataManager.LevelData[levelID]?.MapVersion ?? -1;

    public static bool IsSaveFileMapVersionCurrent(string levelID) => true;

    public static void DeleteSaveFileAndBackup(string levelID) => HWSaveLoad.ClearLevelData(levelID);

    public SaveData_Level GetSaveDataObject()
    {
        if (!Data.Saves)
            GuiManager.ErrorMessage("Requesting Save Data Object for level that does not save: " + ID);

        // First of all, for both still bring points and count for goals: land that has just been healed, and things that are new.
        Board.Instance.WakeHealedLand();
        var objects = DrawnObject.GetSaveDataForAllDrawnObjects();
        var challenge = HWChallengeLevelController.Instance;
        return new SaveData_Level
        {
            m_mapVersion = mapVersion,
            m_assetMapVersion = AssetMap.BuiltInVersion,
            m_currentPoints = Points,
            m_boardData = Board.Instance.GetSaveDataObject(),
            m_drawnObjectsData = objects,
            m_cameraData = CameraManager.Instance?.GetSaveDataObject(),
            m_goals = [.. Data.AllStarGoals.Select(static goal => goal.GetSaveDataObject())],
            m_playTimeData = _playTime.GetSaveDataObject(),
            m_enemyDirector_exists = Data.HasEnemyScenario,
            m_enemyDirector = Data.HasEnemyScenario ? EnemyDirector.Instance.GetSaveDataObject() : null,
            m_rewardsSavedToFile = RewardsSavedToFile,
            m_levelComplete = LevelComplete,
            m_timeRemaining = challenge.TimeLeftInSeconds,
            m_numTimePurchases = challenge.NumPurchasesMade,
        };
    }

    /// <summary>The live record of the camp's numbers, brought up to date; none outside of camps.</summary>
    public SaveData_HomeStats? GetHomeStatsSaveDataObject()
    {
        if (!Data.IsAHomeArea)
        {
            GuiManager.ErrorMessage("Trying to save Home Stats, but this isn't a home level.");
            return null;
        }

        var stats = Data.HomeStats ??= new SaveData_HomeStats();
        stats.m_dragonPower = DrawnObject.TotalDragonPower;
        Board.Instance.SetLandHealthStats(out stats.m_unhealedLand, out stats.m_healedLand, out stats.m_fogTilesLeft);
        stats.m_runningScore = Points;
        Monster.SetBestDragons(out stats.m_bestDragon1, out stats.m_bestDragon2, out stats.m_bestDragon3);
        stats.m_starsEarned = Data.GoalsCompleteInAllChains;
        return stats;
    }

    /// <summary>In the next frame of play: in the middle of this one, a thing may be half made.</summary>
    public void SaveSoon() => _sinceAutoSave = float.PositiveInfinity;

    private void AutoSave()
    {
        if (!Data.Saves || IsBeyondSaving)
            return;

        if (!_hasRehearsedSave && !Data.HasEnemyScenario) // its director has nothing to save yet
        {
            _hasRehearsedSave = true;
            HWSaveLoad.Serialize(GetSaveDataObject()); // the first one takes long: now, right after loading, nobody feels it
        }

        _sinceAutoSave += Clock.Current.Delta;
        if (_sinceAutoSave <= EmberfoldAppConfig.AUTO_SAVE_INTERVAL)
            return;

        HWSaveLoad.AutoSaveLevel();
        _sinceAutoSave = 0;
    }
}
