namespace Quillmere.Saves;

/// <summary>How the player has fared in a level.</summary>
public sealed partial class SaveData_LevelStats
{
    public int m_timesWon;
    public int m_timesLost;
    public int m_maxStarsAchieved;
    public int m_highScore;
    public float m_bestTime;
    public int m_timesWonSinceLastReward;
    public int m_numProgressRewardsCollected;
    public int m_timesExitedWithoutEnd;
}
