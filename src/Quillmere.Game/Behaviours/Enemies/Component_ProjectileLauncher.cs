/*
 * Loads shots at its own place and fires them at targets that are added and removed from outside.
 * After Init, OnStep runs the states: Off begins a burst as soon as there is a target,
 * RoundChambered waits and fires, Reloading waits and begins the next burst. BeginBurst sets the
 * count, Chamber creates the shot, and TryFire hands it over to a target drawn at random. Losing
 * the last target leads back to Off through CheckForNoTargets, which also destroys a shot still
 * loaded.
 */
using System.Numerics;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Flow;

namespace Quillmere.Behaviours;

/// <summary>
/// Sits where a creature's shots leave it. While it has targets it loads a shot, waits, fires it or a burst, and reloads.
/// </summary>
public sealed class Component_ProjectileLauncher : Component
{
    private readonly List<DrawnObject> _targets = [];
    private DrawnObject _owner = null!;
    private ProjectileDefinition? _kind;
    private Timer _shotTimer = new();
    private Timer _burstTimer = new();
    private Timer _reloadTimer = new();
    private Component_Projectile? _chambered;
    private int _shotsLeftInBurst;
    private bool _isInBurst;

    public ProjectileLauncherStateID State { get; private set; }

    public bool HasTargets => _targets.Count > 0;

    protected override void OnStep()
    {
        // Off with targets gets through, since that is where a burst begins. The pause also stops
        // the timers below.
        if (_kind is null || State == ProjectileLauncherStateID.Off && !HasTargets || Game.IsSimulationPaused)
            return;

        switch (State)
        {
            case ProjectileLauncherStateID.Off:
                BeginBurst(_kind);
                break;
            case ProjectileLauncherStateID.Reloading:
                _reloadTimer.Update(Stage.Clock.Delta);
                if (_reloadTimer.Done)
                    BeginBurst(_kind);
                break;
            case ProjectileLauncherStateID.RoundChambered:
                StepChambered(_kind);
                break;
            default:
                ErrorSink.Report($"Unhandled state in ProjectileLauncher: {State}");
                break;
        }
    }

    /// <summary>For an owner whose kind shoots.</summary>
    public void Init(DrawnObject owner)
    {
        (_owner, _kind) = (owner, owner.Definition.ProjectileDef_BasicAttack!);
        _shotTimer = new Timer(_kind.SecondsToFireRange);
        _reloadTimer = new Timer(_kind.SecondsToReload);
        _burstTimer = new Timer(_kind.MultishotDelay);
    }

    public void StartShootingAt(DrawnObject target)
    {
        // A target must be listed once: Remove takes out one entry, so a second would go on being
        // shot at after StopShootingAt.
        if (_targets.Contains(target))
            ErrorSink.Report($"Trying to target something that's already a target: {target}");
        else
            _targets.Add(target);
    }

    public void StopShootingAt(DrawnObject target)
    {
        _targets.Remove(target);
        CheckForNoTargets();
    }

    public void StopShooting()
    {
        _targets.Clear();
        CheckForNoTargets();
    }

    /// <summary>Without a target the loaded shot is thrown away.</summary>
    public void CheckForNoTargets()
    {
        if (HasTargets)
            return;

        State = ProjectileLauncherStateID.Off;
        _chambered.OrNone()?.Shot.DestroyDrawnObject(DeathReasonID.PurposeFulfilled);
        _chambered = null;
    }

    /// <summary>One that is gone is no target any longer.</summary>
    public bool VerifyTarget(DrawnObject target)
    {
        if (target.IsAlive())
            return true;

        StopShootingAt(target);
        return false;
    }

    private void BeginBurst(ProjectileDefinition kind)
    {
        (_isInBurst, _shotsLeftInBurst) = (false, kind.BulletsPerShot);
        Chamber(kind);
    }

    private void Chamber(ProjectileDefinition kind)
    {
        if (_chambered.IsAlive())
        {
            ErrorSink.Report("Trying to chamber a round in ProjectileLauncher when there was already one chambered.");
            State = ProjectileLauncherStateID.RoundChambered;
            return;
        }

        var shot = DrawnObject.Create(kind.PrefabName);
        if (shot?.Get<Component_Projectile>() is not { } projectile)
        {
            ErrorSink.Report(shot is null
                ? $"The shot {kind.PrefabName} can't be created."
                : $"Projectile prefab needs a Component_Projectile component added to it: {kind.PrefabName}");
            shot?.DestroyDrawnObject_Immediate(DeathReasonID.Error);
            // Dropping the targets puts the state at Off; with targets left, OnStep would try the
            // same prefab again at each step.
            StopShooting();
            return;
        }

        _chambered = projectile;
        projectile.Init(kind);
        shot.m_root!.SetParent(SceneObject, keepPlace: false);
        shot.SetLocalRootPosition(Vector2.Zero);
        State = ProjectileLauncherStateID.RoundChambered;
        projectile.Chambered();
    }

    private void StepChambered(ProjectileDefinition kind)
    {
        _chambered.OrNone()?.Shot.SetLocalRootPosition(Vector2.Zero);
        // The first shot of a burst waits SecondsToFireRange, the later ones MultishotDelay.
        var pause = _isInBurst ? _burstTimer : _shotTimer;
        pause.Update(Stage.Clock.Delta);
        // A failed draw leaves the timer run out, so the next step draws again at once if targets
        // are left.
        if (pause.Going || !TryFire())
            return;

        // With BulletsPerShot at 3 the count goes 3, 2, 1: two shots load a successor, the third
        // leads to the reload. A count of 1 or less gives a single shot.
        if (_shotsLeftInBurst > 1)
        {
            _shotsLeftInBurst--;
            _isInBurst = true;
            _burstTimer.Reset();
            Chamber(kind);
            return;
        }

        State = ProjectileLauncherStateID.Reloading;
        _reloadTimer.Reset();
        // BeginBurst doesn't restart this timer, so it is made ready here; otherwise the next
        // burst would fire with no wait.
        _shotTimer.Reset();
    }

    /// <summary>When the target that was drawn is gone, the shot stays for the next draw.</summary>
    private bool TryFire()
    {
        if (Globals.RandomElement(_targets) is not { } target || !VerifyTarget(target))
            return false;

        if (_chambered.OrNone() is { Shot.m_root: { } root } projectile)
        {
            root.SetParent(null);
            root.LocalScale = Vector3.One; // its owner may have been mirrored or squashed
            projectile.ShootAt(target);
            ObjectAnim.PlayBeingFiredProjectile(_owner, target);
        }

        // Reached even when the loaded shot had died, so that the burst or the reload goes on
        // instead of waiting for a shot that is gone.
        _chambered = null;
        return true;
    }
}
