/*
 * Ties the player's lasting records to their file ids and leaves the work to the generic Save and
 * Load of this class. SaveEssentials asks the makers in saveAccessors for their records, collects
 * them through Add and saves them in one call. The typed pairs carry one record that the caller
 * holds, while the egg bank and the purchase history go straight to their managers on loading.
 * Saving turns records into bytes during the call, but the journal gets those bytes through a
 * queue.
 */
using Quillmere.Analytics.GameEvents;
using Quillmere.Behaviours;
using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Interface;
using Quillmere.Progress;

namespace Quillmere.Saves;

// What lasts across the levels: each record has a file of its own.
public static partial class HWSaveLoad
{
    /// <summary>
    /// These ids name the files on the disk. Saving and loading must use the same string, so a
    /// changed id no longer finds the progress that players have already stored.
    /// </summary>
    public const string MONSTERS = "_ownedMonsters";
    public const string PLAYER = "_playerData";
    public const string TUTORIAL = "Tutorial";
    public const string OBJECT_STATES = "_ObjectDefState";
    public const string METRICS = "_InnerMetrics";
    public const string SETTINGS = "_Settings";
    public const string EGG_BANK = "EggBank";
    public const string PURCHASE_HISTORY = "PurchaseHistory";
    public const string WORLD_MAP = "_WorldMap";
    public const string HOME_STATS = "_homeStats";
    public const string BRING_HOME = "_BringHome";
    public const string DRAGON_BOOK = "DragonBook";

    /// <summary>Makes the records that belong to every save, in their order. One that answers none leaves its file as it is.</summary>
    public static IReadOnlyDictionary<string, Func<IBinarySerialization?>> saveAccessors { get; } =
        new OrderedDictionary<string, Func<IBinarySerialization?>>
        {
            [MONSTERS] = OwnedMonsterManager.GetSaveData,
            [PLAYER] = SaveData_PlayerData.GetSaveDataObject,
            [TUTORIAL] = TomeTip.GetSaveDataObject,
            [OBJECT_STATES] = SaveData_ObjectDefState.GetSaveDataObject,
            [METRICS] = InnerMetrics.GetSaveDataObject,
            [SETTINGS] = SaveData_Settings.GetSaveDataObject,
            [EGG_BANK] = SaveData_EggBank.GetSaveDataObject,
            [PURCHASE_HISTORY] = SaveData_PurchaseHistory.GetSaveDataObject,
        };

    /// <summary>
    /// Makes fresh records at the time of the call. A maker that answers null still gets an entry,
    /// which Save later skips; one that throws gets no entry.
    /// </summary>
    public static Dictionary<string, IBinarySerialization?> GetEssentialSaveObjects()
    {
        var records = new Dictionary<string, IBinarySerialization?>();
        foreach (var (fileId, getRecord) in saveAccessors)
            Add(records, fileId, getRecord);
        return records;
    }

    /// <summary>
    /// With a record to store, this throws InvalidOperationException if the persistency service has
    /// not started, because the journal can't be opened before that.
    /// </summary>
    public static void SaveEssentials() => Save(GetEssentialSaveObjects());

    public static void SavePlayerData(SaveData_PlayerData? record) => Save(record, PLAYER);

    /// <summary>
    /// Null means that neither the file nor a backup gave a usable record, so the caller must be
    /// ready to begin without one.
    /// </summary>
    public static SaveData_PlayerData? LoadPlayerData() => Load<SaveData_PlayerData>(PLAYER);

    /// <summary>
    /// Passing null deletes nothing: Save skips a null record and the old file stays. Deleting
    /// takes ClearGameData.
    /// </summary>
    public static void SaveMonsters(SaveData_OwnedMonsters? record) => Save(record, MONSTERS);

    public static SaveData_OwnedMonsters? LoadMonsters() => Load<SaveData_OwnedMonsters>(MONSTERS);

    public static void SaveTutorial(SaveData_Tutorial? record) => Save(record, TUTORIAL);

    public static SaveData_Tutorial? LoadTutorial() => Load<SaveData_Tutorial>(TUTORIAL);

    public static void SaveObjectStates(SaveData_ObjectDefState? record) => Save(record, OBJECT_STATES);

    public static SaveData_ObjectDefState? LoadObjectStates() => Load<SaveData_ObjectDefState>(OBJECT_STATES);

    public static void SaveMetrics(SaveData_InnerMetrics? record) => Save(record, METRICS);

    public static SaveData_InnerMetrics? LoadMetrics() => Load<SaveData_InnerMetrics>(METRICS);

    public static void SaveSettings(SaveData_Settings? record) => Save(record, SETTINGS);

    public static SaveData_Settings? LoadSettings() => Load<SaveData_Settings>(SETTINGS);

    /// <summary>Fills the egg bank.</summary>
    public static void LoadEggBank() => HWEggBankManager.LoadEggsFromSaveData((Load<SaveData_EggBank>(EGG_BANK) ?? new()).m_eggs);

    /// <summary>Restores what was bought how often.</summary>
    public static void LoadPurchaseHistory() =>
        PurchaseHistoryManager.InitFromSaveData(Load<SaveData_PurchaseHistory>(PURCHASE_HISTORY) ?? new());

    /// <summary>
    /// The world map and the dragon book have no maker in saveAccessors, so SaveEssentials does not
    /// write them; they reach the disk through their own methods.
    /// </summary>
    public static void SaveWorldMap(SaveData_Map_World? record) => Save(record, WORLD_MAP);

    public static SaveData_Map_World? LoadWorldMap() => Load<SaveData_Map_World>(WORLD_MAP);

    public static void SaveDragonBook(SaveData_DragonBook? record) => Save(record, DRAGON_BOOK);

    public static SaveData_DragonBook? LoadDragonBook() => Load<SaveData_DragonBook>(DRAGON_BOOK);

    /// <summary>
    /// Removes the file, not what the running game remembers: a later SaveEssentials writes it
    /// again if TomeTip still gives a record.
    /// </summary>
    public static void ClearTutorialData() => ClearGameData(TUTORIAL);

    /// <summary>A record that can't be made now keeps none of the others from being saved.</summary>
    private static void Add(Dictionary<string, IBinarySerialization?> records, string fileId, Func<IBinarySerialization?> getRecord)
    {
        try
        {
            // The maker runs before the entry is added, so an exception leaves the dictionary as
            // it was.
            records.Add(fileId, getRecord());
        }
#pragma warning disable CA1031 // whatever one manager throws, the others must still be saved
        catch (Exception exception)
#pragma warning restore CA1031
        {
            Reports.Error($"There is nothing to save under {fileId}.", exception);
        }
    }
}
