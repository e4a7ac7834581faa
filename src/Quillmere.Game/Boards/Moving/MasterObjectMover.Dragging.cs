/*
 * Moves the selected object, either along with a held finger or to a place or object that was
 * tapped. A press becomes a drag in TryInitiatingObjectDrag once the finger has moved far enough,
 * and Drag then runs in each step until the finger lifts. SendToPointer and
 * SwapWithObjectUnderPointer handle taps made while something is selected. These paths share the
 * selected object and State with the rest of the class, and the pixel offset must be recorded at
 * the press before a drag can use it.
 */
using System.Numerics;
using Quillmere.Core;
using Quillmere.Engine.Inputs;
using Quillmere.Flow;

namespace Quillmere.Boards;

// How the selected object follows the finger, or goes where the player taps.
public sealed partial class MasterObjectMover
{
    /// <summary>In pixels: where the selected object was taken hold of.</summary>
    private Vector2 _originalClickPoint;

    /// <summary>In pixels: from the finger to the object, so that it does not jump under the finger.</summary>
    private Vector2 _originalClickPointOffsetFromRoot;

    /// <summary>
    /// Called at each press on the object. With the object at pixel (300, 200) and the finger at
    /// (290, 195) the offset is (10, 5), which Drag adds to the finger again. Without a camera the
    /// former offset stays.
    /// </summary>
    private void RecordOriginalClickPointAndOffset()
    {
        _originalClickPoint = InputManager.MouseFingerPosition;
        if (_activeObject is null)
            ErrorSink.Report("MasterObjectMover::RecordOriginalClickPointAndOffset() was called with a null m_activeObject. "
                + "This should not happen. If you have any details about what happened, please send them to Odell.");
        else if (CameraManager.Camera is { } camera)
            _originalClickPointOffsetFromRoot = camera.WorldToScreen(_activeObject.Position2D) - _originalClickPoint;
    }

    private bool MovedFarEnoughToInitiateDrag() => Gesture.IsDrag(_originalClickPoint, InputManager.MouseFingerPosition);

    private void TryInitiatingObjectDrag()
    {
        if (!_activeObject!.IsInADraggableState() || !MovedFarEnoughToInitiateDrag())
            return;

        State = ObjectMovementStateID.ObjectDragging;
        // InHand switches itself off once the object is neither selected nor on its way, so each
        // drag has to enable it again.
        _activeObject.SceneObject.GetOrAdd<InHand>().Enabled = true;
        _activeObject.StartingDrag();
        Drag(); // a flick may be over in the next frame
    }

    /// <summary>
    /// An object that lies in cells leaves the finger with its first new block; from then on it swoops from block to block.
    /// </summary>
    private void Drag()
    {
        var dragged = _activeObject!;
        if (!PointerIsDown)
        {
            dragged.PlayerDroppedFromDrag();
            DeselectActiveObject();
            return;
        }

        var pixel = InputManager.MouseFingerPosition
            + new Vector2(_originalClickPointOffsetFromRoot.X.CutToInt(), _originalClickPointOffsetFromRoot.Y.CutToInt());
        // Without a camera or a world point the object stays where it is for this frame, and the
        // drag goes on.
        if (CameraManager.Camera?.ScreenToWorld(pixel) is not { } point)
            return;

        if (dragged.RequiresCellPlacement && Board.Instance.InBounds_WorldSpace(point, alsoCheckForNullInternalCells: true))
            SendToBlock(dragged, Board.Instance.GetMetaCell_CenteredOn(point.X, point.Y, dragged, errorIfOverNullCell: false),
                showsArrow: false);
        // Asked only after the block was updated, because a swoop begun there may mean that the
        // finger must no longer place the object.
        if (!dragged.Dragging_CanBeMovedMOM())
            return;

        // Taken before the move, since afterwards the object lies at the point and the difference
        // would be zero.
        var displacement = point - dragged.Position2D;
        dragged.SetRootPosition(point);
        dragged.OnDrag(displacement);
    }

    /// <summary>The player tapped a place: the selected object goes there if it fits.</summary>
    private void SendToPointer()
    {
        var sent = _activeObject!;
        var point = InputManager.MouseFingerPositionWorldSpace;
        var square = Board.MapWorldToGrid(new Vector2(point.X, point.Y));
        // A tap off the board keeps the selection. A tap on the board ends it further down, even
        // when the object could not be sent.
        if (!Board.Instance.InBounds(square.X.CutToInt(), square.Y.CutToInt(), alsoCheckForNullInternalCells: true))
        {
            State = ObjectMovementStateID.ObjectSelected_NoMouseDown;
            ResetTapCountAndTimer();
            return;
        }

        if (!sent.RequiresCellPlacement)
        {
            if (sent.IsInADraggableState() && sent.Dragging_CanBeMovedMOM())
                sent.SwoopOffGridTo(point.X, point.Y, showGreenArrow: true, userDirected: true);
        }
        else if (sent.IsInADraggableState()
            && Board.Instance.GetMetaCell_CenteredOn(point.X, point.Y, sent, errorIfOverNullCell: false) is { } block
            && block.CanBeOccupiedBy(sent) && !block.IsFullyOccupiedBy(sent, requireSizeParity: true))
        {
            SendToBlock(sent, block, showsArrow: true);
        }

        DeselectActiveObject();
        ResetTapCountAndTimer();
    }

    /// <summary>
    /// A null block is passed on to the object as it is. The state is read only after that call, so
    /// the swoop is marked as the player's only if the object is in fact swooping to a cell.
    /// </summary>
    private static void SendToBlock(DrawnObject sent, MetaCell? block, bool showsArrow)
    {
        sent.UpdateDragOrClickTargetCell(block, showsArrow);
        if (sent.State == MatchStateID.SwoopingToCell)
            sent.m_userDirectedOnGridSwoop = true;
    }

    private void SwapWithObjectUnderPointer()
    {
        // The object is read when the finger lifts, so it may differ from the one that was
        // pressed. The swap attempt comes last in its condition because it acts on the board.
        var target = InputManager.ObjectUnderCursor;
        if (target is null || target == _activeObject)
        {
            KeepSelection();
        }
        else if (target.Definition.Draggable && target.RequiresCellPlacement && _activeObject!.RequiresCellPlacement
            && _activeObject.TrySwapObjectWith_OrMatchOverlap(target))
        {
            DeselectActiveObject();
            // Must follow the deselection, which sets the state to None.
            State = ObjectMovementStateID.ObjectSwapTriggered_MouseStillDown;
        }
        else
        {
            TrySelectObject(target);
        }
    }
}
