/*
 * Keeps the list of tips already shown, as a counted list in the binary form and as one serialized
 * value under a single key in the keyed form.
 */
using Keys = Quillmere.Saves.SyncData_Tutorial.Keys;

namespace Quillmere.Saves;

/// <summary>Which tips the player has read to the end.</summary>
public sealed class SaveData_Tutorial : IBinarySerialization, ISyncObject
{
    public const int Format = 1;

    public List<string> m_tipsShownBefore = [];

    public SaveData_Tutorial() { }

    public SaveData_Tutorial(HWBinaryReader r) => Read(r);

    public SaveData_Tutorial(SyncData_Tutorial data) => Import(data);

    public void Write(HWBinaryWriter w)
    {
        w.Write(Format);
        // The count goes before the tips because strings alone would not tell Read where the list
        // ends.
        w.WriteCounted(m_tipsShownBefore, w.Write);
    }

    public void Read(HWBinaryReader r)
    {
        r.ReadFormat(nameof(SaveData_Tutorial), Format);
        m_tipsShownBefore = r.ReadListOnly<string>();
    }

    public HWSyncObject Export() => new SyncData_Tutorial { [Keys.TipsShown] = HWSyncUtils.SerializeList(m_tipsShownBefore) };

    /// <summary>
    /// Replaces the list instead of adding to it, so tips held before the import are dropped unless
    /// the tree has them too.
    /// </summary>
    public void Import(HWSyncObject syncData) => m_tipsShownBefore = HWSyncUtils.TryDeserializeList<string>(syncData, Keys.TipsShown);
}

public sealed class SyncData_Tutorial : HWSyncObject
{
    public enum Keys { TipsShown }
}
