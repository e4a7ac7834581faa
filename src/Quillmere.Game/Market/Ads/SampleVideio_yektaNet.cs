/*
 * Passes the events of the ad network on to the callbacks given to RegisterCallbacks. Init hands
 * over the app id, asks for a first video and makes this object the listener; Show plays a video
 * if one is loaded, and the outcome comes back later through OnAdShown and OnAdRewarded. Those two
 * share _isPlayerCanGetReward, which keeps the close after a reward from being reported as a
 * second end.
 */
using Quillmere.Engine;
using Quillmere.Services;

namespace Quillmere.Market.Ads;

/// <summary>The handler of the one ad network that the game has.</summary>
public sealed class SampleVideio_yektaNet : Component, IAdHandler, IAdNetworkListener
{
    public int _Priority;
    public bool _IsForceShow;

    private bool _isPlayerCanGetReward;
    private ShowFinished? _onShowFinished;
    private Action<IAdHandler>? _onPrepareDone;

    public string Name => "yektanet";

    public AdConfig Config { get; } = new();

    public int Priority => _Priority;

    public bool IsForceShow => _IsForceShow;

    private static string Placement => ServiceSettings.Current.AdPlacementId;

    public void Init(bool logEnable)
    {
        AdNetwork.Current?.Configure(ServiceSettings.Current.AdAppId);
        AdNetwork.Current?.PrepareRewardedAd(Placement);
        AdNetwork.Current?.Listener = this;
    }

    public void RegisterCallbacks(ShowFinished onShowFinished, Action<IAdHandler> onPrepareDone, Action<IAdHandler,
        PrepareFailedType> onPrepareFailed) =>
        (_onShowFinished, _onPrepareDone) = (onShowFinished, onPrepareDone);

    public bool IsReadyFor(ZoneType? zone) => AdNetwork.Current?.IsLoaded(Placement) == true;

    public void Show(ZoneType? zone)
    {
        // Without a network IsReadyFor compares null with true and gives false, so nothing is
        // shown; that check is also what makes the "!" below hold.
        if (IsReadyFor(zone))
            AdNetwork.Current!.Show(Placement);
    }

    public void OnError(string placementId, string reason) => Reports.Info($"placement: {placementId} error: {reason}");

    public void OnAdLoaded(string placementId)
    {
        _onPrepareDone?.Invoke(this);
        Reports.Info(nameof(OnAdLoaded));
    }

    public void OnAdShown(string placementId)
    {
        Reports.Info(nameof(OnAdShown));
        // Cleared for each video. A flag left over from a rewarded one would make OnAdRewarded
        // return early when the next is closed unwatched, and nobody would hear that it ended.
        _isPlayerCanGetReward = false;
        AdManager.OnVideoShowStarted?.Invoke(ZoneType.Default, Name);
    }

    public void OnAdRewarded(string placementId, bool isRewarded)
    {
        Reports.Info(nameof(OnAdRewarded));
        if (!isRewarded)
            Reports.Info("OnAdClosed");
        // True and then false for one video gives one callback, with true. False alone finds the
        // flag cleared and is passed on as an end without reward.
        if (!isRewarded && _isPlayerCanGetReward)
            return;

        _isPlayerCanGetReward = isRewarded;
        _onShowFinished?.Invoke(this, ZoneType.Default, isRewarded);
    }

    // The network prepares by itself, and its priority is fixed.
    public void Prepare(ZoneType? zone) { }

    public void FlushPriority() { }

    public void ResetPriority() { }

    public void SetNewConfig(int priority, bool forceShow) { }
}
