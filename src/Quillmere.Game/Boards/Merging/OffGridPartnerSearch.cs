
namespace Quillmere.Boards;

/// <summary>
/// Searches for partners among the objects that lie over cells without taking them, and goes on only from cells that gave one.
/// </summary>
internal sealed class OffGridPartnerSearch(DrawnObject requester, List<DrawnObject> found) : PartnerSearch(requester, found)
{
    public void AddAround(Cell cell)
    {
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
