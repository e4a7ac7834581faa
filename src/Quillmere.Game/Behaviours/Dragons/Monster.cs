using Quillmere.Core;
using Quillmere.Flow;

namespace Quillmere.Behaviours;

/// <summary>A dragon. Left alone it waits a while, then thinks of something to do; the player can tell it what.</summary>
public partial class Monster : Being
{
    private static readonly RangeF _pauseRange = new(2.5f, 5.5f);

    /// <summary>The developer console can keep all dragons from having ideas.</summary>
    public static bool Cheat_AllAutonomyOn { get => _level.IsAutonomyOn; set => _level.IsAutonomyOn = value; }

    public MonsterStateID MonsterState { get; set; }

    /// <summary>Empty until the dragon gets a name.</summary>
    public string FirstName { get; set; } = "";

    public MonsterDefinition MonsterDef => (Definition as MonsterDefinition)!;

    public Enemy? EnemyTarget => m_actionTarget as Enemy;

    protected override RangeF PauseRange => _pauseRange;

    public override void SetToIdle()
    {
        TurnBackFromDoor();
        base.SetToIdle();
        MonsterState = MonsterStateID.Idle;
        AutonomyLevel = AutonomyLevelID.Autonomous;
    }

    public override void SetToWander()
    {
        base.SetToWander();
        MonsterState = MonsterStateID.Wander;
    }

    /// <summary>Stops what the dragon is doing, if it can be stopped.</summary>
    /// <param name="allowForceDropOfItem">It may let go of what it carries.</param>
    public bool SetToIdleIfInterruptible(bool allowForceDropOfItem)
    {
        switch (MonsterState)
        {
            case MonsterStateID.Sleep or MonsterStateID.Relax:
            case MonsterStateID.DropItem when !allowForceDropOfItem || !TryForceDropCarriedItem(destroyObjectIfNoRoom: false):
                return false;
        }

        StopAction();
        SetToIdle();
        return true;
    }

    protected override void OnStep()
    {
        base.OnStep();
        if (Idle() && CurrentLevel is not null && !Game.IsSimulationPaused)
            MonsterUpdate();
    }

    /// <summary>Lets go of what the dragon fights, harvests, builds or works on.</summary>
    private void StopAction()
    {
        switch (MonsterState)
        {
            case MonsterStateID.Attack: StopAttacking(); break;
            case MonsterStateID.Harvest: StopHarvesting(); break;
            case MonsterStateID.Build: StopBuilding(); break;
            case MonsterStateID.WorkOn: StopWorkingOn(); break;
        }
    }

    private void MonsterUpdate()
    {
        s_playedUserDirectedFeedbackThisFrame = false;
        if (MonsterState is MonsterStateID.Attack or MonsterStateID.Harvest or MonsterStateID.Build
            or MonsterStateID.WorkOn && BadActionTarget())
        {
            StopAction();
            SetToIdle();
            return;
        }

        switch (MonsterState)
        {
            case MonsterStateID.Idle: MonsterUpdate_Idle(); break;
            case MonsterStateID.Attack: MonsterUpdate_Attack(); break;
            case MonsterStateID.Harvest: MonsterUpdate_Harvest(); break;
            case MonsterStateID.Build: MonsterUpdate_Build(); break;
            case MonsterStateID.WorkOn: MonsterUpdate_WorkOn(); break;
            case MonsterStateID.DropItem: BeingUpdate_DropItem(); break;
            case MonsterStateID.Wander: BeingUpdate_Wander(); break;
            case MonsterStateID.Sleep: MonsterUpdate_SleepOrRelax(HomeEnterReasonID.Sleep); break;
            case MonsterStateID.Relax: MonsterUpdate_SleepOrRelax(HomeEnterReasonID.Relax); break;
            default: ErrorSink.Report($"Unhandled Monster State: {MonsterState}"); break;
        }
    }
}
