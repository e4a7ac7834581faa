/*
 * Runs the state machine that gives a press its meaning. StepState is called once a frame and
 * hands over to one method for the current state; that method reads the pointer and sets the next
 * state. A first press selects, a lift makes it a tap, and a later press is sorted by WaitForPress
 * into the same object, another one or none. Most of those presses are decided only at the lift,
 * so that a press which moved the view can be dropped. The tap count and timer are shared by these
 * methods and by TrySelectObject.
 */
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Engine.Inputs;
using Quillmere.Flow;

namespace Quillmere.Boards;

// What a press, a tap and a double tap do in each state.
public sealed partial class MasterObjectMover
{
    /// <summary>A tap ends before it runs out, and so does the second tap of a double tap.</summary>
    private readonly Timer _tapTimer = new(Gesture.TapSeconds);

    /// <summary>
    /// Matters only while _selectsOnPress is false: otherwise WaitForPress selects a new object at
    /// once and PressedOther is not reached.
    /// </summary>
    private bool _swapsOnTap;
    private bool _selectsOnPress = true;
    private int _numTaps;

    /// <summary>The player moved or zoomed the view during the press, which therefore means nothing on the board.</summary>
    private bool _playerRecentlyDraggedOrScaled;

    private static bool PointerIsDown => InputManager.IsDown(KeyInputID.MainAction);

    /// <summary>
    /// An active scroll lock lifts the rule that presses at the edge of the screen do not count.
    /// </summary>
    private static bool MainActionDownInsideSelectionArea =>
        PointerIsDown && (Game.Instance?.ScrollLockActive == true || MainActionResidesInsideSelectionArea());

    private void StepState()
    {
        // The tap time stands still in the other states, such as a drag.
        if (State is ObjectMovementStateID.None or ObjectMovementStateID.ObjectSelected_MouseDown
            or ObjectMovementStateID.ObjectSelected_NoMouseDown or ObjectMovementStateID.ObjectSelected_ReclickMouseDownOnSameObject)
            _tapTimer.Update(Clock.Current.Delta);
        // Past this check the handlers may rely on a living _activeObject. The two states left out
        // have none, because deselection has cleared it.
        if (State is not (ObjectMovementStateID.None or ObjectMovementStateID.ObjectSwapTriggered_MouseStillDown) && !VerifyActiveObject())
            return;

        switch (State)
        {
            case ObjectMovementStateID.None: WithoutSelection(); break;
            case ObjectMovementStateID.ObjectSelected_MouseDown: JustSelected(); break;
            case ObjectMovementStateID.ObjectSelected_NoMouseDown: WaitForPress(); break;
            case ObjectMovementStateID.ObjectSelected_ReclickMouseDownOnSameObject: PressedAgain(); break;
            case ObjectMovementStateID.ObjectSelected_ReclickMouseDownOnNothingSelectable: PressedElsewhere(); break;
            case ObjectMovementStateID.ObjectSelected_ReclickMouseDownOnNewSelectableObject: PressedOther(); break;
            case ObjectMovementStateID.MonsterSelected_ReclickMouseDownOnNonMonster: PressedWithDragon(); break;
            case ObjectMovementStateID.ObjectDragging: Drag(); break;
            case ObjectMovementStateID.ObjectSwapTriggered_MouseStillDown:
                // The object has been let go already. Waiting for the lift keeps the same press
                // from selecting what now lies under the finger.
                if (!PointerIsDown)
                    State = ObjectMovementStateID.None;
                break;
            default: ErrorSink.Report($"ERROR. Unhandled state in MasterObjectMover: {State}"); break;
        }
    }

    private void WithoutSelection()
    {
        // A held finger counts, not just a new press, so it can slide onto an object and select
        // it.
        if (!MainActionDownInsideSelectionArea)
            return;

        if (InputManager.ObjectUnderCursor is { } target)
            TrySelectObject(target);
        if (InputManager.InputJustPressed(KeyInputID.MainAction)) // a finger that stays would pile up notices
            CheckForTouchingDeadLand();
    }

    private void JustSelected()
    {
        if (PointerIsDown)
        {
            TryInitiatingObjectDrag();
            return;
        }

        State = ObjectMovementStateID.ObjectSelected_NoMouseDown;
        // A press that moved too far or lasted too long selects the object but is no tap.
        if (MovedFarEnoughToInitiateDrag() || _tapTimer.Done)
            return;

        _numTaps++;
        // Two taps count as double only on the object selected before. That happens when a slow
        // second tap let the object go and a quick third one selects it again: the count goes from
        // 1 to 2 here. In other cases this is a single tap.
        if (_activeObject != _previousObject || !CheckForDoubleTapOn(_activeObject!))
        {
            _numTaps = 1;
            _activeObject!.Tapped();
        }

        _tapTimer.Reset();
    }

    private void WaitForPress()
    {
        if (!PointerIsDown)
            return;

        // A press at the edge is treated as one on nothing, so it cannot take hold of the selected
        // object again.
        var target = MainActionDownInsideSelectionArea ? InputManager.ObjectUnderCursor : null;
        if (target == _activeObject)
        {
            RecordOriginalClickPointAndOffset();
            State = ObjectMovementStateID.ObjectSelected_ReclickMouseDownOnSameObject;
            return;
        }

        // Clears what an earlier movement of the view left behind, so that only movement during
        // this press can cancel it.
        _playerRecentlyDraggedOrScaled = false;
        // Comes before the test for selectable objects, so a selected monster can be directed at a
        // target that cannot itself be selected.
        if (!_selectsOnPress && _activeObject!.IsAMonster && target is { IsAMonster: false })
            State = ObjectMovementStateID.MonsterSelected_ReclickMouseDownOnNonMonster;
        else if (target?.IsInASelectableState() != true)
            State = ObjectMovementStateID.ObjectSelected_ReclickMouseDownOnNothingSelectable;
        else if (_selectsOnPress)
            TrySelectObject(target);
        else
            State = ObjectMovementStateID.ObjectSelected_ReclickMouseDownOnNewSelectableObject;
        ResetTapCountAndTimer();
    }

    private void PressedAgain()
    {
        if (PointerIsDown)
        {
            TryInitiatingObjectDrag();
            return;
        }

        if (_tapTimer.Done)
        {
            _tapTimer.Reset(); // it only lets go, but may be the first of two
        }
        else
        {
            // The first tap left the count at 1, so a second within the tap time makes it 2 and
            // calls DoubleTapped instead of Tapped. Either way the object is deselected
            // afterwards.
            _numTaps++;
            if (!CheckForDoubleTapOn(_activeObject!))
                _activeObject!.Tapped();
        }

        DeselectActiveObject();
    }

    private void PressedElsewhere()
    {
        if (PointerIsDown)
            return;

        if (_playerRecentlyDraggedOrScaled)
            KeepSelection();
        else
            SendToPointer();
    }

    private void PressedOther()
    {
        if (PointerIsDown)
            return;

        // The target is read again at the lift. If the finger has left all objects, the state
        // changes to a press on nothing, and the next step sends the selected object to the
        // pointer.
        if (_playerRecentlyDraggedOrScaled)
            KeepSelection();
        else if (_swapsOnTap)
            SwapWithObjectUnderPointer();
        else if (InputManager.ObjectUnderCursor is { } target)
            TrySelectObject(target);
        else
            State = ObjectMovementStateID.ObjectSelected_ReclickMouseDownOnNothingSelectable;
    }

    private void PressedWithDragon()
    {
        // The attack does not wait for the lift: it starts as soon as the finger is over an enemy,
        // even if it slid there. Elsewhere the press ends like one on an empty place.
        if (InputManager.ObjectUnderCursor is { IsAnEnemy: true } enemy)
        {
            _activeObject!.AsMonster!.InitiatePlayerDirectedAttackOn(enemy);
            DeselectActiveObject();
        }
        else
        {
            PressedElsewhere();
        }
    }

    private void KeepSelection()
    {
        _playerRecentlyDraggedOrScaled = false;
        State = ObjectMovementStateID.ObjectSelected_NoMouseDown;
        ResetTapCountAndTimer();
    }

    private void ResetTapCountAndTimer()
    {
        _numTaps = 0;
        _tapTimer.Reset();
    }

    /// <summary>
    /// The caller raises the count first. A double tap clears it, so a third quick tap starts a new
    /// pair, and a late tap clears it too. The timer starts again in each case.
    /// </summary>
    private bool CheckForDoubleTapOn(DrawnObject tapped)
    {
        var isDoubleTap = !_tapTimer.Done && _numTaps == 2;
        if (isDoubleTap)
            tapped.DoubleTapped();
        if (isDoubleTap || _tapTimer.Done)
            _numTaps = 0;
        _tapTimer.Reset();
        return isDoubleTap;
    }

    /// <summary>Dead land says how much life it lacks, in levels only when nothing can heal it.</summary>
    private static void CheckForTouchingDeadLand()
    {
        // Outside home, event and challenge areas, only a cell with immune death responds.
        if (InputManager.CellUnderCursor is { Dead: true, DeathComponent: { } death }
            && (Game.InAHomeArea || Game.InAnEventArea || Game.InAChallengeArea || death.IsImmune))
            death.TryShowMeterFromPlayerTouch();
    }
}
