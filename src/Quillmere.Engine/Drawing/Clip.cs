using System.Numerics;

namespace Quillmere.Engine.Drawing;

/// <summary>A window in the picture plane, in world units: what shares it is cut off at its edges. The panel that owns it keeps it up to date.</summary>
public sealed class Clip
{
    public Vector2 Min { get; private set; }

    public Vector2 Max { get; private set; }

    /// <summary>Grows with every change: drawings compare it.</summary>
    public int Version { get; private set; }

    public void Set(Vector2 min, Vector2 max)
    {
        if (min == Min && max == Max)
            return;

        (Min, Max) = (min, max);
        Version++;
    }
}
