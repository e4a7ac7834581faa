/*
 * Writes a dragon's own fields into its save record and brings them back on loading. A saved load
 * is put back into its claws; without one, the dragon may return to the home where it slept or
 * relaxed. That second way needs the two maps from guid to home, which must be filled before the
 * dragon is loaded.
 */
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Saves;

namespace Quillmere.Behaviours;

// What a dragon adds to the record of its object. What it was about to do is forgotten.
public partial class Monster
{
    public SaveData_Monster GetMonsterSaveDataObject()
    {
        // The flag and the record are both taken from this one value, so they can't disagree: a
        // dead or missing load gives false and null.
        var carried = m_carryObject.IsAlive() ? m_carryObject.GetSaveDataObject() : null;
        return new SaveData_Monster
        {
            m_homeLevelID = m_homeLevelID,
            m_currentLevelID = m_currentLevelID,
            m_exists_carryObject = carried is not null,
            m_carryObject = carried,
            m_workCapacityLeft = m_workCapacityLeft,
            m_name = FirstName,
        };
    }

    public void InitMonsterFromSaveData(SaveData_Monster data)
    {
        ClearLabel(); // its name, which showed that it was selected
        (m_currentLevelID, m_homeLevelID, FirstName) = (data.m_currentLevelID, data.m_homeLevelID, data.m_name);
        ActiveMonsters.Add(this);
        // Either carrying or resting is restored, not both, since each sets MonsterState. The flag
        // alone is not enough; the record must be there too.
        if (data is { m_exists_carryObject: true, m_carryObject: { } carried })
            GoIntoCarryOfSavedCarryObject(carried);
        else
            InitMonsterFromSaveData_TryRestoreSleepingOrRelaxingState();
        m_workCapacityLeft = m_workCapacityInitial = data.m_workCapacityLeft;
    }

    public void GoIntoCarryOfSavedCarryObject(SaveData_DrawnObject savedCarryObject)
    {
        // A load that can't be created is dropped silently, and the dragon keeps the state it had.
        if (LoadFromSave_Entity(savedCarryObject, droppedFromInstanceLoot: false) is { } carried)
            CarryAndDrop(carried);
    }

    /// <summary>Homes are loaded first and know who was inside.</summary>
    public void InitMonsterFromSaveData_TryRestoreSleepingOrRelaxingState()
    {
        if (!Game.InAHomeArea)
            return;

        var isAsleep = LoadingSleeperToHomeGuidMap.ContainsKey(m_guid);
        // The sleepers' map wins if the guid is in both.
        var homes = isAsleep ? LoadingSleeperToHomeGuidMap : LoadingRelaxerToHomeGuidMap;
        if (!homes.TryGetValue(m_guid, out var homeGuid))
            return;

        // Taken out before the home is looked up, so an entry is used once even if its home no
        // longer exists.
        homes.Remove(m_guid);
        if (TryGetFromGuidMap(homeGuid) is not { } house)
            return;

        MonsterState = isAsleep ? MonsterStateID.Sleep : MonsterStateID.Relax;
        // Goes straight to the last step, as the dragon is already inside and has no way to walk.
        BeingSubState_UseObjectState = BeingSubState_UseObjectStateID.UsingObject;
        house.Home?.EnterHome(this, isAsleep ? HomeEnterReasonID.Sleep : HomeEnterReasonID.Relax, loadedFromSave: isAsleep);
    }
}
