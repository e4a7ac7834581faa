using System.Numerics;
using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Engine.Sounds;
using Quillmere.Flow;

namespace Quillmere.Effects;

/// <summary>
/// Plays what the first minutes of a level need once where nobody sees or hears it: then its templates are read and its sounds rendered,
/// and the first merge is as quick as all others.
/// </summary>
public static class Rehearsal
{
    private static readonly Vector3 _farAway = new(5000, 5000, 0);

    private static readonly string[] _effects =
    [
        PrefabDB.kPrefabName_Particles_MatchLow, PrefabDB.kPrefabName_Particles_TileRestored,
        PrefabDB.kPrefabName_Particles_HitByLifeParticle, PrefabDB.kPrefabName_Particles_FogCleared,
        PrefabDB.kPrefabName_Particles_HarvestActivity, PrefabDB.kPrefabName_Particles_EarthImpact,
    ];

    /// <summary>What every first scene shows, and takes longest to paint.</summary>
    private static readonly string[] _kit = ["panel", "card", "ribbon", "bubble", "button", "button-round", "button-close", "bar-currency"];

    /// <summary>While the game loads. Everything ends by itself.</summary>
    public static void Play()
    {
        Stage.Current.Content.Pictures.PaintAhead(Stage.Current, "cloud-bank", "map-sheet?from=0"); // one strip reads the map for all
        Stage.Current.Content.Pictures.PaintAhead(Stage.Current, _kit);
        foreach (var effect in _effects)
            Globals.CreateFromPrefabAt(effect, _farAway);
        FloatingText.CreateChainText("Misc/Combo_2A", 2, _farAway);
        FloatingText.CreateDeathHealedPointsText(1, FloatingTextManager.Instance.PointsAmountPrefabs[0], _farAway);

        var sounds = AudioManager.Instance;
        SoundClip?[] heardFirst =
        [
            .. sounds.SFX_Bundle_Match3_Object, .. sounds.SFX_Bundle_LifeParticleHit, .. sounds.SFX_Bundle_DropFromCarryHitGround,
            sounds.SFX_SelectObject1, sounds.SFX_InvalidPlacement, sounds.SFX_ReviveDeadLand, sounds.SFX_ObjectGrowsOrMiscAppears,
            sounds.SFX_FogUnitCleared,
        ];
        foreach (var clip in heardFirst)
            clip?.Prepare();
    }
}
