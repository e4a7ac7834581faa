/*
 * Samples the tilt in each step and measures it against a rest point that is taken anew whenever
 * the camera stops. OnStep reads the tilt, lets FollowCamera judge whether the camera rests, and
 * then averages the latest deltas. That order matters, because FollowCamera copies Current as the
 * new rest point.
 */
using System.Numerics;
using Quillmere.Core;

namespace Quillmere.Flow;

/// <summary>How far the device has been tilted since the camera came to rest.</summary>
public sealed class Accelerometer : Singleton<Accelerometer>
{
    private const int StillFrames = 3;
    private const int HistoryLength = 10;

    private readonly Timer _cameraStoppedTimer = new(0.5f);
    /// <summary>
    /// One place more than the limit, since OnStep enqueues the eleventh delta before it drops the
    /// oldest.
    /// </summary>
    private readonly Queue<Vector3> _history = new(HistoryLength + 1);
    private Vector2 _cameraPosition;
    private int _framesSinceCameraMovement;
    private bool _hasRestPointOfThisStop;

    /// <summary>The tilt with which it began.</summary>
    public Vector3 RestPoint { get; private set; }

    public Vector3 Current { get; private set; }

    public Vector3 RestDelta => Current - RestPoint;

    /// <summary>The tilt at which the camera came to rest.</summary>
    public Vector3 CameraRestPoint { get; private set; }

    public Vector3 CameraRestDelta => Current - CameraRestPoint;

    public Vector3 CameraRestDeltaSmoothed { get; private set; }

    public float X => Stage.Input.Tilt.X;

    public float Y => Stage.Input.Tilt.Y;

    public float Z => Stage.Input.Tilt.Z;

    /// <summary>
    /// The frame count guards against one long frame that would finish the timer by itself.
    /// </summary>
    public bool CameraConsideredStill => _cameraStoppedTimer.Done && _framesSinceCameraMovement >= StillFrames;

    protected override void OnCreate() => Current = RestPoint = CameraRestPoint = Stage.Input.Tilt;

    protected override void OnStep()
    {
        if (CameraManager.Camera is null)
            return;

        Current = Stage.Input.Tilt;
        FollowCamera(CameraManager.Position2D);
        _history.Enqueue(CameraRestDelta);
        if (_history.Count > HistoryLength)
            _history.Dequeue();

        var sum = Vector3.Zero;
        foreach (var delta in _history)
            sum += delta;
        CameraRestDeltaSmoothed = sum / _history.Count;
    }

    private void FollowCamera(Vector2 position)
    {
        // Any change of position, however small, starts the wait again.
        if (position != _cameraPosition)
        {
            (_cameraPosition, _framesSinceCameraMovement, _hasRestPointOfThisStop) = (position, 0, false);
            _cameraStoppedTimer.Reset();
            return;
        }

        _framesSinceCameraMovement++;
        _cameraStoppedTimer.Update(Stage.Clock.Delta);
        if (_hasRestPointOfThisStop || !CameraConsideredStill)
            return;

        (CameraRestPoint, _hasRestPointOfThisStop) = (Current, true);
        // Old deltas were measured from the previous rest point. OnStep enqueues a zero next, so
        // the average restarts at zero and never divides by an empty count.
        _history.Clear();
    }
}
