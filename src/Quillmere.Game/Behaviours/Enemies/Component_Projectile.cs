/*
 * Flies a launched shot at one target and harms that target on arrival. The launcher calls Init,
 * then Chambered while the shot waits, then ShootAt, which adds the flight component. Until that
 * component exists OnStep does nothing; afterwards it watches the target, the time in flight and
 * the arrival. Its endings go through Kill, which destroys the board object.
 */
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Sounds;
using Quillmere.Flow;

namespace Quillmere.Behaviours;

/// <summary>A shot: it waits in its launcher, then flies after its target until it hits.</summary>
public sealed class Component_Projectile : Component
{
    private const float LongestFlight = 60;
    private const float Scatter = 0.2f;
    private const float Acceleration = 100;

    private readonly Timer _lifetime = new(LongestFlight);
    private ProjectileDefinition _kind = null!;
    private DrawnObject? _target;
    private Component_BurstToTarget? _flight; // none until it is fired

    /// <summary>The board object that flies.</summary>
    public DrawnObject Shot { get; private set; } = null!;

    protected override void OnStep()
    {
        if (_flight is null || Game.IsSimulationPaused)
            return;

        _lifetime.Update(Stage.Clock.Delta);
        // Checked before arrival, so a shot whose target is gone, or that has flown for 60
        // seconds, vanishes without doing damage.
        if (!VerifyTarget() || _lifetime.Done)
            Kill();
        else if (_flight.ReachedTarget())
            Hit(_target!);
    }

    public void Init(ProjectileDefinition definition) => (_kind, Shot) = (definition, Get<DrawnObject>()!);

    public void Chambered()
    {
        AudioManager.Instance.PlayAt(Choose(_kind.SFX_Bundle_Chamber, _kind.SFX_Chamber), SceneObject);
        var hum = Choose(_kind.SFX_Bundle_InChamberLoop, _kind.SFX_InChamberLoop);
        AudioManager.Instance.LoopAt(hum, SceneObject, killSoundWhenSourceDies: true);
    }

    public void ShootAt(DrawnObject target)
    {
        _target = target;
        // The target may have gone between choice and shot; the shot is then destroyed without
        // ever getting a flight.
        if (!VerifyTarget())
        {
            Kill();
            return;
        }

        _flight = SceneObject.Add<Component_BurstToTarget>();
        _flight.Init(target.SceneObject, Shot.m_root!.Position, -Scatter, Scatter, Acceleration, _kind.MoveSpeed);
        Shot.ForceUpdateZ = true;
        AudioManager.Instance.PlayAt(Choose(_kind.SFX_Bundle_Shoot, _kind.SFX_Shoot), target.DrawnObjectPosition);
    }

    public bool VerifyTarget() => _target.IsAlive();

    public void Kill() => Shot.DestroyDrawnObject(DeathReasonID.ReachedTarget);

    /// <summary>
    /// A bundle wins over the single clip whenever there is one, even if both are set.
    /// </summary>
    private static SoundClip? Choose(SoundClip[]? bundle, SoundClip? single) =>
        bundle is null ? single : AudioBundle.GetClip(bundle, BundlePlayTypeID.Random);

    private void Hit(DrawnObject target)
    {
        // Read before the damage, because DoDamage may destroy the target and the sound still
        // needs a place.
        var place = target.DrawnObjectPosition;
        if (_kind.HitParticleEffectPrefabName.Length > 0)
            Globals.CreateFromPrefabAt(_kind.HitParticleEffectPrefabName, place);
        if (target.IsInAKillableState()) // a thing that broke in the middle of a merge would give its pieces and the merge's output
        {
            ObjectAnim.PlayObjectHitByProjectile(target);
            target.DoDamage(_kind.DamagePerHit);
        }

        AudioManager.Instance.PlayAt(Choose(_kind.SFX_Bundle_HitTarget, _kind.SFX_HitTarget), place);
        Kill();
    }
}
