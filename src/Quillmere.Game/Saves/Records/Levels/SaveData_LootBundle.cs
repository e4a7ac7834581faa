/*
 * Moves a loot bundle between three forms: the binary save, this record, and the keyed tree in
 * SyncData_LootBundle. The constructors that take data only call Read or Import, and Write and
 * Export go the other way. Whole loot objects are handed to SaveData_DrawnObject, which handles
 * its own bytes and its own tree.
 */
using Keys = Quillmere.Saves.SyncData_LootBundle.Keys;

namespace Quillmere.Saves;

/// <summary>What an object holds, in a save file: names of kinds, and whole saved objects.</summary>
public sealed class SaveData_LootBundle : ISyncObject
{
    public const int Format = 2;

    public List<string>? m_lootPrefabNames;

    /// <summary>The live bundle shares it.</summary>
    public List<SaveData_DrawnObject>? m_instanceLoot;

    public SaveData_LootBundle() { }

    public SaveData_LootBundle(HWBinaryReader r) => Read(r);

    public SaveData_LootBundle(SyncData_LootBundle data) => Import(data);

    public void Write(HWBinaryWriter w)
    {
        w.Write(Format);
        w.Write(m_lootPrefabNames!);
        // A null list is written as count 0, so the difference between null and empty does not
        // survive the binary form. Export keeps the two apart.
        w.Write(m_instanceLoot?.Count ?? 0);
        foreach (var saved in m_instanceLoot ?? [])
            saved.Write(w);
    }

    public void Read(HWBinaryReader r)
    {
        var format = r.ReadFormat(nameof(SaveData_LootBundle), Format);
        // Set before the format is looked at: a format 1 record has no instance loot, so the list
        // stays empty instead of null.
        m_instanceLoot = [];
        if (format >= 2)
            r.ReadListOnly<string>(); // always empty
        m_lootPrefabNames = r.ReadListOnly<string>();
        if (format >= 2)
            m_instanceLoot = r.ReadNested(static r => r.ReadRecords(static r => new SaveData_DrawnObject(r)));
    }

    public HWSyncObject Export() => new SyncData_LootBundle
    {
        [Keys.LootPrefabNames] = m_lootPrefabNames is null ? null : HWSyncUtils.SerializeList(m_lootPrefabNames),
        [Keys.LootInstances] = m_instanceLoot is null ? null : HWSyncUtils.SerializeSyncObjectList(m_instanceLoot),
    };

    public void Import(HWSyncObject syncData)
    {
        m_lootPrefabNames = HWSyncUtils.TryDeserializeList<string>(syncData, Keys.LootPrefabNames);
        m_instanceLoot = HWSyncUtils.TryDeserializeSyncObjectList<SyncData_DrawnObject>(syncData, Keys.LootInstances)
            .ConvertAll(static saved => new SaveData_DrawnObject(saved));
    }
}

public sealed class SyncData_LootBundle : HWSyncObject
{
    public enum Keys { LootPrefabNames, LootInstances }
}
