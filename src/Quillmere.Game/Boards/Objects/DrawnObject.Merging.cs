using Quillmere.Analytics.GameEvents;
using Quillmere.Behaviours;
using Quillmere.Core;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Flow;

namespace Quillmere.Boards;

// Who merges with whom. The object that the player moves (or that a merge has just made) leads; it reserves its partners while it looks for
// a place.
public partial class DrawnObject
{
    /// <summary>The leader of the merge that the object takes part in; the leader's is itself.</summary>
    public DrawnObject? m_matchTarget { get; set; }

    /// <summary>The objects that this one has reserved to merge with.</summary>
    public List<DrawnObject>? m_matchPartners { get; set; }

    /// <summary>Rolls beyond the main output, without those for groups of five.</summary>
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

    /// <summary>In camps the player can keep outputs of a merge from merging on.</summary>
    private bool MayNotChain => ChainReactionDepth > 0 && Game.InAHomeArea && !Game.CampAllowChainReactions;

    /// <summary>Searches and reserves partners for an object that lies in cells.</summary>
    public void CheckForMatchPartners()
    {
        if (!Definition.Matchable || WasUnlockedWithGems)
            return;

        ClearMatchPartners();
        CheckForMatchPartners_CellBased();
        if (EnoughMatchPartners())
            AddVisualsToPotentialMatchPartners();
        else
            ClearMatchPartners();
    }

    public void CheckForMatchPartners_CellBased()
    {
        if (MayNotChain || (m_targetMetaCell ?? m_metaCell) is not { } place)
            return;

        var mustLieOnLikeObjects = Game.InAHomeArea && Game.CampMergeRequiresOverlapToInitiate && ChainReactionDepth < 1;
        if (mustLieOnLikeObjects && !IsOverLikeObjects(place))
            return;

        place.FindAvailableMatchesFor_Recursive(Definition, m_matchPartners ??= [], this);
    }

    /// <summary>The same for an object off the grid: it runs in every frame of a drag, so partners that stay keep their looks.</summary>
    public void CheckForMatchPartners_OffGrid()
    {
        if (!Definition.Matchable || MayNotChain || this is Monster { Summoned: true })
            return;

        ForgetLostPartners();
        var before = m_matchPartners;
        before?.ForEach(static partner => partner.SetStateForOffGridRematchTest());
        m_matchPartners = null;
        CheckForMatchPartners_OffGridSubroutine();

        if (before is not null)
            foreach (var partner in before)
                if (partner.State == MatchStateID.ReservedForMatchRecheck)
                    partner.ReleaseMatchReservation();

        if (!EnoughMatchPartners())
        {
            ClearMatchPartners();
            if (before is not null)
                ObjectAnim.StopPotentialMatch_OnOwner(this);
            return;
        }

        foreach (var partner in m_matchPartners!)
            if (before?.Contains(partner) != true)
                partner.AddVisualsAsAMatchPartner(this, masterTargetMetaCell: null);
        if (before is null)
            PrepareToLead();
    }

    public void CheckForMatchPartners_OffGridSubroutine()
    {
        if (!DrawnObjectLists.TryGetValue(Definition, out var likeObjects) || !MergeTally.IsEnough(likeObjects.Count))
            return;

        Board.Instance.UpdateOffGridMatchLocations(likeObjects);
        Board.Instance.GetCell(X, Y)?.FindAvailableMatchesFor_OffGrid(this, m_matchPartners ??= [], this);
    }

    public bool EnoughMatchPartners()
    {
        if (DEBUG.DisableMatching || m_matchPartners is not [var first, ..])
            return false;

        var fiveAtATime = Game.InAHomeArea && Game.PreferDragonMerge5
            && (first.HasCategory(CategoryID.Dragons) || first.HasCategory(CategoryID.Eggs));
        return MergeTally.IsEnough(m_matchPartners.Count + 1, fiveAtATime);
    }

    /// <summary>The other object is of the category that merges with this kind.</summary>
    public bool IsValidInputCategoryMatch(DrawnObject? otherObject) =>
        otherObject.IsAlive() && Definition.MatchRecipe is { HasInputCategory: true } recipe
            && otherObject.HasCategory(recipe.m_inputCategory);

    public virtual bool TryClaimForMatch(DrawnObject requesterToIgnore)
    {
        if (requesterToIgnore == this)
            return false;

        if (State == MatchStateID.SwoopingToCell && m_userDirectedOnGridSwoop && SwoopToCell_IsCloseEnoughToForceComplete())
            SwoopToCell_ForceComplete();
        if (State is not (MatchStateID.Idle or MatchStateID.ReservedForMatchRecheck) || this is Monster { IsActive: false }
            || WasUnlockedWithGems)
            return false;

        SetMatchState(MatchStateID.ReservedForMatch);
        return true;
    }

    public void ReleaseMatchReservation()
    {
        var lostItsLeader = State == MatchStateID.Matching;
        if (!lostItsLeader && State is not (MatchStateID.ReservedForMatch or MatchStateID.ReservedForMatchRecheck or MatchStateID.Death))
            ErrorSink.Report($"Releasing {this} from a match reservation, but it wasn't in the reserved state. It was {State}");
        RemoveHighlight();
        if (State == MatchStateID.Death)
            return;

        ObjectAnim.StopPotentialMatch(this);
        SetMatchState(MatchStateID.Idle);
        if (!lostItsLeader)
            return;

        (m_matchTarget, m_readyToBeDestroyedOnMatchComplete) = (null, false);
        if (m_metaCell is not null)
            SlideToMiddleOfBlock();
    }

    public void ClearMatchPartners()
    {
        if (m_matchPartners is not { } released)
            return;

        m_matchPartners = null;
        foreach (var partner in released)
            if (partner.IsAlive())
                partner.ReleaseMatchReservation();
        ObjectAnim.StopPotentialMatch_OnOwner(this);
    }

    public void SetStateForOffGridRematchTest() => SetMatchState(MatchStateID.ReservedForMatchRecheck);

    public void AddVisualsToPotentialMatchPartners()
    {
        foreach (var partner in m_matchPartners ?? [])
            partner.AddVisualsAsAMatchPartner(this, m_targetMetaCell);
        PrepareToLead();
    }

    public void AddVisualsAsAMatchPartner(DrawnObject master, MetaCell? masterTargetMetaCell)
    {
        HighlightGreen();
        ObjectAnim.PlayPotentialMatch(master, this, masterTargetMetaCell);
    }

    /// <summary>Finds like objects without reserving them.</summary>
    public void CheckForMatchPartnersInCell(MetaCell cellToCheckWithRespectTo, List<DrawnObject> matchPartners) =>
        cellToCheckWithRespectTo.FindAvailableMatchesFor_Recursive_NoReservation(Definition, matchPartners, this, []);

    /// <summary>Reserves the partners that the object would have there; on a false answer they are free again.</summary>
    public bool CheckForEnoughMatchPartnersWithRespectToCell(MetaCell cellToCheckWithRespectTo)
    {
        cellToCheckWithRespectTo.FindAvailableMatchesFor_Recursive(Definition, m_matchPartners ??= [], this);
        if (EnoughMatchPartners())
            return true;

        ClearMatchPartners(); // kept, they would merge without being counted at the next deselection
        return false;
    }

    /// <summary>Starts the merge with the reserved partners.</summary>
    public bool TryActivateMatch()
    {
        if (!Definition.Matchable || m_matchPartners is null)
            return false;

        if ((ForgetLostPartners() || DEBUG.DisableMatching) && !EnoughMatchPartners())
        {
            ClearMatchPartners();
            return false;
        }

        SetToMatchingState(this);
        foreach (var partner in m_matchPartners)
        {
            ObjectAnim.StopPotentialMatch(partner);
            partner.SetToMatchingState(this);
        }

        var inputs = m_matchPartners.Count + 1;
        m_matchInputOverflowPast3 = inputs - 3;
        m_extraMatchTriples = m_bonusMatchOutputsFrom5Matches = m_matchObjectRemainders = 0;
        if (Definition.Rarity?.Rareness != RarityID.Common)
            HWAnalyticsHelper.SendMergeEvent(CurrentLevel?.ID ?? "", Definition, (long)m_guid, inputs, ChainReactionDepth,
                Game.InAHomeArea);
        LevelUtils.levelStats.mergeCount++;
        if (ChainReactionDepth > 0)
            LevelUtils.levelStats.comboCount++;
        if (!Game.InAnEventArea_Type2_ScorePuzzle)
            TryActivateMatch_TallyMergeOutputs_NormalLevel(inputs);
        return true;
    }

    public void TryActivateMatch_TallyMergeOutputs_NormalLevel(int totalMatchInputs)
    {
        var tally = MergeTally.Of(totalMatchInputs);
        m_extraMatchTriples = tally.Rolls - tally.BonusRolls - 1; // the main output is a roll of its own
        m_bonusMatchOutputsFrom5Matches = tally.BonusRolls;
        m_matchObjectRemainders = tally.Leftovers;
    }

    public void SetToMatchingState(DrawnObject matchLeaderTarget)
    {
        m_matchTarget = matchLeaderTarget;
        SetMatchState(MatchStateID.Matching);
        OnMergeStart?.Invoke(this);
    }

    /// <summary>Holds still while the partners lean in. Meanwhile the picture of what they become is painted.</summary>
    private void PrepareToLead()
    {
        ObjectAnim.PlayPotentialMatch_OnOwner(this);
        var output = Definition.MatchRecipe!.m_defaultOutput.m_outputPrefabName;
        if (PrefabDB.PrefabExists(output) && PrefabDB.GetSpriteRendererFromPrefab(output)?.Picture is { } picture)
            Stage.Content.Pictures.PaintAhead(Stage, picture.Name);
    }

    /// <summary>A reserved partner can be destroyed at any time; it would never arrive.</summary>
    /// <returns>Whether there were any.</returns>
    private bool ForgetLostPartners() => m_matchPartners?.RemoveAll(static partner => !partner.IsAlive() || partner.IsDying()) > 0;

    private bool IsOverLikeObjects(MetaCell place)
    {
        if (place.GetOccupants() is not { } occupants)
            return false;

        foreach (var occupant in occupants)
            if (occupant == this || (occupant.Definition != Definition && !IsValidInputCategoryMatch(occupant)))
                return false;
        return true;
    }
}
