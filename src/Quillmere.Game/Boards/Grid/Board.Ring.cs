using System.Linq;
using Quillmere.Core;

namespace Quillmere.Boards;

// The outermost cells, where enemies enter: on dead land while there is some.
public sealed partial class Board
{
    public List<Cell> OutterRingCells { get; private set; } = [];

    public List<Cell> OutterRingDeadCells { get; private set; } = [];

    public void InitOutterRingDeadCells()
    {
        OutterRingCells = GetOutterCellRing();
        foreach (var cell in OutterRingCells)
            cell.IsOutterRingCell = true;
        OutterRingDeadCells = [.. OutterRingCells.Where(static cell => cell.Dead)];
    }

    /// <summary>
    /// Looks from every edge square into the board and takes the first cell in sight, once around, beginning at the upper left.
    /// </summary>
    public List<Cell> GetOutterCellRing()
    {
        var ring = new List<Cell>();
        var (right, top) = (m_widthInCells - 1, m_heightInCells - 1);
        for (var x = 0; x < right; x++)
            Look(x, top, 0, -1);
        for (var y = top; y > 0; y--)
            Look(right, y, -1, 0);
        for (var x = right; x > 0; x--)
            Look(x, 0, 0, 1);
        for (var y = 0; y < top; y++)
            Look(0, y, 1, 0);
        return ring;

        void Look(int x, int y, int xDelta, int yDelta)
        {
            if (GetFirstCellInLine(x, y, xDelta, yDelta) is { } cell && !ring.Contains(cell))
                ring.Add(cell);
        }
    }

    /// <summary>Walks from a square along a row or column to the first cell.</summary>
    public Cell? GetFirstCellInLine(int startX, int startY, int xDelta, int yDelta)
    {
        if (xDelta == 0 && yDelta == 0)
        {
            ErrorSink.Report("GetFirstCellInLine() does not want xDelta and yDelta to both be 0. That makes no sense!");
            return null;
        }

        if (Math.Abs(xDelta + yDelta) > 1)
        {
            ErrorSink.Report("GetFirstCellInLine() only allows xDelta or yDelta to be non-zero. Not both.");
            return null;
        }

        if (!InBounds(startX, startY))
        {
            ErrorSink.Report("The starting cell index given to GetFirstCellInLine() was out of bounds. This should never happen.");
            return null;
        }

        for (var (x, y) = (startX, startY); InBounds(x, y); (x, y) = (x + xDelta, y + yDelta))
            if (m_cells[x][y] is { } cell)
                return cell;
        return null;
    }
}
