
namespace Quillmere.Boards;

/// <summary>
/// Searches for partners among the objects that lie over cells without taking them, and goes on only from cells that gave one.
/// </summary>
internal sealed class OffGridPartnerSearch(DrawnObject requester, List<DrawnObject> found) : PartnerSearch(requester, found)
{
    /// <summary>
    /// Nobody sees cells below what flies, only how near it is: the cells across the two near corners are nearer than those left and right.
    /// </summary>
    public void AddAround(Cell cell)
    {
        Add(cell.m_board.GetCell(cell.m_xIndex - 1, cell.m_yIndex - 1));
        Add(cell.m_board.GetCell(cell.m_xIndex + 1, cell.m_yIndex + 1));
        Add(cell.m_down);
        Add(cell.m_up);
        Add(cell.m_right);
        Add(cell.m_left);
    }

    protected override void Visit(Cell cell)
    {
        if (cell.CheckForOffGridMatchPartners(Requester, Found, Requester))
            AddAround(cell);
    }
}
