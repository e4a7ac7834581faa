using Quillmere.Core;
using Quillmere.Levels;

namespace Quillmere.Saves;

// A level is saved under its id, and how the player has fared in it under that with a suffix.
public static partial class HWSaveLoad
{
    public static string GetLevelFileName(string levelId) => levelId;

    public static string GetLevelStatsFileName(string levelId) => levelId + LevelData.k_levelDataTagSuffix;

    public static void SaveLevel(Level level)
    {
        var records = new Dictionary<string, IBinarySerialization?>();
        AddLevel(records, level);
        Save(records);
    }

    /// <summary>Saves the current level while it is being played.</summary>
    public static void AutoSaveLevel() => SaveSoon();

    public static void SaveLevelData(SaveData_Level? record, string levelId) => Save(record, levelId);

    public static SaveData_Level? LoadLevelData(string levelId) => Load<SaveData_Level>(levelId);

    /// <summary>Reads the whole level: the head of a damaged file may look sound, while the level comes from a backup.</summary>
    public static SaveData_LevelVersion LoadLevelVersion(string levelId)
    {
        if (LoadLevelData(levelId) is { } level)
            return new SaveData_LevelVersion { version = level.m_mapVersion };

        ErrorSink.Report("Tried to load level version for empty file: " + levelId);
        return new SaveData_LevelVersion();
    }

    public static void SaveLevelStats(SaveData_LevelStats record, string levelId) => Save(record, GetLevelStatsFileName(levelId));

    public static SaveData_LevelStats? LoadLevelStats(string levelId) => Load<SaveData_LevelStats>(GetLevelStatsFileName(levelId));

    /// <summary>How the player has fared in the level stays known.</summary>
    public static void ClearLevelData(string levelId) => ClearGameData(levelId);

    private static void AddLevel(Dictionary<string, IBinarySerialization?> records, Level level)
    {
        if (level.GoesOn)
            Add(records, level.ID, level.GetSaveDataObject);
        else
            Put(level.ID, null);
        Add(records, GetLevelStatsFileName(level.ID), level.Data.GetSaveDataObject);
        if (level.Data.IsAHomeArea)
            Add(records, HOME_STATS, level.GetHomeStatsSaveDataObject);
    }
}
