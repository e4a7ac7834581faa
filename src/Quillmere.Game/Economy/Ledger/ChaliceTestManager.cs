using Quillmere.Engine;

namespace Quillmere.Economy;

/// <summary>Tries out other amounts and intervals of energy.</summary>
public static class ChaliceTestManager
{
    [Pending]
    public static int GetChaliceRefreshDurationInSeconds(int defaultDuration) => defaultDuration;

    /// <summary>What it costs to enter a level.</summary>
    [Pending]
    public static int GetChaliceCostForLevel(string levelId, int defaultCost) => defaultCost;
}
