/*
 * Answers for the named records without reaching a store: saving, clearing and the two restoring
 * loads return at once, and the loads that give a record give null. The two questions have
 * constant answers, false for HasDbFile and true for IsMigrated. Nothing is read or changed, so
 * arguments have no effect and calls need no order.
 */
using Quillmere.Engine;
using Quillmere.Levels;

namespace Quillmere.Saves;

// The records that are saved under a name of their own.
public static partial class HWSaveLoad
{
    [Pending]
    public static bool HasDbFile() => false;

    public static bool IsMigrated() => true;

    [Pending]
    public static void SaveEssentials() { }

    [Pending]
    public static void SaveLevel(Level level) { }

    [Pending]
    public static void SaveCamp(Level camp) { }

    [Pending]
    public static void SaveWorldMap(SaveData_Map_World record) { }

    [Pending]
    public static void ClearLevelData(string levelId) { }

    /// <summary>
    /// Null stands for no record here, as it does in the generic Load, so callers need the same
    /// branch for a missing save.
    /// </summary>
    [Pending]
    public static SaveData_PlayerData? LoadPlayerData() => null;

    [Pending]
    public static SaveData_Settings? LoadSettings() => null;

    [Pending]
    public static SaveData_OwnedMonsters? LoadMonsters() => null;

    [Pending]
    public static SaveData_Tutorial? LoadTutorial() => null;

    [Pending]
    public static SaveData_ObjectDefState? LoadObjectStates() => null;

    [Pending]
    public static SaveData_InnerMetrics? LoadMetrics() => null;

    [Pending]
    public static SaveData_Map_World? LoadWorldMap() => null;

    [Pending]
    public static SaveData_BringHome? LoadBringHomeData() => null;

    /// <summary>Reading restores the egg bank.</summary>
    [Pending]
    public static void LoadEggBank() { }

    /// <summary>Reading restores what was bought how often.</summary>
    [Pending]
    public static void LoadPurchaseHistory() { }
}
