namespace Quillmere.Market.Ads;

/// <summary>What the game needs of an ad network's library. It speaks on the main thread.</summary>
public abstract class AdNetwork
{
    /// <summary>None in the plain game, which shows no ads.</summary>
    public static AdNetwork? Current { get; set; }

    public IAdNetworkListener? Listener { get; set; }

    public abstract void Configure(string appId);

    /// <summary>From then on the network loads the next video by itself.</summary>
    public abstract void PrepareRewardedAd(string placementId);

    public abstract bool IsLoaded(string placementId);

    public abstract void Show(string placementId);

    internal static void Reset() => Current = null;
}

public interface IAdNetworkListener
{
    void OnError(string placementId, string reason);

    void OnAdLoaded(string placementId);

    void OnAdShown(string placementId);

    /// <summary>The video has been closed.</summary>
    void OnAdRewarded(string placementId, bool isRewarded);
}
