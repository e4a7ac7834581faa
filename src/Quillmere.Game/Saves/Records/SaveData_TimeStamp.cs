/*
 * Stores a moment as whole seconds, in binary or keyed form. Other records nest it, as
 * SaveData_PurpleStarManager does for its next star.
 */
using System.Globalization;
using Keys = Quillmere.Saves.SyncData_TimeStamp.Keys;

namespace Quillmere.Saves;

/// <summary>A point in time in a save file: format, then seconds since 1970; 12 bytes.</summary>
public sealed class SaveData_TimeStamp : ISyncObject
{
    public const int Format = 1;

    public ulong m_timestamp;

    public SaveData_TimeStamp() { }

    public SaveData_TimeStamp(HWBinaryReader r) => Read(r);

    public SaveData_TimeStamp(SyncData_TimeStamp data) => Import(data);

    public void Write(HWBinaryWriter w)
    {
        w.Write(Format);
        w.Write(m_timestamp);
    }

    public void Read(HWBinaryReader r)
    {
        r.ReadFormat(nameof(SaveData_TimeStamp), Format);
        m_timestamp = r.Read<ulong>();
    }

    /// <summary>
    /// Goes out as decimal text, which can hold the whole range of a ulong. The invariant culture
    /// keeps the player's language settings from affecting it.
    /// </summary>
    public HWSyncObject Export() => new SyncData_TimeStamp { [Keys.Timestamp] = m_timestamp.ToString(CultureInfo.InvariantCulture) };

    public void Import(HWSyncObject syncData) => m_timestamp = syncData.GetULong(Keys.Timestamp);
}

public sealed class SyncData_TimeStamp : HWSyncObject
{
    public enum Keys { Timestamp }
}
