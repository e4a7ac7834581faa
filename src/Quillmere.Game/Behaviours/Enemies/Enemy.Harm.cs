/*
 * Chooses and carries out the harm an enemy does on the board. TryBeginHarm puts the kind's
 * abilities in a weighted bag and draws until one of them can begin; the TryBegin methods for a
 * cell and a thing pick the target and set EnemyState. From then on StepKillingCell or
 * StepBreaking moves the work along from one substate to the next. The Finish methods undo what
 * was started and return to idle, while the Stop methods do the undoing alone, for an enemy
 * destroyed in the middle of it.
 */
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Interface;

namespace Quillmere.Behaviours;

// The two kinds of harm: fading a cell, and breaking a thing.
public sealed partial class Enemy
{
    /// <summary>An event's board must have more than this before any of its cells is faded.</summary>
    public const int k_LIVING_CELLS_NEEDED_TO_KILL_IN_EVENT_LEVEL = 30;

    /// <summary>The pieces need somewhere to fall.</summary>
    private const int FreeCellsNeededToBreak = 6;

    private const float ChanceOfLaugh = 0.33f;
    private const float ChanceOfWorriedGuide = 0.2f;

    private int _channellingLoop = Component_PlayingAudio.k_NONE;

    private static bool HasRoomForPieces => Board.Instance.EmptyLivingCells.Count >= FreeCellsNeededToBreak;

    /// <summary>
    /// Outside event areas this holds at once. In one, 31 living cells pass and 30 do not, and
    /// there must be an active monster as well.
    /// </summary>
    private static bool MayKillCells => !Game.InAnEventArea
        || Board.Instance.LivingCells.Count > k_LIVING_CELLS_NEEDED_TO_KILL_IN_EVENT_LEVEL && Monster.ActiveMonsters.Count > 0;

    /// <summary>Where its spell comes from; a kind that shoots nothing has a mouth all the same.</summary>
    private SceneObject Mouth =>
        (m_projectileLauncher ?? SceneObject.FindBelow<Component_ProjectileLauncher>())?.SceneObject ?? SceneObject;

    /// <summary>False when this kind of harm finds nothing to be done to.</summary>
    public bool TryInitiateEvilAction(EnemyStateID action)
    {
        switch (action)
        {
            case EnemyStateID.KillTile: return TryBeginKillingCell();
            case EnemyStateID.BreakSomething: return TryBeginBreaking();
            case EnemyStateID.StealSomething: return false;
            default:
                ErrorSink.Report($"Unhandled EnemyStateID in TryInitiateEvilAction() --> {action}");
                return false;
        }
    }

    private bool TryBeginHarm()
    {
        var kind = EnemyDef;
        var ideas = new ChanceBag<EnemyStateID>();
        if (kind.Steals)
            ideas.Add(EnemyStateID.StealSomething, kind.Weight_Steal);
        if (kind.Breaks)
            ideas.Add(EnemyStateID.BreakSomething, kind.Weight_Break);
        if (kind.KillsTiles && MayKillCells)
            ideas.Add(EnemyStateID.KillTile, kind.Weight_KillTile);

        // An idea that can't begin is taken out and another drawn, so the loop ends. With 5 free
        // cells breaking fails, yet fading a cell may still be drawn.
        while (ideas.HasElements && ideas.RandomPair() is { } idea)
        {
            if (TryInitiateEvilAction(idea.Item))
            {
                m_EyesEvil?.Active = true;
                return true;
            }

            ideas.Remove(idea);
        }

        return false;
    }

    private void MaybeLaugh()
    {
        if (Globals.Chance(ChanceOfLaugh))
            AudioManager.Instance.PlayAt(AudioManager.Instance.SFX_Bundle_EnemyLaugh, BundlePlayTypeID.Random, SceneObject);
    }

    private bool TryBeginKillingCell()
    {
        if (Globals.RandomElement(Board.Instance.LivingCells) is not { } cell)
            return false;

        m_targetCell = cell;
        EnemyState = EnemyStateID.KillTile;
        BeingSubState_InteractingWithCellState = BeingSubState_InteractWithCellID.EnRoute;
        MaybeLaugh();
        return true;
    }

    private void StepKillingCell()
    {
        var kind = EnemyDef;
        switch (BeingSubState_InteractingWithCellState)
        {
            case BeingSubState_InteractWithCellID.EnRoute:
                Update_InteractWithCell_EnRoute(kind.AttackObjectRange, kind.FastSpeed);
                break;
            case BeingSubState_InteractWithCellID.JustArrived:
                // Runs for one step only, as StartChannelling sets Interacting itself; repeated,
                // it would start the particles and the loop anew at each step.
                StartChannelling();
                break;
            case BeingSubState_InteractWithCellID.Interacting:
                // Progress is the share of KillTile_Seconds that has passed: a step of 0.02
                // seconds against 4 adds 0.005, so 200 steps add up to 1.
                m_targetCell!.AddDeadeningProgress(Stage.Clock.Delta / kind.KillTile_Seconds, kind.KillTile_UpToLevel);
                if (m_targetCell.Dead)
                    FinishKillingCell();
                break;
        }
    }

    private void StartChannelling()
    {
        var audio = AudioManager.Instance;
        if (EnemyDef.ChannelSpellPrefabEffectName is { Length: > 0 } spell)
            ParticleManager.AddLoopedParticlesTo(spell, Mouth, m_guidString);
        BeingSubState_InteractingWithCellState = BeingSubState_InteractWithCellID.Interacting;
        audio.PlayAt(audio.SFX_Bundle_EnemyChamberDarkMagic, BundlePlayTypeID.Random, SceneObject);
        _channellingLoop = audio.LoopAt(audio.SFX_EnemyChannelMagic_LOOP, SceneObject, killSoundWhenSourceDies: true);
    }

    private void FinishKillingCell()
    {
        if (InLevel_UIEventHandler.Exists)
            InLevel_UIEventHandler.Instance.zezaHud?.SetExpression(HWZezaHud.Expression.Worried, ChanceOfWorriedGuide);
        StopChannelling();
        SetToIdle();
    }

    /// <summary>
    /// Also runs when the enemy is destroyed on its way to the cell. Nothing has been started then,
    /// hence no errors for particles that aren't there.
    /// </summary>
    private void StopChannelling()
    {
        ParticleManager.RemoveLoopedParticlesFrom(EnemyDef.ChannelSpellPrefabEffectName, this, showErrorsIfParticlesNotThere: false);
        AudioManager.Instance.StopLoop(_channellingLoop);
        _channellingLoop = Component_PlayingAudio.k_NONE;
    }

    private bool TryBeginBreaking()
    {
        if (!HasRoomForPieces)
            return false;

        var highest = EnemyDef.Break_UpToLevel;
        // The first match in a shuffled copy is a random pick among all that fit, and the list
        // itself keeps its order.
        var target = Globals.RandomizedListCopy(EnemyBreakables)
            .Find(thing => thing.EnemeyCanTargetForUse() && thing.Definition.ItemLevel <= highest);
        if (target is null)
            return false;

        m_actionTarget = target;
        EnemyState = EnemyStateID.BreakSomething;
        BeingSubstate_InBattleState = BeingSubstate_InBattleID.GetIntoPosition;
        ChooseDesiredAttackPosition();
        // The launcher starts to load now, while the enemy still has to get into position; it
        // measures no distance.
        m_projectileLauncher.OrNone()?.StartShootingAt(target);
        MaybeLaugh();
        return true;
    }

    private void StepBreaking()
    {
        if (BadActionTarget())
        {
            FinishBreaking();
            return;
        }

        var target = m_actionTarget!;
        switch (BeingSubstate_InBattleState)
        {
            case BeingSubstate_InBattleID.GetIntoPosition:
                BeingUpdate_Attack_GetIntoPosition(target, EnemyDef.FastSpeed);
                break;
            // Room is checked again, as cells may have filled during the walk, and before the
            // claim: StopBreaking gives a claim back only in the Attacking substate, so one taken
            // here without room would stay.
            case BeingSubstate_InBattleID.JustArrivedAtTarget when HasRoomForPieces && target.TryClaimForEnemyAction():
                m_usageTimer.Set(EnemyDef.SecondsToAttackForRange);
                SetFlipTarget(target);
                BeingUpdate_Attack_JustArrivedAtTarget();
                break;
            case BeingSubstate_InBattleID.JustArrivedAtTarget:
                FinishBreaking();
                break;
            case BeingSubstate_InBattleID.Attacking:
                m_usageTimer.Update(Stage.Clock.Delta);
                // The attack lasts for a time drawn from the kind's range, so the target may
                // outlive it.
                if (m_usageTimer.Done || target.Killed)
                    FinishBreaking();
                break;
        }
    }

    private void FinishBreaking()
    {
        // Goes first because it reads the target and the substate of the attack, which tell it
        // what to give back.
        StopBreaking();
        SetToIdle();
    }

    private void StopBreaking()
    {
        DetachProgressBar();
        ClearFlipTarget();
        if (m_actionTarget is null)
            return;

        m_projectileLauncher.OrNone()?.StopShootingAt(m_actionTarget);
        if (BeingSubstate_InBattleState == BeingSubstate_InBattleID.Attacking) // before that, a claim is another enemy's
            m_actionTarget.OrNone()?.UnclaimByEnemy();
    }
}
