using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Languages;
using Quillmere.Saves;

namespace Quillmere.Behaviours;

/// <summary>Every dragon that belongs to a camp, wherever it is. They are saved with the player, all others with their level.</summary>
public static class OwnedMonsterManager
{
    public const string k_file = HWSaveLoad.MONSTERS;

    /// <summary>Seconds in which a guest shrinks away.</summary>
    public const float k_unSummonTime = 5;

    private static SaveData_OwnedMonsters? _loadedMonstersData;

    /// <param name="record">None begins without dragons.</param>
    public static void Init(SaveData_OwnedMonsters? record)
    {
        if (record is null)
            CrashReporter.Log("[OwnedMonsters] Initialized OwnedMonsters with null data. This should only happen for a new user.");
        _loadedMonstersData = record ?? new SaveData_OwnedMonsters();
    }

    /// <summary>The live record of all dragons.</summary>
    public static SaveData_OwnedMonsters? GetSaveData()
    {
        const string Missing = "[OwnedMonsters] Tried to get save data from OwnedMonsters, but loaded monster data is null!";
        if (_loadedMonstersData is null)
            CrashReporter.RecordCustomException("NullOwnedMonsters", Missing, Globals.GetStackTrace());
        return _loadedMonstersData;
    }

    public static void TryAddMonster(Monster monster)
    {
        if (DragonsFor("add monster", monster) is { } dragons && !dragons.ContainsKey(monster.m_guid))
            dragons.Add(monster.m_guid, monster.GetSaveDataObject());
    }

    public static void TryRemoveMonster(Monster monster) => DragonsFor("remove monster", monster)?.Remove(monster.m_guid);

    /// <summary>Notes how the dragon is now, or forgets it when it does not belong to a camp.</summary>
    public static void UpdateMonsterData(Monster monster)
    {
        if (DragonsFor("update monster", monster) is not { } dragons)
            return;

        if (MonsterBelongsInOwnedList(monster))
            dragons[monster.m_guid] = monster.GetSaveDataObject();
        else
            dragons.Remove(monster.m_guid);
    }

    public static void UpdateAllOwnedMonsterDataFromCurrentLevel() => Monster.Monsters.ForEach(UpdateMonsterData);

    /// <summary>The level is over, and nothing of it is left to come back to; what its guests carry stays there.</summary>
    public static void NoteGuestsAsHome(string levelID)
    {
        foreach (var guest in GetMonstersWithCurrentLevel(levelID))
            SendHome(guest.m_monsterData!, hasEmptyClaws: true);
    }

    public static bool MonsterBelongsInOwnedList(Monster monster) => monster.ShouldSave() && monster.HasAHome;

    /// <summary>True for dragons that live in the level and not in a camp: those are saved with the board.</summary>
    public static bool ShouldSaveMonsterToNormalLevelFile(Monster monster) =>
        monster.ShouldSave() && !monster.HasAHome && monster.m_currentLevelID.Length > 0;

    public static int GetOwnedMonstersCount() => _loadedMonstersData?.OwnedMonsters.Count ?? 0;

    public static List<SaveData_DrawnObject> GetMonstersWithCurrentLevel(string levelID)
    {
        var found = new List<SaveData_DrawnObject>();
        if (DragonsFor("get monster", levelID) is not { } dragons)
            return found;

        foreach (var record in dragons.Values)
            if (record.m_monsterData?.m_currentLevelID == levelID)
                found.Add(record);
        return found;
    }

    /// <summary>
    /// One that is at home in the camp, at random. Who is on the board already is left out, or a portal in the camp would double them.
    /// </summary>
    public static SaveData_DrawnObject? GetMonsterOfTypeFromHomeArea(MonsterTypeID monsterType, bool allowCarrying)
    {
        if (DragonsFor("get monster from home area", $"{monsterType}") is not { Count: > 0 } dragons)
            return null;

        List<SaveData_DrawnObject> records = [.. dragons.Values];
        var start = Globals.RandomInt(0, records.Count - 1);
        for (var i = 0; i < records.Count; i++)
        {
            var record = records[(start + i) % records.Count];
            if (IsMonsterAtIndexOfTypeAndAtHome(monsterType, record) && (allowCarrying || !record.m_monsterData!.m_exists_carryObject)
                && !DrawnObject.GuidMap.ContainsKey(record.m_guid))
                return record;
        }

        return null;
    }

    public static bool IsMonsterAtIndexOfTypeAndAtHome(MonsterTypeID monsterType, SaveData_DrawnObject record) =>
        record is { m_monsterData.IsAtHome: true, Definition: MonsterDefinition kind }
            && (monsterType == MonsterTypeID.RANDOM || kind.MonsterType == monsterType);

    /// <summary>Sends a guest back to its camp.</summary>
    public static void UnSummon(Monster monster)
    {
        if (_loadedMonstersData is not { } record)
        {
            Reports.Error("[OwnedMonsters] Tried to unsummon monster before initializing");
            return;
        }

        var hasEmptyClaws = monster.TryForceDropCarriedItem(destroyObjectIfNoRoom: true);
        monster.m_currentLevelID = monster.m_homeLevelID;
        if (record.OwnedMonsters[monster.m_guid]?.m_monsterData is { } data)
            SendHome(data, hasEmptyClaws);

        HWSaveLoad.SaveSoon();
        Globals.CreateFromPrefabAt(PrefabDB.kPrefabName_ParticlesUnSummon, monster.DrawnObjectPosition);
        AudioManager.Instance.PlayAt(AudioManager.Instance.SFX_UnSummonDragon, monster.DrawnObjectPosition);
        FloatingText.CreateInfoText(ScriptLocalization.Get("Script/Info_ReturningToCamp"), InfoTextColorID.Green, monster);
        DrawnObject.CreateMatchParticlesFor(monster);
        if (!monster.TrySetToSetToDying(DeathReasonID.UnSummoned, instakillOverride: false, k_unSummonTime))
            monster.DestroyDrawnObject(DeathReasonID.UnSummoned);
    }

    internal static void Reset() => _loadedMonstersData = null;

    private static void SendHome(SaveData_Monster guest, bool hasEmptyClaws)
    {
        guest.m_currentLevelID = guest.m_homeLevelID;
        if (hasEmptyClaws)
            (guest.m_exists_carryObject, guest.m_carryObject) = (false, null); // it stays in this level
    }

    private static UberDictionary<ulong, SaveData_DrawnObject>? DragonsFor(string purpose, Monster monster) =>
        _loadedMonstersData?.OwnedMonsters ?? DragonsFor(purpose, monster.Definition?.PrefabName ?? "");

    /// <summary>None, and a report, before the player's dragons are loaded.</summary>
    private static UberDictionary<ulong, SaveData_DrawnObject>? DragonsFor(string purpose, string whom)
    {
        if (_loadedMonstersData is null)
            Reports.Error($"[OwnedMonsters] Tried to {purpose} before initializing: {whom}");
        return _loadedMonstersData?.OwnedMonsters;
    }
}
