/*
 * Keeps the objects that wait to arrive in the camp, each as a full SaveData_DrawnObject. The
 * binary form is a format number and a counted run of records in list order. The tree form keys
 * each object by its m_guid instead.
 */
using Keys = Quillmere.Saves.SyncData_BringHome.Keys;

namespace Quillmere.Saves;

/// <summary>What the player has won elsewhere and what has not arrived in the camp yet.</summary>
public sealed class SaveData_BringHome : IBinarySerialization, ISyncObject
{
    public const int Format = 1;

    public List<SaveData_DrawnObject> m_drawnObjectsData = [];

    public SaveData_BringHome() { }

    public SaveData_BringHome(HWBinaryReader r) => Read(r);

    public SaveData_BringHome(SyncData_BringHome data) => Import(data);

    public void Write(HWBinaryWriter w)
    {
        w.Write(Format);
        w.WriteCounted(m_drawnObjectsData, saved => saved.Write(w));
    }

    public void Read(HWBinaryReader r)
    {
        r.ReadFormat(nameof(SaveData_BringHome), Format);
        m_drawnObjectsData = r.ReadRecords(static r => new SaveData_DrawnObject(r));
    }

    public HWSyncObject Export()
    {
        var objects = new HWSyncObject();
        // The guid is the key, so objects need different guids to get an entry each.
        foreach (var saved in m_drawnObjectsData)
            objects.SetValue(saved.m_guid, saved.Export());
        return new SyncData_BringHome { [Keys.DrawnObjects] = objects };
    }

    /// <summary>
    /// Entries come back as an unordered list, so do not count on the order of the exported one.
    /// Empty trees are dropped before the conversion.
    /// </summary>
    public void Import(HWSyncObject syncData) => m_drawnObjectsData = syncData.GetSyncObject(Keys.DrawnObjects)
        .GetUnorderedList<SyncData_DrawnObject>()
        .FindAll(static tree => !tree.IsEmpty())
        .ConvertAll(static tree => new SaveData_DrawnObject(tree));
}

public sealed class SyncData_BringHome : HWSyncObject
{
    public enum Keys { DrawnObjects }
}
