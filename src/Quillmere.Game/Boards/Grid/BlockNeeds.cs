namespace Quillmere.Boards;

/// <summary>
/// The size of a block that is wanted, and what its cells may be. Whoever is not content with any cell gets no locked keyhole either.
/// </summary>
internal readonly record struct BlockNeeds(int Width, int Height, bool AllowOccupied, bool AllowDead, bool AllowSticky)
{
    private bool AnyCellWillDo => AllowOccupied && AllowDead && AllowSticky;

    /// <param name="board">The board.</param>
    /// <param name="x">The lower left square, which may lie outside the board.</param>
    /// <param name="y">Its row.</param>
    public bool AreMetAt(Board board, int x, int y)
    {
        if (x < 0 || y < 0 || x + Width > board.m_widthInCells || y + Height > board.m_heightInCells)
            return false;

        for (var i = x; i < x + Width; i++)
            for (var j = y; j < y + Height; j++)
                if (board.m_cells[i][j] is not { } cell || !AnyCellWillDo && !AreMetBy(cell))
                    return false;
        return true;
    }

    private bool AreMetBy(Cell cell) =>
        (AllowOccupied || !cell.Occupied) && (AllowDead || !cell.Dead) && (AllowSticky || !cell.IsSticky) && !cell.IsLockedKeyhole;
}
