using Quillmere.Behaviours;
using Quillmere.Core;
using Quillmere.Engine;

namespace Quillmere.Boards;

// The state of an object, what it does in each, and what it allows others to do.
public partial class DrawnObject
{
    private MatchStateID _matchState;

    public Timer? m_deathTimer { get; set; }

    public Timer? m_harvestTimeoutTimer { get; set; }

    public Timer? m_autoTapTimer { get; set; }

    public Timer? m_tapRechargeTimer { get; set; }

    public DeathReasonID m_deathReason { get; set; }

    /// <summary>Dies at once instead of shrinking.</summary>
    public bool m_instakillOverride { get; set; }

    public bool m_didFirstIdleUpdate { get; set; }

    public MatchStateID State => _matchState;

    public MatchStateID MatchState => _matchState;

    /// <summary>Sets the state and wakes the object.</summary>
    public void SetMatchState(MatchStateID state)
    {
        _matchState = state;
        WakeUp();
    }

    public bool Idle() => _matchState == MatchStateID.Idle;

    public bool IsDying() => _matchState is MatchStateID.Dying or MatchStateID.Death;

    public bool IsFlyingToUI() => _matchState == MatchStateID.FlyingToUI;

    public bool HasSavablePosition() => _matchState is not (MatchStateID.Icon or MatchStateID.DrawOnly);

    [Pending]
    public bool HasActiveTimers() => false;

    [Pending]
    public void UpdateLifetimeAndTimers() { }

    /// <summary>Starts to shrink, and dies at the end. False when the state forbids it.</summary>
    /// <param name="reason">Why; it decides what is dropped.</param>
    /// <param name="instakillOverride">Dies in the next frame without shrinking.</param>
    /// <param name="timeToShrinkAndDie">Seconds.</param>
    [Pending]
    public bool TrySetToSetToDying(DeathReasonID reason, bool instakillOverride = false, float timeToShrinkAndDie = 0.5f) => false;

    [Pending]
    public void TrySwitchToSwooping() { }

    [Pending]
    public bool IsInASelectableState() => false;

    [Pending]
    public bool IsInADraggableState() => false;

    [Pending]
    public bool InTappableState() => false;

    /// <param name="ignoreSellable">Leaves out what the kind says.</param>
    [Pending]
    public bool IsInASellableState(bool ignoreSellable) => false;

    [Pending]
    public bool IsInAKillableState() => false;

    [Pending]
    public bool CanDieFromTimeoutRightNow() => false;

    [Pending]
    public bool ShouldCheckForSpriteFlip() => false;

    [Pending]
    public bool CanLoseLifetimeRightNow() => false;

    [Pending]
    public bool CanSpawnObjectsRightNow() => false;

    [Pending]
    public virtual bool ShouldSave() => false;

    [Pending]
    public virtual bool CanBringHome() => false;

    [Pending]
    public bool BeingIsAttackable() => false;

    /// <summary>Idle and not on dead land.</summary>
    [Pending]
    public bool AvailableForGeneralUse() => false;

    [Pending]
    public bool Build_IsAvailable() => false;

    [Pending]
    public bool WorkOnIsAvailable() => false;

    [Pending]
    public bool Harvest_IsAvailable(AutonomyLevelID autonomyLevel) => false;

    /// <summary>A dragon can break, harvest or build the object now.</summary>
    [Pending]
    public bool HasActionsAvailable(AutonomyLevelID autonomyLevel) => false;
}
