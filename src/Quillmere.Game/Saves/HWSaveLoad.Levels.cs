using Quillmere.Engine;

namespace Quillmere.Saves;

// A level is saved under its id, and how the player has fared in it apart from that.
public static partial class HWSaveLoad
{
    [Pending]
    public static SaveData_Level? LoadLevelData(string levelId) => null;

    /// <summary>The version of the map on which the saved level was begun.</summary>
    [Pending]
    public static SaveData_LevelVersion LoadLevelVersion(string levelId) => new();

    [Pending]
    public static SaveData_LevelStats? LoadLevelStats(string levelId) => null;

    [Pending]
    public static void SaveLevelStats(SaveData_LevelStats record, string levelId) { }

    [Pending]
    public static SaveData_HomeStats? LoadHomeStats(string levelId) => null;

    /// <summary>Saves the current level without leaving it.</summary>
    [Pending]
    public static void AutoSaveLevel() { }

    [Pending]
    public static bool HasGameData(string levelId) => false;
}
