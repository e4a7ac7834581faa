using Quillmere.Engine;
using Quillmere.Engine.Widgets;

namespace Quillmere.Levels;

/// <summary>In the panel of a level: the three stages of a challenge, and the time for the next.</summary>
public sealed class Component_View_ChallengeUIHolder_v2 : Component
{
    public Label ChallengeTimeLimit = null!;
    public List<Component_View_ChallengeReward> Rewards = [];

    public void Init(LevelData currentLevelData)
    {
        var level = currentLevelData;
        for (var stage = 0; stage < Rewards.Count; stage++)
            Rewards[stage].Init(level.GetChallengeReward(stage), isComplete: stage < level.TimesWon,
                (int)level.GetChallengeTimeLimit(stage));
        ChallengeTimeLimit.Text = Component_View_ChallengeUIHolder_v1.DescribeTimeLimit(level);
    }
}
