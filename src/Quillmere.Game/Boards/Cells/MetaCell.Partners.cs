namespace Quillmere.Boards;

// The search for merge partners around a block.
public sealed partial class MetaCell
{
    /// <summary>
    /// Claims every like object that is connected to this block, and adds it to the list. What stands on the block itself is not looked at.
    /// </summary>
    public void FindAvailableMatchesFor_Recursive(MatchObjectDefinition definition, List<DrawnObject> matchPartners,
        DrawnObject requesterToIgnore) =>
        SearchAround(new BlockPartnerSearch(definition, requesterToIgnore, matchPartners));

    /// <summary>The same without claiming anything.</summary>
    public void FindAvailableMatchesFor_Recursive_NoReservation(
        MatchObjectDefinition definition, List<DrawnObject> matchPartners, DrawnObject requesterToIgnore, HashSet<Cell> cellsChecked) =>
        SearchAround(new BlockPartnerSearch(definition, requesterToIgnore, matchPartners, cellsChecked));

    private void SearchAround(BlockPartnerSearch search)
    {
        search.AddAround(this);
        search.Run();
    }
}
