namespace Quillmere.Market.Ads;

public enum ZoneType { none, Default }

public enum PrepareFailedType { none, noAvailable, noNetwork, internalError, expirsion, zoneNotFind, zoneDisable }

/// <summary>A handler's word that a video is over, and whether it was watched to its end.</summary>
public delegate void ShowFinished(IAdHandler handler, ZoneType? zone, bool hasReward);

/// <summary>One ad network.</summary>
public interface IAdHandler
{
    string Name { get; }

    AdConfig Config { get; }

    /// <summary>Above 0: always prepared. 0: only when no other is above. Below: never.</summary>
    int Priority { get; }

    /// <summary>Its videos leave all priorities as they are.</summary>
    bool IsForceShow { get; }

    void Init(bool logEnable);

    void Prepare(ZoneType? zone);

    void Show(ZoneType? zone);

    bool IsReadyFor(ZoneType? zone);

    void RegisterCallbacks(ShowFinished onShowFinished, Action<IAdHandler> onPrepareDone, Action<IAdHandler,
        PrepareFailedType> onPrepareFailed);

    /// <summary>It has just shown a video.</summary>
    void FlushPriority();

    void ResetPriority();

    void SetNewConfig(int priority, bool forceShow);
}
