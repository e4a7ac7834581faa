/*
 * Wraps a single label string in the two save forms: a format number and the text in binary, one
 * LabelText entry in the tree. The text passes through as it stands; nothing here looks up a term
 * or checks the string.
 */
using Keys = Quillmere.Saves.SyncData_ObjectLabelComponent.Keys;

namespace Quillmere.Saves;

/// <summary>The label of a board object in a save file.</summary>
public sealed class SaveData_ObjectLabelComponent : ISyncObject
{
    public const int Format = 1;

    /// <summary>The term or text as it was given.</summary>
    public string m_labelText = "";

    public SaveData_ObjectLabelComponent() { }

    public SaveData_ObjectLabelComponent(HWBinaryReader r) => Read(r);

    public SaveData_ObjectLabelComponent(SyncData_ObjectLabelComponent data) => Import(data);

    public void Write(HWBinaryWriter w)
    {
        w.Write(Format);
        w.Write(m_labelText);
    }

    public void Read(HWBinaryReader r)
    {
        r.ReadFormat(nameof(SaveData_ObjectLabelComponent), Format);
        m_labelText = r.Read<string>();
    }

    public HWSyncObject Export() => new SyncData_ObjectLabelComponent { [Keys.LabelText] = m_labelText };

    /// <summary>
    /// A label text that comes back null becomes "", which keeps m_labelText usable for Write.
    /// </summary>
    public void Import(HWSyncObject syncData) => m_labelText = syncData.GetString(Keys.LabelText) ?? "";
}

public sealed class SyncData_ObjectLabelComponent : HWSyncObject
{
    public enum Keys { LabelText }
}
