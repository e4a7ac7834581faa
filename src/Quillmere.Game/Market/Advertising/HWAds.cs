using Quillmere.Engine;

namespace Quillmere.Market.Advertising;

/// <summary>The game's way to its ads.</summary>
public static class HWAds
{
    public const string ID_REWARDED_VIDEO = "REWARDED_VID";
    public const bool SHOW_TEST_ADS = false;

    [Pending]
    public static IReadOnlyList<AdUnitInfo> adUnits => [];

    [Pending]
    public static void PrepareRewardedVideo() { }

    public static bool CanShowRewardedVideo() => true;
}
