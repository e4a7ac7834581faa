using Quillmere.Engine;
using Quillmere.Engine.Drawing;

namespace Quillmere.Effects;

/// <summary>How the colours of a picture are changed: a turn of the hue in degrees, saturation and brightness.</summary>
public readonly record struct HSV(float H, float S, float V)
{
    public const float V_WHITE = 10;
    public const float V_BLACKOUT = -1;

    public static readonly HSV BrightWhite = new(0, 1, V_WHITE);
    public static readonly HSV Blackout = new(0, 0, V_BLACKOUT);

    /// <summary>What tinted materials are copied from; it changes nothing itself.</summary>
    public static Material HSV_Material { get; } = new();

    /// <summary>Goes on beyond both ends. The hue runs as a plain number, not the shorter way round.</summary>
    public static HSV GetLerpSnapshot(HSV start, HSV end, float percentComplete) => new(
        start.H + (end.H - start.H) * percentComplete,
        start.S + (end.S - start.S) * percentComplete,
        start.V + (end.V - start.V) * percentComplete);

    public static HSV GetLerpSnapshot(HSV start, HSV end, float lerpTimeElapsed, float totalLerpTime) =>
        GetLerpSnapshot(start, end, lerpTimeElapsed / totalLerpTime);

    /// <summary>How the first picture at or below an object is tinted; none without a picture.</summary>
    public static HSV? ExtractFrom(SceneObject obj) =>
        obj.FindBelow<SpriteRenderer>(includeInactive: true) is { } sprite ? ExtractFrom(sprite.SharedMaterial) : null;

    public static HSV ExtractFrom(Material material) => new(material.Hue * 360, material.Saturation, material.Value);

    public void ApplyTo(Material material) => (material.Hue, material.Saturation, material.Value) = (H / 360, S, V);
}
