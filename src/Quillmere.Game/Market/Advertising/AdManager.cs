using Quillmere.Engine;

namespace Quillmere.Market.Advertising;

/// <summary>Shows advertisements through whichever network has one.</summary>
public static partial class AdManager
{
    /// <summary>A video that the player watches for a reward.</summary>
    [Pending]
    public static bool AdIsPlaying => false;

    [Pending]
    public static bool MeetsCriteriaForShowingAd() => false;

    /// <summary>The rewards are kinds of things.</summary>
    [Pending]
    public static void TryShowRewardedAd(string? reward, string? secondReward) { }
}
