/*
 * Stores a dragon's two level ids, carried object, remaining work and name, in binary form through
 * Write and Read and as a keyed tree through Export and Import. m_exists_carryObject rules
 * m_carryObject on each path: while the flag is true, the object must be set before Write or
 * Export. The tree has no key for the flag, so Import works it out from the carried tree.
 */
using Quillmere.Flow;
using Keys = Quillmere.Saves.SyncData_Monster.Keys;

namespace Quillmere.Saves;

/// <summary>What a dragon has besides other board objects, in a save file.</summary>
public sealed class SaveData_Monster : ISyncObject
{
    public const int Format = 2;

    public string m_homeLevelID = "";
    public string m_currentLevelID = "";
    public bool m_exists_carryObject;
    public SaveData_DrawnObject? m_carryObject;

    /// <summary>Jobs that the dragon can do before it has to sleep.</summary>
    public int m_workCapacityLeft;

    public string m_name = "";

    public SaveData_Monster() { }

    public SaveData_Monster(HWBinaryReader r) => Read(r);

    public SaveData_Monster(SyncData_Monster data) => Import(data);

    /// <summary>
    /// Two empty ids are equal too, so the length test keeps a new record, where both are "", from
    /// counting as at home.
    /// </summary>
    public bool IsAtHome => m_homeLevelID.Length > 0 && m_homeLevelID == m_currentLevelID;

    /// <summary>
    /// Both ids get the same value, so IsAtHome holds afterwards as long as that id is not empty.
    /// </summary>
    public void SetHomeAndCurrentIDsToBaseCamp() => m_homeLevelID = m_currentLevelID = Globals.k_homeLevelID;

    public void Write(HWBinaryWriter w)
    {
        w.Write(Format);
        w.Write(m_homeLevelID);
        w.Write(m_currentLevelID);
        w.Write(m_exists_carryObject);
        if (m_exists_carryObject)
            m_carryObject!.Write(w);
        w.Write(m_workCapacityLeft);
        w.Write(m_name);
    }

    public void Read(HWBinaryReader r)
    {
        var format = r.ReadFormat(nameof(SaveData_Monster), Format);
        m_homeLevelID = r.Read<string>();
        m_currentLevelID = r.Read<string>();
        m_exists_carryObject = r.Read<bool>();
        // When the flag is false no object bytes follow, and reading one would eat the work
        // capacity and the name. m_carryObject is then left as it was, so go by the flag.
        if (m_exists_carryObject)
            m_carryObject = r.ReadNested(static r => new SaveData_DrawnObject(r));
        m_workCapacityLeft = r.Read<int>();
        // Format 1 ends before the name; m_name then keeps its value, which is "" on a new record.
        if (format >= 2)
            m_name = r.Read<string>();
    }

    /// <summary>
    /// Nothing carried goes out as an empty tree, not as null, and Import reads that emptiness back
    /// as a false flag.
    /// </summary>
    public HWSyncObject Export() => new SyncData_Monster
    {
        [Keys.HomeLevelID] = m_homeLevelID,
        [Keys.CurrentLevelID] = m_currentLevelID,
        [Keys.CarryObject] = m_exists_carryObject ? m_carryObject!.Export() : new HWSyncObject(),
        [Keys.WorkCapacityLeft] = m_workCapacityLeft,
        [Keys.Name] = m_name,
    };

    public void Import(HWSyncObject syncData)
    {
        m_homeLevelID = syncData.GetString(Keys.HomeLevelID) ?? "";
        m_currentLevelID = syncData.GetString(Keys.CurrentLevelID) ?? "";
        var carried = syncData.GetSyncObject<SyncData_DrawnObject>(Keys.CarryObject);
        m_exists_carryObject = !carried.IsEmpty();
        m_carryObject = m_exists_carryObject ? new SaveData_DrawnObject(carried) : null;
        m_workCapacityLeft = syncData.GetInt(Keys.WorkCapacityLeft);
        m_name = syncData.GetString(Keys.Name) ?? "";
    }
}

public sealed class SyncData_Monster : HWSyncObject
{
    public enum Keys { HomeLevelID, CurrentLevelID, CarryObject, WorkCapacityLeft, Name }
}
