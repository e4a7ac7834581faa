namespace Quillmere.Progress;

/// <summary>A step of the live event, with its reward.</summary>
/// <param name="level">Its place, from 0.</param>
/// <param name="scoreThreshold">The total at which it is reached.</param>
/// <param name="rewardId">The kind of thing that it gives.</param>
/// <param name="pointsInTier">How far it is from the tier before.</param>
public sealed record HWEventRewardTier(int level, int scoreThreshold, string rewardId, int pointsInTier);
