using System.Numerics;
using Quillmere.Analytics.GameEvents;
using Quillmere.Behaviours;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Interface;

namespace Quillmere.Boards;

// What a dragged object does, what it may be dropped on, and how two objects change places.
public partial class DrawnObject
{
    /// <summary>The board has one highlight for drop targets.</summary>
    public static SceneObject? s_dropTargetHighlight
    {
        get => _registries.DropTargetHighlight;
        set => _registries.DropTargetHighlight = value;
    }

    public static DrawnObject? s_dropTargetMostRecentTarget
    {
        get => _registries.DropTarget;
        set => _registries.DropTarget = value;
    }

    public Component_DragMomentum? m_dragMomentum { get; set; }

    /// <summary>Shows what dropping the object there would do, if anything.</summary>
    public virtual bool UpdateDragTargetFeedback(DrawnObject dropTarget) => false;

    public virtual void DroppedOnPotentialActionObject(DrawnObject potentialTarget, bool showFeedbackTextIfAvailable) { }

    public virtual void StartingDrag() { }

    /// <summary>The pointer has moved the object by so much.</summary>
    public void OnDrag(Vector2 dragDelta)
    {
        m_dragMomentum?.OnDrag(dragDelta);
        if (!RequiresCellPlacement)
            CheckForMatchPartners_OffGrid();
        if (EnoughMatchPartners())
            return; // what the merge shows comes first

        if (GetDropTarget() is not { } target || !UpdateDragTargetFeedback(target))
            HideDropTargetHighlightAndInfo();
    }

    public DrawnObject? GetDropTarget()
    {
        var pointer = InputManager.MouseFingerPositionWorldSpace;
        var underPointer = GetDropTargetUnder(new Vector2(pointer.X, pointer.Y));
        return underPointer?.HasActionsAvailable(AutonomyLevelID.UserDirected) == true ? underPointer : GetDropTargetUnder(TopOfPicture);
    }

    private Vector2 TopOfPicture => Position2D + new Vector2(
        m_originalPosition.X * m_restingScale.X, m_originalPosition.Y * m_restingScale.Y + m_originalHeightOffsetToTop);

    /// <summary>The frontmost thing there, else whoever has the cell there. Never this object or a dragon.</summary>
    public DrawnObject? GetDropTargetUnder(Vector2 underThisPoint)
    {
        DrawnObject? nearest = null;
        foreach (var found in Globals.GetObjectsUnderWorldPoint(underThisPoint.X, underThisPoint.Y))
            if (found != this && !found.IsAMonster && !(found.Z >= nearest?.Z))
                nearest = found;
        return nearest ?? Board.Instance.GetCell(underThisPoint.X, underThisPoint.Y)?.Occupant;
    }

    public void ShowDropTargetHighlight(DrawnObject dropTarget, string infoText)
    {
        var name = dropTarget.GetBlueHighlightPrefabName();
        var place = dropTarget.m_root!.Position;
        if (s_dropTargetHighlight.IsAlive() && s_dropTargetHighlight.Name == name)
        {
            s_dropTargetHighlight.Active = true;
            s_dropTargetHighlight.Position = place;
        }
        else
        {
            s_dropTargetHighlight.OrNone()?.Destroy();
            s_dropTargetHighlight = Globals.CreateFromPrefabAt(name, place);
            s_dropTargetHighlight?.Name = name;
        }

        s_dropTargetMostRecentTarget = dropTarget;
        if (!InLevel_UIEventHandler.Exists || InLevel_UIEventHandler.Instance is not { DropTargetInfo: { } info } hud)
            return;

        info.Position = dropTarget.PositionTopCenter;
        hud.DropTargetText?.SetText(infoText);
        info.Active = true;
    }

    public string GetBlueHighlightPrefabName() => HighlightForSize("Blue", "a blue");

    /// <summary>
    /// The player let go of the object. It is on its way to a block already; this sees to the places where it can't stay.
    /// </summary>
    public void PlayerDroppedFromDrag()
    {
        LevelUtils.levelStats.movesCount++;
        m_dragMomentum?.DragReleased();
        if (RequiresCellPlacement && !Board.Instance.InBounds_WorldSpace(Position2D, alsoCheckForNullInternalCells: true))
        {
            SetMatchState(MatchStateID.SwoopingToCell);
            m_userDirectedOnGridSwoop = true;
        }
        else if (!RequiresCellPlacement && !Definition.CanDropFarOutOfBounds
            && !Board.Instance.InWideBounds_WorldSpace(new Vector3(Position2D, 0)))
        {
            Globals.SwoopDropToFreeMetaCell(this);
        }

        CheckForDropOnMonsterActionTarget(showFeedbackTextIfAvailable: true);
        HideDropTargetHighlightAndInfo();
    }

    /// <summary>The pointer carries the object; otherwise it swoops from block to block.</summary>
    public bool Dragging_CanBeMovedMOM() => Idle();

    /// <summary>The player tapped another object while this one was selected: this one merges there, or both change places.</summary>
    public bool TrySwapObjectWith_OrMatchOverlap(DrawnObject? obj)
    {
        if (obj is null)
            return false;

        if (obj == this)
        {
            ErrorSink.Report($"Trying to swap an object with itself: {this}");
            return false;
        }

        if (m_metaCell is null || obj.m_metaCell is not { } place || !RequiresCellPlacement || !obj.RequiresCellPlacement
            || !IsInADraggableState() || !obj.IsInADraggableState())
            return false;

        if (Definition != obj.Definition || !place.CanBeOverlapOccupiedBy(this) || !CheckForEnoughMatchPartnersWithRespectToCell(place))
            return SwapMetaCellsWith(obj);

        UpdateDragOrClickTargetCell(place, createGreenArrowFeedback: true, expectCurrentTargetMetaCellToBeNull: true);
        return true;
    }

    public bool SwapMetaCellsWith(DrawnObject obj)
    {
        if (obj == this)
        {
            ErrorSink.Report($"Trying to run SwapMetaCellsWith() on the same object as itself: {this}");
            return false;
        }

        var (mine, theirs) = (m_metaCell!, obj.m_metaCell!);
        var (lieOverOthers, otherLiesOverOthers) = (mine.IsOverlapObject(this), theirs.IsOverlapObject(obj));
        VacateMetaCell();
        obj.VacateMetaCell();
        if (FindEmptyBlockNear(theirs, allowOverlapOfCenter: true, rings: 0) is not { } place)
        {
            OccupyMetaCell(mine, lieOverOthers);
            obj.OccupyMetaCell(theirs, otherLiesOverOthers);
            return false;
        }

        UpdateDragOrClickTargetCell(place, createGreenArrowFeedback: true, expectCurrentTargetMetaCellToBeNull: true,
            forceOccupyNewTargetImmediately: true);
        obj.ForcePushHomelessObjectToNewLocationOrOrb(mine);
        return true;
    }
}
