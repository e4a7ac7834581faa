using System.Numerics;

namespace Quillmere.Effects;

/// <summary>Lets its object drift, and perhaps turn, with the device. Each time it is shown, it begins in the middle.</summary>
public sealed class GyroscopeEffect_TransformMovement : GyroscopeEffect
{
    public bool m_rotateAroundZWithYaw;

    /// <summary>Each from 0 to 360.</summary>
    public Vector3 GyroAngles =>
        Gyroscope?.Attitude is { } angles ? new Vector3(Around(angles.X), Around(angles.Y), Around(angles.Z)) : default;

    protected override void OnEnable()
    {
        if (Gyroscope is null)
            return;

        SceneObject.LocalPosition = Vector3.Zero;
        EnableGyroscope();
    }

    protected override void OnStep()
    {
        SceneObject.LocalPosition += new Vector3(Movement, 0);
        if (m_rotateAroundZWithYaw && Gyroscope is { } gyroscope)
            SceneObject.LocalAngles -= new Vector3(0, 0, gyroscope.RotationRate.Z * ToDegrees);
    }

    protected override void OnDisable() => DisableGyroscope();

    private static float Around(float degrees) => (degrees % 360 + 360) % 360;
}
