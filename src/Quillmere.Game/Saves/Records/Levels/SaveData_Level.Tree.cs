/*
 * Turns the record of a level into a tree and back. Export gathers the nested records, with drawn
 * objects filed by guid and goals by local id, and Import rebuilds lists from these without
 * relying on their order. Import treats nested parts as optional and leaves a field untouched when
 * its key is absent, while the plain values are overwritten in any case. Whether there is an enemy
 * director is not a value of its own here but follows from the presence of its key.
 */
using Quillmere.Engine;
using Keys = Quillmere.Saves.SyncData_Level.Keys;

namespace Quillmere.Saves;

// The same record as a tree.
public sealed partial class SaveData_Level
{
    public HWSyncObject Export()
    {
        var objects = new HWSyncObject();
        // A missing list counts as empty, and objects without a prefab name are left out. The guid
        // is cut down to an int key without an overflow check, so 2147483648 becomes -2147483648
        // instead of throwing.
        foreach (var saved in m_drawnObjectsData ?? [])
            if (saved.m_prefabName.Length > 0)
                objects[unchecked((int)saved.m_guid)] = saved.Export();
        // Goals are filed by local id, so two goals with the same id would share a key and the
        // later one would take the place of the earlier.
        var goals = new HWSyncObject();
        foreach (var goal in m_goals ?? [])
            goals[goal.m_localID] = goal.Export();

        return new SyncData_Level
        {
            [Keys.CurrentPoints] = m_currentPoints,
            [Keys.BoardData] = m_boardData?.Export(),
            [Keys.DrawnObjects] = objects,
            [Keys.Camera] = m_cameraData?.Export(),
            [Keys.Goals] = goals,
            [Keys.PlayTime] = m_playTimeData?.Export(),
            [Keys.EnemyDirector] = m_enemyDirector_exists ? m_enemyDirector?.Export() : null,
            [Keys.RewardsSavedToFile] = m_rewardsSavedToFile,
            [Keys.MapVersion] = m_mapVersion,
            [Keys.IsLevelComplete] = m_levelComplete,
            [Keys.TimeRemaining] = m_timeRemaining,
            [Keys.NumTimePurchases] = m_numTimePurchases,
            [Keys.AssetMapVersion] = m_assetMapVersion,
        };
    }

    /// <summary>
    /// Meant to work on a fresh record as well as a filled one: a part absent from the tree keeps
    /// its earlier content, which is null in a fresh record.
    /// </summary>
    public void Import(HWSyncObject syncData)
    {
        m_currentPoints = syncData.GetInt(Keys.CurrentPoints);
        if (syncData.ContainsKey(Keys.BoardData))
            m_boardData = new SaveData_Board(syncData.GetSyncObject<SyncData_Board>(Keys.BoardData));
        // Empty trees are dropped before the conversion, so they yield no blank objects. The keys
        // are not passed on; an object has only what its own tree tells it.
        if (syncData.ContainsKey(Keys.DrawnObjects))
            m_drawnObjectsData =
            [
                .. syncData.GetSyncObject(Keys.DrawnObjects).GetUnorderedList<SyncData_DrawnObject>()
                    .FindAll(static tree => !tree.IsEmpty()).ConvertAll(static tree => new SaveData_DrawnObject(tree)),
            ];
        else
            Reports.Warning("Drawn objects not found in level data import!!");
        if (syncData.ContainsKey(Keys.Camera))
            m_cameraData = new SaveData_Camera(syncData.GetSyncObject<SyncData_Camera>(Keys.Camera));
        // The ids come from the goals' own trees, not from the keys under which Export filed them.
        if (syncData.ContainsKey(Keys.Goals))
            m_goals = syncData.GetSyncObject(Keys.Goals).GetUnorderedList<SyncData_Goal>()
                .ConvertAll(static tree => new SaveData_Goal(tree));
        if (syncData.ContainsKey(Keys.PlayTime))
            m_playTimeData = new SaveData_Timer(syncData.GetSyncObject<SyncData_Timer>(Keys.PlayTime));
        // The flag has to be set along with the record, because Write and Export look at the flag
        // first and ignore m_enemyDirector when it is false.
        m_enemyDirector_exists = syncData.ContainsKey(Keys.EnemyDirector);
        if (m_enemyDirector_exists)
            m_enemyDirector = new SaveData_EnemyDirector(syncData.GetSyncObject<SyncData_EnemyDirector>(Keys.EnemyDirector));
        m_rewardsSavedToFile = syncData.GetBool(Keys.RewardsSavedToFile);
        m_mapVersion = syncData.GetInt(Keys.MapVersion);
        m_levelComplete = syncData.GetBool(Keys.IsLevelComplete);
        m_timeRemaining = syncData.GetFloat(Keys.TimeRemaining);
        m_numTimePurchases = syncData.GetInt(Keys.NumTimePurchases);
        m_assetMapVersion = syncData.GetString(Keys.AssetMapVersion) ?? "";
    }
}

public sealed class SyncData_Level : HWSyncObject
{
    /// <summary>
    /// Numbered implicitly from 0 to 12, so new members go at the end if the existing numbers are
    /// to stay.
    /// </summary>
    public enum Keys
    {
        CurrentPoints,
        BoardData,
        DrawnObjects,
        Camera,
        Goals,
        PlayTime,
        EnemyDirector,
        RewardsSavedToFile,
        MapVersion,
        IsLevelComplete,
        TimeRemaining,
        NumTimePurchases,
        AssetMapVersion,
    }

    /// <summary>A level without any object is none.</summary>
    public static bool HasData(HWSyncObject tree) => !tree.GetSyncObject(Keys.DrawnObjects).IsEmpty();
}
