namespace Quillmere.Analytics;

public enum ResultType { Win, Lose, Leave }

/// <summary>How a level was played to its end.</summary>
public sealed class LevelEndParameters
{
    public int LevelNumber;
    public int PlayCount;
    public GameType GameType;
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
    public ResultType Result;
    public List<string>? SelectedRewards;

    public override string ToString() =>
        $"LevelNumber={LevelNumber},PlayCount={PlayCount},GameType={GameType},Duration = {Duration},Score={Score},"
        + $"MergesCount={MergesCount},MovesCount={MovesCount},CoinsEarned={CoinsEarned},GemsEarned={GemsEarned},"
        + $"StonesEarned={StonesEarned},CoinsSpend={CoinsSpend},GemsSpend={GemsSpend},StonesSpend={StonesSpend},Result={Result}";
}
