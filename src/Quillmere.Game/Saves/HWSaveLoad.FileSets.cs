/*
 * Ties save file ids to the record types they are read as, and sorts lists of ids into camp, core
 * files and past events. The table of types is the base: the core helpers test ids against its
 * keys, and GetDataType looks there before it judges by the id's ending. The check of downloaded
 * files relies on both, making a record of the type found and reading the bytes into it as a
 * trial.
 */
using System.IO;
using System.Linq;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Levels;
using Quillmere.Progress;

namespace Quillmere.Saves;

// Which files there are, and what kind of record each holds.
public static partial class HWSaveLoad
{
    /// <summary>The record of each file that belongs to no level.</summary>
    public static readonly IReadOnlyDictionary<string, Type> dataTypes = new OrderedDictionary<string, Type>
    {
        [MONSTERS] = typeof(SaveData_OwnedMonsters),
        [PLAYER] = typeof(SaveData_PlayerData),
        [TUTORIAL] = typeof(SaveData_Tutorial),
        [OBJECT_STATES] = typeof(SaveData_ObjectDefState),
        [METRICS] = typeof(SaveData_InnerMetrics),
        [SETTINGS] = typeof(SaveData_Settings),
        [EGG_BANK] = typeof(SaveData_EggBank),
        [PURCHASE_HISTORY] = typeof(SaveData_PurchaseHistory),
        [WORLD_MAP] = typeof(SaveData_Map_World),
        [HOME_STATS] = typeof(SaveData_HomeStats),
        [BRING_HOME] = typeof(SaveData_BringHome),
        [DRAGON_BOOK] = typeof(SaveData_DragonBook),
    };

    /// <summary>Levels of events that will never be held again.</summary>
    public static readonly IReadOnlyList<string> OldEventNames =
    [
        .. Enumerable.Range(2, 8).Select(static number => $"Level_Event_Summer_{number}"),
        .. Enumerable.Range(2, 7).Select(static number => $"Level_Event_Pets_{number}"),
        "Level_Event_Moon2", "Level_Event_Moon3", "Level_Event_Japanese_1", "Level_Event_Japanese_2",
    ];

    public static IEnumerable<string> essentialFiles => saveAccessors.Keys;

    public static IEnumerable<string> coreFiles => dataTypes.Keys;

    /// <summary>
    /// An unknown id raises no error: without the stats suffix it counts as a level, so a new kind
    /// of file needs its entry in the table.
    /// </summary>
    public static Type GetDataType(string name) => dataTypes.GetValueOrDefault(name)
        ?? (name.EndsWith(LevelData.k_levelDataTagSuffix, StringComparison.Ordinal) ? typeof(SaveData_LevelStats) : typeof(SaveData_Level));

    public static void ClearOldEventData()
    {
        // Range takes a start and a count, so the names run from Summer 2 to 9 and from Pets 2 to
        // 8.
        foreach (var fileId in OldEventNames.Where(Journal.Files.HasBinaryFile))
            ClearGameData(fileId);
    }

    /// <summary>Temp files and backups count too; -1 when the folder can't be listed.</summary>
    public static int GetBinaryFileCount()
    {
        try
        {
            return Journal.Files.GetBinaryFileCount();
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Reports.Error("The save files can't be counted.", exception);
            return -1;
        }
    }

    /// <summary>The levels of events, without the one that is under way.</summary>
    public static HashSet<string> ExtractOldEvents(IEnumerable<string> ids)
    {
        // With no event under way this is null, and then every event level among the ids counts as
        // old.
        var underWay = HWEventManager.AreAnyEventsUnderway() ? HWEventManager.GetEventUnderWay() : null;
        // An id that LevelData doesn't know is not taken for an old event, so DiscardOldEvents
        // keeps it.
        return [.. ids.Where(id => LevelDataManager.LevelData.TryGetValue(id, out var level) && level.IsEventLevel
            && id != underWay?.m_eventName && id != underWay?.m_eventId)];
    }

    /// <summary>
    /// The ids are walked twice, which is why a collection is asked for and not a lazy sequence.
    /// </summary>
    public static HashSet<string> DiscardOldEvents(IReadOnlyCollection<string> ids) => [.. ids.Except(ExtractOldEvents(ids))];

    /// <param name="ids">Make no difference: there is one camp.</param>
    public static HashSet<string> ExtractCamp(IEnumerable<string> ids)
    {
        _ = ids;
        // The camp's id comes back even when the ids lack it; HasCamp tells whether it is among
        // them.
        return [Globals.k_homeLevelID];
    }

    public static bool HasCamp(IEnumerable<string> ids) => ids.Contains(Globals.k_homeLevelID);

    public static HashSet<string> ExtractCoreFiles(IEnumerable<string> ids) => [.. ids.Where(dataTypes.ContainsKey)];

    public static bool HasCoreFiles(IEnumerable<string> ids) => ids.Any(dataTypes.ContainsKey);
}
