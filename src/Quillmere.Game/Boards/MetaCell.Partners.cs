using Quillmere.Engine;

namespace Quillmere.Boards;

public sealed partial class MetaCell
{
    /// <summary>Claims every like object that is connected to this block through like objects, and adds them to the list, which it makes when needed.</summary>
    [Pending]
    public void FindAvailableMatchesFor_Recursive(MatchObjectDefinition definition, ref List<DrawnObject>? matchPartners, DrawnObject requesterToIgnore) { }

    /// <summary>The same without claiming anything.</summary>
    [Pending]
    public void FindAvailableMatchesFor_Recursive_NoReservation(
        MatchObjectDefinition definition, ref List<DrawnObject>? matchPartners, DrawnObject requesterToIgnore, HashSet<Cell> cellsChecked)
    {
    }
}
