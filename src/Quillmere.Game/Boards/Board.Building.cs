using Quillmere.Behaviours;
using Quillmere.Engine;
using Quillmere.Levels;

namespace Quillmere.Boards;

public sealed partial class Board
{
    public void InitCellArray()
    {
        m_cells = new Cell?[m_widthInCells][];
        for (var x = 0; x < m_widthInCells; x++)
            m_cells[x] = new Cell?[m_heightInCells];
    }

    [Pending]
    public void CreateCell(TiledTile tile, int x, int y) { }

    /// <summary>Makes a cell count as dead; the caller gives the dead land its level.</summary>
    [Pending]
    public Component_FilledWithDeath AddDeathComponentToCell(Cell cell) => cell.SceneObject.Add<Component_FilledWithDeath>();

    [Pending]
    public void SetCellDirectionalLinks(int x, int y) { }

    [Pending]
    public void SetAllCellDirectionalLinks() { }

    /// <summary>For a cell that is new among others.</summary>
    [Pending]
    public void SetCellDirectionalLinks_PlusNeighbors(int x, int y) { }

    /// <summary>Walks from a square along a row or column to the first cell.</summary>
    [Pending]
    public Cell? GetFirstCellInLine(int startX, int startY, int xDelta, int yDelta) => null;

    [Pending]
    public List<Cell> GetOutterCellRing() => [];

    [Pending]
    public void InitOutterRingDeadCells() { }
}
