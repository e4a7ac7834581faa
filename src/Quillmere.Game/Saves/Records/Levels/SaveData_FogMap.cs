/*
 * Stores a grid of fog groups as names, in two layouts. The stream holds width, height and one
 * flat list, column after column, which Read checks against the dimensions before it builds the
 * grid. The tree holds a list of columns instead, each a list of names, so Import takes the sizes
 * from the lists themselves. A bad name is only reported by Import, while Read rejects a list that
 * does not fit.
 */
using System.IO;
using System.Linq;
using Quillmere.Core;
using Quillmere.Flow;
using Quillmere.Levels;
using Keys = Quillmere.Saves.SyncData_FogMap.Keys;

namespace Quillmere.Saves;

/// <summary>Which cells lie under which fog. Groups are stored by name.</summary>
public sealed class SaveData_FogMap : ISyncObject
{
    public const int Format = 1;

    /// <summary>By column, then row. The live map shares it.</summary>
    public FogGroupID[][]? m_fogGroupIDMap;

    public SaveData_FogMap() { }

    public SaveData_FogMap(HWBinaryReader r) => Read(r);

    public SaveData_FogMap(SyncData_FogMap data) => Import(data);

    public void Write(HWBinaryWriter w)
    {
        w.Write(Format);
        w.Write(m_fogGroupIDMap!.Length);
        // The height is that of the first column, or 0 without columns. Columns have to be equally
        // long, since Read demands width times height names: 3 columns of 2 rows give 3, 2, 6 and
        // then six names.
        w.Write(m_fogGroupIDMap.FirstOrDefault()?.Length ?? 0);
        w.Write(m_fogGroupIDMap.Sum(static column => column.Length));
        foreach (var column in m_fogGroupIDMap)
            foreach (var group in column)
                w.Write(group.ToString());
    }

    public void Read(HWBinaryReader r)
    {
        r.ReadFormat(nameof(SaveData_FogMap), Format);
        var (width, height) = (r.Read<int>(), r.Read<int>());
        var names = r.ReadListOnly<string>();
        // An empty list leaves the map as it was, which is null in a new record.
        if (names.Count == 0)
            return;
        // The product is taken as long because an int would wrap: 65536 by 65537 would come out as
        // 65536 and could match a list of that length. The test of the width stops two negative
        // sizes, as -2 by -3 would also give 6.
        if (width < 1 || names.Count != (long)width * height)
            throw new InvalidDataException($"A fog map of {width} by {height} cells can't have {names.Count} names.");
        if (names.Contains(""))
            throw new InvalidDataException("A fog map has zeros in place of names.");

        m_fogGroupIDMap = CreateFogMapFromIDList(names, width, height);
    }

    public HWSyncObject Export() =>
        new SyncData_FogMap { [Keys.Map] = HWSyncUtils.SerializeList(m_fogGroupIDMap?.Select(TreeOf).ToList()) };

    public void Import(HWSyncObject syncData)
    {
        var map = syncData.GetSyncObject(Keys.Map);
        m_fogGroupIDMap = new FogGroupID[map.GetCount()][];
        for (var x = 0; x < m_fogGroupIDMap.Length; x++)
        {
            var column = map.GetSyncObject(x);
            m_fogGroupIDMap[x] = new FogGroupID[column.GetCount()];
            // A name that does not parse leaves the cell at the enum's default value, and the loop
            // goes on with the next cell.
            for (var y = 0; y < m_fogGroupIDMap[x].Length; y++)
                if (!Enum.TryParse(column.GetString(y), out m_fogGroupIDMap[x][y]))
                    ErrorSink.Report($"Failed to import FogGroupID[{x}][{y}] : {column.GetString(y)}");
        }
    }

    private static FogGroupID[][] CreateFogMapFromIDList(List<string> names, int width, int height)
    {
        var map = new FogGroupID[width][];
        for (var x = 0; x < width; x++)
        {
            map[x] = new FogGroupID[height];
            // A column takes up a run of height names. With 3 columns of 2 rows, column 2, row 1
            // is name 2 * 2 + 1 = 5, the last of six.
            for (var y = 0; y < height; y++)
                map[x][y] = Globals.GetEnumValue<FogGroupID>(names[x * height + y]);
        }

        return map;
    }

    private static HWSyncObject TreeOf(FogGroupID[] column) =>
        HWSyncUtils.SerializeList(column.Select(static group => group.ToString()).ToList());
}

public sealed class SyncData_FogMap : HWSyncObject
{
    public enum Keys { Map }
}
