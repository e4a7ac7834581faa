using System.Numerics;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Engine;

namespace Quillmere.Flow;

/// <summary>The player drags the ground; let go, it glides on for a while.</summary>
public sealed partial class CameraManager
{
    /// <summary>How far the pointer has to go before the ground follows.</summary>
    private const float BufferInches = 0.15f;

    private const int HistoryLength = 4;

    /// <summary>Seconds that the camera glides on after a drag.</summary>
    public float residualDragTime = 2;

    private readonly Timer _glideTime = new(1);
    private readonly Queue<Vector3> _history = new(HistoryLength + 1);
    private Vector3 _speedAtRelease;
    private Vector2 _pressedAt;

    public static IReadOnlyDictionary<SceneID, float> s_residualDragTimesPerScene { get; } = new Dictionary<SceneID, float>
    {
        [SceneID.Scene_Level] = 0.5f,
        [SceneID.Scene_WorldMap] = 1.5f,
    };

    /// <summary>True when the player has just put a finger on the ground.</summary>
    private bool CheckForDrag()
    {
        if (InputManager.View_HasPriority || !InputManager.InputJustPressed(KeyInputID.MainAction) || IsPressForMover())
            return false;

        _target = null;
        State = CameraStateID.PreDragBuffer;
        _centreOffset = default;
        _pressedAt = InputManager.MouseFingerPosition;
        _history.Clear();
        return true;
    }

    /// <summary>The press takes hold of a thing on the board.</summary>
    private static bool IsPressForMover() =>
        InputManager.allowDrag
        && InputManager.ObjectUnderCursor?.IsInADraggableState() == true
        && !MasterObjectMover.HasSelectedObjectAndClickOnDifferentObject()
        && MasterObjectMover.MainActionResidesInsideSelectionArea();

    private void WaitForDrag()
    {
        if (InputManager.InputJustReleased(KeyInputID.MainAction))
            State = CameraStateID.Idle;
        else if (!isLocked && InputManager.ScreenToInches(Vector2.Distance(_pressedAt, InputManager.MouseFingerPosition)) >= BufferInches)
            State = CameraStateID.Drag;
    }

    private void Drag()
    {
        DisplaceCamera(-InputManager.MouseFingerFrameDisplacementWorldSpace);
        if (!InputManager.InputJustReleased(KeyInputID.MainAction))
            return;

        State = CameraStateID.DragResidual;
        _glideTime.Set(residualDragTime);
        _speedAtRelease = MeanOfHistory();
    }

    /// <summary>The frame of the release is left out: a finger rarely stands still while it is lifted.</summary>
    private Vector3 MeanOfHistory()
    {
        var counted = _history.Count - 1;
        if (counted < 1)
            return default;

        var sum = Vector3.Zero;
        while (_history.Count > 1)
            sum += _history.Dequeue();
        return sum / counted;
    }

    private void GlideOn()
    {
        const float LeastSpeed = 0.0025f;
        if (CheckForDrag())
            return;

        if (_glideTime.Done)
        {
            State = CameraStateID.Idle;
            return;
        }

        var speed = _speedAtRelease * MathF.Pow(_glideTime.PercentLeft, 3);
        DisplaceCamera(speed);
        _glideTime.Update(Clock.Current.Delta);
        if (speed.Length() <= LeastSpeed)
            State = CameraStateID.Idle;
    }

    private void DisplaceCamera(Vector3 moveBy)
    {
        var place = Position + moveBy;
        SceneObject.Position = LockedToHorizontal ? place with { Y = HorizontalLockYPos } : place;
        if (State != CameraStateID.Drag)
            return;

        _history.Enqueue(LockedToHorizontal ? moveBy with { Y = 0 } : moveBy);
        if (_history.Count > HistoryLength)
            _history.Dequeue();
    }

    /// <summary>A thing that is held near the edge of the screen pushes the camera on.</summary>
    private void ScrollAtEdges()
    {
        if (isLocked || !MasterObjectMover.IsDraggingObject())
            return;

        const float ScreensPerSecond = 0.55f;
        var push = new Vector2(Push(InputManager.MouseFingerXPercent), Push(InputManager.MouseFingerYPercent));
        if (push == Vector2.Zero)
            return;

        var pixels = push * (Clock.Current.Delta * ScreensPerSecond * Stage.Screen.Width);
        DisplaceCamera(new Vector3(pixels * (ScreenSizeInWorldCoords.X / Stage.Screen.Width), 0));

        // 0 up to the edge zone, then up to 1 (or down to -1) at the edge itself.
        static float Push(float share)
        {
            const float EdgeShare = 0.075f;
            return share < EdgeShare ? (share - EdgeShare) / EdgeShare : share > 1 - EdgeShare ? (share - 1 + EdgeShare) / EdgeShare : 0;
        }
    }
}
