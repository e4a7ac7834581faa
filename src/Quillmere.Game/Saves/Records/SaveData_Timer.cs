/*
 * Stores a countdown: the time left, the time it started with and, optionally, a range. In the
 * binary form a flag tells whether the range follows; in the keyed form the presence of its key
 * does.
 */
using Keys = Quillmere.Saves.SyncData_Timer.Keys;

namespace Quillmere.Saves;

/// <summary>A countdown in a save file; 13 bytes, or 25 with a range.</summary>
public sealed class SaveData_Timer : ISyncObject
{
    public const int Format = 1;

    /// <summary>May be below zero.</summary>
    public float m_timeLeft;

    public float m_originalTime;
    public bool m_exists_timeRange;
    public SaveData_RangeF? m_timeRange;

    public SaveData_Timer() { }

    public SaveData_Timer(HWBinaryReader r) => Read(r);

    public SaveData_Timer(SyncData_Timer data) => Import(data);

    public void Write(HWBinaryWriter w)
    {
        w.Write(Format);
        w.Write(m_timeLeft);
        w.Write(m_originalTime);
        // Four bytes each for the format and the two times, plus one for this flag, make 13. A
        // range adds its own 12, which gives 25.
        w.Write(m_exists_timeRange);
        // A set flag promises that m_timeRange is not null. Whoever fills the fields by hand must
        // set both together.
        if (m_exists_timeRange)
            m_timeRange!.Write(w);
    }

    public void Read(HWBinaryReader r)
    {
        r.ReadFormat(nameof(SaveData_Timer), Format);
        m_timeLeft = r.Read<float>();
        m_originalTime = r.Read<float>();
        m_exists_timeRange = r.Read<bool>();
        if (m_exists_timeRange)
            m_timeRange = new SaveData_RangeF(r);
    }

    /// <summary>
    /// Goes by m_timeRange itself and does not look at the flag, another reason to keep the two in
    /// step.
    /// </summary>
    public HWSyncObject Export() => new SyncData_Timer
    {
        [Keys.TimeLeft] = m_timeLeft,
        [Keys.OriginalTime] = m_originalTime,
        [Keys.TimeRange] = m_timeRange?.Export(),
    };

    public void Import(HWSyncObject syncData)
    {
        m_timeLeft = syncData.GetFloat(Keys.TimeLeft);
        m_originalTime = syncData.GetFloat(Keys.OriginalTime);
        // The flag is rebuilt from the tree, and the range is then made or cleared to match it, so
        // both agree after an import.
        m_exists_timeRange = syncData.ContainsKey(Keys.TimeRange);
        m_timeRange = m_exists_timeRange ? new SaveData_RangeF(syncData.GetSyncObject<SyncData_RangeF>(Keys.TimeRange)) : null;
    }
}

public sealed class SyncData_Timer : HWSyncObject
{
    public enum Keys { TimeLeft, OriginalTime, TimeRange }
}
