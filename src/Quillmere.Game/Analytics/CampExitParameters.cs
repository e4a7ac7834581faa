/*
 * Holds the totals of one camp visit as plain counters that start at zero.
 */
namespace Quillmere.Analytics;

/// <summary>What the player has done during one visit to a camp.</summary>
public sealed class CampExitParameters
{
    public int Duration;
    public int Score;
    public int MergesCount;
    public int MovesCount;
    public int CoinsEarned;
    public int GemsEarned;
    public int StonesEarned;
    public int CoinsSpend;
    public int GemsSpend;
    public int StonesSpend;

    /// <summary>
    /// Writes the totals on one line as name=value pairs parted by commas, so a new field must be
    /// added here to show up.
    /// </summary>
    public override string ToString() =>
        $"Duration={Duration},Score={Score},MergesCount={MergesCount},"
        + $"MovesCount={MovesCount},CoinsEarned={CoinsEarned},GemsEarned={GemsEarned},StonesEarned={StonesEarned},"
        + $"CoinsSpend={CoinsSpend},GemsSpend={GemsSpend},StonesSpend={StonesSpend}";
}
