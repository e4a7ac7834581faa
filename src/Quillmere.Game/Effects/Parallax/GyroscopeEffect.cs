using System.Numerics;
using Quillmere.Devices;
using Quillmere.Engine;
using Quillmere.Flow;

namespace Quillmere.Effects;

/// <summary>Base of what moves when the device is turned. Without a gyroscope it switches itself off.</summary>
public abstract class GyroscopeEffect : Component
{
    public float m_xMovementPerDegreeRotation = 1;
    public float m_yMovementPerDegreeRotation = 1;

    public float GyroPitchRate => Gyroscope?.RotationRate.X ?? 0;

    public float GyroRollRate => -Gyroscope?.RotationRate.Y ?? 0;

    protected static IGyroscope? Gyroscope => Device.Current.Gyroscope;

    /// <summary>Turns a rate into the degrees of this frame.</summary>
    protected float ToDegrees => Stage.Clock.Delta * Globals.k_RadiansToDegrees;

    protected Vector2 Movement =>
        new Vector2(GyroRollRate * m_xMovementPerDegreeRotation, GyroPitchRate * m_yMovementPerDegreeRotation) * ToDegrees;

    protected override void OnStart()
    {
        EnableGyroscope();
        Enabled = Gyroscope is not null;
    }

    public void EnableGyroscope() => Gyroscope?.IsOn = true;

    public void DisableGyroscope() => Gyroscope?.IsOn = false;
}
