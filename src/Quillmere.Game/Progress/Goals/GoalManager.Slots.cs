/*
 * Shows the goals of a level in the star slots of the in-level interface.
 * SetLevelGoalsTextAndState hands each goal with its position to SetGoalButtonState, which asks
 * VerifyGoalIndex before it touches a slot. A bad index is reported and skipped, and the goals
 * after it are still shown.
 */
using System.Globalization;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Interface;

namespace Quillmere.Progress;

// The stars over the board: one slot for each goal of the level.
public static partial class GoalManager
{
    /// <summary>Whether a slot of the interface shows a goal now.</summary>
    public static bool VerifyGoalIndex(int goalIndex)
    {
        // Without the interface there are 0 slots, so index 0 already fails. With 3 slots and 2
        // star goals, index 2 passes the first test and fails the second.
        var slots = InLevel_UIEventHandler.Exists ? InLevel_UIEventHandler.Instance.GoalButtons_Empty.Count : 0;
        var error = goalIndex >= slots
            ? "Trying to set data for goals in the UI, "
                + "but the UI arrays in InLevel_UIEventHandler do not contain objects for this many goals. "
                + $"Trying to acess element index: {goalIndex}, but highest valid index is: {slots - 1}"
            : goalIndex < 0 || goalIndex >= (StarGoals?.Count ?? 0)
                ? "Trying to set data for goals in the UI, "
                    + "but the index is out of bounds for the number of star goals that are active. Index: "
                    + goalIndex.ToString(CultureInfo.InvariantCulture)
                : null;
        if (error is not null)
            ErrorSink.Report(error);
        return error is null;
    }

    public static void SetLevelGoalsTextAndState(IReadOnlyList<Goal>? goals, string levelIDRequestedBy)
    {
        if (goals is null)
        {
            Reports.Info("Entering a level with no goals defined: " + levelIDRequestedBy);
            return;
        }

        for (var i = 0; i < goals.Count; i++)
            SetGoalButtonState(i, goals[i]);
    }

    public static void SetGoalButtonState(int goalIndex, Goal goal)
    {
        if (!VerifyGoalIndex(goalIndex))
            return;

        // The check proves that the interface exists, but it counts only the empty buttons: the
        // other two lists must be at least as long.
        var hud = InLevel_UIEventHandler.Instance;
        hud.GoalButtons_Empty[goalIndex].Active = !goal.Complete;
        hud.GoalButtons_Full[goalIndex].Active = goal.Complete;
        // The label is only switched on here, not off. Outside the home area a level completed
        // before gets none.
        if (!goal.Complete && !goal.EverViewed && (Game.InAHomeArea || Level is { Data: { IsAHomeArea: false, EverCompleted: false } }))
            hud.GoalStarNewLabels[goalIndex].Active = true;
    }
}
