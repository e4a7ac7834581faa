using Quillmere.Boards;
using Quillmere.Core.Sheets;
using Quillmere.Engine;
using Quillmere.Interface;

namespace Quillmere.Levels;

public enum ChallengeLevelDifficultyID { Level1, Level2, Level3 }

/// <summary>One stage of a challenge: its time and its reward.</summary>
public sealed class ChallengeLevelData
{
    public MatchObjectDefinition? Reward;

    /// <summary>Asked of a player who owns the reward already.</summary>
    public int RewardDupeCostGems;

    public ChallengeLevelDifficultyID Difficulty;
    public float m_timeLimit;

    /// <summary>The limit of the first variant, which has a single stage.</summary>
    public float m_v1TimeLimit;

    public ChallengeLevelData() { }

    public ChallengeLevelData(ExcelRow row, string stage, float timeLimit, ChallengeLevelDifficultyID difficulty, float v1TimeLimit) =>
        Init(timeLimit, row["Challenge Reward " + stage], row["Reward Dupe Cost Gems " + stage], difficulty, v1TimeLimit);

    /// <summary>In seconds, as the variant in force makes it.</summary>
    [Pending]
    public float TimeLimit => m_timeLimit;

    public void Init(float timeLimit, string rewardID, int rewardDupeCostGems, ChallengeLevelDifficultyID difficulty, float v1TimeLimit)
    {
        (m_timeLimit, RewardDupeCostGems, Difficulty, m_v1TimeLimit) = (timeLimit, rewardDupeCostGems, difficulty, v1TimeLimit);
        Reward = MatchObjectDefinition.Definitions[rewardID];
        if (Reward is null)
            GuiManager.ErrorMessage("Challenge Level Data cannot find reward by ID: " + rewardID);
    }
}
