/*
 * Averages the last few drag steps into a velocity and moves the object by it in each frame after
 * release, until it is slow enough or would leave the wide bounds. OnDrag fills the queue and
 * stops a running slide, DragReleased starts one, and OnStep carries it out through Displace.
 * SetMomentumActive changes the flag and, where the optimisation is on, the component's Enabled
 * state with it.
 */
using System.Numerics;
using Quillmere.Backend.RemoteConfig;
using Quillmere.Core;
using Quillmere.Engine;

namespace Quillmere.Boards;

/// <summary>Lets an object off the grid slide on after a drag, with the speed of its last steps.</summary>
public sealed class Component_DragMomentum : Component
{
    private const int StepsRemembered = 3;

    private readonly Queue<Vector2> _lastSteps = new(StepsRemembered + 1);
    private readonly Timer _slide = new(2);
    private DrawnObject _drawnObject = null!;

    /// <summary>World units in each frame, whatever its length.</summary>
    private Vector2 _velocity;

    public bool MomentumActive { get; private set; }

    public void OnDrag(Vector2 dragDelta)
    {
        SetMomentumActive(false);
        _lastSteps.Enqueue(dragDelta);
        if (_lastSteps.Count > StepsRemembered)
            _lastSteps.Dequeue();
    }

    public void DragReleased()
    {
        SetMomentumActive(true);
        _slide.Reset();
        _velocity = Vector2.Zero;
        // Dividing inside the loop leaves the velocity at zero when no step was recorded. Steps of
        // 0.3, 0.2 and 0.1 give 0.2.
        foreach (var step in _lastSteps)
            _velocity += step / _lastSteps.Count;
    }

    protected override void OnStart()
    {
        if (Get<DrawnObject>() is { } drawnObject)
        {
            _drawnObject = drawnObject;
            SetMomentumActive(MomentumActive);
            return;
        }

        ErrorSink.Report(
            $"Component_DragMomentum must be added to an object that has a DrawnObject component. Can't find one on {SceneObject.Name}");
        Destroy();
    }

    protected override void OnStep()
    {
        const float KeptEachFrame = 0.9f;
        const float Slowest = 0.0025f;

        if (!MomentumActive)
            return;

        // The factor shrinks as the timer runs down, so the slide dies away faster than by 0.9
        // alone: with half the time left, a frame keeps 0.45 of the speed.
        _velocity *= _slide.PercentLeft * KeptEachFrame;
        Displace(_velocity);
        _slide.Update(Clock.Current.Delta);
        if (_velocity.Length() <= Slowest)
            SetMomentumActive(false);
    }

    private void SetMomentumActive(bool active)
    {
        MomentumActive = active;
        if (EmberfoldAppConfig.UPDATE_OPTIMISATION_ENABLED)
            Enabled = active;
    }

    private void Displace(Vector2 moveBy)
    {
        var position = _drawnObject.Position2D + moveBy;
        // Checked before the move, so a slide that would leave the bounds ends at the last
        // position inside them.
        if (!_drawnObject.Definition.CanDropFarOutOfBounds && !Board.Instance.InWideBounds_WorldSpace(new Vector3(position, 0)))
        {
            SetMomentumActive(false);
            _lastSteps.Clear();
            return;
        }

        _drawnObject.SetRootPosition(position);
        _drawnObject.UpdateZ(forceUpdate: true); // it may be idle by now, and idle objects keep their depth
    }
}
