
namespace Quillmere.Boards;

// Where the searches for merge partners pass.
public sealed partial class Cell
{
    /// <summary>Objects of one kind, without a cell of their own, that lay over this one when the board last sorted them.</summary>
    public List<DrawnObject> m_offGridMatchObjects { get; } = [];

    public void ClearOffGridMatchObjects() => m_offGridMatchObjects.Clear();

    public void AddOffGridMatchObject(DrawnObject obj) => m_offGridMatchObjects.Add(obj);

    /// <summary>Claims the like object that stands here and all that are connected to it.</summary>
    public void RecursiveFindMatches(MatchObjectDefinition definition, List<DrawnObject> matchPartners, DrawnObject requestor) =>
        SearchFromHere(new BlockPartnerSearch(definition, requestor, matchPartners));

    /// <summary>The same without claiming anything.</summary>
    public void RecursiveFindMatches_NoReservation(MatchObjectDefinition definition, List<DrawnObject> matchPartners, DrawnObject requestor,
        HashSet<Cell> cellsChecked) =>
        SearchFromHere(new BlockPartnerSearch(definition, requestor, matchPartners, cellsChecked));

    /// <summary>
    /// Claims the like objects that lie over this cell and its neighbours, and over further cells as long as each adds one.
    /// </summary>
    public void FindAvailableMatchesFor_OffGrid(DrawnObject masterObject, List<DrawnObject> matchPartners, DrawnObject requesterToIgnore)
    {
        CheckForOffGridMatchPartners(masterObject, matchPartners, requesterToIgnore);
        var search = new OffGridPartnerSearch(requesterToIgnore, matchPartners);
        search.AddAround(this);
        search.Run();
    }

    public void RecursiveFindMatches_OffGrid(DrawnObject masterObject, List<DrawnObject> matchPartners, DrawnObject requesterToIgnore) =>
        SearchFromHere(new OffGridPartnerSearch(requesterToIgnore, matchPartners));

    /// <summary>True when any object over this cell could be claimed.</summary>
    public bool CheckForOffGridMatchPartners(DrawnObject masterObject, List<DrawnObject> matchPartners, DrawnObject requesterToIgnore)
    {
        if (m_offGridMatchObjects.Count == 0 || m_offGridMatchObjects[0].Definition != masterObject.Definition)
            return false; // sorted for another kind

        var before = matchPartners.Count;
        foreach (var obj in m_offGridMatchObjects)
            if (obj != masterObject && obj.TryClaimForMatch(requesterToIgnore))
                matchPartners.Add(obj);
        return matchPartners.Count > before;
    }

    private void SearchFromHere(PartnerSearch search)
    {
        search.Add(this);
        search.Run();
    }
}
