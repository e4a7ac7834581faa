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

    [Pending]
    public static int GetOwnedMonstersCount() => 0;

    [Pending]
    public static List<SaveData_DrawnObject> GetMonstersWithCurrentLevel(string levelID) => [];
}
