/*
 * Tests whether a rectangle of squares, given by its lower left square and its size, can become a
 * MetaCell. GetMetaCell hands out a block only when the test passes. The test looks at the anchor,
 * then at the far edges, then at the squares one by one for holes, and stops at the first failure.
 * The error type decides only what is reported, not the answer.
 */
using Quillmere.Core;

namespace Quillmere.Boards;

// Whether and where blocks of cells fit.
public sealed partial class Board
{
    /// <summary>None when the block does not fit.</summary>
    public MetaCell? GetMetaCell(int lowerLeftX, int lowerLeftY, int width, int height,
        OOBErrorTypeID oobErrorType = OOBErrorTypeID.SuppressErrors) =>
        WouldMetaCellBeOutOfBounds_OrOverNullCell(lowerLeftX, lowerLeftY, width, height, oobErrorType)
            ? null
            : new MetaCell(lowerLeftX, lowerLeftY, width, height);

    public MetaCell? GetMetaCell_WithLowerLeftIndex(int lowerLeftX, int lowerLeftY, int width, int height,
        OOBErrorTypeID oobErrorType = OOBErrorTypeID.SuppressErrors) =>
        GetMetaCell(lowerLeftX, lowerLeftY, width, height, oobErrorType);

    public bool WouldMetaCellBeOutOfBounds_OrOverNullCell(int boardX, int boardY, int metaCellWidth, int metaCellHeight,
        OOBErrorTypeID oobErrorType)
    {
        if (!InBounds(boardX, boardY))
        {
            // ShowIfOverNullCell stays silent here and at the edge test below; it speaks up for
            // holes only.
            if (oobErrorType is OOBErrorTypeID.ShowIfLowerLeftAnchorIsOOB or OOBErrorTypeID.ShowIfAnyOOB)
                ErrorSink.Report($"MetaCell would be out of bounds: [{boardX}, {boardY}]   :(");
            return true;
        }

        // The sum is the first column past the block, so equality still fits: on a board 10 wide,
        // a width of 2 passes at column 8 (10) and fails at column 9 (11).
        if (boardX + metaCellWidth > m_widthInCells || boardY + metaCellHeight > m_heightInCells)
        {
            if (oobErrorType == OOBErrorTypeID.ShowIfAnyOOB)
                ErrorSink.Report(
                    $"MetaCell would extend over the edge of the board. Lower left of MetaCell cell: [{boardX}, {boardY}] "
                    + $"with dimensions {metaCellWidth} x {metaCellHeight}");
            return true;
        }

        var errorIfNull = oobErrorType is OOBErrorTypeID.ShowIfAnyOOB or OOBErrorTypeID.ShowIfOverNullCell;
        return WouldMetaCellBeOverNullCell(boardX, boardY, metaCellWidth, metaCellHeight, errorIfNull);
    }

    /// <summary>For blocks inside the grid only.</summary>
    public bool WouldMetaCellBeOverNullCell(int boardX, int boardY, int width, int height, bool errorIfNull)
    {
        for (var x = boardX; x < boardX + width; x++)
        {
            for (var y = boardY; y < boardY + height; y++)
            {
                if (!OverNullCell(x, y))
                    continue;

                // One report at most, for the first hole found, column by column.
                if (errorIfNull)
                    ErrorSink.Report($"MetaCell would be over a null cell inside the board at: [{x}, {y}]   :(");
                return true;
            }
        }

        return false;
    }
}
