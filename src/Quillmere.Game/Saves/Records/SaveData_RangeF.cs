/*
 * Stores the two bounds of an interval, in binary or keyed form. SaveData_Timer nests it in its
 * own record, so its size and field order are part of the timer's layout too.
 */
using Keys = Quillmere.Saves.SyncData_RangeF.Keys;

namespace Quillmere.Saves;

/// <summary>An interval of floats in a save file; 12 bytes.</summary>
public sealed class SaveData_RangeF : ISyncObject
{
    public const int Format = 1;

    public float m_min;
    public float m_max;

    public SaveData_RangeF() { }

    public SaveData_RangeF(HWBinaryReader r) => Read(r);

    public SaveData_RangeF(SyncData_RangeF data) => Import(data);

    public void Write(HWBinaryWriter w)
    {
        // Four bytes for the format and four for each bound make the 12.
        w.Write(Format);
        w.Write(m_min);
        w.Write(m_max);
    }

    public void Read(HWBinaryReader r)
    {
        r.ReadFormat(nameof(SaveData_RangeF), Format);
        // The bounds are taken as stored; nothing here checks that the lower one comes first.
        m_min = r.Read<float>();
        m_max = r.Read<float>();
    }

    public HWSyncObject Export() => new SyncData_RangeF { [Keys.Min] = m_min, [Keys.Max] = m_max };

    public void Import(HWSyncObject syncData)
    {
        m_min = syncData.GetFloat(Keys.Min);
        m_max = syncData.GetFloat(Keys.Max);
    }
}

public sealed class SyncData_RangeF : HWSyncObject
{
    public enum Keys { Min, Max }
}
