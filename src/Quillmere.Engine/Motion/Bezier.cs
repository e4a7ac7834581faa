using System.Numerics;

namespace Quillmere.Engine.Motion;

/// <summary>A cubic curve: it leaves the start towards the first control point and reaches the end from the second.</summary>
public readonly record struct Bezier(Vector3 Start, Vector3 NearStart, Vector3 NearEnd, Vector3 End)
{
    public Vector3 At(float t)
    {
        var rest = 1 - t;
        return rest * rest * rest * Start + 3 * rest * rest * t * NearStart + 3 * rest * t * t * NearEnd + t * t * t * End;
    }

    /// <summary>Which way the curve runs there; the length means nothing.</summary>
    public Vector3 DirectionAt(float t)
    {
        var rest = 1 - t;
        return rest * rest * (NearStart - Start) + 2 * rest * t * (NearEnd - NearStart) + t * t * (End - NearEnd);
    }
}
