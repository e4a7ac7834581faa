using System.Numerics;
using Quillmere.Core;
using Quillmere.Flow;
using Quillmere.Interface;

namespace Quillmere.Boards;

// Searches for blocks of cells go outwards in rings, too.
public sealed partial class Board
{
    // The lower left squares of the blocks that fit; filled anew by each search.
    private readonly List<(int X, int Y)> _places = [];

    /// <summary>Where a block of that size begins, along one axis, if it is to have its middle as near as possible to a point.</summary>
    public static int GetLowerLeftMetaCellCornerIndex(float centre, int size)
    {
        if (Globals.IsOdd(size))
            return (centre - (size - 1) / 2).CutToInt();

        var begin = centre - (size - 2) / 2;
        return Globals.GetRemainder(begin) > 0.5f ? begin.CutToInt() : begin.CutToInt() - 1;
    }

    /// <summary>The block centred on a point of the world, moved inside the grid; over a hole, the nearest that fits.</summary>
    public MetaCell? GetMetaCell_CenteredOn(float worldX, float worldY, int metaWidth, int metaHeight, bool errorIfOverNullCell)
    {
        var centre = MapWorldToGrid(new Vector2(worldX, worldY));
        var x = Math.Clamp(GetLowerLeftMetaCellCornerIndex(centre.X, metaWidth), 0, Math.Max(0, m_widthInCells - metaWidth));
        var y = Math.Clamp(GetLowerLeftMetaCellCornerIndex(centre.Y, metaHeight), 0, Math.Max(0, m_heightInCells - metaHeight));
        if (GetMetaCell(x, y, metaWidth, metaHeight) is { } block)
            return block;

        if (errorIfOverNullCell)
            ErrorSink.Report(FormattableString.Invariant(
                $"Tried to get a centered MetaCell centered at ({worldX}, {worldY}) but it was over a null cell."));
        return GetMetaCellNear(MapGridToWorld(x + 0.5f, y + 0.5f), 1, 1, allowOverlapOfCenter: true, maxSearchCellRadius: -1,
            metaWidth, metaHeight, CellProximitySearchTypeID.PreferCloser, CellAdjacencySearchTypeID.AllowAll, allowDeadCells: true,
            allowOccupiedCells: true, allowStickyCells: true);
    }

    /// <summary>The block for an object.</summary>
    public MetaCell? GetMetaCell_CenteredOn(float worldX, float worldY, DrawnObject obj, bool errorIfOverNullCell) =>
        GetMetaCell_CenteredOn(worldX, worldY, obj.Definition?.WidthInTiles ?? 1, obj.Definition?.HeightInTiles ?? 1, errorIfOverNullCell);

    public MetaCell? GetClosestMetaCellToScreenCenter()
    {
        var centre = GuiManager.GetScreenCenterInWorldSpace();
        return GetMetaCell_CenteredOn(centre.X, centre.Y, 1, 1, errorIfOverNullCell: false);
    }

    /// <summary>A free block near another.</summary>
    public MetaCell? GetEmptyMetaCellNear(
        MetaCell searchAround, bool allowOverlapOfCenter, int searchCellRadius, int metaWidth, int metaHeight,
        CellProximitySearchTypeID proximity, CellAdjacencySearchTypeID adjacency, bool allowDeadCells, bool allowStickyCells) =>
        searchAround.HasCell
            ? GetEmptyMetaCellNear(searchAround.Anchor.Center, searchAround.m_widthInCells, searchAround.m_heightInCells,
                allowOverlapOfCenter, searchCellRadius, metaWidth, metaHeight, proximity, adjacency, allowDeadCells, allowStickyCells)
            : null;

    public MetaCell? GetEmptyMetaCellNear(
        Vector2 lowerLeftCellSearchAnchorWorld, int innerCellWidth, int innerCellHeight, bool allowOverlapOfCenter, int maxSearchCellRadius,
        int metaWidth, int metaHeight,
        CellProximitySearchTypeID proximity, CellAdjacencySearchTypeID adjacency, bool allowDeadCells, bool allowStickyCells) =>
        GetMetaCellNear(lowerLeftCellSearchAnchorWorld, innerCellWidth, innerCellHeight, allowOverlapOfCenter, maxSearchCellRadius,
            metaWidth, metaHeight, proximity, adjacency, allowDeadCells, allowOccupiedCells: false, allowStickyCells);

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
    public MetaCell? GetMetaCellNear(
        Vector2 lowerLeftCellSearchAnchorWorld, int innerCellWidth, int innerCellHeight, bool allowOverlapOfCenter, int maxSearchCellRadius,
        int metaWidth, int metaHeight, CellProximitySearchTypeID proximity, CellAdjacencySearchTypeID adjacency, bool allowDeadCells,
        bool allowOccupiedCells, bool allowStickyCells)
    {
        if (!allowOccupiedCells && (allowDeadCells ? EmptyCells : EmptyLivingCells).Count < metaWidth * metaHeight)
            return null; // on a full board this saves the way around it

        innerCellWidth = AtLeastOne(innerCellWidth, nameof(innerCellWidth));
        innerCellHeight = AtLeastOne(innerCellHeight, nameof(innerCellHeight));
        if (GetCellNear(lowerLeftCellSearchAnchorWorld.X, lowerLeftCellSearchAnchorWorld.Y) is not { } anchor)
            return null;

        var needs = new BlockNeeds(metaWidth, metaHeight, allowOccupiedCells, allowDeadCells, allowStickyCells);
        var radius = maxSearchCellRadius < 0 ? MaxCellCountToEdgeOfBoardFrom(anchor) : maxSearchCellRadius;
        _places.Clear();
        for (var r = 0; r <= radius; r++)
        {
            CollectPlaces(anchor, innerCellWidth, innerCellHeight, allowOverlapOfCenter, r, needs);
            if (proximity == CellProximitySearchTypeID.PreferCloser && _places.Count > 0)
                break;
        }

        if (adjacency == CellAdjacencySearchTypeID.PreferAdjacent)
            KeepPlacesInLine(anchor, innerCellWidth, innerCellHeight, needs);
        if (_places.Count == 0)
            return null;

        var (x, y) = Globals.RandomElement(_places);
        return new MetaCell(x, y, metaWidth, metaHeight);
    }

    /// <summary>The blocks that fit at one distance from an inner block.</summary>
    public List<MetaCell> GetMetaCellRing(
        Cell lowerLeftAnchor, int anchorWidth, int anchorHeight, bool allowOverlapOfCenter, int radius, int metaWidth, int metaHeight,
        bool allowOccupiedCells, bool allowDeadCells, bool allowStickyCells)
    {
        _places.Clear();
        CollectPlaces(lowerLeftAnchor, AtLeastOne(anchorWidth, nameof(anchorWidth)), AtLeastOne(anchorHeight, nameof(anchorHeight)),
            allowOverlapOfCenter, radius, new BlockNeeds(metaWidth, metaHeight, allowOccupiedCells, allowDeadCells, allowStickyCells));
        return _places.ConvertAll(place => new MetaCell(place.X, place.Y, metaWidth, metaHeight));
    }

    private static int AtLeastOne(int size, string name)
    {
        if (size >= 1)
            return size;

        ErrorSink.Report(
            $"{name} passed in as less than 1. 1 is minimum allowed. If you want to search from the middle, just set radius to 0.");
        return 1;
    }

    private void CollectPlaces(Cell anchor, int anchorWidth, int anchorHeight, bool allowOverlapOfCenter, int radius, BlockNeeds needs)
    {
        var ring = Ring.Around(anchor, 0);
        if (radius > 0)
        {
            // A block that may not cover the inner one has to begin by its own size farther to the left and down.
            var (x, y) = allowOverlapOfCenter ? (0, 0) : (needs.Width - 1, needs.Height - 1);
            ring = new Ring(
                anchor.m_xIndex - radius - x, anchor.m_yIndex - radius - y,
                anchor.m_xIndex + anchorWidth + radius - 1, anchor.m_yIndex + anchorHeight + radius - 1);
        }

        foreach (var (x, y) in ring)
            if (needs.AreMetAt(this, x, y))
                _places.Add((x, y));
    }

    private void KeepPlacesInLine(Cell anchor, int anchorWidth, int anchorHeight, BlockNeeds needs)
    {
        if (_places.Exists(IsInLine))
            _places.RemoveAll(place => !IsInLine(place));

        bool IsInLine((int X, int Y) place) =>
            MetaCell.AreInLine(place.X, needs.Width, anchor.m_xIndex, anchorWidth)
                || MetaCell.AreInLine(place.Y, needs.Height, anchor.m_yIndex, anchorHeight);
    }
}
