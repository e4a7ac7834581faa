using Quillmere.Engine;

namespace Quillmere.Boards;

// The searches for merge partners go from cell to cell.
public sealed partial class Cell
{
    /// <summary>Objects without a cell of their own that lay over this one when they were last sorted.</summary>
    public readonly List<DrawnObject> m_offGridMatchObjects = [];

    [Pending]
    public void ClearOffGridMatchObjects() { }

    [Pending]
    public void AddOffGridMatchObject(DrawnObject obj) { }

    [Pending]
    public void RecursiveFindMatches(MatchObjectDefinition definition, ref List<DrawnObject>? matchPartners, DrawnObject requestor) { }

    [Pending]
    public void RecursiveFindMatches_NoReservation(
        MatchObjectDefinition definition, ref List<DrawnObject>? matchPartners, DrawnObject requestor, HashSet<Cell> cellsChecked)
    {
    }

    /// <summary>Claims the like objects that lie over this cell, and over cells next to it as long as each adds one.</summary>
    [Pending]
    public void FindAvailableMatchesFor_OffGrid(DrawnObject masterObject, ref List<DrawnObject>? matchPartners, DrawnObject requesterToIgnore) { }

    [Pending]
    public void RecursiveFindMatches_OffGrid(DrawnObject masterObject, ref List<DrawnObject>? matchPartners, DrawnObject requesterToIgnore) { }

    [Pending]
    public bool CheckForOffGridMatchPartners(DrawnObject masterObject, ref List<DrawnObject>? matchPartners, DrawnObject requesterToIgnore) => false;
}
