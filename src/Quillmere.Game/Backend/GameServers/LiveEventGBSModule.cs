/*
 * Questions about live events, passed on to the adapter made in Awake. Each call first goes
 * through Guarded, so without an adapter or a signed-in player only onError runs and the adapter
 * isn't touched.
 */
namespace Quillmere.Backend.GameServers;

public interface ILiveEventRemoteAdapter
{
    void GetLiveEvent(string id, Action<LiveEventRO> onSuccess, Action<GameBackendServiceException> onError);

    /// <summary>
    /// Takes no id, so the choice of the event lies with the adapter; the callback's type allows
    /// for no null event.
    /// </summary>
    void GetActiveLiveEvent(Action<LiveEventRO> onSuccess, Action<GameBackendServiceException> onError);

    void IsLiveEventActive(string id, Action<bool> onSuccess, Action<GameBackendServiceException> onError);
}

/// <summary>The live events that the server knows.</summary>
public sealed class LiveEventGBSModule()
    : RemoteModule<ILiveEventRemoteAdapter>("LiveEvent", LiveEventRemoteAdapterFactory.GetLiveEventBakendServiceAdapter)
{
    public void GetLiveEvent(string id, Action<LiveEventRO> onSuccess, Action<GameBackendServiceException> onError) =>
        Guarded(onError)?.GetLiveEvent(id, onSuccess, onError);

    public void GetActiveLiveEvent(Action<LiveEventRO> onSuccess, Action<GameBackendServiceException> onError) =>
        Guarded(onError)?.GetActiveLiveEvent(onSuccess, onError);

    public void IsLiveEventActive(string id, Action<bool> onSuccess, Action<GameBackendServiceException> onError) =>
        Guarded(onError)?.IsLiveEventActive(id, onSuccess, onError);
}
