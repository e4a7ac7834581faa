/*
 * Places a block of cells on the board and gives it an identity. The constructors go through
 * AlignToCells, which tests size and bounds before it writes anything, so a refused block keeps
 * the position, size, centre and cells it had. Equality and the hash read the four index and size
 * fields, and a later AlignToCells can rewrite these. A block that serves as a key in a hashed
 * collection must therefore not be realigned while it is in there.
 */
using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Quillmere.Core;

namespace Quillmere.Boards;

/// <summary>A block of cells, named by its lower left one. Every object that needs cells stands on a block of its own size.
/// Two blocks over the same cells are equal.</summary>
public sealed partial class MetaCell : IEquatable<MetaCell>
{
    /// <summary>By column, then row; without any cell when the block does not fit the board.</summary>
    public Cell[][] Cells = [];

    /// <summary>
    /// These four keep their -1 when the first alignment is refused. Area is then -1 * -1 = 1, so
    /// ask HasCell, not Area, whether the block lies on the board.
    /// </summary>
    public int m_widthInCells = -1;
    public int m_heightInCells = -1;
    public int m_xCellIndexLowerLeft = -1;
    public int m_yCellIndexLowerLeft = -1;

    /// <summary>In the world.</summary>
    public Vector2 Center;

    public MetaCell(int boardX, int boardY, int metaCellWidth, int metaCellHeight) =>
        AlignToCells(boardX, boardY, metaCellWidth, metaCellHeight);

    public MetaCell(Cell targetCell) : this(targetCell.XIndex, targetCell.YIndex, 1, 1) { }

    [MemberNotNullWhen(true, nameof(Anchor), nameof(OppositeAnchor))]
    public bool HasCell => Cells.Length > 0;

    /// <summary>The lower left cell.</summary>
    public Cell? Anchor => HasCell ? Cells[0][0] : null;

    /// <summary>The upper right cell.</summary>
    public Cell? OppositeAnchor => HasCell ? Cells[^1][^1] : null;

    public float X => Center.X;

    public float Y => Center.Y;

    public int Area => m_widthInCells * m_heightInCells;

    /// <summary>
    /// The last column inside the block, not the one after it: 3 wide from column 4 gives 4 + 3 - 1
    /// = 6.
    /// </summary>
    public int CellIndex_Right => m_xCellIndexLowerLeft + m_widthInCells - 1;

    public void AlignToCells(int boardX, int boardY, int metaCellWidth, int metaCellHeight)
    {
        if (metaCellWidth < 1 || metaCellHeight < 1)
        {
            ErrorSink.Report(
                $"Trying to make MetaCell with less than a dimension of 1! Size requested: ({metaCellWidth}, {metaCellHeight})");
            return;
        }

        var board = Board.Instance;
        // Has to come before the writes: the loop below indexes the board without a test of its
        // own and takes each cell as not null.
        if (board.WouldMetaCellBeOutOfBounds_OrOverNullCell(boardX, boardY, metaCellWidth, metaCellHeight, OOBErrorTypeID.ShowIfAnyOOB))
            return;

        (m_xCellIndexLowerLeft, m_yCellIndexLowerLeft, m_widthInCells, m_heightInCells) = (boardX, boardY, metaCellWidth, metaCellHeight);
        // Dividing by 2f keeps the half that integer division would drop: 2 by 1 at (4, 7) has its
        // middle at (5, 7.5) on the grid.
        Center = Board.MapGridToWorld(boardX + metaCellWidth / 2f, boardY + metaCellHeight / 2f);
        Cells = new Cell[metaCellWidth][];
        for (var i = 0; i < metaCellWidth; i++)
        {
            Cells[i] = new Cell[metaCellHeight];
            for (var j = 0; j < metaCellHeight; j++)
                Cells[i][j] = board.m_cells[boardX + i][boardY + j]!;
        }
    }

    /// <summary>
    /// Two blocks that were never placed are equal too, with -1 in all four numbers.
    /// </summary>
    public bool Equals(MetaCell? other) =>
        other is not null && m_xCellIndexLowerLeft == other.m_xCellIndexLowerLeft && m_yCellIndexLowerLeft == other.m_yCellIndexLowerLeft
        && m_widthInCells == other.m_widthInCells && m_heightInCells == other.m_heightInCells;

    public override bool Equals(object? obj) => Equals(obj as MetaCell);

    public override int GetHashCode() => HashCode.Combine(m_xCellIndexLowerLeft, m_yCellIndexLowerLeft, m_widthInCells, m_heightInCells);

    public override string ToString() => Area == 1
        ? $"-=MetaCell=- Size 1, Cell Index: [{m_xCellIndexLowerLeft}, {m_yCellIndexLowerLeft}]"
        : $"-=MetaCell=- Size({m_widthInCells}, {m_heightInCells}) Lower Left Cell "
            + $"Index: [{m_xCellIndexLowerLeft}, {m_yCellIndexLowerLeft}]";
}
