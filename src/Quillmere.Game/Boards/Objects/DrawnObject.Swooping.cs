using System.Numerics;
using Quillmere.Core;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Flow;

namespace Quillmere.Boards;

// Objects never jump: they swoop to their block, or to a point off the grid. One dropped on an occupied spot goes beside it, or home.
public partial class DrawnObject
{
    /// <summary>The share of the way that a swoop covers in a sixtieth of a second.</summary>
    private const float SwoopEasing = 0.125f;

    /// <summary>A swoop is over when its next step leaves no more than this.</summary>
    private const float ArrivalTolerance = 0.01f;

    private const float ForceCompleteDistance = 0.15f;

    public Vector2 m_offGridSwoopTarget { get; set; }

    /// <summary>Where a thing that hovers will come to rest, or does already.</summary>
    public Vector2 GoalOffGrid => State == MatchStateID.SwoopingToOffGridLocation ? m_offGridSwoopTarget : Position2D;

    /// <summary>The swoop is a drop by the player.</summary>
    public bool m_userDirectedOffGridSwoop { get; set; }

    public bool m_userDirectedOnGridSwoop { get; set; }

    /// <summary>Marks where a swoop ends.</summary>
    public DrawnObject? m_greenDownArrow { get; set; }

    public void Update_SwoopToCell()
    {
        if (m_targetMetaCell is null)
        {
            ErrorSink.Report($"Object {this} is trying to run Update_SwoopToCell() with a null m_targetMetaCell.");
            ObjectAnim.PlayHitBoundary(this);
            return;
        }

        if (StepToward(m_targetMetaCell.Center))
            SwoopToCell_ForceComplete();
    }

    public void Update_SwoopToOffGridLocation()
    {
        if (RequiresCellPlacement)
            ErrorSink.Report("Calling Update_SwoopToOffGridLocation() on an object that requires cell placement. Is this okay?");
        if (!StepToward(m_offGridSwoopTarget))
            return;

        RestAt(m_offGridSwoopTarget);
        SetMatchState(MatchStateID.Idle);
        if (!m_userDirectedOffGridSwoop)
            return;

        m_userDirectedOffGridSwoop = false;
        CheckForMatchPartners_OffGrid();
        TryActivateMatch();
        CheckForDropOnMonsterActionTarget(showFeedbackTextIfAvailable: true);
    }

    /// <summary>Ends a swoop to a block: the object rests there, merges, pushes others aside, or has to go elsewhere.</summary>
    public void SwoopToCell_ForceComplete()
    {
        if (m_targetMetaCell is not { } target)
            return;

        var centre = target.Center;
        var isInPlace = TryOccupyTargetCell() || EnoughMatchPartners() && TryOverlapOccupyTargetCell();
        if (m_selected)
        {
            SetMatchState(MatchStateID.PostSwoopStillSelected);
        }
        else if (isInPlace)
        {
            SetMatchState(MatchStateID.Idle);
            if (target.Anchor is { IsKeyhole: true } keyhole)
                CloudDungeon.UnlockCloudDungeon(keyhole.KeyedFogGroupId);
            MergeOrLieDownAlone();
        }
        else
        {
            TryOccupyTargetMetaCellByPushingOccupants_OtherwiseInvalidPlacementDrop();
        }

        RestAt(centre);
        m_userDirectedOnGridSwoop = false;
    }

    public bool SwoopToCell_IsCloseEnoughToForceComplete() =>
        m_targetMetaCell is not null && Vector2.Distance(m_targetMetaCell.Center, Position2D) <= ForceCompleteDistance;

    public void SwoopOffGridTo(float newWorldX, float newWorldY, bool showGreenArrow, bool userDirected)
    {
        m_offGridSwoopTarget = new Vector2(newWorldX, newWorldY);
        m_userDirectedOffGridSwoop = userDirected;
        SetMatchState(MatchStateID.SwoopingToOffGridLocation);
        if (showGreenArrow)
            AddGreenArrow(m_offGridSwoopTarget);
    }

    /// <summary>Takes the target block when nothing is in the way. Its own it keeps, also when the land has died meanwhile.</summary>
    public bool TryOccupyTargetCell()
    {
        if (m_targetMetaCell is null
            || !m_targetMetaCell.CanBeOccupiedBy(this) && !m_targetMetaCell.IsFullyOccupiedBy(this, requireSizeParity: true))
            return false;

        OccupyMetaCell(m_targetMetaCell);
        return true;
    }

    /// <summary>Lies down on like objects, to merge with them.</summary>
    public bool TryOverlapOccupyTargetCell()
    {
        if (m_targetMetaCell?.CanBeOverlapOccupiedBy(this) != true)
            return false;

        OverlapOccupyMetaCell(m_targetMetaCell);
        return true;
    }

    public bool TryOccupyTargetMetaCellByPushingOccupants()
    {
        if (m_targetMetaCell is not { } target || !target.OccupantsCanBePushedOutAndOccupiedBy(this))
            return false;

        var others = target.GetOccupants();
        others?.Remove(this);
        others?.ForEach(static other => other.VacateMetaCell());
        UpdateDragOrClickTargetCell(target, forceOccupyNewTargetImmediately: true);
        others?.ForEach(other => other.ForcePushHomelessObjectToNewLocationOrOrb(target));
        return true;
    }

    public void TryOccupyTargetMetaCellByPushingOccupants_OtherwiseInvalidPlacementDrop()
    {
        if (!TryOccupyTargetMetaCellByPushingOccupants())
            InvalidPlacementDrop();
    }

    /// <summary>Sends the object to a free block by the one that it can't have, or home.</summary>
    public void InvalidPlacementDrop()
    {
        ClearCurrentPushList();
        ClearMatchPartners(); // they were for the place that it can't have
        if (FindBlockBesideOccupant() is { } near)
        {
            SwoopTo(near);
            return;
        }

        AudioManager.Instance.PlayAt(AudioManager.Instance.SFX_InvalidPlacement, DrawnObjectPosition);
        if (m_metaCell is not { } home || !home.IsOverlapObject(this))
        {
            SwoopTo(m_metaCell);
            return;
        }

        VacateMetaCell(); // it only lay over others there
        ForcePushHomelessObjectToNewLocationOrOrb(home);
    }

    /// <summary>Lets an idle dragon start to work on the object that it was dropped on.</summary>
    public void CheckForDropOnMonsterActionTarget(bool showFeedbackTextIfAvailable)
    {
        if (IsAMonster && Idle() && GetDropTarget() is { } target)
            DroppedOnPotentialActionObject(target, showFeedbackTextIfAvailable);
    }

    public void AddGreenArrow(Vector2 target)
    {
        m_greenDownArrow = m_greenDownArrow.OrNone() ?? Create(PrefabDB.kPrefabName_GreenArrowDown);
        if (m_greenDownArrow is null)
            return;

        m_greenDownArrow.SetRootPosition(target);
        ObjectAnim.PlayGreenArrowAppear(m_greenDownArrow);
    }

    public void RemoveGreenArrow()
    {
        if (!m_greenDownArrow.IsAlive())
            return;

        Tween.StopTweensOn(m_greenDownArrow);
        if (m_initialized)
        {
            m_greenDownArrow.DestroyDrawnObject(DeathReasonID.PurposeFulfilled);
        }
        else
        {
            m_greenDownArrow.DestroyDrawnObject_Immediate();
            ErrorSink.Report(
                "Green Arrow Destroyed Immediately. Okay, you know it happens and that this was likely the cause of the bug "
                + "with this object not being in the GUID map. You can remove this message now.");
        }

        m_greenDownArrow = null;
    }

    /// <summary>An object that lies over others to merge with them can't stay there when its partners are lost.</summary>
    private void MergeOrLieDownAlone()
    {
        if (!TryActivateMatch() && m_metaCell?.IsOverlapObject(this) == true && !TryOccupyTargetCell())
            TryOccupyTargetMetaCellByPushingOccupants_OtherwiseInvalidPlacementDrop();
    }

    /// <summary>One step of a swoop. True when it has arrived; then the object stays where it is.</summary>
    private bool StepToward(Vector2 target)
    {
        var way = target - Position2D;
        var step = way * (Stage.Clock.Delta * 60 * SwoopEasing);
        if (step.Length() + ArrivalTolerance >= way.Length())
            return true;

        MoveRootPosition(step);
        return false;
    }

    private void SwoopTo(MetaCell? block)
    {
        UnmarkTarget();
        m_targetMetaCell = block;
        SetMatchState(MatchStateID.SwoopingToCell);
    }

    private void UnmarkTarget()
    {
        RemoveGreenArrow();
        m_targetMetaCell?.UnhighlightAnyRedCells();
    }

    /// <summary>A free block around the occupant below, if it is nearer to that occupant than the object's own block.</summary>
    private MetaCell? FindBlockBesideOccupant()
    {
        const int Rings = 2;
        if (Board.Instance.GetCell(X, Y)?.Occupant?.m_metaCell is not { } occupied)
            return null;

        var isPuzzle = Game.InAnEventArea_Type2_ScorePuzzle;
        var found = FindEmptyBlockNear(occupied, allowOverlapOfCenter: false, isPuzzle ? -1 : Rings, allowStickyCells: !isPuzzle);
        return found is not null && (isPuzzle || m_metaCell is null || found.IsCloserToInCellRingCount(m_metaCell, occupied))
            ? found
            : null;
    }

    /// <param name="centre">The block around which to search.</param>
    /// <param name="allowOverlapOfCenter">Whether the found block may lie on it.</param>
    /// <param name="rings">-1 searches up to the edge of the board.</param>
    /// <param name="allowStickyCells">Also where nothing can be moved any more.</param>
    private MetaCell? FindEmptyBlockNear(MetaCell centre, bool allowOverlapOfCenter, int rings = -1, bool allowStickyCells = true) =>
        Board.Instance.GetEmptyMetaCellNear(centre, allowOverlapOfCenter, rings, Definition.WidthInTiles, Definition.HeightInTiles,
            CellProximitySearchTypeID.PreferCloser, CellAdjacencySearchTypeID.PreferAdjacent, allowDeadCells: false, allowStickyCells);
}
