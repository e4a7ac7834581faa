namespace Quillmere.Saves;

/// <summary>A point in time in a save file: format, then seconds since 1970; 12 bytes.</summary>
public sealed class SaveData_TimeStamp
{
    public const int Format = 1;

    public ulong m_timestamp;

    public SaveData_TimeStamp() { }

    public SaveData_TimeStamp(HWBinaryReader r) => Read(r);

    public void Write(HWBinaryWriter w)
    {
        w.Write(Format);
        w.Write(m_timestamp);
    }

    public void Read(HWBinaryReader r)
    {
        if (r.Read<int>() >= 1)
            m_timestamp = r.Read<ulong>();
    }
}
