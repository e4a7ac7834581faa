/*
 * Swaps the materials of the sprites at or below an object for one shared copy, moves that copy
 * from a start tint to an end tint, and puts their own materials back when the component is
 * destroyed. FlashWhite and NudgeHue read the present tint first and end on it, while Flash takes
 * both tints from its caller.
 */
using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;

namespace Quillmere.Effects;

/// <summary>
/// Lets an object flash for a moment, and then gives its pictures their own colours back. A second flash waits for nobody: it is left out.
/// </summary>
public sealed class Flasher : Component
{
    public const float k_FLASH_FAST = 0.15f;

    private readonly List<(SpriteRenderer Sprite, Material Own)> _sprites = [];
    /// <summary>
    /// One copy for all the sprites, so that a single ApplyTo in each step recolours them together.
    /// </summary>
    private readonly Material _shown = HSV.HSV_Material.Copy();
    private HSV _start;
    private HSV _end;
    private float _seconds;
    private float _elapsed;

    public static void FlashWhite(DrawnObject? rootOfTargetObj) => FlashWhite(rootOfTargetObj.OrNone()?.SceneObject);

    public static void FlashWhite(SceneObject? rootOfTargetObj)
    {
        if (FindColours(rootOfTargetObj) is { } own)
            Flash(rootOfTargetObj, own with { V = HSV.V_WHITE }, own, k_FLASH_FAST);
    }

    public static void NudgeHue(DrawnObject? rootOfTargetObj, bool flashAlso) => NudgeHue(rootOfTargetObj.OrNone()?.SceneObject, flashAlso);

    /// <summary>Half way round the circle of hues and back.</summary>
    public static void NudgeHue(SceneObject? rootOfTargetObj, bool flashAlso)
    {
        // A hue of 30 starts at 210 and runs back down to 30, since the lerp takes hues as plain
        // numbers.
        if (FindColours(rootOfTargetObj) is { } own)
            Flash(rootOfTargetObj, own with { H = own.H + 180, V = flashAlso ? own.V + 0.5f : own.V }, own, k_FLASH_FAST);
    }

    public static bool IsFlashing(SceneObject? obj) => obj.IsAlive() && obj.Has<Flasher>();

    public static void Flash(SceneObject? rootOfTargetObj, HSV startingHSV, HSV targetHSV, float seconds)
    {
        if (rootOfTargetObj.IsAlive())
            rootOfTargetObj.Add<Flasher>().Init(startingHSV, targetHSV, seconds);
    }

    public void Init(HSV startingHSV, HSV targetHSV, float seconds)
    {
        (_start, _end, _seconds) = (startingHSV, targetHSV, seconds);
        _start.ApplyTo(_shown);
        foreach (var sprite in SceneObject.GetAllBelow<SpriteRenderer>(includeInactive: true))
        {
            if (sprite.SharedMaterial.Additive)
                continue; // light has no colours to change

            _sprites.Add((sprite, sprite.SharedMaterial));
            sprite.SharedMaterial = _shown;
        }
    }

    protected override void OnStep()
    {
        // Asked before time is added, so the end tint stays for one step before the materials go
        // back. With 0 seconds it also keeps the division below from being reached.
        if (_elapsed >= _seconds)
        {
            Destroy();
            return;
        }

        _elapsed += Stage.Clock.Delta;
        HSV.GetLerpSnapshot(_start, _end, Math.Min(_elapsed / _seconds, 1)).ApplyTo(_shown);
    }

    /// <summary>Pictures that were tinted anew meanwhile keep that.</summary>
    protected override void OnDestroy()
    {
        foreach (var (sprite, own) in _sprites)
            if (sprite.SharedMaterial == _shown)
                sprite.SharedMaterial = own;
    }

    /// <summary>
    /// Null for an object that is gone, flashing already or without a picture. Read during a flash,
    /// the passing tint would be taken for its own.
    /// </summary>
    private static HSV? FindColours(SceneObject? obj) => obj.IsAlive() && !IsFlashing(obj) ? HSV.ExtractFrom(obj) : null;
}
