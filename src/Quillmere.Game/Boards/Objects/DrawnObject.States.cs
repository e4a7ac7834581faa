/*
 * Keeps the state of an object and runs the step that belongs to it. OnStep picks the update for
 * the current state and then advances the timers; SetMatchState wakes the object for this, and
 * SleepWithoutTimers lets it rest when no timer is going. Death takes two stages:
 * TrySetToSetToDying sets the state, the reason and the time to shrink, and UpdateDying later
 * destroys the object and may drop loot. CanLoseLifetimeRightNow and CanBringHome compare states
 * by their order, so the order of MatchStateID counts.
 */
using System.Numerics;
using Quillmere.Behaviours;
using Quillmere.Core;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Progress;

namespace Quillmere.Boards;

// The state of an object, what it does in each, and what it allows others to do.
public partial class DrawnObject
{
    private const float SecondsToShrinkAndDie = 0.5f;

    private MatchStateID _matchState;

    /// <summary>
    /// Counts the lifetime of kinds that die after a time, and later the seconds of shrinking for
    /// any kind that shrinks. TrySetToSetToDying then overwrites what was left of the lifetime.
    /// </summary>
    public Timer? m_deathTimer { get; set; }

    public Timer? m_harvestTimeoutTimer { get; set; }

    public Timer? m_autoTapTimer { get; set; }

    public Timer? m_tapRechargeTimer { get; set; }

    public DeathReasonID m_deathReason { get; set; }

    /// <summary>Dies at once instead of shrinking.</summary>
    public bool m_instakillOverride { get; set; }

    /// <summary>
    /// Until this is set, the next idle step also updates the depth, finishes what a save left open
    /// and looks for a merge.
    /// </summary>
    public bool m_didFirstIdleUpdate { get; set; }

    /// <summary>Something else takes its place when it has died.</summary>
    private bool LeavesLoot => Definition.DeathLootTable is not null
        && m_deathReason is DeathReasonID.LifeTimedOut or DeathReasonID.HarvestedAway or DeathReasonID.Tapped;

    /// <summary>Not on the board, but in the interface or as a mere picture.</summary>
    private bool IsOnlyShown => _matchState is MatchStateID.Icon or MatchStateID.DrawOnly;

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

    public bool HasSavablePosition() => !IsOnlyShown;

    /// <summary>
    /// These timers advance in OnStep, so an object with one of them going must not fall asleep.
    /// </summary>
    public bool HasActiveTimers() => m_deathTimer is { Going: true } || m_tapRechargeTimer is { Going: true }
        || m_autoTapTimer is { Going: true } || m_harvestTimeoutTimer is { Going: true };

    public void TrySwitchToSwooping()
    {
        if (_matchState is MatchStateID.Idle or MatchStateID.PostSwoopStillSelected)
            SetMatchState(MatchStateID.SwoopingToCell);
    }

    /// <summary>Starts to shrink, and dies at the end. False when the state forbids it.</summary>
    /// <param name="reason">Why; it decides what is dropped.</param>
    /// <param name="instakillOverride">Dies in the next frame without shrinking.</param>
    /// <param name="timeToShrinkAndDie">Seconds.</param>
    public bool TrySetToSetToDying(DeathReasonID reason, bool instakillOverride = false, float timeToShrinkAndDie = SecondsToShrinkAndDie)
    {
        // An object that is dying already is refused, so its first reason and its timer stand.
        if (!CanDieFromTimeoutRightNow())
            return false;

        SetMatchState(MatchStateID.Dying);
        m_deathReason = reason;
        if (s_dropTargetMostRecentTarget == this)
            HideDropTargetHighlightAndInfo();
        // An override set earlier stays, even if this call doesn't ask for one.
        m_instakillOverride |= instakillOverride;
        // No time is set in this case; UpdateDying tests the same two conditions and ignores
        // whatever m_deathTimer still holds.
        if (m_instakillOverride || Definition.InstaDeathOnDie)
            return true;

        (m_deathTimer ??= new Timer()).Set(timeToShrinkAndDie);
        ObjectAnim.PlayDieFromTimeout(this);
        return true;
    }

    public bool IsInASelectableState() =>
        _matchState is MatchStateID.Idle or MatchStateID.SwoopingToCell or MatchStateID.SwoopingToOffGridLocation
            or MatchStateID.PostSwoopStillSelected or MatchStateID.ReservedForMatchRecheck or MatchStateID.Keyhole
        && Definition is { Selectable: true } && !SceneObject.Has<Component_FilledWithDeath>() && !SceneObject.Has<Component_KeyObject>();

    /// <summary>On sticky land a thing can only merge where it is.</summary>
    public bool IsInADraggableState() => IsInASelectableState() && Definition.Draggable && m_metaCell?.Anchor is not { IsSticky: true };

    /// <summary>
    /// Lists the states that forbid a tap, so a new state allows it unless it is added here.
    /// </summary>
    public bool InTappableState() => _matchState is not (MatchStateID.BeingCarried or MatchStateID.FlyingToUI
        or MatchStateID.Dying or MatchStateID.Death or MatchStateID.Icon or MatchStateID.DrawOnly);

    /// <param name="ignoreSellable">Leaves out what the kind says.</param>
    public bool IsInASellableState(bool ignoreSellable) =>
        this.IsAlive() && _matchState != MatchStateID.Dying && IsInAKillableState()
        && (ignoreSellable || Definition.GetIsSellable(Game.InAnEventArea))
        && !Game.InAnEventArea_Type2_ScorePuzzle && m_root is { IsActiveInScene: true };

    /// <summary>
    /// Dying still counts as killable, which is why IsInASellableState rules it out separately.
    /// </summary>
    public bool IsInAKillableState() => _matchState is not (MatchStateID.BeingCarried or MatchStateID.ReservedForMatch
        or MatchStateID.Matching or MatchStateID.Death or MatchStateID.Icon or MatchStateID.DrawOnly);

    /// <summary>Whatever the reason for dying.</summary>
    public bool CanDieFromTimeoutRightNow() => _matchState is MatchStateID.Idle or MatchStateID.SwoopingToCell
        or MatchStateID.SwoopingToOffGridLocation or MatchStateID.PostSwoopStillSelected or MatchStateID.ReservedForMatchRecheck
        or MatchStateID.FlyingToUI;

    public bool ShouldCheckForSpriteFlip() => CanDieFromTimeoutRightNow();

    /// <summary>
    /// States that come after ReservedByEnemy in MatchStateID stop the lifetime. In a score puzzle
    /// it stands still too, except for kinds that belong to the interface.
    /// </summary>
    public bool CanLoseLifetimeRightNow() =>
        _matchState <= MatchStateID.ReservedByEnemy && _matchState != MatchStateID.BeingCarried
        && !Dead && (!Game.InAnEventArea_Type2_ScorePuzzle || Definition.IsUIKindOfObject);

    public bool CanSpawnObjectsRightNow() => (BeingIsAttackable() || _matchState == MatchStateID.ReservedForMatchRecheck) && !Dead;

    /// <summary>
    /// A dying object is saved if it still has loot to leave, so that the loot isn't lost, or if it
    /// is an unsummoned monster. One that was just sold is not, as Sold is no reason for loot. The
    /// arm with LeavesLoot has to stay above the general one for Dying.
    /// </summary>
    public virtual bool ShouldSave() => Verify() && Definition is { Saves: true } && _matchState switch
    {
        MatchStateID.BeingCarried or MatchStateID.Icon or MatchStateID.DrawOnly => false,
        MatchStateID.Dying when LeavesLoot => true, // it dies once more when it is loaded
        MatchStateID.Dying or MatchStateID.Death => IsAMonster && m_deathReason == DeathReasonID.UnSummoned,
        _ => true,
    };

    /// <summary>
    /// CanTakeHome is needed for both halves of the state test: anything up to FlyingToUI in the
    /// order of MatchStateID, and Keyhole.
    /// </summary>
    public virtual bool CanBringHome() => _matchState is <= MatchStateID.FlyingToUI or MatchStateID.Keyhole && Definition.CanTakeHome;

    public bool BeingIsAttackable() => _matchState is MatchStateID.Idle or MatchStateID.SwoopingToCell
        or MatchStateID.SwoopingToOffGridLocation or MatchStateID.PostSwoopStillSelected;

    /// <summary>Idle and not on dead land.</summary>
    public bool AvailableForGeneralUse() => Idle() && !Dead;

    public bool Build_IsAvailable() => Constructible.IsAlive() && AvailableForGeneralUse();

    public bool WorkOnIsAvailable() => WorkableComponent.IsAlive() && AvailableForGeneralUse();

    public bool Harvest_IsAvailable(AutonomyLevelID autonomyLevel)
    {
        if (!AvailableForGeneralUse() || Definition.HarvestLoot is null)
            return false;

        var isAutonomous = autonomyLevel == AutonomyLevelID.Autonomous;
        // Only autonomous harvesting has to wait for dead land somewhere on the board; other
        // levels pass this test and the next.
        if (isAutonomous && Definition.HarvestRequiresDeadLand && !Board.Instance.HasDeadCells)
            return false;
        if (isAutonomous && Definition.PreventHomeAutonomyHarvest && (Game.InAHomeArea || Game.InAnEventArea))
            return false;
        if (!HarvestSlotsAvailable(autonomyLevel) || m_harvestTimeoutTimer is { Done: false })
            return false;

        // With 2 charges and 2 harvesters a third can't come autonomously, but can at another
        // level; with 1 harvester a second may come either way. With 0 charges harvesting stays
        // open only at another level, and only while somebody is at it.
        return !Definition.HarvestIsExhaustible
            || (m_harvesters.Count > 0 || m_harvestChargesLeft > 0) && !(isAutonomous && m_harvesters.Count >= m_harvestChargesLeft);
    }

    /// <summary>A dragon can break, harvest or build the object now.</summary>
    public bool HasActionsAvailable(AutonomyLevelID autonomyLevel) =>
        Definition.DragonBreakable && AvailableForGeneralUse() || Harvest_IsAvailable(autonomyLevel) || Build_IsAvailable();

    public void UpdateLifetimeAndTimers()
    {
        // No timer runs here for a placeholder: it neither ages nor recharges.
        if (IsTemporary)
            return;

        var seconds = Stage.Clock.Delta;
        m_harvestTimeoutTimer?.Update(seconds);
        UpdateAutoTap(seconds);
        if (m_tapRechargeTimer is not null)
        {
            m_tapRechargeTimer.Update(seconds);
            if (m_tapRechargeTimer.Done)
            {
                TryReplenishTap();
                m_tapRechargeTimer.Reset();
            }
        }

        if (m_deathTimer is not null && Definition.DiesAfterTimeout && CanLoseLifetimeRightNow())
        {
            m_deathTimer.Update(seconds);
            // If the state refuses, the timer is not reset, and a later step tries again.
            if (m_deathTimer.Done)
                TrySetToSetToDying(DeathReasonID.LifeTimedOut);
        }
    }

    protected override void OnStep()
    {
        if (Game.InCampOther || Game.Instance is { CurrentLevel: null } || Game.IsSimulationPaused)
            return;

        // States without a case have no update of their own but still go on to the timers below.
        switch (_matchState)
        {
            case MatchStateID.Idle:
                UpdateIdle();
                break;
            case MatchStateID.SwoopingToCell:
                Update_SwoopToCell();
                break;
            case MatchStateID.SwoopingToOffGridLocation:
                Update_SwoopToOffGridLocation();
                break;
            case MatchStateID.PostSwoopStillSelected or MatchStateID.Icon:
                SleepWithoutTimers();
                break;
            case MatchStateID.Matching:
                Update_Matching();
                break;
            case MatchStateID.FlyingToUI:
                UpdateFlightToUI();
                break;
            case MatchStateID.Dying:
                UpdateDying();
                break;
        }

        if (!IsOnlyShown)
            UpdateLifetimeAndTimers();
    }

    private void UpdateIdle()
    {
        if (DEBUG.CheckErrors_ThisIsASlowOperation && !Equals(m_metaCell, m_targetMetaCell))
            ErrorSink.Report($"{this} is idle at {m_metaCell}, but its target is {m_targetMetaCell}.");
        // After the first idle step only the timers are left to run, so the object may sleep.
        if (m_didFirstIdleUpdate)
        {
            if (!m_selected) // the pointer may move it, and its depth with it
                SleepWithoutTimers();
            return;
        }

        m_didFirstIdleUpdate = true;
        UpdateZ(forceUpdate: true);
        if (LoadedFromSave)
            FinishWhatWasBegun();
        TryChainReactionMatch();
    }

    /// <summary>The last run ended while the object was used up, or while it settled in its keyhole.</summary>
    private void FinishWhatWasBegun()
    {
        // Only the first case that fits is dealt with. In the second, m_startingTaps above 0 tells
        // an object whose taps are used up from one that had none to begin with.
        if (Definition.HarvestIsExhaustible && m_harvestChargesLeft < 1)
            HarvestExhausted();
        else if (Definition.TapBehavior is { DieOnTap: true } && m_startingTaps > 0 && !HasTapsAvailable)
            TrySetToSetToDying(DeathReasonID.Tapped);
        else if (m_metaCell?.Anchor is { IsLockedKeyhole: true } keyhole)
            CloudDungeon.UnlockCloudDungeon(keyhole.KeyedFogGroupId);
    }

    private void SleepWithoutTimers()
    {
        if (!HasActiveTimers() && !ForceUpdateZ)
            Sleep();
    }

    /// <summary>A tap that falls due while the object is busy waits until it is idle.</summary>
    private void UpdateAutoTap(float seconds)
    {
        if (m_autoTapTimer is null)
            return;

        m_autoTapTimer.Update(seconds);
        if (!m_autoTapTimer.Done || !Idle())
            return;

        TriggerTapBehavior();
        if (!HasTapsAvailable)
        {
            // Without taps left the timer is dropped, since it would otherwise keep the object
            // awake for nothing.
            m_autoTapTimer = null;
            return;
        }

        m_autoTapTimer.Reset();
        WakeUp(); // with a tap that was due the object went to sleep
    }

    private void UpdateFlightToUI()
    {
        const float ScreensPerSecond = 1.5f;
        // Asked for in each step, because the same place on the screen is another place in the
        // world once the camera has moved.
        var target = GuiManager.GetWorldPositionOfGUI(m_uiTarget!);
        var way = new Vector2(target.X, target.Y) - DrawnObjectPosition2D;
        // With a factor of 10 and a step of 0.02 seconds this is 1.5 * 10 * 0.02 = 0.3 units.
        // Without a camera manager it is 0, and the object stays put.
        var step =
            DirectionOf(way) * (ScreensPerSecond * (CameraManager.Instance?.ScreenWidthHeightFactorInWorldCoords ?? 0) * Stage.Clock.Delta);
        // A step longer than the way left means arrival: with 0.2 units to go, a step of 0.3 isn't
        // taken. The callback has to end the flight itself, or it is called again in the next
        // step.
        if (step.LengthSquared() <= way.LengthSquared())
            MoveRootPosition(step);
        else if (m_hitUICallback is not null)
            m_hitUICallback();
        else
            TrySetToSetToDying(DeathReasonID.ReachedTarget, instakillOverride: true);
    }

    private void UpdateDying()
    {
        // Objects that shrink wait here until the timer is done; the others are finished in their
        // first dying step.
        if (!Definition.InstaDeathOnDie && !m_instakillOverride && m_deathTimer is not null)
        {
            m_deathTimer.Update(Stage.Clock.Delta);
            if (!m_deathTimer.Done)
                return;
        }

        // Registered before the object is destroyed, since the action is given the object itself.
        if (m_deathReason == DeathReasonID.LifeTimedOut)
            GameActionHandler.RegisterAction(GameActionTypeID.DieFromTimeout, this);

        // A loot table alone is not enough: an object that was sold leaves nothing, while one that
        // timed out, was harvested away or was used up by taps does.
        if (!LeavesLoot)
        {
            DestroyDrawnObject(m_deathReason);
            return;
        }

        // The name and the place are read before the object they belong to is destroyed, and the
        // loot is created only after that.
        var name = Definition.DeathLootTable!.DropPrefab();
        var place = Position2D;
        DestroyDrawnObject(m_deathReason);
        CreateAtPointAndSwoopToFreeCell(name, place);
        AudioManager.Instance.PlayAt(AudioManager.Instance.SFX_ObjectGrowsOrMiscAppears, new Vector3(place, 0));
    }
}
