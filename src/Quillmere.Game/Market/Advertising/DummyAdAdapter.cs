/*
 * Plays the part of an ad service without showing anything: each request is logged, and its events
 * are raised before the call returns. The questions about loading and showing get the answers of a
 * service that is ready. Play does the work for the other methods, calling the listeners kept in
 * two lists, one for those that stay and one for those that fire once; the event data is null.
 */
using Quillmere.Analytics;
using Quillmere.Engine;
using Quillmere.Services;

namespace Quillmere.Market.Advertising;

/// <summary>Ads for developers: each is over at once, and the log says that it was there.</summary>
public sealed class DummyAdAdapter : IAdvertising, IService
{
    private readonly List<(AdEvent Event, Action<AdEvent, AdEventData?> Callback)> _listeners = [];
    private readonly List<(AdEvent Event, Action<AdEvent, AdEventData?> Callback)> _oneTimeListeners = [];

    public void Awake() { }

    /// <summary>
    /// Empties both lists, so a listener added before Start is lost.
    /// </summary>
    public void Start() => ResetListeners();

    public void Destroy() { }

    public void RegisterProvider(IAnalyticsService provider) => Play("Analytics disabled for editor!");

    public bool IsBannerShown() => true;

    public void ShowBanner() => Play("Showing banner", AdEvent.BANNER_SHOWN);

    public void HideBanner() => Play("Hiding banner", AdEvent.BANNER_DISMISSED);

    public void SetBannerPosition(BannerPosition position) => Play($"Banner position is set to: {position}");

    public void ShowInterstitial(string infoId, bool reloadAfterDismissal) =>
        Play($"Showing interstitial of type: {infoId}", AdEvent.INTERSTITIAL_SHOWN, AdEvent.INTERSTITIAL_DISMISSED);

    public void PrepareInterstitial(string infoId) => Play($"Preparing interstitial of type: {infoId}", AdEvent.INTERSTITIAL_LOADED);

    public bool IsInterstitialLoaded(string infoId) => true;

    public bool IsInterstitialLoading(string infoId) => false;

    public bool CanShowInterstitial(string infoId) => true;

    public void EnableRewardedVideo() => Play("Enabling rewarded video!");

    /// <summary>
    /// Raises no event, unlike PrepareInterstitial, so a listener that waits for REWARDED_LOADED
    /// hears nothing.
    /// </summary>
    public void PrepareRewardedVideo(string infoId) => Play("Preparing rewarded video!");

    /// <summary>
    /// The reward comes after the dismissal. A listener that settles matters on REWARDED_DISMISSED
    /// doesn't know of the reward yet.
    /// </summary>
    public void ShowRewardedVideo(string infoId, bool reloadAfterDismissal) =>
        Play("Showing rewarded video!", AdEvent.REWARDED_SHOWN, AdEvent.REWARDED_DISMISSED, AdEvent.REWARDED_REWARD_RECEIVED);

    public bool IsRewardedVideoLoaded(string infoId) => true;

    public bool IsRewardedVideoLoading(string infoId) => false;

    public bool CanShowRewardedVideo(string infoId) => true;

    public void ResetListeners()
    {
        _listeners.Clear();
        _oneTimeListeners.Clear();
    }

    public void AddListener(AdEvent adEvent, Action<AdEvent, AdEventData?> callback, bool singleFire) =>
        (singleFire ? _oneTimeListeners : _listeners).Add((adEvent, callback));

    /// <summary>Those that listen only once stay.</summary>
    public void RemoveListener(AdEvent adEvent, Action<AdEvent, AdEventData?> callback) => _listeners.Remove((adEvent, callback));

    private void Play(string text, params AdEvent[] events)
    {
        Reports.Info($"[DummyAdAdapter] {text}");
        foreach (var adEvent in events)
        {
            // Looked up anew for each event, so a listener added during REWARDED_SHOWN still hears
            // the REWARDED_DISMISSED that follows.
            var once = _oneTimeListeners.FindAll(listener => listener.Event == adEvent);
            // Removed before they are called. If a callback shows another ad, Play runs again
            // inside this loop, and a listener still in the list would fire twice.
            _oneTimeListeners.RemoveAll(listener => listener.Event == adEvent);
            once.ForEach(listener => listener.Callback(adEvent, null));
            // FindAll gives a new list, so a callback may add or remove listeners without breaking
            // the loop.
            _listeners.FindAll(listener => listener.Event == adEvent).ForEach(listener => listener.Callback(adEvent, null));
        }
    }
}
