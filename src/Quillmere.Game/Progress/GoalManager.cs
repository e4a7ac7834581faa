using Quillmere.Boards;
using Quillmere.Engine;

namespace Quillmere.Progress;

/// <summary>Turns what happens on the board into progress of the level's goals, and finds out when the level is won.</summary>
public static class GoalManager
{
    /// <summary>Nothing counts while a board is being built.</summary>
    [Pending]
    public static bool ProgressAllowed => false;

    [Pending]
    public static void Init() { }

    [Pending]
    public static void LoadGoals() { }

    [Pending]
    public static void DisableGoalProgression() { }

    [Pending]
    public static void EnableGoalProgression() { }

    /// <summary>A dead cell has come to life.</summary>
    [Pending]
    public static void HealLandCell() { }

    [Pending]
    public static void AllLandHealed() { }

    /// <param name="obj">What has left a dead cell.</param>
    [Pending]
    public static void MatchOnDeadLand(DrawnObject obj) { }

    [Pending]
    public static void RivedirKilled() { }

    [Pending]
    public static void HaveObjects(DrawnObject newObj) { }

    /// <summary>Wins the level when enough of these objects stand on living land.</summary>
    /// <param name="objects">All objects of the kind that wins the level.</param>
    [Pending]
    public static void CheckForLevelCompletion(IReadOnlyList<DrawnObject> objects) { }

    [Pending]
    public static void DragonPowerChanged() { }

    [Pending]
    public static void ScoreUpdated() { }

    [Pending]
    public static void RefreshActiveGoals() { }

    [Pending]
    public static void HomeLoaded_RefreshHaveObjectGoals() { }

    [Pending]
    public static void ResetCurrentGoals() { }
}
