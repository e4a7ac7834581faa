/*
 * Stores a table from tag to price increase. The binary form is a count followed by pairs of tag
 * and amount; the keyed form nests a tree, with the tags as its keys, under PermaIncrements. Read
 * and Import both start from a new dictionary, so loading replaces earlier increases and does not
 * add to them.
 */
using Quillmere.Core;
using Keys = Quillmere.Saves.SyncData_PermaCostIncs.Keys;

namespace Quillmere.Saves;

/// <summary>By how much purchases have raised prices for good, by tag.</summary>
public sealed class SaveData_PermaCostIncs : ISyncObject
{
    public const int Format = 1;

    /// <summary>
    /// Null until Read, Import or a caller sets it. Export handles null separately from an empty
    /// table.
    /// </summary>
    public UberDictionary<string, int>? PermaIncrements;

    public SaveData_PermaCostIncs() { }

    public SaveData_PermaCostIncs(HWBinaryReader r) => Read(r);

    public SaveData_PermaCostIncs(SyncData_PermaCostIncs data) => Import(data);

    public void Write(HWBinaryWriter w)
    {
        w.Write(Format);
        w.WriteCounted(PermaIncrements?.Keys, tag =>
        {
            // The tag must come before its amount, because Read takes them in that order: C#
            // evaluates the arguments of its Add call from left to right.
            w.Write(tag);
            w.Write(PermaIncrements![tag]);
        });
    }

    public void Read(HWBinaryReader r)
    {
        r.ReadFormat(nameof(SaveData_PermaCostIncs), Format);
        PermaIncrements = NewIncrements();
        for (var left = r.ReadCount(); left > 0; left--)
            PermaIncrements.Add(r.Read<string>(), r.Read<int>());
    }

    public HWSyncObject Export()
    {
        // Null gives a tree without the PermaIncrements key, while an empty dictionary gives the
        // key with an empty tree under it.
        if (PermaIncrements is null)
            return new SyncData_PermaCostIncs();

        var increments = new HWSyncObject();
        foreach (var (tag, increase) in PermaIncrements)
            increments[tag] = increase;
        return new SyncData_PermaCostIncs { [Keys.PermaIncrements] = increments };
    }

    public void Import(HWSyncObject syncData)
    {
        PermaIncrements = NewIncrements();
        var increments = syncData.GetSyncObject(Keys.PermaIncrements);
        // The tags are data and not members of the Keys enum, so they are taken from the nested
        // tree itself.
        foreach (var tag in increments.GetKeys())
            PermaIncrements.Add(tag, increments.GetInt(tag));
    }

    private static UberDictionary<string, int> NewIncrements() => new("PermaIncrements for SaveData", nameof(SaveData_PermaCostIncs));
}

public sealed class SyncData_PermaCostIncs : HWSyncObject
{
    public enum Keys { PermaIncrements }
}
