using Quillmere.Behaviours;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Levels;

namespace Quillmere.Saves;

// A level is saved under its id, and how the player has fared in it under that with a suffix.
public static partial class HWSaveLoad
{
    public static string GetLevelFileName(string levelId) => levelId;

    public static string GetLevelStatsFileName(string levelId) => levelId + LevelData.k_levelDataTagSuffix;

    /// <summary>Saves a level that the player leaves, and everything that belongs to every save.</summary>
    public static void SaveLevel(Level level)
    {
        var records = GetEssentialSaveObjects();
        AddLevel(records, level);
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
        Add(records, EGG_BANK, SaveData_EggBank.GetSaveDataObject); // and so are those that went to the bank
        AddLevel(records, level);
        SaveInBackground(records);
    }

    public static void SaveLevelData(SaveData_Level? record, string levelId) => Save(record, levelId);

    public static SaveData_Level? LoadLevelData(string levelId) => Load<SaveData_Level>(levelId);

    /// <summary>Reads the whole level: the head of a damaged file may look sound, while the level comes from a backup.</summary>
    public static SaveData_LevelVersion LoadLevelVersion(string levelId)
    {
        if (LoadLevelData(levelId) is { } level)
            return new SaveData_LevelVersion { version = level.m_mapVersion };

        GuiManager.ErrorMessage("Tried to load level version for empty file: " + levelId);
        return new SaveData_LevelVersion();
    }

    public static void SaveLevelStats(SaveData_LevelStats record, string levelId) => Save(record, GetLevelStatsFileName(levelId));

    public static SaveData_LevelStats? LoadLevelStats(string levelId) => Load<SaveData_LevelStats>(GetLevelStatsFileName(levelId));

    /// <summary>How the player has fared in the level stays known.</summary>
    public static void ClearLevelData(string levelId) => ClearGameData(levelId);

    private static void AddLevel(Dictionary<string, IBinarySerialization?> records, Level level)
    {
        Add(records, level.ID, level.GetSaveDataObject);
        Add(records, GetLevelStatsFileName(level.ID), level.Data.GetSaveDataObject);
    }
}
