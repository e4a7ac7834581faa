using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Interface;

namespace Quillmere.Boards;

/// <summary>Turns what the player's finger does on the board into selecting, tapping, dragging and sending objects.</summary>
public sealed partial class MasterObjectMover
{
    private static MasterObjectMover? _instance;

    /// <summary>The selected object.</summary>
    private DrawnObject? _activeObject;

    private DrawnObject? _previousObject;

    /// <summary>The press began behind a screen, or has lost the object that it was for.</summary>
    private bool _ignoringInputUntilMouseUp;

    private MasterObjectMover() { }

    public static MasterObjectMover Instance => _instance ??= new MasterObjectMover();

    /// <summary>Tapping one object and then another lets them change places.</summary>
    public static bool AllowTapTapToSwapObjects { get => Instance._swapsOnTap; set => Instance._swapsOnTap = value; }

    /// <summary>Otherwise an object is selected when the finger lifts from it.</summary>
    public static bool MouseDownOnNewObjectAlwaysSelectsNewObject
    {
        get => Instance._selectsOnPress;
        set => Instance._selectsOnPress = value;
    }

    public ObjectMovementStateID State { get; private set; }

    public static DrawnObject? DraggedObject => IsDraggingObject() ? Instance._activeObject : null;

    public static bool HasSelectedObjectAndClickOnDifferentObject() =>
        Instance._activeObject.IsAlive() && PointerIsDown && InputManager.ObjectUnderCursor != Instance._activeObject;

    public static bool IsDraggingObject() => Instance._activeObject.IsAlive() && Instance.State == ObjectMovementStateID.ObjectDragging;

    /// <summary>Presses at the very edge of the screen select nothing.</summary>
    public static bool MainActionResidesInsideSelectionArea()
    {
        const float Edge = 0.035f;
        return InputManager.MouseFingerXPercent is >= Edge and <= 1 - Edge && InputManager.MouseFingerYPercent is >= Edge and <= 1 - Edge;
    }

    /// <summary>The input calls it once a frame in a level, after the touches have been read.</summary>
    public void LateUpdate_Custom()
    {
        if (InputManager.View_HasPriority || IsIgnoringInput() || Game.IsSimulationPaused)
            return;

        var camera = CameraManager.Instance;
        if (camera?.CameraBeingDragged() == true || InputManager.m_fingerCount > 1)
            _playerRecentlyDraggedOrScaled = true;
        else if (_activeObject.IsAlive() || camera?.CameraInPreDragBuffer() != true)
            StepState();
    }

    public void SceneChangeCleanup()
    {
        _activeObject = _previousObject = null;
        _numTaps = 0;
        _playerRecentlyDraggedOrScaled = false;
        State = ObjectMovementStateID.None;
    }

    /// <param name="toDeselect">Any object.</param>
    /// <param name="calledFromDrawnObjectDeselect">The object is being deselected already.</param>
    public void DeselectIfActiveObject(DrawnObject toDeselect, bool calledFromDrawnObjectDeselect)
    {
        if (toDeselect == _activeObject)
            LoseActiveObject(calledFromDrawnObjectDeselect);
    }

    internal static void Reset() => _instance = null;

    private bool IsIgnoringInput()
    {
        if (Game.InLevelOrHome
            && (Game.IsModalShowingInLevel || InLevel_UIEventHandler.Exists && InLevel_UIEventHandler.Instance.IsAnyShopShowing))
        {
            _ignoringInputUntilMouseUp |= PointerIsDown;
            return true;
        }

        if (!_ignoringInputUntilMouseUp)
            return false;

        _ignoringInputUntilMouseUp = PointerIsDown;
        return true;
    }

    private void TrySelectObject(DrawnObject target)
    {
        if (!target.IsInASelectableState())
            return;

        if (_activeObject.IsAlive() && _activeObject != target)
            DeselectActiveObject();
        _activeObject = target;
        RecordOriginalClickPointAndOffset();
        target.Select();
        if (_tapTimer.Done)
            _numTaps = 0; // taps that are far apart are no double tap
        _tapTimer.Reset();
        State = ObjectMovementStateID.ObjectSelected_MouseDown;
    }

    private void DeselectActiveObject(bool calledFromDrawnObjectDeselect = false)
    {
        State = ObjectMovementStateID.None;
        if (_activeObject is not { } deselected)
            return;

        (_previousObject, _activeObject) = (deselected, null);
        if (!calledFromDrawnObjectDeselect && deselected.IsAlive())
            deselected.Deselect(moveCenterForce: true);
    }

    /// <summary>
    /// Lets go of an object that is gone, dies, flies away or has been taken by a merge: moved on, it would never arrive there.
    /// </summary>
    private bool VerifyActiveObject()
    {
        if (_activeObject.IsAlive() && _activeObject.State != MatchStateID.Matching && !_activeObject.IsDying()
            && !_activeObject.IsFlyingToUI())
            return true;

        LoseActiveObject();
        return false;
    }

    /// <summary>An object that goes while it is pressed ends the press, or that would take along what it passes next.</summary>
    private void LoseActiveObject(bool calledFromDrawnObjectDeselect = false)
    {
        _ignoringInputUntilMouseUp |= PointerIsDown && State is ObjectMovementStateID.ObjectDragging
            or ObjectMovementStateID.ObjectSelected_MouseDown or ObjectMovementStateID.ObjectSelected_ReclickMouseDownOnSameObject;
        DeselectActiveObject(calledFromDrawnObjectDeselect);
    }
}
