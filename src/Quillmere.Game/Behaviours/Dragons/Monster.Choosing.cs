/*
 * Decides what an idle dragon does next and starts it. MonsterUpdate_Idle runs down the idle timer
 * and then calls ChooseAnAutonomousAction, which tries attack, rest, building and harvesting in
 * that order and falls back to a stroll. Harvest and build targets have to be reserved before the
 * dragon sets off. GoTo starts the jobs on an object, and also remembers those the player ordered,
 * so that later harvests in a camp prefer the same target or its kind. The searches share one
 * candidate list in the level's state.
 */
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Languages;

namespace Quillmere.Behaviours;

// What a dragon does by itself: it attacks the nearest enemy, goes to sleep, builds, harvests or strolls.
public partial class Monster
{
    public const float k_wanderChanceIfOverDeadTiles = 0.2f;
    public const float k_relaxChanceWhenBoardTooFullOfMonsters = 0.33f;
    public const float k_buildChanceForNonBuilder = 0.3f;

    /// <summary>Two dragons are a camp's first ones: they harvest one after the other.</summary>
    private const int DragonPowerOfFirstTwo = 2;

    /// <summary>What the player asked for last; the dragon goes on with it by itself.</summary>
    public DragonIntent m_userCampIntent { get; } = new();

    public void ChooseAnAutonomousAction()
    {
        // An enemy in reach goes before everything else, even for a dragon with no work left.
        if (GetClosestEnemy(GetPotentialEnemyTargets()) is { } enemy)
        {
            InitiateAttackOn(enemy);
            return;
        }

        if (Game.InAHomeArea)
        {
            // A tired dragon never gets to the building and harvesting below: without a home to
            // sleep in it only fills the time.
            if (m_workCapacityLeft < 1 || DEBUG.ForceAllMonstersToSleep)
            {
                if (!TrySendToSleep())
                    PickFillerAction();
                return;
            }

            // The dice are rolled only when the camp is crowded. A dragon that doesn't go to relax
            // goes on to look for work.
            var isCrowded = IsBoardTooFullOfActiveMonsters() && Globals.Chance(k_relaxChanceWhenBoardTooFullOfMonsters);
            if ((isCrowded || DEBUG.ForceAllMonstersToRelax) && TrySendToRelax())
                return;
        }

        // Builders always try to build, others in about 3 of 10 choices. When no building can be
        // reserved, the dragon goes on to harvesting.
        if ((MonsterDef.MonsterType == MonsterTypeID.Builder || Globals.Chance(k_buildChanceForNonBuilder))
            && Buildings.BuildingAvailableForWork() && Buildings.TryReserveABuildTarget(this, AutonomyLevelID.Autonomous))
            return;

        if (!MayHarvest() || !TryHarvest())
            PickFillerAction();
    }

    /// <summary>Strolls. Over grey land it mostly stays where it is.</summary>
    public void PickFillerAction()
    {
        if (IsOverDeadTile() && !Globals.Chance(k_wanderChanceIfOverDeadTiles))
            SetToIdle();
        else
            SetToWander();
    }

    /// <summary>Enemies in reach, or else things to break. The list is good until the next call.</summary>
    public List<DrawnObject> GetPotentialEnemyTargets()
    {
        // The harvest search clears and refills this same list, so the result has to be used
        // before that starts.
        var found = _level.Candidates;
        found.Clear();
        foreach (var enemy in Enemy.Enemies)
            if (CanAutonomouslyAttack(enemy))
                found.Add(enemy);
        if (found.Count > 0)
            return found;

        foreach (var breakable in LivingDragonBreakables)
            if (CanAutonomouslyAttack(breakable))
                found.Add(breakable);
        return found;
    }

    public bool CanAutonomouslyAttack(DrawnObject target) =>
        (target.IsAnEnemy ? target.BeingIsAttackable() : target.AvailableForGeneralUse()) && InRangeToAttack(target);

    public DrawnObject? GetClosestEnemy(List<DrawnObject> objs)
    {
        // Squared distances give the same order without a root. Among equals the first in the list
        // wins, and an empty list gives null.
        DrawnObject? closest = null;
        var shortest = float.PositiveInfinity;
        foreach (var obj in objs)
        {
            var distance = (obj.Position2D - Position2D).LengthSquared();
            if (distance < shortest)
                (closest, shortest) = (obj, distance);
        }

        return closest;
    }

    /// <summary>In a camp rather what the player has asked for before.</summary>
    public bool TryFindHarvestTarget()
    {
        if (m_userCampIntent.ItemsAvailableForIntent(MonsterStateID.Harvest))
        {
            // The very object the player chose comes first, then others of its definition.
            // ItemsAvailableForIntent has already checked that the definition is set and has a
            // list.
            if (m_userCampIntent.Target.OrNone() is { } wanted && TryHarvest(wanted)
                || TryFindHarvestTarget_FromList(DrawnObjectLists[m_userCampIntent.TargetDef!]!))
                return true;
        }

        return TryFindHarvestTarget_FromList(Harvestables);
    }

    /// <summary>Asks them in random order, so that dragons spread out.</summary>
    public bool TryFindHarvestTarget_FromList(List<DrawnObject> harvestablesToTry)
    {
        // Draws from a copy, so the caller's list keeps its entries and order. The caller must not
        // pass the candidate list itself, as it is cleared before it is read.
        var left = _level.Candidates;
        left.Clear();
        left.AddRange(harvestablesToTry);
        while (left.Count > 0)
        {
            var drawn = Globals.RandomInt(0, left.Count - 1);
            var target = left[drawn];
            // The last entry fills the gap, so nothing has to shift and no entry is tried twice:
            // if index 1 of 4 is drawn, entry 3 moves to 1 and three are left.
            left[drawn] = left[^1];
            left.RemoveAt(left.Count - 1);
            if (TryHarvest(target))
                return true;
        }

        return false;
    }

    public void InitiateBuildOnReservedObject(DrawnObject target, AutonomyLevelID autonomyLevel) =>
        GoTo(target, MonsterStateID.Build, autonomyLevel);

    public void InitiateHarvestOnReservedObject(DrawnObject target, AutonomyLevelID autonomyLevel) =>
        GoTo(target, MonsterStateID.Harvest, autonomyLevel);

    public void InitiateWorkOnObject(DrawnObject target, AutonomyLevelID autonomyLevel) =>
        GoTo(target, MonsterStateID.WorkOn, autonomyLevel);

    public void InitiateAttackOn(DrawnObject enemy)
    {
        SetFlipTarget(enemy);
        MonsterState = MonsterStateID.Attack;
        BeingSubstate_InBattleState = BeingSubstate_InBattleID.GetIntoPosition;
        m_actionTarget = enemy;
        m_projectileLauncher.OrNone()?.StartShootingAt(enemy);
        ChooseDesiredAttackPosition();
    }

    private void MonsterUpdate_Idle()
    {
        // The first switch stops dragons everywhere, the second only in camps. The idle timer
        // stands still meanwhile.
        if (!Cheat_AllAutonomyOn || !Game.CampAutonomyOn && Game.InAHomeArea)
            return;

        var half = m_idleTimer.OriginalTime / 2;
        // Taken before the timer moves, so that the turn comes only in the frame that crosses the
        // middle: of 4 seconds, a step from 2.1 to 1.9 turns the dragon, the next one doesn't.
        var hasLookedAbout = m_idleTimer.TimeLeft < half;
        m_idleTimer.Update(Stage.Clock.Delta);
        // The timer has already moved on, so a dragon held for long may choose as soon as it is
        // let go.
        if (m_selected || Highlighted)
            return;

        if (m_idleTimer.Done)
            ChooseAnAutonomousAction();
        else if (!hasLookedAbout && m_idleTimer.TimeLeft < half)
            FlipController.OrNone()?.TurnRound();
    }

    /// <summary>
    /// While the total power is exactly 2, a single harvester in the camp, even one that is
    /// carrying something away, keeps the other from starting.
    /// </summary>
    private bool MayHarvest() => MonsterDef.Harvests && !HarvesterCapHit
        && !(Game.InAHomeArea && TotalDragonPower == DragonPowerOfFirstTwo && HarvesterCapForHomeStartHit);

    private bool TryHarvest()
    {
        // On a full board nothing is searched or reserved; the player sees why, and the caller
        // picks a filler action.
        if (!Board.Instance.BoardTooFullForBeingToHarvest)
            return TryFindHarvestTarget();

        FloatingText.CreateInfoText(ScriptLocalization.Get("Script/Info_NeedMoreSpace"), InfoTextColorID.Red, this);
        return false;
    }

    private bool TryHarvest(DrawnObject target)
    {
        if (!target.TryReserveForHarvest(this, AutonomyLevelID.Autonomous))
            return false;

        InitiateHarvestOnReservedObject(target, AutonomyLevelID.Autonomous);
        return true;
    }

    private void GoTo(DrawnObject target, MonsterStateID work, AutonomyLevelID autonomyLevel)
    {
        // This has to come before the state changes, because it tells from the old state and
        // substate whether the dragon is in the doorway.
        TurnBackFromDoor();
        m_actionTarget = target;
        MonsterState = work;
        BeingSubState_UseObjectState = BeingSubState_UseObjectStateID.EnRoute;
        AutonomyLevel = autonomyLevel;
        // Choices of the dragon's own don't overwrite what the player asked for.
        if (autonomyLevel == AutonomyLevelID.UserDirected)
            m_userCampIntent.Set(target, work);
    }
}
