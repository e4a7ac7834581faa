/*
 * Carries a board's cells and fog between memory and two saved forms: a binary stream through
 * Write and Read, and a key tree through Export and Import. The board handles only its own frame
 * and leaves the contents to SaveData_Cell and SaveData_FogMap.
 */
using Keys = Quillmere.Saves.SyncData_Board.Keys;

namespace Quillmere.Saves;

/// <summary>The cells of a saved board, column by column, and the fog over them.</summary>
public sealed class SaveData_Board : ISyncObject
{
    public const int Format = 1;

    public List<SaveData_Cell> m_cellsData = [];
    public SaveData_FogMap? m_fogMapData;

    public SaveData_Board() { }

    public SaveData_Board(HWBinaryReader r) => Read(r);

    public SaveData_Board(SyncData_Board data) => Import(data);

    public void Write(HWBinaryWriter w)
    {
        // The format goes first because Read asks for it before anything else; the cell count
        // precedes the cells. The fog map must be set by the time it is written, while Export also
        // takes a board without one.
        w.Write(Format);
        w.Write(m_cellsData.Count);
        foreach (var cell in m_cellsData)
            cell.Write(w);
        m_fogMapData!.Write(w);
    }

    public void Read(HWBinaryReader r)
    {
        r.ReadFormat(nameof(SaveData_Board), Format);
        m_cellsData = r.ReadRecords(static r => new SaveData_Cell(r));
        m_fogMapData = new SaveData_FogMap(r);
    }

    public HWSyncObject Export()
    {
        var cells = new HWSyncObject();
        // The cell at 3, 4 is filed as "3_4", so two cells with equal indices would share one
        // name.
        foreach (var cell in m_cellsData)
            cells[SaveData_Cell.GetGuidForIndex(cell.m_xIndex, cell.m_yIndex)] = cell.Export();
        return new SyncData_Board { [Keys.Cells] = cells, [Keys.FogMap] = m_fogMapData?.Export() };
    }

    public void Import(HWSyncObject syncData)
    {
        // The order of the list doesn't matter here, as each cell carries its own indices.
        m_cellsData = syncData.GetSyncObject(Keys.Cells).GetUnorderedList<SyncData_Cell>()
            .ConvertAll(static cell => new SaveData_Cell(cell));
        // A tree without fog leaves the present m_fogMapData as it is.
        if (syncData.ContainsKey(Keys.FogMap))
            m_fogMapData = new SaveData_FogMap(syncData.GetSyncObject<SyncData_FogMap>(Keys.FogMap));
    }
}

public sealed class SyncData_Board : HWSyncObject
{
    public enum Keys { Cells, FogMap }
}
