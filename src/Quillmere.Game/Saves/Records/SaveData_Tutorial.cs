/*
 * Keeps the list of tips already shown, in binary form as a count followed by the strings, and in
 * keyed form under one key.
 */
using Keys = Quillmere.Saves.SyncData_Tutorial.Keys;

namespace Quillmere.Saves;

/// <summary>Which tips the player has read to the end.</summary>
public sealed class SaveData_Tutorial : IBinarySerialization, ISyncObject
{
    public const int Format = 1;

    public List<string> m_tipsShownBefore = [];

    public void Write(HWBinaryWriter w)
    {
        w.Write(Format);
        // RecordReading.ReadRecords takes this count first and then reads that many strings.
        w.Write(m_tipsShownBefore.Count);
        foreach (var tip in m_tipsShownBefore)
            w.Write(tip);
    }

    public void Read(HWBinaryReader r)
    {
        // With a format below 1 the list stays as it was and the rest of the record is left
        // unread. Otherwise a new list replaces it, empty if the count is zero or negative.
        if (r.ReadFormat(nameof(SaveData_Tutorial)))
            m_tipsShownBefore = r.ReadRecords(static r => r.Read<string>());
    }

    public HWSyncObject Export() => new SyncData_Tutorial { [Keys.TipsShown] = HWSyncUtils.SerializeList(m_tipsShownBefore) };

    public void Import(HWSyncObject syncData) => m_tipsShownBefore = HWSyncUtils.TryDeserializeList<string>(syncData, Keys.TipsShown);
}

public sealed class SyncData_Tutorial : HWSyncObject
{
    public enum Keys { TipsShown }
}
