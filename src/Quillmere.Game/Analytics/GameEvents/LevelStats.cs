namespace Quillmere.Analytics.GameEvents;

/// <summary>Counts what the player did in the current level.</summary>
public sealed class LevelStats
{
    public int mergeCount;

    /// <summary>Objects that the player let go after a drag.</summary>
    public int movesCount;

    /// <summary>Dragons sent to work.</summary>
    public int orderCount;

    /// <summary>Merges that began by themselves.</summary>
    public int comboCount;

    // Credits, not amounts.
    public int coinsEarned;
    public int gemsEarned;
    public int stonesEarned;
    public int lifeEarned;

    public int noOfTilesHealedByMerge;
    public int noOfTilesHealedByHearts;
    public int noOfTilesHealedByBoosts;
    public int noOfTilesHealedByAutomaticallyAtEnd;
    public bool allTilesHealed;

    public void Reset()
    {
        mergeCount = movesCount = orderCount = comboCount = 0;
        coinsEarned = gemsEarned = stonesEarned = lifeEarned = 0;
        noOfTilesHealedByMerge = noOfTilesHealedByHearts = noOfTilesHealedByBoosts = noOfTilesHealedByAutomaticallyAtEnd = 0;
        allTilesHealed = false;
    }
}
