/*
 * Holds the player's dragons in a dictionary keyed by object id and moves them to and from a
 * binary save or a sync tree. Both ways of loading empty the dictionary first, check each entry
 * and leave out the bad ones, so a load replaces what was there. The binary path builds a record
 * and then tests it with IsInvalidMonsterData, while the tree path tests the tree before a record
 * is built from it.
 */
using Quillmere.Core;
using Keys = Quillmere.Saves.SyncData_OwnedMonsters.Keys;

namespace Quillmere.Saves;

/// <summary>Every dragon of the player's camps, by its id.</summary>
public sealed class SaveData_OwnedMonsters : IBinarySerialization, ISyncObject
{
    public int SaveFormat = 1;

    public UberDictionary<ulong, SaveData_DrawnObject> OwnedMonsters = new("Owned Monsters", "OwnedMonsterManager");

    public SaveData_OwnedMonsters() { }

    public SaveData_OwnedMonsters(HWBinaryReader r) => Read(r);

    public SaveData_OwnedMonsters(HWSyncObject data) => Import(data);

    /// <summary>Reports what can't be a dragon.</summary>
    public static bool IsInvalidMonsterData(SaveData_DrawnObject record, int monsterNumber)
    {
        // The first defect found names the report: a record with neither a name nor monster data
        // is reported for its empty prefab ID alone.
        var missing = record.m_prefabName.Length == 0 ? "empty prefab ID"
            : record.m_monsterData is null ? "null monster data in the DrawnObject definition"
            : null;
        if (missing is not null)
            ErrorSink.Report($"Found invalid monster save data ({missing}) when loading monster number {monsterNumber} Other parts "
                + "of its data may be corrupted as well.");
        return missing is not null;
    }

    public void Write(HWBinaryWriter w)
    {
        w.Write(SaveFormat);
        w.Write(OwnedMonsters.Count);
        foreach (var record in OwnedMonsters.Values)
            record.Write(w);
    }

    /// <summary>One bad record does not cost the others.</summary>
    public void Read(HWBinaryReader r)
    {
        r.ReadFormat(nameof(SaveData_OwnedMonsters), SaveFormat);
        OwnedMonsters.Clear();
        var errors = 0;
        var count = r.ReadCount();
        for (var number = 0; number < count; number++)
        {
            // The whole record is read before it is judged, which leaves the reader at the start
            // of the next one even when this one is dropped.
            var record = new SaveData_DrawnObject(r);
            if (IsInvalidMonsterData(record, number))
                errors++;
            else
                OwnedMonsters.Add(record.m_guid, record);
        }

        // The total comes on top of the single reports: with 2 bad records out of 5, three reports
        // go out and 3 dragons are kept.
        if (errors > 0)
            ErrorSink.Report($"Total errors when loading saved monster data: {errors}");
    }

    public HWSyncObject Export()
    {
        var dragons = new HWSyncObject();
        // The key is only the low 32 bits of the id, so 4294967301 becomes 5. Import therefore
        // takes the id from the record and ignores the key.
        foreach (var (guid, record) in OwnedMonsters)
            dragons[unchecked((int)guid)] = record.Export(); // its own record has the whole id
        return new SyncData_OwnedMonsters { [Keys.Monsters] = dragons };
    }

    public void Import(HWSyncObject syncData)
    {
        OwnedMonsters.Clear();
        foreach (var tree in syncData.GetSyncObject(Keys.Monsters).GetUnorderedList<SyncData_DrawnObject>())
        {
            // An empty entry is passed over without a log line, unlike one whose id fails the
            // check below.
            if (tree.IsEmpty())
                continue;

            if (!SaveData_DrawnObject.ValidateDrawnObjectGuid(tree))
            {
                CrashReporter.Log("Found invalid monster in owned monsters list!");
                continue;
            }

            var record = new SaveData_DrawnObject(tree);
            OwnedMonsters.Add(record.m_guid, record);
        }
    }
}

public sealed class SyncData_OwnedMonsters : HWSyncObject
{
    public enum Keys { Monsters }

    /// <summary>
    /// The order matters: an empty tree answers at once and is not asked for its Monsters branch.
    /// </summary>
    public static bool HasData(HWSyncObject tree) => !tree.IsEmpty() && !tree.GetSyncObject(Keys.Monsters).IsEmpty();
}
