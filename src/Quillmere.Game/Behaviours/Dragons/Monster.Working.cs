/*
 * Carries out a dragon's jobs one step per frame. MonsterUpdate chooses the method by
 * MonsterState, and for harvesting, building and working on something a sub-state leads from
 * EnRoute over JustArrivedAtObject to UsingObject. Attacks have their own sub-states. The update
 * methods read m_actionTarget without a null check and lean on MonsterUpdate, which tests
 * BadActionTarget first. The Stop methods let go of the target and are also called by StopAction
 * when a job is broken off, so they must work at any step of it.
 */
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Features.Seasons;

namespace Quillmere.Behaviours;

// Harvesting, building, working on something, fighting: each frame one step.
public partial class Monster
{
    /// <summary>Dragons hurry when the player has sent them.</summary>
    public const float k_userDirectedMoveSpeedMultiplier = 5;

    private static readonly RangeF _pauseAfterHarvest = new(0.5f, 1.5f);

    /// <summary>How much of the harvest is done.</summary>
    private Component_ProgressMeter? _meter;

    public float m_harvestSecondsLeft { get; set; }

    /// <summary>One round of working on something.</summary>
    public Timer m_workOnTimer { get; } = new(0.5f);

    /// <summary>
    /// Used for the way to a job: a walk speed of 2 becomes 10 when the player gave the order.
    /// Attacks use FastSpeed instead.
    /// </summary>
    private float TripSpeed =>
        MonsterDef.WalkSpeed * (AutonomyLevel == AutonomyLevelID.UserDirected ? k_userDirectedMoveSpeedMultiplier : 1);

    /// <summary>
    /// A target of 6 seconds takes a dragon with multiplier 2 only 3 seconds. It needs an action
    /// target, so it can't be read after StopHarvesting.
    /// </summary>
    private float HarvestSeconds => m_actionTarget!.Definition.HarvestSeconds / MonsterDef.HarvestSpeedMultiplier;

    private static float SeasonBooster => SeasonManager.Instance.GetSeasonSpeedBooster();

    public override void CarryAndDrop(DrawnObject carryObject)
    {
        // Set before the base method runs, so that a state chosen in there is not overwritten.
        MonsterState = MonsterStateID.DropItem;
        base.CarryAndDrop(carryObject);
        m_idleTimer.Set(_pauseAfterHarvest);
    }

    /// <summary>A building site that it has just put down it also builds.</summary>
    public override void JustDroppedCarryItem(DrawnObject carryItem, bool wasForcedByPlayerInteraction)
    {
        // The reservation is tried last because it claims the site; a drop that fails the other
        // tests must not leave a claim behind.
        if (!wasForcedByPlayerInteraction && carryItem.Constructible.IsAlive() && carryItem.TryReserveForBuild(this))
            InitiateBuildOnReservedObject(carryItem, AutonomyLevelID.Autonomous);
    }

    /// <summary>Picks what the target gives and carries it away.</summary>
    public void FinishHarvest()
    {
        DetachProgressBar();
        // The fruit has to be picked before StopHarvesting, which clears the target. Only
        // afterwards may the dragon carry it off, since CarryAndDrop moves it on to another state.
        var fruit = m_actionTarget!.Harvest();
        TryUseAWorkCapacity();
        StopHarvesting();
        if (fruit is not null)
            CarryAndDrop(fruit);
        else
            SetToIdle();
    }

    public void StopHarvesting()
    {
        MonsterAnim.StopHarvest(this);
        // Tolerates a missing target, so that a harvest whose target has gone can still be ended.
        m_actionTarget?.ReleaseFromHarvestReservation(this);
        m_actionTarget = null;
    }

    public void StopBuilding()
    {
        MonsterAnim.StopBuild(this);
        m_actionTarget?.ReleaseFromUse(this);
        m_actionTarget = null;
    }

    public void StopWorkingOn()
    {
        MonsterAnim.StopBuild(this);
        m_actionTarget = null;
    }

    public void StopAttacking()
    {
        // Reports the end only if the fight had begun, to match Attackers_DragonStartedAttacking.
        // A dragon stopped on its way was never reported as started. Unlike the other Stop
        // methods, this one leaves m_actionTarget set.
        if (BeingSubstate_InBattleState == BeingSubstate_InBattleID.Attacking)
            m_actionTarget?.Attackers_DragonFinishedAttacking();
        ClearFlipTarget();
        if (m_actionTarget is not null)
            m_projectileLauncher.OrNone()?.StopShootingAt(m_actionTarget);
    }

    public void UpdateHarvestProgressMeter()
    {
        if (!_meter.IsAlive() || !m_actionTarget.IsAlive())
            return;

        // The full time leaves out the season booster. With 3 seconds in full and 2.25 left at the
        // start, the bar begins at (3 - 2.25) / 3, a quarter.
        var full = HarvestSeconds;
        _meter.ProgressBarSlider?.Value = (full - m_harvestSecondsLeft) / full;
    }

    private void MonsterUpdate_Harvest()
    {
        switch (BeingSubState_UseObjectState)
        {
            case BeingSubState_UseObjectStateID.EnRoute:
                Update_EnRoute(TripSpeed);
                break;
            case BeingSubState_UseObjectStateID.JustArrivedAtObject:
                // The booster shortens the wait: 3 seconds with a booster of 0.25 become 2.25. It
                // is fixed on arrival, so a later change of season doesn't touch a harvest under
                // way.
                m_harvestSecondsLeft = HarvestSeconds * (1 - SeasonBooster);
                BeingSubState_UseObjectState = BeingSubState_UseObjectStateID.UsingObject;
                _meter = AttachProgressBar(PrefabDB.kPrefabName_ProgressBar_InWorldHarvest, searchForLabelToUpdate: false,
                    verticalOffset: 0, overrideRelativePosition: null);
                MonsterAnim.PlayHarvest(this);
                break;
            // The player has picked the target up. This case must stand before the plain one,
            // which would otherwise match first. Nothing is harvested and no capacity is used, as
            // that happens only in FinishHarvest.
            case BeingSubState_UseObjectStateID.UsingObject when m_actionTarget!.Selected:
                StopHarvesting();
                SetToIdle();
                break;
            case BeingSubState_UseObjectStateID.UsingObject:
                m_harvestSecondsLeft -= Stage.Clock.Delta;
                if (m_harvestSecondsLeft <= 0)
                    FinishHarvest();
                break;
        }

        // Harmless after the harvest has ended in this same step: the target is null by then and
        // the meter is left alone.
        UpdateHarvestProgressMeter();
    }

    private void MonsterUpdate_Build()
    {
        switch (BeingSubState_UseObjectState)
        {
            case BeingSubState_UseObjectStateID.EnRoute:
                Update_EnRoute(TripSpeed);
                break;
            // Also tested on arrival, before capacity is spent, so a site in the player's hand
            // costs the dragon nothing.
            case BeingSubState_UseObjectStateID.JustArrivedAtObject or BeingSubState_UseObjectStateID.UsingObject
                when m_actionTarget!.Selected:
                StopBuilding();
                SetToIdle();
                break;
            case BeingSubState_UseObjectStateID.JustArrivedAtObject:
                BeingSubState_UseObjectState = BeingSubState_UseObjectStateID.UsingObject;
                MonsterAnim.PlayBuild(this);
                // Paid at the start and not at the end as in a harvest, so a build that is broken
                // off has still cost its unit.
                TryUseAWorkCapacity();
                break;
            case BeingSubState_UseObjectStateID.UsingObject:
                var site = m_actionTarget!.Constructible!;
                // Here the booster raises the speed: with multiplier 2 and a booster of 0.25, one
                // second adds 2.5 to the progress.
                site.AddProgress(Stage.Clock.Delta * MonsterDef.BuildSpeedMultiplier * (1 + SeasonBooster));
                if (site.Done)
                {
                    StopBuilding();
                    SetToIdle();
                }

                break;
        }
    }

    private void MonsterUpdate_WorkOn()
    {
        switch (BeingSubState_UseObjectState)
        {
            case BeingSubState_UseObjectStateID.EnRoute:
                Update_EnRoute(TripSpeed);
                break;
            case BeingSubState_UseObjectStateID.JustArrivedAtObject or BeingSubState_UseObjectStateID.UsingObject
                when m_actionTarget!.Selected:
                StopWorkingOn();
                SetToIdle();
                break;
            case BeingSubState_UseObjectStateID.JustArrivedAtObject:
                BeginToWorkOn(m_actionTarget!);
                break;
            case BeingSubState_UseObjectStateID.UsingObject:
                WorkOn(m_actionTarget!);
                break;
        }
    }

    private void BeginToWorkOn(DrawnObject target)
    {
        // WorkOn uses the component without a check, so a target lacking it has to be caught
        // before the sub-state moves on.
        if (!target.WorkableComponent.IsAlive())
        {
            ErrorSink.Report($"Dragon is trying to Work On an object that has now WorkableOn component: {target}");
            SetToIdle();
            return;
        }

        BeingSubState_UseObjectState = BeingSubState_UseObjectStateID.UsingObject;
        MonsterAnim.PlayBuild(this);
        TryUseAWorkCapacity();
        m_workOnTimer.Reset();
    }

    /// <summary>A dragon of the third level adds three units in each round.</summary>
    private void WorkOn(DrawnObject target)
    {
        var seconds = Stage.Clock.Delta;
        m_workOnTimer.Update(seconds);
        // Spreads a round's progress over its frames. At level 3, a frame of 0.1 seconds in a
        // round of 0.5 adds 0.1 / 0.5 * 3 = 0.6.
        target.WorkableComponent!.AddWorkProgress(seconds / m_workOnTimer.OriginalTime * Definition.VisibleLevel);
        if (!m_workOnTimer.Done)
            return;

        // The first round was paid for in BeginToWorkOn, and each further one is paid here. If a
        // unit goes each time, a dragon arriving with 2 units works two rounds and then stops.
        if (m_workCapacityLeft > 0)
        {
            m_workOnTimer.Reset();
            TryUseAWorkCapacity();
            return;
        }

        StopWorkingOn();
        SetToIdle();
    }

    private void MonsterUpdate_Attack()
    {
        switch (BeingSubstate_InBattleState)
        {
            case BeingSubstate_InBattleID.GetIntoPosition:
                BeingUpdate_Attack_GetIntoPosition(m_actionTarget!, MonsterDef.FastSpeed);
                break;
            case BeingSubstate_InBattleID.JustArrivedAtTarget:
                // Tells the target before the shared step runs, so that the start is counted
                // before any end that StopAttacking may report.
                m_actionTarget!.Attackers_DragonStartedAttacking();
                BeingUpdate_Attack_JustArrivedAtTarget();
                break;
            case BeingSubstate_InBattleID.Attacking:
                BeingUpdate_Attack_Attacking(MonsterDef.FastSpeed);
                break;
            default:
                ErrorSink.Report($"Unhandled Attack State in Monster: {BeingSubstate_InBattleState}");
                SetToIdle();
                break;
        }
    }
}
