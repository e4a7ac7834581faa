namespace Quillmere.Market.Advertising;

/// <summary>Videos in levels, for things. No network serves them; those for energy are in <see cref="Ads.AdManager"/>.</summary>
public static class AdManager
{
    public static bool Ready => false;

    public static bool AdIsPlaying => false;

    public static bool MeetsCriteriaForShowingAd() => false;

    /// <summary>The rewards are kinds of things.</summary>
    public static void TryShowRewardedAd(string? reward, string? secondReward) { }
}
