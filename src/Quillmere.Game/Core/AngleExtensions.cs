using System.Numerics;

namespace Quillmere.Core;

/// <summary>Angles in degrees. The two conversions start from different axes: neither undoes the other.</summary>
public static class AngleExtensions
{
    /// <summary>Measured from the y axis towards x.</summary>
    public static float ToAngle(this Vector2 vector) => MathF.Atan2(vector.X, vector.Y) * 57.29578f;

    /// <summary>Measured from the x axis towards y.</summary>
    public static Vector2 ToDirection(this float degrees)
    {
        var (sin, cos) = MathF.SinCos(degrees * 0.017453292f);
        return new Vector2(cos, sin);
    }

    public static bool HasOneBit(this int value) => BitOperations.IsPow2((uint)value);
}
