namespace Quillmere.Online;

/// <summary>A summary of a player, as a server may keep it.</summary>
public sealed class PlayerData
{
    public int UseRefCode;
    public string? RefralCode;

    /// <summary>In ticks.</summary>
    public long LastSyncedData;

    public int Stars;
    public int DragonPower;
    public int Level;
    public string? GameData;

    public DateTime GetLastSyncedData() => new(Math.Clamp(LastSyncedData, 0, DateTime.MaxValue.Ticks));
}

#pragma warning disable CS8981 // the server's name for it
/// <summary>What a player has done in one level, as a server may keep it.</summary>
public sealed class level
#pragma warning restore CS8981
{
    public int timeWon;
    public int bestTime;
    public int highScore;
    public int timesLost;
    public int maxStarsAchieved;
    public int timesExitedWithoutEnd;
    public int timesWonSinceLastReward;
    public int numProgressRewardsCollected;
}
