/*
 * Keeps a goal's count and completes it once TimesDoneSoFar reaches TimesToComplete. SatisfyOnce
 * and a rise in SetSatisfactionCount lead to TryComplete, which finishes the fog area or, for a
 * star, fills the goal's slot in the interface and tells the camp's services. Skip goes straight
 * to the star's steps, whatever the count. Once m_completed is set, TryComplete does nothing until
 * Reset or loaded data clears it. Completing a goal here doesn't drop its reward; DropReward is a
 * call of its own.
 */
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Effects;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Saves;
using Quillmere.Services;

namespace Quillmere.Progress;

// Counting, completion and the reward.
public sealed partial class Goal
{
    private const float DelayOfFeedback = 1.5f; // lets the player see what was achieved first

    /// <summary>The slot of the goal in the interface.</summary>
    public int UIIndex
    {
        get
        {
            // A missing list or an index of -1 fails this pattern. The goal is then reported and
            // gets 0, so a 0 alone doesn't prove that it is in the list.
            if (GoalManager.StarGoals?.IndexOf(this) is >= 0 and var index)
                return index;

            ErrorSink.Report($"Error trying to get Goal's UI Index. Current Level: {Game.Instance?.CurrentLevel?.ID} "
                + $"Goal is in ActiveStarGoalsList: {GoalManager.StarGoals?.Contains(this) == true}");
            return 0;
        }
    }

    public void SatisfyOnce()
    {
        TimesDoneSoFar++;
        if (TimesDoneSoFar <= TimesToComplete)
            UpdateCountText();
        TryComplete();
    }

    /// <summary>For what can also become less, such as the objects on the board.</summary>
    public void SetSatisfactionCount(int numberComplete)
    {
        if (numberComplete == TimesDoneSoFar)
            return;

        var isMore = numberComplete > TimesDoneSoFar;
        // A rise stops at TimesToComplete: with 1 of 3 done, a count of 5 stores 3 and completes
        // the goal. A fall is stored as it is and never takes back a completion.
        TimesDoneSoFar = isMore ? Math.Min(numberComplete, TimesToComplete) : numberComplete;
        UpdateCountText();
        if (isMore)
            TryComplete();
    }

    /// <summary>Tells the fog, which shows the count; whatever else shows it reads it anew.</summary>
    public void UpdateCountText()
    {
        if (Game.InLevelOrHome)
            FogArea?.UpdateCountText();
    }

    public void TryComplete()
    {
        if (m_completed)
            return;

        if (IsFogGoal)
            TryComplete_FogGoal();
        else
            TryComplete_StarGoal();
    }

    /// <summary>Completes the goal for the player, who has paid for it or reached it in another way.</summary>
    public void Skip()
    {
        m_completed = true;
        // Fills the count as well, so that 1 / 3 becomes 3 / 3 and agrees with the completed
        // state.
        TimesDoneSoFar = TimesToComplete;
        UpdateCountText();
        CompleteGoalInUI(0);
        TellOfNewStar();
    }

    /// <summary>Leaves out whatever follows from a completed goal.</summary>
    public void ForceComplete() => m_completed = true;

    /// <summary>For the developers' console.</summary>
    public void Debug_ForceComplete() => ForceComplete();

    /// <summary>For the developers' console: shows what a completed goal looks like.</summary>
    public void Debug_TryCompleteGoalInUI()
    {
        // UIIndex would answer 0 for a goal outside the list, and the first slot could then be
        // completed in its place.
        if (GoalManager.StarGoals?.Contains(this) != true)
            return;

        CompleteGoalInUI(DelayOfFeedback);
        TellOfNewStar();
    }

    public void Reset()
    {
        m_completed = EverViewed = false;
        TimesDoneSoFar = 0;
        UpdateCountText();
    }

    public void CompleteGoalInUI(float delay)
    {
        var slot = UIIndex;
        if (GoalManager.VerifyGoalIndex(slot))
            InLevel_UIEventHandler.Instance.CompleteGoal(slot, this, delay);
    }

    public void DropReward()
    {
        if (Game.Instance?.CurrentLevel is not { } level)
            return;

        var usual = level.Data.GoalRewardPrefab;
        var isPurple = IsFallenStar(usual) && PurpleStarManager.CanCreatePurpleStar();
        if (isPurple)
            Drop(PrefabDB.kPrefabName_PurpleStar);

        var reward = GetNormalRewardPrefab();
        // A purple star takes the place of a normal fallen star. An override outside that category
        // still drops, so two objects can land for one goal.
        if (reward.Length > 0 && !(isPurple && IsFallenStar(reward)))
            Drop(reward);

        static bool IsFallenStar(string prefab) =>
            MatchObjectDefinition.Definitions.TryGetValue(prefab, out var kind)
                && kind.Categories?.Contains(CategoryID.NormalFallenStars) == true;

        static void Drop(string prefab)
        {
            var impact = PrefabDB.GetPrefab(PrefabDB.kPrefabName_Particles_EarthImpact);
            if (DrawnObject.CreateInFreeCell(prefab, impact, shakeCameraVerticalImpact: true, allowLootOrb: true) is { } dropped)
                AudioManager.Instance.PlayAt(AudioManager.Instance.SFX_StarImpact, dropped.SceneObject.Position);
        }
    }

    /// <summary>
    /// An override index outside the list of fallen stars, such as -1, falls back to the level's
    /// reward; without a level the name is empty.
    /// </summary>
    public string GetNormalRewardPrefab() =>
        HasOverrideStar ? PrefabDB.kPrefabNames_FallenStars[OverrideStarRewardIndex] : Game.Instance?.CurrentLevel?.Data.GoalRewardPrefab ?? "";

    public SaveData_Goal GetSaveDataObject() => new()
    {
        m_localID = LocalID,
        m_timesDoneSoFar = TimesDoneSoFar,
        m_completed = m_completed,
        m_everViewed = EverViewed,
    };

    public void InitFromSaveData(SaveData_Goal data)
    {
        // Copied straight in without TryComplete, so loading a completed goal doesn't repeat its
        // feedback.
        TimesDoneSoFar = data.m_timesDoneSoFar;
        m_completed = data.m_completed;
        EverViewed = data.m_everViewed;
        if (TimesToComplete > 0)
            UpdateCountText();
    }

    private void TryComplete_FogGoal()
    {
        if (TimesDoneSoFar < TimesToComplete)
            return;

        // Set even when FogArea is null, as it is without a board.
        m_completed = true;
        FogArea?.GoalComplete();
    }

    private void TryComplete_StarGoal()
    {
        var slot = UIIndex;
        // With an invalid slot the goal stays open, even when its count is full.
        if (!GoalManager.VerifyGoalIndex(slot))
            return;

        if (TimesDoneSoFar < TimesToComplete)
        {
            InLevel_UIEventHandler.Instance.GoalProgressedButNotComplete(slot,
                playProgressFeedback: GoalType != GameActionTypeID.Score, this);
            return;
        }

        // Set before the calls below, so whatever they read already sees the goal as complete.
        m_completed = true;
        CompleteGoalInUI(DelayOfFeedback);
        TellOfNewStar();
    }

    /// <summary>In the camp, stars bring alarm clocks and offers.</summary>
    private static void TellOfNewStar()
    {
        HWAlarmClockManager.OnStarCountUpdated();
        // Sends the camp's total, not a step of one.
        if (Game.InAHomeArea && Game.Instance?.CurrentLevel is { } camp)
            HWServices.GetGameStatsService().Update("hometotalstar", camp.Data.GoalsCompleteInAllChains);
    }
}
