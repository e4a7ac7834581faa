using Quillmere.Engine;
using Quillmere.Saves;

namespace Quillmere.Behaviours;

/// <summary>Every dragon that the player has, wherever it is.</summary>
public static partial class OwnedMonsterManager
{
    [Pending]
    public static void UpdateAllOwnedMonsterDataFromCurrentLevel() { }

    /// <param name="record">None begins without dragons.</param>
    [Pending]
    public static void Init(SaveData_OwnedMonsters? record) { }

    /// <summary>The live record of all dragons.</summary>
    [Pending]
    public static SaveData_OwnedMonsters? GetSaveData() => null;

    /// <summary>True for dragons that live in the level and not in a camp: those are saved with the board.</summary>
    [Pending]
    public static bool ShouldSaveMonsterToNormalLevelFile(Monster monster) => monster.ShouldSave();

    [Pending]
    public static int GetOwnedMonstersCount() => 0;

    /// <summary>One that is at home in the camp, at random. Who is on the board already is left out, or a portal in the camp would double them.</summary>
    [Pending]
    public static SaveData_DrawnObject? GetMonsterOfTypeFromHomeArea(MonsterTypeID monsterType, bool allowCarrying) => null;

    [Pending]
    public static List<SaveData_DrawnObject> GetMonstersWithCurrentLevel(string levelID) => [];
}
