namespace Quillmere.Analytics;

/// <summary>What is told of a level that begins.</summary>
public sealed class LevelStartParameters
{
    public int LevelNumber;
    public int PlayCount;
    public GameType GameType;
    public StartType StartType;

    public override string ToString() => $"LevelNumber={LevelNumber},PlayCount={PlayCount},GameType={GameType},StartType={StartType}";
}
