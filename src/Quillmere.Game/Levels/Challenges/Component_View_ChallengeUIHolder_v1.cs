/*
 * Fills the panel of a level with the current time limit and, if the challenge has one, the icon
 * and description of its reward. Component_View_ChallengeUIHolder_v2 calls DescribeTimeLimit too,
 * so a change to it shows in both panels.
 */
using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Levels;

/// <summary>In the panel of a level: the prize and the time of a challenge that has a single stage.</summary>
public sealed class Component_View_ChallengeUIHolder_v1 : Component
{
    public Label ChallengeTimeLimit = null!;
    public Label RewardDescription = null!;
    public Component_View_DrawnObjectIcon RewardIcon = null!;

    public static string DescribeTimeLimit(LevelData level) =>
        Digits.InReadingOrder(ScriptLocalization.Get("Script/Time Limit"),
            Component_View_LevelTimer.FormatTimeSpan(level.CurrentTimeLimit));

    public void Init(LevelData currentLevelData)
    {
        ChallengeTimeLimit.Text = DescribeTimeLimit(currentLevelData);
        var reward = currentLevelData.GetChallengeV2Data()?.Reward;
        // Set both ways, so that a panel filled again for a level with a reward gets its icon and
        // text back.
        RewardIcon.SceneObject.Active = RewardDescription.SceneObject.Active = reward is not null;
        if (reward is null)
            return;

        DrawnObject.CreateIcon_ForView(reward.PrefabName, RewardIcon, anchorToBottomOfBounds: false);
        RewardDescription.Text = Component_View_ChallengeReward.Describe(reward);
    }
}
