using Quillmere.Core;

namespace Quillmere.Boards;

/// <summary>
/// Searches for partners among the objects that stand in cells. Sides connect, corners don't; a large one connects whatever touches any of
/// its sides.
/// </summary>
/// <param name="kind">The kind wanted; other kinds fit if the requester merges with their category.</param>
/// <param name="requester">Whom the partners are for.</param>
/// <param name="found">Takes the partners in the order in which they are found.</param>
/// <param name="cellsChecked">Only looks, and enters none of these cells again; without it the search claims every partner.</param>
internal sealed class BlockPartnerSearch(MatchObjectDefinition kind, DrawnObject requester, List<DrawnObject> found,
    HashSet<Cell>? cellsChecked = null)
    : PartnerSearch(requester, found)
{
    /// <summary>
    /// Column by column from the left, each from the bottom; of each cell the left, the right, the lower and the upper side.
    /// </summary>
    public void AddAround(MetaCell block)
    {
        var (right, top) = (block.m_widthInCells - 1, block.m_heightInCells - 1);
        for (var i = right; i >= 0; i--)
        {
            for (var j = top; j >= 0; j--)
            {
                var cell = block.Cells[i][j];
                Add(j == top ? cell.m_up : null);
                Add(j == 0 ? cell.m_down : null);
                Add(i == right ? cell.m_right : null);
                Add(i == 0 ? cell.m_left : null);
            }
        }
    }

    protected override void Visit(Cell cell)
    {
        if (cellsChecked?.Add(cell) == false || !cell.Occupied)
            return;

        var partner = cell.Occupant;
        if (partner.Definition != kind && !Requester.IsValidInputCategoryMatch(partner)
            || cellsChecked is null && !partner.TryClaimForMatch(Requester))
            return;

        Found.Add(partner);
        if (partner.m_metaCell is { } block)
            AddAround(block);
        else
            ErrorSink.Report($"ERROR: Found a match partner through a cell, but the partner's m_metaCell is null: {partner}");
    }
}
