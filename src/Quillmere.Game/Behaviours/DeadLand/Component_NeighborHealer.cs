/*
 * Takes its object through the states of NeighborHealStateID: a long countdown, the pulse, a short
 * countdown, the healing of the neighbours. OnStart, Tapped and NeighborWasHealed set it going,
 * and OnStep carries it on. State is set only in Change, which also decides whether the component
 * steps. Both countdowns share _delay, which starts with the long wait and is set to the short one
 * by Ring.
 */
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Flow;

namespace Quillmere.Behaviours;

/// <summary>
/// Wakes with its land or with a neighbour's, waits a while or for a tap, and then wakes all four neighbours and is gone.
/// </summary>
public sealed class Component_NeighborHealer : Component
{
    private const float SecondsToWait = 10;
    private const float SecondsFromPulseToHealing = 0.75f;

    private readonly Timer _delay = new(SecondsToWait);
    private DrawnObject _bell = null!;

    public NeighborHealStateID State { get; private set; }

    public bool IsSelfHealed => !_bell.Dead;

    /// <summary>Goes off at once, unless it is doing so already.</summary>
    public void Tapped()
    {
        // Once the pulse is due, further taps do nothing. What is left of the long wait does not
        // matter, for Ring sets the timer anew.
        if (State is NeighborHealStateID.NotStarted or NeighborHealStateID.CountDownBeforeVFX)
            Change(NeighborHealStateID.PlayVFX);
    }

    /// <summary>Land beside it has come back to life.</summary>
    public void NeighborWasHealed()
    {
        // On living land the countdown has its own start in OnStart, and a neighbour must not set
        // a later state back to it.
        if (_bell.IsDying() || IsSelfHealed)
            return;

        HealSelf();
        Change(NeighborHealStateID.CountDownBeforeVFX);
    }

    protected override void OnCreate() => _bell = Get<DrawnObject>()!;

    protected override void OnStart()
    {
        // Null fails this pattern as an icon does. Both lose the component below, but only null is
        // reported.
        if (_bell is { IsIcon: false })
        {
            // A tap or a neighbour may have changed State before the start, and that choice
            // stands. Setting NotStarted again is not idle: it switches the steps off while the
            // land is dead.
            if (State == NeighborHealStateID.NotStarted)
                Change(IsSelfHealed ? NeighborHealStateID.CountDownBeforeVFX : NeighborHealStateID.NotStarted);
            return;
        }

        if (_bell is null)
            ErrorSink.Report("Component_NeighborHealer couldn't find DrawnObject.");
        Enabled = false;
        Destroy();
    }

    protected override void OnStep()
    {
        // The timer is not updated either, so a pause lengthens the wait instead of using it up.
        if (Game.IsSimulationPaused || _bell.IsDying())
            return;

        if (State == NeighborHealStateID.PlayVFX)
        {
            Ring();
            return;
        }

        _delay.Update(Stage.Clock.Delta);
        if (_delay.Going)
            return;

        // Past the pulse, only the two countdowns step, so the other branch means CountDownToHeal.
        if (State == NeighborHealStateID.CountDownBeforeVFX)
            Change(NeighborHealStateID.PlayVFX);
        else
            HealNeighbors();
    }

    private void Change(NeighborHealStateID state)
    {
        State = state;
        Enabled = state is not (NeighborHealStateID.NotStarted or NeighborHealStateID.Done);
    }

    private void Ring()
    {
        Globals.CreateFromPrefabAt(PrefabDB.kPrefabName_Particles_NeighborHealBurst, _bell.m_root!.Position);
        AudioManager.Instance.PlayAt(AudioManager.Instance.SFX_ActivateNeighborHealerWoosh, _bell.SceneObject);
        _delay.Set(SecondsFromPulseToHealing);
        Change(NeighborHealStateID.CountDownToHeal);
    }

    private void HealNeighbors()
    {
        if (!_bell.TrySetToSetToDying(DeathReasonID.PurposeFulfilled))
            return; // a merge may be about to take it; if not, it heals when it is free again

        // The sound needs a true result; without an anchor or with nothing healed it stays silent,
        // and the state still becomes Done.
        if (_bell.m_metaCell?.Anchor?.TryInfiniteHealNeighbors() == true)
            AudioManager.Instance.PlayAt(AudioManager.Instance.SFX_ActivateNeighborHealer, _bell.SceneObject);
        Change(NeighborHealStateID.Done);
    }

    private void HealSelf()
    {
        if (_bell.m_metaCell is not { } block)
            ErrorSink.Report($"Neighbor Healer had a null meta cell. {_bell}");
        else if (block.Area != 1)
            ErrorSink.Report($"Neighbor Healer had a meta cell with area not 1. This case is not handled yet. {_bell}, {block}");
        else
            block.Anchor?.TryInstantHeal();
    }
}
