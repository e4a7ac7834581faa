namespace Quillmere.Saves;

/// <summary>The camp in numbers, for whoever asks while it isn't loaded.</summary>
public sealed partial class SaveData_HomeStats
{
    public int m_dragonPower;
    public int m_unhealedLand;
    public int m_healedLand;
    public int m_fogTilesLeft;
    public int m_runningScore;

    // The templates of the strongest dragons; empty where there are fewer.
    public string m_bestDragon1 = "";
    public string m_bestDragon2 = "";
    public string m_bestDragon3 = "";

    public int m_starsEarned;
    public int m_homeSleepDiscount = 1;
    public string m_bestHomeId = "MonsterHouse_1";
}
