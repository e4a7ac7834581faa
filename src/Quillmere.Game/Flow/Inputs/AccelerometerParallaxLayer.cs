using System.Numerics;
using Quillmere.Core;
using Quillmere.Engine;

namespace Quillmere.Flow;

/// <summary>Shifts a layer with the tilt of the device while the camera rests, and leads it back while that moves.</summary>
public sealed class AccelerometerParallaxLayer : Component
{
    public static readonly RangeF K_ACCELEROMETER_CLAMP = new(-1, 1);

    private const float ReturnPerFrame = 0.3f;

    /// <summary>World units for each unit of tilt.</summary>
    public float m_acclerometerSensitivity;

    private Vector3 _start;

    protected override void OnCreate() => _start = SceneObject.LocalPosition;

    protected override void OnLateStep()
    {
        var device = Accelerometer.Instance;
        var tilt = Vector3.Clamp(device.CameraRestDeltaSmoothed, new Vector3(K_ACCELEROMETER_CLAMP.Min),
            new Vector3(K_ACCELEROMETER_CLAMP.Max));
        var shift = device.CameraConsideredStill
            ? tilt * m_acclerometerSensitivity
            : (SceneObject.LocalPosition - _start) * (1 - ReturnPerFrame);
        SceneObject.LocalPosition = _start + shift with { Z = 0 };
    }
}
