using System.Numerics;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Engine;

namespace Quillmere.Flow;

/// <summary>The game leads the camera: after a thing, or to a place.</summary>
public sealed partial class CameraManager
{
    /// <summary>The part of the way that is left which a glide covers in 1/60 s.</summary>
    private const float UsualGlide = 0.075f;

    private const float Arrived = 0.01f;

    private float _glide = UsualGlide;
    private DrawnObject? _target;
    private Vector2 _focus;

    /// <summary>Brings the goal to another point than the middle of the screen.</summary>
    private Vector2 _centreOffset;

    private Action? _onArrival;

    public void SetFollowTarget(DrawnObject? target, bool useGlide)
    {
        if (isLocked)
            return;

        if (!target.IsAlive())
        {
            ErrorSink.Report("Requesting the camera to follow a null object in CameraManager.SetFollowTarget().");
            return;
        }

        _target = target;
        State = useGlide ? CameraStateID.GlideToFollowTarget : CameraStateID.Follow;
        _centreOffset = default;
    }

    public void ClearFollowTarget()
    {
        _target = null;
        if (State is CameraStateID.GlideToFollowTarget or CameraStateID.Follow)
            State = CameraStateID.Idle;
        _centreOffset = default;
    }

    public void CenterOn(DrawnObject? target)
    {
        if (!target.IsAlive())
        {
            ErrorSink.Report("Requesting the camera to center on a null object in CameraManager.CenterOn().");
            return;
        }

        _target = target;
        State = CameraStateID.JumpToObject;
        _centreOffset = default;
    }

    public void CenterAt(float worldX, float worldY)
    {
        _focus = Reachable(worldX, worldY);
        State = CameraStateID.JumpToPosition;
        _centreOffset = default;
    }

    /// <summary><see cref="CenterAt"/> takes effect in the late step; this is for whoever needs the view before that.</summary>
    public void FinishJump()
    {
        if (State == CameraStateID.JumpToPosition)
            JumpToPosition();
    }

    public void SwoopTo(float worldX, float worldY) => SwoopTo(worldX, worldY, 0, 0, 0, 0);

    /// <summary>
    /// Glides until the point lies in the middle of what the margins leave of the screen; those on the right and above are negative.
    /// </summary>
    public void SwoopTo(float worldX, float worldY, int screenLeftXDeltaPx, int screenRightXDeltaPx, int screenBottomYDeltaPx,
        int screenTopYDeltaPx)
    {
        State = CameraStateID.GlideToPosition;
        _focus = Reachable(worldX, worldY);
        SetCameraCenterOffset(screenLeftXDeltaPx, screenRightXDeltaPx, screenBottomYDeltaPx, screenTopYDeltaPx);
    }

    /// <param name="worldX">The place.</param>
    /// <param name="worldY">The place.</param>
    /// <param name="onTransitionComplete">Called once when the camera arrives, or has reached its bounds.</param>
    /// <param name="swoopSpeed">The part of the way that is left which the camera covers in 1/60 s.</param>
    public void SwoopTo(float worldX, float worldY, Action? onTransitionComplete, float swoopSpeed)
    {
        _onArrival = onTransitionComplete;
        MoveTo(Vector2.Clamp(Position2D, Globals.Vec2(bounds.Min), Globals.Vec2(bounds.Max))); // outside them it would give its goal up
        SwoopTo(worldX, worldY);
        _glide = swoopSpeed;
    }

    public void SetCameraCenterOffset(int screenLeftXDeltaPx, int screenRightXDeltaPx, int screenBottomYDeltaPx, int screenTopYDeltaPx)
    {
        var screen = Stage.Screen;
        var x = screenLeftXDeltaPx + (screenRightXDeltaPx + screen.Width - screenLeftXDeltaPx) / 2;
        var y = screenBottomYDeltaPx + (screenTopYDeltaPx + screen.Height - screenBottomYDeltaPx) / 2;
        _centreOffset = ToWorld(screen.Size / 2) - ToWorld(new Vector2(x, y));
        if (LockedToHorizontal)
            _centreOffset.Y = 0;
        if (State == CameraStateID.Follow)
            State = CameraStateID.GlideToFollowTarget; // or it would jump to the new point
    }

    private Vector2 Reachable(float worldX, float worldY) => new(worldX, LockedToHorizontal ? HorizontalLockYPos : worldY);

    private void GlideToTarget()
    {
        if (!_target.IsAlive())
            ClearFollowTarget();
        else if (!CheckForDrag() && GlideTo(CentreOf(_target), UsualGlide))
            State = CameraStateID.Follow;
    }

    private void Follow()
    {
        if (!_target.IsAlive())
        {
            ClearFollowTarget();
            return;
        }

        MoveTo(CentreOf(_target) + _centreOffset);
        CheckForDrag();
    }

    private void JumpToTarget()
    {
        if (_target.IsAlive())
            MoveTo(CentreOf(_target) + _centreOffset);
        State = CameraStateID.Idle;
    }

    private void JumpToPosition()
    {
        MoveTo(_focus + _centreOffset);
        State = CameraStateID.Idle;
    }

    private void GlideToPosition()
    {
        if (GlideTo(_focus, _glide))
            EndGlide();
    }

    private void EndGlide()
    {
        var tell = _onArrival;
        (State, _centreOffset, _glide, _onArrival) = (CameraStateID.Idle, default, UsualGlide, null);
        tell?.Invoke(); // may send the camera on at once
    }

    /// <summary>True on arrival.</summary>
    private bool GlideTo(Vector2 goal, float glide)
    {
        goal += _centreOffset;
        var share = MathF.Min(Clock.Current.Delta / Clock.StepSeconds * glide, 1);
        var from = Reachable(X, Y); // a shake takes it off its line
        var place = from + (goal - from) * share;
        var hasArrived = Vector2.Distance(place, goal) <= Arrived;
        MoveTo(hasArrived ? goal : place);
        return hasArrived;
    }

    private static Vector2 CentreOf(DrawnObject target) => Globals.Vec2(target.DrawnCenter);

    private void MoveTo(Vector2 place) => SceneObject.Position = new Vector3(place, Z);
}
