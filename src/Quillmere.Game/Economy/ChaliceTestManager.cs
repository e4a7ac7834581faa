using Quillmere.Engine;

namespace Quillmere.Economy;

/// <summary>Tries out other amounts and intervals of energy.</summary>
public static class ChaliceTestManager
{
    [Pending]
    public static int GetChaliceRefreshDurationInSeconds(int defaultDuration) => defaultDuration;
}
