using Quillmere.Engine;

namespace Quillmere.Market.Ads;

/// <summary>Holds the place of a second ad network. It must not stand in the group of handlers: it has no priority.</summary>
public sealed class RewardedScene : Component, IAdHandler
{
    public string Name => throw new NotImplementedException();

    public AdConfig Config { get; } = new();

    public int Priority => throw new NotImplementedException();

    public bool IsForceShow => throw new NotImplementedException();

    public bool IsReadyFor(ZoneType? zone) => true;

    public void Init(bool logEnable) { }

    public void Prepare(ZoneType? zone) { }

    public void Show(ZoneType? zone) { }

    public void RegisterCallbacks(
        ShowFinished onShowFinished, Action<IAdHandler> onPrepareDone, Action<IAdHandler, PrepareFailedType> onPrepareFailed)
    {
    }

    public void FlushPriority() { }

    public void ResetPriority() { }

    public void SetNewConfig(int priority, bool forceShow) { }
}
