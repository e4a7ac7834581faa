using System.Linq;
using System.Numerics;
using Quillmere.Core;
using Quillmere.Flow;

namespace Quillmere.Boards;

// Searches for single cells go outwards in rings and stop as soon as they can.
public sealed partial class Board
{
    // Filled anew by each search: dragons and spawners ask in every frame.
    private readonly List<Cell> _ring = [];
    private readonly List<Cell> _candidates = [];

    /// <summary>The cell under a point, else the nearest one.</summary>
    public Cell? GetCellNear(float worldX, float worldY) => GetCell(worldX, worldY) ?? GetNearestCell(new Vector2(worldX, worldY));

    /// <param name="nearPosition">In the world.</param>
    /// <param name="searchCellRadius">In squares; -1 reaches to the edge of the board.</param>
    /// <param name="searchType">Which of the free cells.</param>
    /// <param name="allowDeadCells">Whether it may be dead.</param>
    public Cell? GetEmptyCellNear(Vector2 nearPosition, int searchCellRadius, CellProximitySearchTypeID searchType, bool allowDeadCells)
    {
        if (GetCellNear(nearPosition.X, nearPosition.Y) is not { } centre)
            return null;

        _candidates.Clear();
        var radius = searchCellRadius < 0 ? MaxCellCountToEdgeOfBoardFrom(centre) : searchCellRadius;
        for (var r = 0; r <= radius; r++)
        {
            CollectCellRing(centre, r, _ring);
            foreach (var cell in _ring)
                if (!cell.Occupied && (allowDeadCells || !cell.Dead))
                    _candidates.Add(cell);
            if (searchType == CellProximitySearchTypeID.PreferCloser && _candidates.Count > 0)
                break;
        }

        return Globals.RandomElement(_candidates);
    }

    /// <summary>A point on a free cell; the given point when there is none.</summary>
    public Vector2 GetEmptyWorldPointNear(Vector2 nearPosition, int searchCellRadius, CellProximitySearchTypeID searchType,
        bool allowDeadCells)
    {
        if (GetEmptyCellNear(nearPosition, searchCellRadius, searchType, allowDeadCells)?.Renderer?.Bounds is not { } bounds)
            return nearPosition;

        return new Vector2(Globals.Random(bounds.Min.X, bounds.Max.X), Globals.Random(bounds.Min.Y, bounds.Max.Y));
    }

    /// <summary>The cells around a square at that distance: along the top to the right, down, to the left, and up again.</summary>
    public List<Cell> GetCellRing(Cell center, int radius)
    {
        var ring = new List<Cell>();
        CollectCellRing(center, radius, ring);
        return ring;
    }

    /// <summary>In squares, to the farthest edge.</summary>
    public int MaxCellCountToEdgeOfBoardFrom(Cell cell) =>
        Math.Max(Math.Max(m_widthInCells - cell.m_xIndex, cell.m_xIndex), Math.Max(m_heightInCells - cell.m_yIndex, cell.m_yIndex));

    public static void RemoveOccupiedCells(List<Cell>? cells) => cells?.RemoveAll(static cell => cell.Occupied);

    public static void RemoveDeadCells(List<Cell>? cells) => cells?.RemoveAll(static cell => cell.Dead);

    /// <summary>The blocks that are in line with the given one, in their order.</summary>
    public static List<MetaCell> GetListWithRemovedNonAdjacentCells(List<MetaCell> metaCells, MetaCell compareTo) =>
        metaCells.FindAll(block => block.SharesXorYOverlap(compareTo));

    public Cell? GetRandomEmptyCell() => Globals.RandomElement(EmptyCells);

    public Cell? GetRandomEmptyLivingCell() => Globals.RandomElement(EmptyLivingCells);

    public Cell? GetRandomLivingCell(bool preferEmpty) =>
        Globals.RandomElement(preferEmpty && EmptyLivingCells.Count > 0 ? EmptyLivingCells : LivingCells);

    /// <summary>A corner between four squares, in the world.</summary>
    public Vector2 GetRandomPointOnInternalGridJoint() =>
        MapGridToWorld(Globals.RandomInt(1, m_widthInCells - 1), Globals.RandomInt(1, m_heightInCells - 1));

    /// <summary>Nearest first; none when no cell is dead at all.</summary>
    public List<Cell>? GetDeadCellsClosestTo(Vector2 searchStart, int numToFind, DeadCellSearchID searchType)
    {
        if (!HasDeadCells)
            return null;

        var wanted = searchType == DeadCellSearchID.Any
            ? [.. DeadCells]
            : DeadCells.FindAll(static cell => cell.DeathComponent?.NeedsMoreHealing == true);
        return [.. wanted.OrderBy(cell => Vector2.DistanceSquared(cell.Center, searchStart)).Take(numToFind)];
    }

    private void CollectCellRing(Cell center, int radius, List<Cell> into)
    {
        into.Clear();
        foreach (var (x, y) in Ring.Around(center, radius))
            if (GetCell(x, y) is { } cell)
                into.Add(cell);
    }

    private Cell? GetNearestCell(Vector2 world)
    {
        Cell? nearest = null;
        var nearestDistance = float.PositiveInfinity;
        foreach (var column in m_cells)
        {
            foreach (var cell in column)
            {
                if (cell is null || Vector2.DistanceSquared(cell.Center, world) is var distance && distance >= nearestDistance)
                    continue;

                (nearest, nearestDistance) = (cell, distance);
            }
        }

        if (nearest is null)
            ErrorSink.Report("Ended with a null cell in GetCellNear(), which should be impossible.");
        return nearest;
    }
}
