/*
 * Stores how many purple stars are left and when the next one was due, in two forms: a binary
 * record through Write and Read, and a tree of named values through Export and Import. The binary
 * form has no names, so Write and Read must keep the same field order. Only Read has a fallback: a
 * record that ends too early is reported and replaced by defaults.
 */
using System.IO;
using Quillmere.Core;
using Keys = Quillmere.Saves.SyncData_PurpleStarManager.Keys;

namespace Quillmere.Saves;

/// <summary>When the next purple star was due, as the oldest player files hold it.</summary>
public sealed class SaveData_PurpleStarManager : ISyncObject
{
    public const int Format = 1;

    private const int EightHours = 8 * 60 * 60;

    public int m_purpleStarsLeft;
    public SaveData_TimeStamp? m_purpleStarAppt;

    public SaveData_PurpleStarManager() { }

    public SaveData_PurpleStarManager(HWBinaryReader r) => Read(r);

    public SaveData_PurpleStarManager(SyncData_PurpleStarManager data) => Import(data);

    public void Write(HWBinaryWriter w)
    {
        w.Write(Format);
        w.Write(m_purpleStarsLeft);
        (m_purpleStarAppt ?? new SaveData_TimeStamp()).Write(w);
    }

    public void Read(HWBinaryReader r)
    {
        try
        {
            r.ReadFormat(nameof(SaveData_PurpleStarManager), Format);
            m_purpleStarsLeft = r.Read<int>();
            m_purpleStarAppt = new SaveData_TimeStamp(r);
        }
        catch (EndOfStreamException exception)
        {
            ErrorSink.Record(exception, "Failed to load Purple Star Manager data. Filling with defaults.");
            // Also overwrites a count that was read before the stream ended, so a stored count is
            // not paired with the default time.
            m_purpleStarsLeft = 0;
            m_purpleStarAppt = new TimeStamp(EightHours).GetSaveDataObject();
        }
    }

    /// <summary>
    /// A missing time goes out as null here, whereas Write puts a blank time stamp in its place,
    /// because Read expects one in each record.
    /// </summary>
    public HWSyncObject Export() => new SyncData_PurpleStarManager
    {
        [Keys.PurpleStarAppt] = m_purpleStarAppt?.Export(),
        [Keys.PurpleStarsLeft] = m_purpleStarsLeft,
    };

    public void Import(HWSyncObject syncData)
    {
        m_purpleStarAppt = syncData.ImportRecord<SaveData_TimeStamp>(Keys.PurpleStarAppt);
        m_purpleStarsLeft = syncData.GetInt(Keys.PurpleStarsLeft);
    }
}

public sealed class SyncData_PurpleStarManager : HWSyncObject
{
    public enum Keys { PurpleStarAppt, PurpleStarsLeft }
}
