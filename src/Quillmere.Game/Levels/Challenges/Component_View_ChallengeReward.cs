using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Levels;

/// <summary>One stage of a challenge in the panel of its level: the prize while it is open, then a trophy.</summary>
public sealed class Component_View_ChallengeReward : Component
{
    public SceneObject PrizeContainer = null!;
    public SceneObject TrophyContainer = null!;
    public Label RewardDescription = null!;
    public Component_View_DrawnObjectIcon RewardIcon = null!;
    public Label TimeTakenLabel = null!;

    /// <summary>The name, and for a dragon its power in brackets.</summary>
    public static string Describe(MatchObjectDefinition reward)
    {
        var power = Digits.InReadingOrder(ScriptLocalization.Get("Script/DragonPower"), Digits.Of(reward.DragonPower));
        return reward.IsAMonsterDef ? $"{reward.Name}\n({power})" : reward.Name;
    }

    public void Init(MatchObjectDefinition? reward, bool isComplete, int timeTaken)
    {
        (TrophyContainer.Active, PrizeContainer.Active) = (isComplete, !isComplete && reward is not null);
        Get<Image>()!.PictureName = isComplete ? "ChallengeHolder" : "ChallengeHolderActive";
        TimeTakenLabel.Text = Component_View_LevelTimer.FormatTimeSpan(timeTaken);
        if (!PrizeContainer.Active)
            return;

        DrawnObject.CreateIcon_ForView(reward!.PrefabName, RewardIcon, anchorToBottomOfBounds: false);
        RewardDescription.Text = Describe(reward);
    }
}
