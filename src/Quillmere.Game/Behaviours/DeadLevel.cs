using Quillmere.Engine;
using Quillmere.Engine.Drawing;

namespace Quillmere.Behaviours;

/// <summary>One degree of death: how hard the land is to wake, how grey it looks, and what waking it scores.</summary>
public sealed partial class DeadLevel(int level, int hp, float saturation, float brightness, int revivalScore)
{
    public static int s_MaxDeadLevel => Component_FilledWithDeath.LowToHighDeadLevels is [.., var highest] ? highest.Level : 0;

    /// <summary>From 1, the easiest to heal.</summary>
    public readonly int Level = level;

    public readonly int HP = hp;
    public readonly float DeadSaturation = saturation;
    public readonly float DeadBrightness = brightness;
    public readonly int RevivalScore = revivalScore;

    /// <summary>The material that all pictures of one hue share at that level.</summary>
    [Pending]
    public static Material GetSharedMaterialForSpriteAtDeadLevel(SpriteRenderer renderer, DeadLevel level) => renderer.SharedMaterial;
}
