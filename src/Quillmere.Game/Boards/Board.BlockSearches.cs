using System.Numerics;
using Quillmere.Engine;

namespace Quillmere.Boards;

// Searches for blocks of cells.
public sealed partial class Board
{
    /// <summary>The block centred on a point of the world, moved inside the grid; over a hole, the nearest that fits.</summary>
    [Pending]
    public MetaCell? GetMetaCell_CenteredOn(float worldX, float worldY, int metaWidth, int metaHeight, bool errorIfOverNullCell) => null;

    [Pending]
    public MetaCell? GetMetaCell_CenteredOn(float worldX, float worldY, DrawnObject obj, bool errorIfOverNullCell) => null;

    [Pending]
    public MetaCell? GetClosestMetaCellToScreenCenter() => null;

    /// <summary>Searches ring by ring around an inner block.</summary>
    /// <param name="lowerLeftCellSearchAnchorWorld">A point on the lower left cell of the inner block.</param>
    /// <param name="innerCellWidth">Of the inner block.</param>
    /// <param name="innerCellHeight">Of the inner block.</param>
    /// <param name="allowOverlapOfCenter">Whether the result may cover a part of the inner block.</param>
    /// <param name="maxSearchCellRadius">In squares; -1 reaches to the edge of the board.</param>
    /// <param name="metaWidth">Of the block wanted.</param>
    /// <param name="metaHeight">Of the block wanted.</param>
    /// <param name="proximity">Which of the blocks that fit.</param>
    /// <param name="adjacency">Whether places in line win over corners.</param>
    /// <param name="allowDeadCells">Whether any cell may be dead.</param>
    /// <param name="allowOccupiedCells">Whether any cell may be occupied.</param>
    /// <param name="allowStickyCells">Whether any cell may be sticky.</param>
    [Pending]
    public MetaCell? GetMetaCellNear(
        Vector2 lowerLeftCellSearchAnchorWorld, int innerCellWidth, int innerCellHeight, bool allowOverlapOfCenter, int maxSearchCellRadius, int metaWidth, int metaHeight,
        CellProximitySearchTypeID proximity, CellAdjacencySearchTypeID adjacency, bool allowDeadCells, bool allowOccupiedCells, bool allowStickyCells) => null;

    /// <summary>A free block near another.</summary>
    [Pending]
    public MetaCell? GetEmptyMetaCellNear(
        MetaCell searchAround, bool allowOverlapOfCenter, int searchCellRadius, int metaWidth, int metaHeight,
        CellProximitySearchTypeID proximity, CellAdjacencySearchTypeID adjacency, bool allowDeadCells, bool allowStickyCells) => null;

    [Pending]
    public MetaCell? GetEmptyMetaCellNear(
        Vector2 lowerLeftCellSearchAnchorWorld, int innerCellWidth, int innerCellHeight, bool allowOverlapOfCenter, int maxSearchCellRadius, int metaWidth, int metaHeight,
        CellProximitySearchTypeID proximity, CellAdjacencySearchTypeID adjacency, bool allowDeadCells, bool allowStickyCells) => null;
}
