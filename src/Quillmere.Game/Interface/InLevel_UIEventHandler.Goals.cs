/*
 * Holds the scene objects of the goal slots, in lists for empty and full buttons and for star
 * labels, next to the level's tip window.
 */
using Quillmere.Engine;
using Quillmere.Progress;

namespace Quillmere.Interface;

// The goals of the level over the board, a slot for each.
public sealed partial class InLevel_UIEventHandler
{
    public List<SceneObject> GoalButtons_Empty = [];
    public List<SceneObject> GoalButtons_Full = [];
    public List<SceneObject> GoalStarNewLabels = [];
    /// <summary>
    /// Attention.IsOnTip looks here only when the map has no tip window to offer.
    /// </summary>
    public View_TomeTipDialog? TomeTipWindowComponent;

    [Pending]
    public void GoalProgressedButNotComplete(int uiIndex, bool playProgressFeedback, Goal goal) { }

    [Pending]
    public void CompleteGoal(int uiIndex, Goal goal, float delay) { }

    [Pending]
    public void ForceUpdateHomeStarTally(bool playFeedback) { }

    [Pending]
    public void OnTomeTipFinish() { }

    [Pending]
    public void ShowLevelCompleteBanner(Levels.Level level) { }
}
