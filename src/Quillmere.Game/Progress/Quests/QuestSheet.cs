using Quillmere.Boards;

namespace Quillmere.Progress;

/// <summary>The quest of the day as its dialog shows it.</summary>
/// <param name="TextTerm">What Rivu says.</param>
/// <param name="Requested">The kind that she asks for.</param>
/// <param name="RequestedCount">How many of them.</param>
/// <param name="Reward">The kind that she gives.</param>
/// <param name="RewardCount">How many of them.</param>
public sealed record QuestSheet(
    string TextTerm, MatchObjectDefinition Requested, int RequestedCount, MatchObjectDefinition Reward, int RewardCount)
{
    public int CollectedCount { get; init; }

    /// <summary>What the player could hand over now.</summary>
    public int AvailableInCamp { get; init; }

    /// <summary>In percent.</summary>
    public int BonusChance { get; init; }

    /// <summary>The quests that the player has completed so far.</summary>
    public int NumOfHelp { get; init; }

    public string TimeRemainingFormatted { get; init; } = "";

    public bool IsCompleted => CollectedCount >= RequestedCount;
}
