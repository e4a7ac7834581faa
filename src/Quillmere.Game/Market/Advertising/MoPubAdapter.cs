/*
 * Stands where an ad service is expected and leaves the game without ads. Requests return at once
 * and raise no event, so code that waits for a dismissal or a reward would wait for ever; ask
 * CanShowInterstitial or CanShowRewardedVideo first.
 */
using Quillmere.Analytics;
using Quillmere.Engine;
using Quillmere.Services;

namespace Quillmere.Market.Advertising;

/// <summary>No ads come this way: every question is answered with no, and no listener hears anything.</summary>
public sealed class MoPubAdapter : IAdvertising, IService
{
    /// <summary>
    /// The arguments are not kept: neither the slots, the lists to preload nor the test mode change
    /// what the adapter does.
    /// </summary>
    public MoPubAdapter(
        IReadOnlyList<AdUnitInfo> adUnitIds,
        string? defaultBannerInfoId,
        bool usingRewardedVideo,
        string[] interstitialsToPreload,
        string[] rewardedVideosToPreload,
        bool testMode)
    {
    }

    /// <summary>
    /// Storage for callers. No method here reads it, so true doesn't make an ad available.
    /// </summary>
    public bool AdsEnabled { get; set; } = true;

    public bool RewardedVideosInitialized { get; set; }

    public string? ActiveBannerType { get; set; }

    /// <summary>
    /// An iterator, so calling it runs nothing. The first step yields the wait and the second runs
    /// the action; if the runner stops in between, the action isn't run.
    /// </summary>
    public static IEnumerator<Wait> DelayedCall(float seconds, Action action)
    {
        yield return Wait.Seconds(seconds);
        action();
    }

    public void RegisterProvider(IAnalyticsService provider) { }

    public bool IsBannerShown() => false;

    public void ShowBanner() { }

    public void HideBanner() { }

    public void SetBannerPosition(BannerPosition position) { }

    public void ShowInterstitial(string infoId, bool reloadAfterDismissal) { }

    public void PrepareInterstitial(string infoId) { }

    public bool IsInterstitialLoaded(string infoId) => false;

    public bool IsInterstitialLoading(string infoId) => false;

    public bool CanShowInterstitial(string infoId) => false;

    public void EnableRewardedVideo() { }

    public void PrepareRewardedVideo(string infoId) { }

    public void ShowRewardedVideo(string infoId, bool reloadAfterDismissal) { }

    public bool IsRewardedVideoLoaded(string infoId) => false;

    public bool IsRewardedVideoLoading(string infoId) => false;

    public bool CanShowRewardedVideo(string infoId) => false;

    public void ResetListeners() { }

    public void AddListener(AdEvent adEvent, Action<AdEvent, AdEventData?> callback, bool singleFire) { }

    public void RemoveListener(AdEvent adEvent, Action<AdEvent, AdEventData?> callback) { }

    public void Awake() { }

    public void Start() { }

    public void Destroy() { }
}
