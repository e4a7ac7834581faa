/*
 * Reads the kinds of shot from their sheet and hands them out by id. LoadProjectileDefinitions
 * makes one definition for each row that has an id and puts it in the shared Definitions, where
 * TryGetDef finds it. Loading must therefore come before the first look-up, and Reset empties the
 * table again. A definition's own fields are fixed once it is built, while its sounds are kept as
 * references and asked for their clips when a property is read.
 */
using Quillmere.Core;
using Quillmere.Core.Sheets;
using Quillmere.Effects;
using Quillmere.Engine.Sounds;

namespace Quillmere.Boards;

/// <summary>One kind of shot that creatures fire.</summary>
public sealed class ProjectileDefinition
{
    public const string k_DataResourceFileName = "_Data_Projectiles";

    public readonly string ID;
    public readonly string PrefabName;
    public readonly float MoveSpeed;
    public readonly float SecondsToReload;
    public readonly float DamagePerHit;
    public readonly string HitParticleEffectPrefabName;

    /// <summary>How long a loaded shot waits before it is fired.</summary>
    public readonly RangeF SecondsToFireRange;

    public readonly int BulletsPerShot;

    /// <summary>Seconds between the bullets of one shot.</summary>
    public readonly float MultishotDelay;

    private readonly AudioClipBundleRef? _sfxChamberRef;
    private readonly AudioClipBundleRef? _sfxInChamberLoopRef;
    private readonly AudioClipBundleRef? _sfxShootRef;
    private readonly AudioClipBundleRef? _sfxHitTargetRef;

    public ProjectileDefinition(ExcelRow row)
    {
        ID = row["Projectile ID"];
        PrefabName = row["Prefab"];
        MoveSpeed = row["Move Speed"];
        SecondsToReload = row["Reload Seconds"];
        DamagePerHit = row["Damage per Hit"];
        HitParticleEffectPrefabName = row["Hit Effect Prefab"];
        float secondsToFire = row["Seconds to Fire"], deviation = row["Seconds to Fire Deviation"];
        // The deviation goes both ways: 2 seconds with a deviation of 0.5 gives a range from 1.5
        // to 2.5. A deviation of 0 makes both ends equal.
        SecondsToFireRange = new RangeF(secondsToFire - deviation, secondsToFire + deviation);

        // Must be set before the next lines, since HasMultishot reads it; until then it is 0 and
        // the delay would be skipped.
        BulletsPerShot = row["Bullets per Shot"];
        // A delay in the row of a single-bullet shot is ignored and the field stays 0. With
        // several bullets and an empty cell it stays 0 too, and the definition is still made after
        // the report.
        if (HasMultishot && row["Multishot Delay"] is { HasValue: true } delay)
            MultishotDelay = delay;
        else if (HasMultishot)
            ErrorSink.Report($"Projectile Definition has multiple bullets per shot, but no multishot delay is defined: {ID}");

        _sfxChamberRef = Sound("SFX - Chamber");
        _sfxInChamberLoopRef = Sound("SFX - Loop");
        _sfxShootRef = Sound("SFX - Shoot");
        _sfxHitTargetRef = Sound("SFX - Hit");

        // An empty cell gives null, which the sound properties pass on through ?. as no sound.
        AudioClipBundleRef? Sound(string column) => row[column] is { HasValue: true } name ? new AudioClipBundleRef(name) : null;
    }

    public static UberDictionary<string, ProjectileDefinition> Definitions { get; } = new(nameof(Definitions),
        nameof(ProjectileDefinition));

    public bool HasMultishot => BulletsPerShot > 1;

    // Each sound is either a single clip or a bundle from which one is chosen.
    public SoundClip? SFX_Chamber => _sfxChamberRef?.AudioClip;

    public SoundClip? SFX_InChamberLoop => _sfxInChamberLoopRef?.AudioClip;

    public SoundClip? SFX_Shoot => _sfxShootRef?.AudioClip;

    public SoundClip? SFX_HitTarget => _sfxHitTargetRef?.AudioClip;

    public SoundClip[]? SFX_Bundle_Chamber => _sfxChamberRef?.AudioBundleClip;

    public SoundClip[]? SFX_Bundle_InChamberLoop => _sfxInChamberLoopRef?.AudioBundleClip;

    public SoundClip[]? SFX_Bundle_Shoot => _sfxShootRef?.AudioBundleClip;

    public SoundClip[]? SFX_Bundle_HitTarget => _sfxHitTargetRef?.AudioBundleClip;

    public static void LoadProjectileDefinitions()
    {
        // Rows with an empty id are passed over before a definition is built from them.
        foreach (var row in new ExcelTextDatabase(k_DataResourceFileName).Rows)
            if (row["Projectile ID"] is { HasValue: true } id)
                Definitions.Add(id, new ProjectileDefinition(row));
    }

    /// <summary>None for an empty id; an unknown one is reported too.</summary>
    public static ProjectileDefinition? TryGetDef(string id)
    {
        // An empty id counts as no projectile, so it returns before the search and leaves no
        // report.
        if (id.Length == 0)
            return null;
        if (Definitions.TryGetValue(id, out var definition))
            return definition;

        ErrorSink.Report($"Could not find projectile definition with ID: {id}");
        return null;
    }

    internal static void Reset() => Definitions.Clear();
}
