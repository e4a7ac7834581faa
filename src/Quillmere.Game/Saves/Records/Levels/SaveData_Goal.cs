/*
 * Holds the progress of one goal, which a level keeps in its list of goals. Write and Read work by
 * order and know two formats; Export and Import work by key and have no format number. The local
 * id identifies the goal and is also the key under which the level's tree files it.
 */
using Keys = Quillmere.Saves.SyncData_Goal.Keys;

namespace Quillmere.Saves;

/// <summary>How far a goal has come.</summary>
public sealed class SaveData_Goal : ISyncObject
{
    /// <summary>
    /// Format 2 added m_everViewed at the end of the record.
    /// </summary>
    public const int Format = 2;

    /// <summary>Unique within its level.</summary>
    public string m_localID = "";

    public int m_timesDoneSoFar;
    public bool m_completed;
    public bool m_everViewed;

    public SaveData_Goal() { }

    public SaveData_Goal(HWBinaryReader r) => Read(r);

    public SaveData_Goal(SyncData_Goal data) => Import(data);

    public void Write(HWBinaryWriter w)
    {
        w.Write(Format);
        w.Write(m_localID);
        w.Write(m_timesDoneSoFar);
        w.Write(m_completed);
        w.Write(m_everViewed);
    }

    public void Read(HWBinaryReader r)
    {
        var format = r.ReadFormat(nameof(SaveData_Goal), Format);
        m_localID = r.Read<string>();
        m_timesDoneSoFar = r.Read<int>();
        m_completed = r.Read<bool>();
        // A goal of format 1 ends before this flag. Reading it anyway would take a byte from
        // whatever follows, such as the next goal in the list; skipping it leaves the field as it
        // was, false in a new record.
        if (format >= 2)
            m_everViewed = r.Read<bool>();
    }

    public HWSyncObject Export() => new SyncData_Goal
    {
        [Keys.LocalID] = m_localID,
        [Keys.TimesDoneSoFar] = m_timesDoneSoFar,
        [Keys.IsCompleted] = m_completed,
        [Keys.EverViewed] = m_everViewed,
    };

    public void Import(HWSyncObject syncData)
    {
        // The level uses this id as a key in its own Export, so null is turned into an empty
        // string here.
        m_localID = syncData.GetString(Keys.LocalID) ?? "";
        m_timesDoneSoFar = syncData.GetInt(Keys.TimesDoneSoFar);
        m_completed = syncData.GetBool(Keys.IsCompleted);
        m_everViewed = syncData.GetBool(Keys.EverViewed);
    }
}

public sealed class SyncData_Goal : HWSyncObject
{
    public enum Keys { LocalID, TimesDoneSoFar, IsCompleted, EverViewed }
}
