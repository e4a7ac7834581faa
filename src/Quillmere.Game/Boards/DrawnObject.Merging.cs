using Quillmere.Engine;

namespace Quillmere.Boards;

// Who merges with whom, and how much comes out.
public partial class DrawnObject
{
    /// <summary>The leader of the merge that the object takes part in; the leader's is itself.</summary>
    public DrawnObject? m_matchTarget { get; set; }

    /// <summary>The objects that this one has reserved to merge with.</summary>
    public List<DrawnObject>? m_matchPartners { get; set; }

    public int m_extraMatchTriples { get; set; }

    public int m_bonusMatchOutputsFrom5Matches { get; set; }

    public int m_matchInputOverflowPast3 { get; set; }

    public int m_matchObjectRemainders { get; set; }

    public List<DrawnObject>? MatchPartners
    {
        get => m_matchPartners;
        set => m_matchPartners = value;
    }

    public bool IsMatchLeader => m_matchTarget == this;

    public int NumItemsUsedInMatch => m_matchInputOverflowPast3 - m_matchObjectRemainders + 3;

    /// <summary>Searches and reserves partners for an object that lies in cells.</summary>
    [Pending]
    public void CheckForMatchPartners() { }

    [Pending]
    public void CheckForMatchPartners_OffGrid() { }

    [Pending]
    public void CheckForMatchPartners_CellBased() { }

    [Pending]
    public void CheckForMatchPartners_OffGridSubroutine() { }

    [Pending]
    public bool EnoughMatchPartners() => false;

    /// <summary>The other object is of the category that merges with this kind.</summary>
    [Pending]
    public bool IsValidInputCategoryMatch(DrawnObject? otherObject) => false;

    [Pending]
    public virtual bool TryClaimForMatch(DrawnObject requesterToIgnore) => false;

    [Pending]
    public void ReleaseMatchReservation() { }

    [Pending]
    public void ClearMatchPartners() { }

    [Pending]
    public void SetStateForOffGridRematchTest() { }

    [Pending]
    public void AddVisualsToPotentialMatchPartners() { }

    [Pending]
    public void AddVisualsAsAMatchPartner(DrawnObject master, MetaCell? masterTargetMetaCell) { }

    /// <summary>Finds like objects without reserving them.</summary>
    [Pending]
    public void CheckForMatchPartnersInCell(MetaCell cellToCheckWithRespectTo, List<DrawnObject> matchPartners) { }

    [Pending]
    public bool CheckForEnoughMatchPartnersWithRespectToCell(MetaCell cellToCheckWithRespectTo) => false;

    /// <summary>Starts the merge with the reserved partners.</summary>
    [Pending]
    public bool TryActivateMatch() => false;

    [Pending]
    public void TryActivateMatch_TallyMergeOutputs_NormalLevel(int totalMatchInputs) { }

    [Pending]
    public void SetToMatchingState(DrawnObject matchLeaderTarget) { }
}
