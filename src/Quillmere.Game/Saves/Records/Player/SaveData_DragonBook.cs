/*
 * Keeps two lists of breed names, seen and discovered, and converts them to and from a binary
 * record and a keyed tree. The lists are stored apart and nothing here compares them, so a breed
 * may be in either one or in both.
 */
using Keys = Quillmere.Saves.SyncData_DragonBook.Keys;

namespace Quillmere.Saves;

/// <summary>The breeds that the player has found, and those that they have looked at in the book.</summary>
public sealed class SaveData_DragonBook : IBinarySerialization, ISyncObject
{
    public const int Format = 1;

    public List<string> seenBreeds = [];
    public List<string> discoveredBreeds = [];

    public SaveData_DragonBook() { }

    public SaveData_DragonBook(HWBinaryReader r) => Read(r);

    public SaveData_DragonBook(SyncData_DragonBook data) => Import(data);

    public void Write(HWBinaryWriter w)
    {
        w.Write(Format);
        // Both lists have the same shape, so the order here and in Read is all that tells them
        // apart; swapped on one side, seen breeds would load as discovered.
        w.WriteCounted(seenBreeds, w.Write);
        w.WriteCounted(discoveredBreeds, w.Write);
    }

    public void Read(HWBinaryReader r)
    {
        r.ReadFormat(nameof(SaveData_DragonBook), Format);
        seenBreeds = r.ReadListOnly<string>();
        discoveredBreeds = r.ReadListOnly<string>();
    }

    public HWSyncObject Export() => new SyncData_DragonBook
    {
        [Keys.SeenBreeds] = HWSyncUtils.SerializeList(seenBreeds),
        [Keys.DiscoveredBreeds] = HWSyncUtils.SerializeList(discoveredBreeds),
    };

    public void Import(HWSyncObject syncData)
    {
        seenBreeds = HWSyncUtils.TryDeserializeList<string>(syncData, Keys.SeenBreeds);
        discoveredBreeds = HWSyncUtils.TryDeserializeList<string>(syncData, Keys.DiscoveredBreeds);
    }
}

public sealed class SyncData_DragonBook : HWSyncObject
{
    public enum Keys { SeenBreeds, DiscoveredBreeds }
}
