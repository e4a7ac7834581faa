namespace Quillmere.Progress;

/// <summary>How far an amount of event currency gets the player.</summary>
/// <param name="level">So many tiers are reached.</param>
/// <param name="pointsInCurrentTier">What the tier in progress takes.</param>
/// <param name="progressInCurrentTier">What has been gathered of that.</param>
/// <param name="rewardId">What it gives.</param>
public sealed record HWEventProgress(int level, int pointsInCurrentTier, int progressInCurrentTier, string rewardId)
{
    public float relativeProgressInCurrentTier => (float)progressInCurrentTier / pointsInCurrentTier;
}
