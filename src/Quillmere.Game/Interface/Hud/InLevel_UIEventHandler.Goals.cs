using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Levels;
using Quillmere.Progress;

namespace Quillmere.Interface;

// The goals of the level over the board, a slot for each, and what the player sees and hears when one gets on.
public sealed partial class InLevel_UIEventHandler
{
    private const float PauseBeforeFeedback = 1.5f;

    public List<GoalSlot> goalSlots = [];
    public List<SceneObject> GoalButtons_Empty = [];
    public List<SceneObject> GoalButtons_Full = [];

    /// <summary>On goals that the player has not looked at yet.</summary>
    public List<SceneObject> GoalStarNewLabels = [];

    public View_TomeTipDialog? TomeTipWindowComponent;
    public Component_View_Button_ScrollLock? ScrollLockButton;

    public bool SupportsGoal(int goalUIIndex) => goalUIIndex < GoalButtons_Empty.Count;

    public void GoalProgressedButNotComplete(int uiIndex, bool playProgressFeedback, Goal goal)
    {
        if (SupportsGoal(uiIndex) && playProgressFeedback)
            StartRoutine(ShowProgress(uiIndex));
    }

    /// <param name="uiIndex">The slot.</param>
    /// <param name="goal">What the player has reached.</param>
    /// <param name="delay">Lets the player first see what did it.</param>
    public void CompleteGoal(int uiIndex, Goal goal, float delay)
    {
        if (SupportsGoal(uiIndex))
            StartRoutine(ShowCompletion(uiIndex, goal, delay));
    }

    [Pending]
    public void ForceUpdateHomeStarTally(bool playFeedback) { }

    /// <summary>Dialogs that wait for a tip are still to come.</summary>
    [Pending]
    public void OnTomeTipFinish() => ShowWhatWins();

    private void ShowWhatWins()
    {
        if (Game.Instance?.CurrentLevel?.Data is { } level)
            zezaHud?.ShowGoalBubble(level.LevelCompletion_PrefabName, level.LevelCompletion_PrefabAmount);
    }

    private void ShowGoals(LevelData level)
    {
        for (var i = 0; i < goalSlots.Count; i++)
        {
            goalSlots[i].SceneObject.Active = i < level.ActiveStarGoals.Count;
            if (i < level.ActiveStarGoals.Count)
                goalSlots[i].Show(level.ActiveStarGoals[i]);
        }
    }

    private IEnumerator<Wait> ShowProgress(int slot)
    {
        yield return Wait.Seconds(PauseBeforeFeedback);
        AudioManager.Instance.Play(AudioManager.Instance.SFX_QuestProgressed);
        Globals.CreateUIParticles("ParticleRoot_GoalProgressUI", GoalButtons_Empty[slot]);
    }

    private IEnumerator<Wait> ShowCompletion(int slot, Goal goal, float delay)
    {
        yield return Wait.Seconds(delay);
        if (Game.Instance?.CurrentLevel is not { } level)
            yield break;

        if (level.m_state != LevelStateID.Complete)
        {
            GoalManager.SetGoalButtonState(slot, goal);
            AudioManager.Instance.Play(AudioManager.Instance.SFX_QuestComplete);
            Globals.CreateUIParticles("ParticleRoot_GoalCompleteUI", GoalButtons_Full[slot]);
        }

        if (level.Data.GoalRewardPrefab.Length == 0)
            yield break;

        yield return Wait.Seconds(PauseBeforeFeedback);
        goal.DropReward();
    }
}
