/*
 * Shows progress and completion of the star goals slot by slot, hands over their rewards and keeps
 * the star tally of a camp. GoalProgressedButNotComplete and CompleteGoal only start routines;
 * these wait first, and then check that the goal still stands in its slot before they touch
 * buttons or popups. A reward is sent before the waiting starts and dropped after the feedback.
 * Buttons, labels and popups are found by the same slot number, so their lists must run in the
 * same order.
 */
using Quillmere.Boards;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Languages;
using Quillmere.Levels;
using Quillmere.Progress;
using Quillmere.Saves;

namespace Quillmere.Interface;

// The goals of the level over the board, a slot for each, and what the player sees and hears when one gets on or earns its star.
public sealed partial class InLevel_UIEventHandler
{
    /// <summary>
    /// In seconds; it separates the steps of a completion as well as delaying the news of progress.
    /// </summary>
    private const float PauseBeforeFeedback = 1.5f;

    /// <summary>
    /// The length of this list counts as the number of slots, for SupportsGoal and for the loops
    /// over slots, so the lists beside it need at least as many entries.
    /// </summary>
    public List<SceneObject> GoalButtons_Empty = [];
    public List<SceneObject> GoalButtons_Full = [];

    /// <summary>On goals that the player has not looked at yet.</summary>
    public List<SceneObject> GoalStarNewLabels = [];

    public List<Component_View_GoalProgressPopup> GoalProgressPopups = [];

    // All stars that the player has earned; only a camp shows them.
    public SceneObject StarTally_Obj = null!;
    public Component_View_UITransition StarTally_RaysTransitioner = null!;
    public Label StarTally_Label = null!;

    /// <summary>
    /// Tests the upper bound only; callers pass an index of zero or more.
    /// </summary>
    public bool SupportsGoal(int goalUIIndex) => goalUIIndex < GoalButtons_Empty.Count;

    public void GoalProgressedButNotComplete(int uiIndex, bool playProgressFeedback, Goal goal)
    {
        if (SupportsGoal(uiIndex) && playProgressFeedback)
            StartRoutine(ShowProgress(uiIndex, goal));
    }

    /// <param name="uiIndex">The slot.</param>
    /// <param name="goal">What the player has reached.</param>
    /// <param name="delay">Lets the player first see what did it.</param>
    public void CompleteGoal(int uiIndex, Goal goal, float delay)
    {
        if (!SupportsGoal(uiIndex))
            return;

        // Sent here and not in the routine, so it is under way before the delay begins. A reward
        // without a definition gives null, and ShowCompletion then skips the drop and its pause.
        var reward = MatchObjectDefinition.Definitions[goal.GetNormalRewardPrefab()] is { } kind ? SaveLoad.Send([kind]) : null;
        StartRoutine(ShowCompletion(uiIndex, goal, delay, reward));
        // Runs beside ShowCompletion, not after it: with a delay of 2 the stars are counted again
        // at 4 seconds.
        StartRoutine(CountStarsAfter(2 * delay));
    }

    public void ForceUpdateHomeStarTally(bool playFeedback) => TryUpdateHomeStarTally(playFeedback);

    public void StarTallyTapped() => Notices.ShowStarsEarned();

    /// <summary>Feedback comes late, and in a camp the slot may have gone on to the next goal by then.</summary>
    private static bool IsInSlot(Goal goal, int slot) => GoalManager.StarGoals?.IndexOf(goal) == slot;

    private static IEnumerator<Wait> CountStarsAfter(float seconds)
    {
        yield return Wait.Seconds(seconds);
        // Asked after the wait, so what counts is where the player is by then.
        if (Game.InAHomeArea)
            LevelDataManager.ReTallyNumStarsEarned();
    }

    private void InitGoalProgressPopups()
    {
        foreach (var popup in GoalProgressPopups)
        {
            // The popups stay switched on and are hidden by their opacity alone. Each needs a
            // Widget, since a missing one is not handled.
            popup.SceneObject.Active = true;
            popup.Get<Widget>()!.Opacity = 0;
        }
    }

    private IEnumerator<Wait> ShowProgress(int slot, Goal goal)
    {
        yield return Wait.Seconds(PauseBeforeFeedback);
        if (!IsInSlot(goal, slot))
            yield break;

        RefillGoalInfoPanel(slot);
        GoalProgressPopups[slot].Show(goal.CountLabelText, goal.Complete);
        AudioManager.Instance.Play(AudioManager.Instance.SFX_QuestProgressed);
        // Once the full button has taken the place of the empty one, the particles of mere
        // progress are left out.
        if (GoalButtons_Empty[slot].Active)
            Globals.CreateUIParticles(PrefabDB.kPrefabName_Particles_GoalProgressUI, GoalButtons_Empty[slot]);
    }

    /// <summary>
    /// With a delay of 2 and a reward, the feedback comes at 2 seconds, the reward at 3.5 and, in a
    /// camp, the tally at 5. Without a reward the tally comes at 3.5.
    /// </summary>
    private IEnumerator<Wait> ShowCompletion(int slot, Goal goal, float delay, Parcel? reward)
    {
        yield return Wait.Seconds(delay);
        if (CurrentLevel is not { } level)
            yield break;

        // Only the feedback hangs on this test. Reward, mission progress and tally go ahead even
        // if the slot holds another goal by now.
        if (level.m_state != LevelStateID.Complete && IsInSlot(goal, slot))
        {
            (GoalButtons_Full[slot].Active, GoalButtons_Empty[slot].Active) = (true, false);
            RefillGoalInfoPanel(slot);
            GoalProgressPopups[slot].Show(goal.CountLabelText, isComplete: true);
            AudioManager.Instance.Play(AudioManager.Instance.SFX_QuestComplete);
            Globals.CreateUIParticles(PrefabDB.kPrefabName_Particles_GoalCompleteUI, GoalButtons_Full[slot]);
        }

        if (reward is not null)
        {
            yield return Wait.Seconds(PauseBeforeFeedback);
            // The reward is dropped only if Arrive returns true.
            if (reward.Arrive())
                goal.DropReward();
        }

        UpdateMissionProgress();
        if (!Game.InAHomeArea)
            yield break;

        yield return Wait.Seconds(PauseBeforeFeedback);
        TryUpdateHomeStarTally(playFeedback: true);
    }

    private void TryUpdateHomeStarTally(bool playFeedback)
    {
        // With no stars yet, or outside a camp, the tally is hidden and neither the label nor the
        // feedback is touched.
        StarTally_Obj.Active = Game.InAHomeArea && LevelDataManager.TotalStarsEarned > 0;
        if (!StarTally_Obj.Active)
            return;

        StarTally_Label.Text = Digits.Of(LevelDataManager.TotalStarsEarned);
        if (!playFeedback)
            return;

        StarTally_RaysTransitioner.Show();
        AudioManager.Instance.PlayAtGui(AudioManager.Instance.SFX_HomeStarCountIncreased, StarTally_Obj);
        Tween.PunchScale(StarTally_Label.SceneObject, "PunchStarTally");
    }
}
