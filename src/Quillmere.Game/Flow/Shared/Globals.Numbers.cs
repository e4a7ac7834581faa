/*
 * Offers small stateless helpers for numbers and vectors: cutting, blending, smooth curves and
 * repeatable noise. CoherentNoise builds on the others: it takes IntegerNoise at two neighbouring
 * whole numbers and mixes them with Lerp, weighted by SCurve_Quintic.
 */
using System.Numerics;
using Quillmere.Core;
using Quillmere.Engine;

namespace Quillmere.Flow;

/// <summary>Arithmetic, curves and noise.</summary>
public sealed partial class Globals
{
    public const float k_FloatPrecision = 0.00000001f;
    public const float k_DegreesToRadians = 0.017453292f;
    public const float k_RadiansToDegrees = 57.29578f;

    /// <summary>
    /// Cuts toward zero: with 2 places, 2.789 goes to 278.9, 278 and then 2.78, and -2.789 gives
    /// -2.78. decimalPlaces must not be negative, or power becomes 0.
    /// </summary>
    public static float Truncate(float f, int decimalPlaces)
    {
        var power = MathF.Truncate(MathF.Pow(10, decimalPlaces));
        return MathF.Truncate(f * power) / power;
    }

    public static bool IsEven(int num) => (num & 1) == 0;

    /// <summary>False for every negative number.</summary>
    public static bool IsOdd(int num) => num % 2 == 1;

    public static float GetRemainder(float f) => MathF.Abs(f) - MathF.Floor(MathF.Abs(f));

    public static bool IsFloatNearZero(float f) => f is > -k_FloatPrecision and < k_FloatPrecision;

    public static float Lerp(float a, float b, float weight) => b * weight + (1 - weight) * a;

    public static double LerpDouble(double a, double b, double weight) => b * weight + (1 - weight) * a;

    public static float SCurve_Cubic(float x) => x * x * (3 - 2 * x);

    public static float SCurve_Quintic(float x) => x * x * x * (x * (x * 6 - 15) + 10);

    /// <summary>The same value between -1 and 1 for the same number, without any visible pattern.</summary>
    public static float IntegerNoise(int seed)
    {
        unchecked
        {
            var n = seed ^ (seed >> 13);
            // The mask clears the sign bit after any overflow, so hash / 1073741824 lies between 0
            // and 2. Seed 0 gives hash 1376312589 and a result of about -0.28.
            var hash = (n * (n * n * 60493 + 19990303) + 1376312589) & 0x7FFFFFFF;
            return 1 - hash / 1073741824f;
        }
    }

    /// <summary>Glides from one <see cref="IntegerNoise"/> to the next.</summary>
    public static float CoherentNoise(float seed)
    {
        // Rounding down also works below zero: -0.25 lies between -1 and 0, with 0.75 going into
        // the curve.
        var floor = MathF.Floor(seed);
        var i = floor.CutToInt();
        return Lerp(IntegerNoise(i), IntegerNoise(i + 1), SCurve_Quintic(seed - floor));
    }

    public static Vector3 Vec3(Vector2 v) => new(v, 0);

    public static Vector2 Vec2(Vector3 v) => new(v.X, v.Y);

    /// <summary>Depth is left out.</summary>
    public static float DistanceBetween(SceneObject obj1, SceneObject obj2) => Vector2.Distance(Vec2(obj1.Position), Vec2(obj2.Position));
}
