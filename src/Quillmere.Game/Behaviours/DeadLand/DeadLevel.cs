using Quillmere.Core;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;

namespace Quillmere.Behaviours;

/// <summary>One degree of death: how hard the land is to wake, how grey it looks, and what waking it scores.</summary>
public sealed class DeadLevel(int level, int hp, float saturation, float brightness, int revivalScore)
{
    /// <summary>From 1, the easiest to heal.</summary>
    public readonly int Level = level;

    public readonly int HP = hp;
    public readonly float DeadSaturation = saturation;
    public readonly float DeadBrightness = brightness;
    public readonly int RevivalScore = revivalScore;

    private readonly Dictionary<float, Material> _materialsByHue = [];

    public static int s_MaxDeadLevel => Component_FilledWithDeath.LowToHighDeadLevels is [.., var highest] ? highest.Level : 0;

    /// <summary>The material that all pictures of one hue share at that level.</summary>
    public static Material GetSharedMaterialForSpriteAtDeadLevel(SpriteRenderer renderer, DeadLevel level) =>
        level.GetSharedMaterialForHSV(renderer.SharedMaterial.Hue);

    public static void PrintSharedMaterialCount()
    {
        var count = 0;
        foreach (var level in Component_FilledWithDeath.LowToHighDeadLevels)
            count += level._materialsByHue.Count;
        Reports.Info($"Total Shared Dead Materials: {count}");
    }

    /// <param name="hue">The turn that the picture has while it is alive.</param>
    public Material GetSharedMaterialForHSV(float hue)
    {
        if (_materialsByHue.TryGetValue(hue, out var known))
            return known;

        var made = HSV.HSV_Material.Copy();
        (made.Hue, made.Saturation, made.Value) = (hue, DeadSaturation, DeadBrightness);
        _materialsByHue.Add(hue, made);
        if (DEBUG.PrintSharedDeadMaterialCounts)
            PrintSharedMaterialCount();
        return made;
    }

    public bool UsesMaterial(Material? material) => material is not null && _materialsByHue.ContainsValue(material);
}
