/*
 * Lists the collected eggs by name, taken from HWEggBankManager by GetSaveDataObject, and stores
 * that list in binary form or as a keyed tree.
 */
using System.Linq;
using Quillmere.Progress;
using Keys = Quillmere.Saves.SyncData_EggBank.Keys;

namespace Quillmere.Saves;

/// <summary>The eggs in the bank: a count and their names, without a format.</summary>
public sealed class SaveData_EggBank : IBinarySerialization, ISyncObject
{
    public List<string> m_eggs = [];

    public SaveData_EggBank() { }

    public SaveData_EggBank(HWBinaryReader r) => Read(r);

    public SaveData_EggBank(SyncData_EggBank data) => Import(data);

    /// <summary>
    /// Copies the names into a new list, so eggs collected later do not appear in this record. Two
    /// eggs of one name give two entries.
    /// </summary>
    public static SaveData_EggBank GetSaveDataObject() => new()
    {
        m_eggs = [.. HWEggBankManager.CollectedEggs.Select(static egg => egg.Name)],
    };

    /// <summary>
    /// With no format number in front, Read cannot tell one layout from another, so a change here
    /// would make saved eggs unreadable.
    /// </summary>
    public void Write(HWBinaryWriter w) => w.WriteCounted(m_eggs, w.Write);

    public void Read(HWBinaryReader r) => m_eggs = r.ReadListOnly<string>();

    public HWSyncObject Export() => new SyncData_EggBank { [Keys.CollectedEggs] = HWSyncUtils.SerializeList(m_eggs) };

    public void Import(HWSyncObject syncData) => m_eggs = HWSyncUtils.TryDeserializeList<string>(syncData, Keys.CollectedEggs);
}

public sealed class SyncData_EggBank : HWSyncObject
{
    public enum Keys { CollectedEggs }
}
