/*
 * Lets the game use ads without knowing the service behind them. Showing and preparing return
 * nothing; what came of them is told through listeners. Callers must cope with events raised
 * before the call returns, as DummyAdAdapter does, and with none at all, as with MoPubAdapter.
 */
namespace Quillmere.Market.Advertising;

/// <summary>Banners, interstitials and rewarded videos, each slot by its info id.</summary>
public interface IAdvertising
{
    bool IsBannerShown();

    void ShowBanner();

    void HideBanner();

    void SetBannerPosition(BannerPosition position);

    void ShowInterstitial(string infoId, bool reloadAfterDismissal);

    void PrepareInterstitial(string infoId);

    bool IsInterstitialLoaded(string infoId);

    bool IsInterstitialLoading(string infoId);

    bool CanShowInterstitial(string infoId);

    void EnableRewardedVideo();

    void PrepareRewardedVideo(string infoId);

    void ShowRewardedVideo(string infoId, bool reloadAfterDismissal);

    bool IsRewardedVideoLoaded(string infoId);

    bool IsRewardedVideoLoading(string infoId);

    bool CanShowRewardedVideo(string infoId);

    void ResetListeners();

    void AddListener(AdEvent adEvent, Action<AdEvent, AdEventData?> callback, bool singleFire);

    void RemoveListener(AdEvent adEvent, Action<AdEvent, AdEventData?> callback);
}
