using System.Linq;
using Quillmere.Behaviours;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Progress;
using Quillmere.Saves;

namespace Quillmere.Boards;

// All objects of the level, or those that are fit for something.
public partial class DrawnObject
{
    public static List<SaveData_DrawnObject> GetSaveDataForAllDrawnObjects()
    {
        var records = new List<SaveData_DrawnObject>();
        foreach (var obj in GetSaveList())
        {
            try
            {
                records.Add(obj.GetSaveDataObject());
            }
#pragma warning disable CA1031 // whatever one thing throws, the board must still be saved with the ledger and the roster
            catch (Exception exception)
#pragma warning restore CA1031
            {
                Reports.Error($"{obj} can't be saved.", exception);
            }
        }

        return records;
    }

    /// <summary>What belongs into the file of the level.</summary>
    public static List<DrawnObject> GetSaveList()
    {
        InitializeNewObjects();
        var list = GetAllDrawnObjects();
        if (list.RemoveAll(static obj => !obj.IsAlive()) > 0)
            CrashReporter.RecordCustomException("NullDrawnObjectInSaveList", "Found a null drawnObject in DrawnObjectLists.Values",
                Globals.GetStackTrace());
        list.RemoveAll(static obj => !obj.ShouldSaveToLevelFile());
        return list;
    }

    public static List<DrawnObject> GetAllDrawnObjects() => [.. DrawnObjectLists.Values.SelectMany(static objects => objects)];

    /// <summary>What may be taken home to the camp: dragons first, then the best things.</summary>
    public static List<DrawnObject> GetCanBringHomeList() =>
        [.. GetAllDrawnObjects().Where(static obj => obj.CanBringHome())
            .OrderByDescending(static obj => obj.IsAMonster).ThenByDescending(static obj => obj.Definition.CreationScore)];

    /// <summary>Dragons, and the eggs of the breeds that are in the book.</summary>
    public static bool IsTypeMergeableFromDragonBook(MatchObjectDefinition definition) =>
        definition.IsAMonsterDef || definition.IsEgg && GameData.breeds.Exists(breed => breed.id == definition.m_locKey_Chain);

    /// <summary>How many kinds of the book the player has enough of for a merge.</summary>
    public static int CountMergesForDragonBookPIP() => DrawnObjectLists.Values.Count(static objects =>
        MergeTally.IsEnough(objects.Count, Game.PreferDragonMerge5) && IsTypeMergeableFromDragonBook(objects[0].Definition)
        && MergeTally.IsEnough(objects.Count(static obj => obj.IsMergeableFromDragonBookUI())));

    /// <summary>The live object of that id; none, and a report, when there is none.</summary>
    public static DrawnObject? TryGetFromGuidMap(ulong guid)
    {
        if (!GuidMap.TryGetValue(guid, out var found))
            ErrorSink.Report($"Trying to look up object based on GUID: {guid} in GuidMap, but it's not there.");
        else if (!found.IsAlive())
            ErrorSink.Report($"Got DrawnObject based on GUID: {guid} in GuidMap, but its scene object is gone.");
        return found.OrNone();
    }

    /// <summary>
    /// Dragons of a camp are saved with the player and not with the board. What flies to the interface has been credited already.
    /// </summary>
    public bool ShouldSaveToLevelFile() =>
        AsMonster is { } dragon ? OwnedMonsterManager.ShouldSaveMonsterToNormalLevelFile(dragon) : !IsFlyingToUI() && ShouldSave();

    public virtual bool IsMergeableFromDragonBookUI() => Verify() && IsInASelectableState();

    /// <summary>What a merge has made in this very frame is in no list yet, and its inputs are gone: a save must not lose it.</summary>
    internal static void InitializeNewObjects()
    {
        foreach (var obj in DrawnObjectCalculator.LevelDrawnObjects.FindAll(static obj =>
            !obj.m_initialized && obj.SceneObject.IsActiveInScene))
            obj.MainInitialization();
    }
}
