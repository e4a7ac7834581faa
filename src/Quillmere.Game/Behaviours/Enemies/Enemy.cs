/*
 * Runs an enemy's life on the board and keeps the list of those in play. MainInitialization enters
 * it in Enemies and DestroyDrawnObject takes it out, and the static queries go by that list.
 * OnStep hands over to the method for the current EnemyState; when the spawn or idle timer runs
 * out, ChooseAction picks harm, a stroll or more idling. Harm that runs its course ends in
 * SetToIdle, from where the round starts again. The list is static and outlives a level, so Reset
 * or Enemy_SceneChangeCleanup has to empty it.
 */
using System.Numerics;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Languages;
using Quillmere.Progress;

namespace Quillmere.Behaviours;

/// <summary>An ink blot. It idles and strolls, and now and then it fades a cell or shoots a thing to pieces.</summary>
public sealed partial class Enemy : Being
{
    public const float k_wanderChanceIfOverDeadTiles = 0.8f;

    /// <summary>Seconds from its coming to its first idea.</summary>
    public static readonly RangeF k_spawnIdleTimeRange = new(4, 10);

    public static readonly RangeF k_scaleVariation = new(0.8f, 1.2f);

    private const float ChanceOfShout = 0.2f;

    /// <summary>Shown while it does harm.</summary>
    public SceneObject? m_EyesEvil;

    private readonly Timer _spawnTimer = new(0);

    /// <summary>All enemies of the level, the oldest first.</summary>
    public static List<Enemy> Enemies { get; } = [];

    /// <summary>Not saved: an enemy that is loaded begins idle.</summary>
    public EnemyStateID EnemyState { get; private set; }

    public EnemyDefinition EnemyDef => (Definition as EnemyDefinition)!;

    /// <summary>None when there is no enemy that can be harmed.</summary>
    public static Enemy? GetEnemyWithLeastLife()
    {
        // The strict comparison keeps the earlier one on a tie: with 5, 3 and 3 HP the second
        // enemy is returned.
        Enemy? weakest = null;
        foreach (var enemy in Enemies)
            if (!enemy.Killed && enemy.IsInAKillableState() && (weakest is null || enemy.HP < weakest.HP))
                weakest = enemy;
        return weakest;
    }

    public static int GetNumLivingEnemies() => Enemies.Count;

    public static int CountNumInState(EnemyStateID state)
    {
        var count = 0;
        foreach (var enemy in Enemies)
            if (enemy.EnemyState == state)
                count++;
        return count;
    }

    public static void TryForceAllEnemiesToIdle()
    {
        foreach (var enemy in Enemies)
            enemy.SetToIdleIfInterruptible(allowForceDropOfItem: true, allowDestructionOfDropItem: false);
    }

    public static void Enemy_SceneChangeCleanup() => Enemies.Clear();

    public override void MainInitialization()
    {
        // A second call must do nothing, or the enemy would be listed twice and one entry would
        // stay after its destruction.
        if (m_initialized)
            return;

        base.MainInitialization();
        // Icons, and enemies that the base call destroyed, stay off the list, where they would be
        // counted and picked as targets.
        if (IsIcon || m_destroyedProperly || Definition is not EnemyDefinition kind)
            return;

        m_idleTimer = new Timer(kind.IdleTimeRange);
        Enemies.Add(this);
    }

    /// <summary>It has just come out of its puddle, and looks about for a while.</summary>
    public void SpawnInit()
    {
        EnemyState = EnemyStateID.Spawning;
        _spawnTimer.Set(k_spawnIdleTimeRange);
    }

    public override void Tapped()
    {
        base.Tapped();
        if (BeingIsAttackable())
            Monster.TrySendAttackerToTarget(this);
    }

    public override void DoubleTapped()
    {
        base.DoubleTapped();
        if (BeingIsAttackable())
            Monster.TrySendAllAttackersToTarget(this);
    }

    public override void SetToIdle()
    {
        base.SetToIdle();
        EnemyState = EnemyStateID.Idle;
        // Opened by TryBeginHarm; closing them here covers both kinds of harm, as each finishes
        // through SetToIdle.
        m_EyesEvil?.Active = false;
    }

    public override void SetToWander()
    {
        base.SetToWander();
        EnemyState = EnemyStateID.Wander;
    }

    public override void CarryAndDrop(DrawnObject carryObject)
    {
        EnemyState = EnemyStateID.DropItem;
        base.CarryAndDrop(carryObject);
    }

    /// <summary>For an enemy that is up to no harm.</summary>
    /// <param name="allowForceDropOfItem">It may let go of what it carries.</param>
    /// <param name="allowDestructionOfDropItem">Even when there is no room for that.</param>
    public bool SetToIdleIfInterruptible(bool allowForceDropOfItem, bool allowDestructionOfDropItem)
    {
        switch (EnemyState)
        {
            // The guard itself does the dropping. If that works, the guard is false and the next
            // case takes DropItem to idle; without leave or success the enemy keeps its state.
            case EnemyStateID.DropItem when !allowForceDropOfItem || !TryForceDropCarriedItem(allowDestructionOfDropItem):
                return false;
            case EnemyStateID.DropItem or EnemyStateID.Idle or EnemyStateID.Wander:
                SetToIdle();
                return true;
            default:
                ErrorSink.Report("Unhandled state in Enemy::SetToIdleIfInterruptible()");
                return false;
        }
    }

    public override void DieFromNoHP()
    {
        GoalManager.RivedirKilled();
        base.DieFromNoHP();
    }

    public override void DestroyDrawnObject(DeathReasonID deathReason)
    {
        if (m_destroyedProperly)
            return;

        // What harm began has to be undone before the enemy goes: a claim on a thing, or a place
        // in the launcher's list, would otherwise be left behind.
        if (EnemyState == EnemyStateID.KillTile)
            StopChannelling();
        else if (EnemyState == EnemyStateID.BreakSomething)
            StopBreaking();

        // Remove comes first so that it is done in any case; the other conditions only decide
        // whether a failure is reported.
        if (!Enemies.Remove(this) && m_initialized && !IsIcon && !m_destroyedImmediately)
            ErrorSink.Report($"Trying to remove Enemy from Enemies List, but it isn't there: {this}");
        base.DestroyDrawnObject(deathReason);
    }

    internal static new void Reset() => Enemies.Clear();

    protected override void OnCreate()
    {
        base.OnCreate();
        var factor = k_scaleVariation.Random();
        var scale = SceneObject.LocalScale;
        // Both kept scales take the varied size, so going back to them doesn't undo it. X and Y
        // share a factor to keep the shape: 2 by 3 at 1.1 becomes 2.2 by 3.3.
        m_restingScale = m_originalScale = SceneObject.LocalScale = new Vector3(scale.X * factor, scale.Y * factor, 1);
    }

    protected override void OnStep()
    {
        base.OnStep();
        if (!Idle() || CurrentLevel is null || Game.IsSimulationPaused)
            return;

        switch (EnemyState)
        {
            case EnemyStateID.Idle: StepIdle(); break;
            case EnemyStateID.Spawning: StepSpawning(); break;
            case EnemyStateID.DropItem: BeingUpdate_DropItem(); break;
            case EnemyStateID.Wander: BeingUpdate_Wander(); break;
            case EnemyStateID.KillTile: StepKillingCell(); break;
            case EnemyStateID.StealSomething: break;
            case EnemyStateID.BreakSomething: StepBreaking(); break;
            default: ErrorSink.Report($"Unandled Enemey State: {EnemyState}"); break;
        }
    }

    private void StepIdle()
    {
        m_idleTimer.Update(Stage.Clock.Delta);
        if (m_idleTimer.Done)
            ChooseAction();
    }

    private void StepSpawning()
    {
        _spawnTimer.Update(Stage.Clock.Delta);
        if (_spawnTimer.Going)
            return;

        if (Globals.Chance(ChanceOfShout))
            Shouts.Shout(ShoutCategoryID.EnemyAppear, ShoutPrefabID.FloatingTextPro_ShoutRed, this);
        ChooseAction();
    }

    private void ChooseAction()
    {
        // TryBeginHarm comes last because it sets the harm going, which must not happen in a home
        // area or on a failed chance. If it finds nothing to do, the enemy strolls or idles
        // instead.
        if (!Game.InAHomeArea && Globals.Chance(EnemyDef.Chance_EvilAction) && TryBeginHarm())
            return;

        // Over living land it sets off every time; over dead land it does so in about 80 of 100
        // cases and idles in the rest.
        if (IsOverDeadTile() && !Globals.Chance(k_wanderChanceIfOverDeadTiles))
            SetToIdle();
        else
            SetToWander();
    }
}
