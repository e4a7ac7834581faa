using System.Numerics;

namespace Quillmere.Devices;

/// <summary>Tells how the device is being turned.</summary>
public interface IGyroscope
{
    /// <summary>One switch for all who read it.</summary>
    bool IsOn { get; set; }

    /// <summary>In radians a second, about each axis.</summary>
    Vector3 RotationRate { get; }

    /// <summary>In degrees.</summary>
    Vector3 Attitude { get; }
}
