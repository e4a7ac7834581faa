using Quillmere.Behaviours;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Levels;

namespace Quillmere.Saves;

// A level is saved under its id, and how the player has fared in it under that with a suffix.
public static partial class HWSaveLoad
{
    public static string GetLevelStatsFileName(string levelId) => levelId + LevelData.k_levelDataTagSuffix;

    /// <summary>Saves a level that the player leaves, and everything that belongs to every save.</summary>
    public static void SaveLevel(Level level)
    {
        var records = GetEssentialSaveObjects();
        AddLevel(records, level);
        Save(records);
    }

    public static void SaveCamp(Level camp)
    {
        var records = GetEssentialSaveObjects();
        AddLevel(records, camp);
        Add(records, HOME_STATS, camp.GetHomeStatsSaveDataObject);
        Save(records);
    }

    /// <summary>Saves the current level while it is being played, without a frame that the player could feel.</summary>
    public static void AutoSaveLevel()
    {
        if (Game.Instance?.CurrentLevel is not { } level)
            return;

        var records = new Dictionary<string, IBinarySerialization?>();
        Add(records, PLAYER, SaveData_PlayerData.GetSaveDataObject);
        OwnedMonsterManager.UpdateAllOwnedMonsterDataFromCurrentLevel();
        Add(records, MONSTERS, OwnedMonsterManager.GetSaveData); // the eggs that they hatched from are gone from the level
        AddLevel(records, level);
        SaveInBackground(records);
    }

    public static SaveData_Level? LoadLevelData(string levelId) => Load<SaveData_Level>(levelId);

    /// <summary>Reads no more of the level's file than it needs.</summary>
    public static SaveData_LevelVersion LoadLevelVersion(string levelId)
    {
        if (Load<SaveData_LevelVersion>(levelId) is { } version)
            return version;

        GuiManager.ErrorMessage("Tried to load level version for empty file: " + levelId);
        return new SaveData_LevelVersion();
    }

    public static void SaveLevelStats(SaveData_LevelStats record, string levelId) => Save(record, GetLevelStatsFileName(levelId));

    public static SaveData_LevelStats? LoadLevelStats(string levelId) => Load<SaveData_LevelStats>(GetLevelStatsFileName(levelId));

    /// <param name="levelId">Makes no difference: there is one camp.</param>
    public static SaveData_HomeStats? LoadHomeStats(string levelId)
    {
        _ = levelId;
        return Load<SaveData_HomeStats>(HOME_STATS);
    }

    /// <summary>How the player has fared in the level stays known.</summary>
    public static void ClearLevelData(string levelId) => ClearGameData(levelId);

    /// <summary>Asks the exchange with elsewhere, not the files.</summary>
    public static bool HasGameData(string levelId) => HWSyncManager.Instance?.GetGameState(levelId).IsEmpty() == false;

    private static void AddLevel(Dictionary<string, IBinarySerialization?> records, Level level)
    {
        Add(records, level.ID, level.GetSaveDataObject);
        Add(records, GetLevelStatsFileName(level.ID), level.Data.GetSaveDataObject);
    }
}
