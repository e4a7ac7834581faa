using System.Numerics;
using Quillmere.Engine;

namespace Quillmere.Boards;

// Searches for single cells.
public sealed partial class Board
{
    /// <summary>The cell under a point, else the nearest one.</summary>
    [Pending]
    public Cell? GetCellNear(float worldX, float worldY) => null;

    /// <param name="nearPosition">In the world.</param>
    /// <param name="searchCellRadius">In squares; -1 reaches to the edge of the board.</param>
    /// <param name="searchType">Which of the free cells.</param>
    /// <param name="allowDeadCells">Whether it may be dead.</param>
    [Pending]
    public Cell? GetEmptyCellNear(Vector2 nearPosition, int searchCellRadius, CellProximitySearchTypeID searchType, bool allowDeadCells) => null;

    /// <summary>A point on a free cell; the given point when there is none.</summary>
    [Pending]
    public Vector2 GetEmptyWorldPointNear(Vector2 nearPosition, int searchCellRadius, CellProximitySearchTypeID searchType, bool allowDeadCells) => nearPosition;

    [Pending]
    public Cell? GetRandomEmptyCell() => null;

    [Pending]
    public Cell? GetRandomEmptyLivingCell() => null;

    [Pending]
    public Cell? GetRandomLivingCell(bool preferEmpty) => null;

    /// <summary>A corner between four squares, in the world.</summary>
    [Pending]
    public Vector2 GetRandomPointOnInternalGridJoint() => Vector2.Zero;

    /// <summary>Nearest first; none when no cell is dead at all.</summary>
    [Pending]
    public List<Cell>? GetDeadCellsClosestTo(Vector2 searchStart, int numToFind, DeadCellSearchID searchType) => null;
}
