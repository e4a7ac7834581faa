using System.Linq;
using Quillmere.Backend.AssetBundles;
using Quillmere.Backend.RemoteConfig;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Saves;

namespace Quillmere.Levels;

// The records of the level, made for one save.
public sealed partial class Level
{
    private float _sinceAutoSave;
    private bool _isForgotten;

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
            ErrorSink.Report("Requesting Save Data Object for level that does not save: " + ID);

        var objects = DrawnObject.GetSaveDataForAllDrawnObjects(); // first of all: what is new still brings points and counts for goals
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
            ErrorSink.Report("Trying to save Home Stats, but this isn't a home level.");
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

    /// <summary>The player will come back to this board.</summary>
    internal bool GoesOn => Data.Saves && m_state != LevelStateID.Complete && !_isForgotten;

    /// <summary>Deletes its save. The next visit begins anew.</summary>
    internal void ForgetBoard()
    {
        _isForgotten = true;
        HWSaveLoad.ClearLevelData(ID);
    }

    /// <summary>What has happened counts, also what is new in this frame or still being shown to the player.</summary>
    internal void GetReadyToBeSaved()
    {
        try
        {
            Board.Instance.WakeHealedLand();
            DrawnObject.InitializeNewObjects(); // both bring points, count for goals and may win the level
            if (m_state == LevelStateID.Complete)
                BookWin();
            if (Data.HasEnemyScenario)
                EnemyDirector.Instance.SetUpNow(Data);
            OwnedMonsterManager.UpdateAllOwnedMonsterDataFromCurrentLevel();
            if (m_state == LevelStateID.Complete || _isForgotten)
                OwnedMonsterManager.NoteGuestsAsHome(ID);
        }
#pragma warning disable CA1031 // whatever one thing throws, all others must still be saved, and the player must get on
        catch (Exception exception)
#pragma warning restore CA1031
        {
            Reports.Error($"{ID} may not be saved as it is.", exception);
        }
    }

    private void AutoSave()
    {
        if (!Data.Saves)
            return;

        if (!_state.HasRehearsedSave && !Data.HasEnemyScenario) // its director has nothing to save yet
        {
            _state.HasRehearsedSave = true;
            HWSaveLoad.Serialize(GetSaveDataObject()); // the first one takes long: now, right after loading, nobody feels it
        }

        _sinceAutoSave += Clock.Current.Delta;
        if (_sinceAutoSave <= EmberfoldAppConfig.AUTO_SAVE_INTERVAL)
            return;

        HWSaveLoad.AutoSaveLevel();
        _sinceAutoSave = 0;
    }
}
