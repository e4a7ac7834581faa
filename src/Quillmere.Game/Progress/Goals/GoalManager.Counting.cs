/*
 * Takes in what happens on the board, finds the open star goals of the matching type and moves
 * their counts. Events add one through SatisfyOnce; amounts that can be measured anew, such as
 * objects, living cells, dragon power or points, are set through SetSatisfactionCount. Most entry
 * points return early unless ProgressAllowed holds, and the private helpers leave that test to
 * them. Season and portal quests are told whether or not a star goal matched. Winning the level is
 * a separate check on the objects that stand on living land.
 */
using System.Linq;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Features.Portals;
using Quillmere.Features.Seasons;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Levels;

namespace Quillmere.Progress;

// What counts for which goals, such as healed land or dragon power, and what wins the level. Quests of season and portal hear of it.
public static partial class GoalManager
{
    public static void PrefabBasedGoalAction(GameActionTypeID action, DrawnObject target)
    {
        if (!ProgressAllowed)
            return;

        CountForKind(action, target);
    }

    public static void CategoryBasedGoalAction(GameActionTypeID action, DrawnObject target)
    {
        if (!ProgressAllowed)
            return;

        // Goals that name a kind are left alone here; they move through PrefabBasedGoalAction, so
        // an action that should reach both sorts needs both calls.
        CountForCategory(action, target);
    }

    /// <summary>A dead cell has come to life.</summary>
    public static void HealLandCell()
    {
        if (!ProgressAllowed)
            return;

        // Steps the goals first, so one that reaches its number by this cell completes in the
        // normal way before CountHealedLand skips those still open.
        Satisfy(GameActionTypeID.HealLandCell);
        CountHealedLand();
        TellQuests(GameActionTypeID.HealLandCell);
    }

    /// <summary>The last dead cell has come to life.</summary>
    public static void AllLandHealed()
    {
        // Level is read only after ProgressAllowed holds. Land healed once the level has left the
        // Playing state no longer counts.
        if (!ProgressAllowed || Level!.m_state != LevelStateID.Playing)
            return;

        Satisfy(GameActionTypeID.HealAllLand);
        TellQuests(GameActionTypeID.HealAllLand);
    }

    /// <param name="obj">What has left a dead cell, by a merge or by moving away.</param>
    public static void MatchOnDeadLand(DrawnObject obj)
    {
        if (!ProgressAllowed)
            return;

        Satisfy(GameActionTypeID.HealDeadLandWithMatch);
        TellQuests(GameActionTypeID.HealDeadLandWithMatch);
        // A goal names either a kind or a category, so it steps in just one of these two calls;
        // one with both could step twice.
        CountForKind(GameActionTypeID.MatchOnDeadLand, obj);
        CountForCategory(GameActionTypeID.MatchOnDeadLand, obj);
    }

    public static void RivedirKilled()
    {
        if (!ProgressAllowed)
            return;

        Satisfy(GameActionTypeID.KillRivedirs);
        TellQuests(GameActionTypeID.KillRivedirs);
    }

    /// <summary>An object has appeared on the board: recounts the goals to have so many of its kind or categories.</summary>
    public static void HaveObjects(DrawnObject newObj)
    {
        if (!ProgressAllowed)
            return;

        var ofItsKind = DrawnObject.DrawnObjectLists[newObj.Definition];
        foreach (var goal in OpenGoals(GameActionTypeID.Have))
        {
            // Recounts the whole list instead of adding one, so objects that have gone or lie on
            // dead land drop out of the number.
            if (goal.PrefabName == newObj.Definition.PrefabName)
                goal.SetSatisfactionCount(CountLiving(ofItsKind));
            if (goal.TargetCategory == CategoryID.NONE || !newObj.HasCategory(goal.TargetCategory))
                continue;

            if (DrawnObject.CategoryObjects.TryGetValue(goal.TargetCategory, out var ofItsCategory))
                goal.SetSatisfactionCount(CountLiving(ofItsCategory));
            else
                ErrorSink.Report($"Checking goal {goal} for targetCategory {goal.TargetCategory} which the new object {newObj} has, "
                    + "but DrawnObject.CateogryObjects doesn't have a list of those category objects!");
        }

        PortalManager.Instance.UpdateActiveQuest(newObj, ofItsKind ?? []);
    }

    /// <summary>Counts what a level begins with.</summary>
    public static void HomeLoaded_RefreshHaveObjectGoals()
    {
        // Doesn't ask ProgressAllowed, unlike HaveObjects. A goal whose objects already stand on
        // the board can complete right here, through SetSatisfactionCount.
        foreach (var goal in OpenGoals(GameActionTypeID.Have))
        {
            var objects = goal.TargetCategory != CategoryID.NONE ? DrawnObject.CategoryObjects[goal.TargetCategory]
                : MatchObjectDefinition.Definitions.TryGetValue(goal.PrefabName, out var kind) ? DrawnObject.DrawnObjectLists[kind]
                : null;
            // Null means that the goal names no known kind; its count then stays as it was.
            if (objects is not null)
                goal.SetSatisfactionCount(CountLiving(objects));
        }
    }

    public static void RefreshActiveGoals() => CountHealedLand();

    /// <summary>Fog is afraid of dragons.</summary>
    public static void DragonPowerChanged()
    {
        if (!ProgressAllowed)
            return;

        // OpenGoals looks only at star goals, so fog goals are filtered here. The four types share
        // one total, which may also fall; CloudDungeon goals are not moved by it.
        foreach (var goal in FogGoals!)
            if (!goal.Complete && goal.GoalType is GameActionTypeID.DragonPower or GameActionTypeID.PremiumLand
                or GameActionTypeID.PremiumLand2 or GameActionTypeID.PremiumLand3)
                goal.SetSatisfactionCount(DrawnObject.TotalDragonPower);
    }

    public static void ScoreUpdated()
    {
        if (!ProgressAllowed)
            return;

        // The goal's count stops at its target: with 500 to reach, 620 points are stored as 500
        // and complete it.
        foreach (var goal in OpenGoals(GameActionTypeID.Score))
            goal.SetSatisfactionCount(Level!.Points);
    }

    /// <summary>
    /// Wins the level when enough of these objects stand on living land. Nothing else wins one; the goals only earn stars.
    /// </summary>
    /// <param name="objects">All objects of the kind that wins the level.</param>
    public static void CheckForLevelCompletion(IReadOnlyList<DrawnObject> objects)
    {
        // Reaching the amount is enough: with 2 needed and three objects, one of them dead, two
        // remain and the level is won.
        if (!ProgressAllowed || objects.Count(static obj => !obj.Dead) < Level!.Data.LevelCompletion_PrefabAmount)
            return;

        Game.Instance!.LevelCompleted();
        HideTomeTip();
    }

    private static void HideTomeTip()
    {
        if (InLevel_UIEventHandler.Exists && InLevel_UIEventHandler.Instance.TomeTipWindowComponent is { IsShowing: true } tip)
            tip.Hide();
    }

    private static void CountForKind(GameActionTypeID action, DrawnObject target)
    {
        var kind = target.Definition.PrefabName;
        foreach (var goal in OpenGoals(action))
            if (goal.PrefabName == kind)
                goal.SatisfyOnce();
        // Portal quests hear the kind's name here and the object itself in CountForCategory;
        // season quests hear only the latter.
        PortalManager.Instance.UpdateActiveQuest(action, kind);
    }

    private static void CountForCategory(GameActionTypeID action, DrawnObject target)
    {
        // ANY counts without asking the target. NONE is ruled out before HasCategory, which keeps
        // goals for a kind from counting here.
        foreach (var goal in OpenGoals(action))
            if (goal.TargetCategory == CategoryID.ANY
                || (goal.TargetCategory != CategoryID.NONE && target.HasCategory(goal.TargetCategory)))
                goal.SatisfyOnce();
        SeasonManager.Instance.UpdateActiveQuest(action, target);
        PortalManager.Instance.UpdateActiveQuest(action, target);
    }

    private static void CountHealedLand()
    {
        if (!Board.Exists)
            return;

        // Sets the number of living cells outright, so calling this again changes nothing unless
        // the land has changed.
        foreach (var goal in OpenGoals(GameActionTypeID.HaveHealedLand))
            goal.SetSatisfactionCount(Board.Instance.LivingCells.Count);
        if (!Board.Instance.IsAllLandHealed_ExcludingFoggedPremium())
            return;

        // No dead land is left to heal, so these goals could get no further. One at 7 / 10 becomes
        // 10 / 10 through Skip.
        foreach (var goal in OpenGoals(GameActionTypeID.HealLandCell, GameActionTypeID.HealAllLand))
            goal.Skip();
    }

    private static void Satisfy(GameActionTypeID type)
    {
        foreach (var goal in OpenGoals(type))
            goal.SatisfyOnce();
    }

    private static void TellQuests(GameActionTypeID type)
    {
        SeasonManager.Instance.UpdateActiveQuest(type);
        PortalManager.Instance.UpdateActiveQuest(type);
    }

    /// <summary>The goals for a star that are not complete yet.</summary>
    private static IEnumerable<Goal> OpenGoals(GameActionTypeID type) =>
        (StarGoals ?? []).Where(goal => goal.GoalType == type && !goal.Complete);

    /// <summary>
    /// Filters while the caller loops, so a goal may complete inside the loop, but StarGoals itself
    /// must not change there. Without a list there are no goals.
    /// </summary>
    private static IEnumerable<Goal> OpenGoals(GameActionTypeID type, GameActionTypeID otherType) =>
        (StarGoals ?? []).Where(goal => (goal.GoalType == type || goal.GoalType == otherType) && !goal.Complete);

    /// <summary>
    /// Leaves out objects on dead land, icons and keyholes: of five objects with one dead and one
    /// icon, three count. A missing list counts as 0.
    /// </summary>
    private static int CountLiving(List<DrawnObject>? objects) =>
        objects?.Count(static obj => !obj.Dead && !obj.IsIcon && obj.MatchState != MatchStateID.Keyhole) ?? 0;
}
