using Quillmere.Engine;
using Quillmere.Progress;
using Quillmere.Saves;

namespace Quillmere.Boards;

// The object's record in a save file, and the lists of objects that go into one.
public partial class DrawnObject
{
    [Pending]
    public static DrawnObject? LoadFromSave_Entity(SaveData_DrawnObject? loadData, bool droppedFromInstanceLoot) => null;

    /// <summary>The record of a fresh object, of which nothing is left on the board.</summary>
    [Pending]
    public static SaveData_DrawnObject? Create_SaveData(MatchObjectDefinition defToCreateFrom) => null;

    [Pending]
    public static List<SaveData_DrawnObject> GetSaveDataForAllDrawnObjects() => [];

    [Pending]
    public static List<DrawnObject> GetSaveList() => [];

    [Pending]
    public static List<DrawnObject> GetAllDrawnObjects() => [];

    /// <summary>What may be taken home to the camp, the best first.</summary>
    [Pending]
    public static List<DrawnObject> GetCanBringHomeList() => [];

    /// <summary>Dragons, and the eggs of the breeds that are in the book.</summary>
    public static bool IsTypeMergeableFromDragonBook(MatchObjectDefinition definition) =>
        definition.IsAMonsterDef || definition.IsEgg && GameData.breeds.Exists(breed => breed.id == definition.m_locKey_Chain);

    [Pending]
    public static int CountMergesForDragonBookPIP() => 0;

    /// <summary>The live object of that id; none, and a report, when there is none.</summary>
    [Pending]
    public static DrawnObject? TryGetFromGuidMap(ulong guid) => null;

    [Pending]
    public SaveData_DrawnObject? GetSaveDataObject() => null;

    [Pending]
    public void InitFromSaveData(SaveData_DrawnObject data) { }

    [Pending]
    public bool ShouldSaveToLevelFile() => false;

    [Pending]
    public virtual bool IsMergeableFromDragonBookUI() => false;
}
