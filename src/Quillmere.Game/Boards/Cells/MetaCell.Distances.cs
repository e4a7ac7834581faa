using System.Numerics;

namespace Quillmere.Boards;

// How blocks lie to each other, for the searches.
public sealed partial class MetaCell
{
    /// <summary>In squares.</summary>
    public const float k_separationToleranceToConsiderSameDistanceApart = 0.001f;

    public bool MeetsRequirements(bool allowedToHaveOccupiedCells, bool allowedToHaveDeadCells, bool allowStickyCells) =>
        new BlockNeeds(m_widthInCells, m_heightInCells, allowedToHaveOccupiedCells, allowedToHaveDeadCells, allowStickyCells)
            .AreMetAt(Board.Instance, m_xCellIndexLowerLeft, m_yCellIndexLowerLeft);

    /// <summary>How many rings of cells lie between the centres.</summary>
    public float GetCellSeparationInCellRings(MetaCell otherCell)
    {
        var apart = Vector2.Abs(Board.MapWorldToGrid(Center) - Board.MapWorldToGrid(otherCell.Center));
        return MathF.Max(apart.X, apart.Y);
    }

    /// <summary>A tie goes to the other block.</summary>
    public bool IsCloserToInCellRingCount(MetaCell otherCell, MetaCell compareTo) =>
        GetCellSeparationInCellRings(compareTo)
            + k_separationToleranceToConsiderSameDistanceApart < otherCell.GetCellSeparationInCellRings(compareTo);

    /// <summary>The blocks are in line: they share an edge line, or an edge of this one falls inside the other's span.</summary>
    public bool SharesXorYOverlap(MetaCell compareTo) =>
        AreInLine(m_xCellIndexLowerLeft, m_widthInCells, compareTo.m_xCellIndexLowerLeft, compareTo.m_widthInCells)
        || AreInLine(m_yCellIndexLowerLeft, m_heightInCells, compareTo.m_yCellIndexLowerLeft, compareTo.m_heightInCells);

    /// <summary>A pushed object gives way to the left when its block overlaps leftward on the pushing one.</summary>
    public bool OverlapsLeftwardOn(MetaCell? otherMetaCell) =>
        otherMetaCell is null
        || m_xCellIndexLowerLeft == otherMetaCell.m_xCellIndexLowerLeft && m_widthInCells == otherMetaCell.m_widthInCells
        || CellIndex_Right < otherMetaCell.CellIndex_Right;

    /// <summary>One axis of <see cref="SharesXorYOverlap"/>.</summary>
    internal static bool AreInLine(int low, int size, int otherLow, int otherSize)
    {
        var (high, otherHigh) = (low + size - 1, otherLow + otherSize - 1);
        return low == otherLow || high == otherHigh || otherLow < low && low < otherHigh || otherLow < high && high < otherHigh;
    }
}
