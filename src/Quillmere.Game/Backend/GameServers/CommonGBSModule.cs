namespace Quillmere.Backend.GameServers;

/// <summary>The payload comes back as it was given; both times count from 1970.</summary>
public delegate void ServerTimeCallback(string? payload, double? seconds, double? milliseconds);

public interface ICommonRemoteAdapter
{
    void GetCurrentServerUTC(string? payload, ServerTimeCallback onSuccess, Action<GameBackendServiceException> onError);

    void GetApplicationSettings(string appId, Action<RemoteAppSettings?> onSuccess, Action<GameBackendServiceException> onError);

    /// <summary>Answers with the payload and the address.</summary>
    void GetClientIP(string? payload, Action<string?, string> onSuccess, Action<GameBackendServiceException> onError);
}

/// <summary>The server's time, the settings of the application and the player's address.</summary>
public sealed class CommonGBSModule() : RemoteModule<ICommonRemoteAdapter>("Common", CommonRemoteAdapterFactory.GetCommonServiceAdapter)
{
    public void GetCurrentServerUTC(string? payload, ServerTimeCallback onSuccess, Action<GameBackendServiceException> onError) =>
        Guarded(onError)?.GetCurrentServerUTC(payload, onSuccess, onError);

    public void GetApplicationSettings(string appId, Action<RemoteAppSettings?> onSuccess, Action<GameBackendServiceException> onError) =>
        Guarded(onError)?.GetApplicationSettings(appId, onSuccess, onError);

    public void GetClientIP(string? payload, Action<string?, string> onSuccess, Action<GameBackendServiceException> onError) =>
        Guarded(onError)?.GetClientIP(payload, onSuccess, onError);
}
