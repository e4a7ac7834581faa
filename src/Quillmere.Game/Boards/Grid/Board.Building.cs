using Quillmere.Behaviours;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Levels;

namespace Quillmere.Boards;

// How cells come into the grid and learn of each other.
public sealed partial class Board
{
    /// <summary>The colour of the hour, which all ground takes.</summary>
    public Colour Light { get; set; } = Colour.White;

    /// <summary>A cell lies there, or will when the fog lifts.</summary>
    public bool HasLandAt(int x, int y) =>
        InBounds(x, y) && (m_cells[x][y] is not null || m_fogMap.FoggedAt(x, y) && m_mapData.Ground[x][y] is not null);

    public void CreateCell(TiledTile tile, int x, int y)
    {
        if (Globals.CreateFromPrefab(tile.PrefabName ?? "") is not { } ground || ground.Get<Cell>() is not { } cell)
        {
            ErrorSink.Report($"The ground tile \"{tile.PrefabName}\" at [{x}, {y}] makes no cell.");
            m_totalCellCount--;
            return;
        }

        cell.Initialize(this, x, y);
        m_cells[x][y] = cell;
        EmptyCells.Add(cell);
        EmptyLivingCells.Add(cell);
        LivingCells.Add(cell);
        AllCells.Add(cell);
    }

    /// <summary>Makes a cell count as dead; the caller gives the dead land its level.</summary>
    public Component_FilledWithDeath AddDeathComponentToCell(Cell cell)
    {
        var death = cell.SceneObject.Add<Component_FilledWithDeath>();
        cell.FollowDeadLand(death);
        DeadCells.Add(cell);
        if (cell.IsOutterRingCell && !OutterRingDeadCells.Contains(cell))
            OutterRingDeadCells.Add(cell);
        EmptyLivingCells.Remove(cell);
        LivingCells.Remove(cell);
        return death;
    }

    public void SetAllCellDirectionalLinks()
    {
        for (var x = 0; x < m_widthInCells; x++)
            for (var y = 0; y < m_heightInCells; y++)
                SetCellDirectionalLinks(x, y);
    }

    /// <summary>For a cell that is new among others.</summary>
    public void SetCellDirectionalLinks_PlusNeighbors(int x, int y)
    {
        SetCellDirectionalLinks(x, y);
        SetCellDirectionalLinks(x + 1, y);
        SetCellDirectionalLinks(x - 1, y);
        SetCellDirectionalLinks(x, y + 1);
        SetCellDirectionalLinks(x, y - 1);
    }

    /// <summary>Tells a cell who lies next to it, which decides the edges that it shows.</summary>
    public void SetCellDirectionalLinks(int x, int y)
    {
        if (GetCell(x, y) is not { } cell)
            return;

        cell.m_left = GetCell(x - 1, y);
        cell.m_right = GetCell(x + 1, y);
        cell.m_down = GetCell(x, y - 1);
        cell.m_up = GetCell(x, y + 1);
        cell.InitWallsAndTufts();
    }
}
