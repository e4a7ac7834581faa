/*
 * Five adapters with empty methods, which the factories hand out when the configured name is
 * "Gamesparks". A call returns at once and runs neither callback. Through the modules the effect
 * differs: authentication calls reach these empty bodies and stay silent, while the other modules
 * check the sign-in first and report an error to the caller.
 */
namespace Quillmere.Backend.GameServers;

// The server that these adapters were made for is switched off. They contact nothing and never answer: don't wait for one.

public sealed class GameSparksAuthenticationRemoteAdapter : IAuthenticationRemoteAdapter
{
    /// <summary>
    /// Stays false, so with this adapter in the authentication module Guarded refuses each call of
    /// the other modules.
    /// </summary>
    public bool IsAuthenticated => false;

    /// <summary>
    /// Neither callback runs, so the module's success and error events aren't sent either.
    /// </summary>
    public void Authenticate(Action onSuccess, Action<GameBackendServiceException> onError) { }

    public void IsPlayerActive(Action<bool, string?> onSuccess, Action<GameBackendServiceException> onError) { }
}

/// <summary>
/// CommonGBSModule gets here only past Guarded; a direct caller gets no time, settings or address.
/// </summary>
public sealed class GameSparksCommonRemoteAdapter : ICommonRemoteAdapter
{
    public void GetCurrentServerUTC(string? payload, ServerTimeCallback onSuccess, Action<GameBackendServiceException> onError) { }

    public void GetApplicationSettings(string appId, Action<RemoteAppSettings?> onSuccess, Action<GameBackendServiceException> onError) { }

    public void GetClientIP(string? payload, Action<string?, string> onSuccess, Action<GameBackendServiceException> onError) { }
}

public sealed class GameSparksLiveEventRemoteAdapter : ILiveEventRemoteAdapter
{
    public void GetLiveEvent(string id, Action<LiveEventRO> onSuccess, Action<GameBackendServiceException> onError) { }

    public void GetActiveLiveEvent(Action<LiveEventRO> onSuccess, Action<GameBackendServiceException> onError) { }

    public void IsLiveEventActive(string id, Action<bool> onSuccess, Action<GameBackendServiceException> onError) { }
}

/// <summary>
/// Nothing is stored: SetData doesn't confirm, and GetData doesn't even report a missing value.
/// </summary>
public sealed class GameSparksPersistencyRemoteAdapter : IPersistencyRemoteAdapter
{
    /// <summary>
    /// The one member here that keeps what it is given, though no method of this class reads it.
    /// </summary>
    public string? Namespace { get; set; }

    public void GetData(string key, Action<string, string?> onSuccess, Action<GameBackendServiceException> onError) { }

    public void GetData(
        string key, string? space, Action<string?, string, string?> onSuccess, Action<GameBackendServiceException> onError)
    { }

    public void SetData(string key, string value, Action onSuccess, Action<GameBackendServiceException> onError) { }

    public void SetData(string key, string value, string? space, Action onSuccess, Action<GameBackendServiceException> onError) { }

    public void SetDataPartially(string key, string value, Action onSuccess, Action<GameBackendServiceException> onError) { }

    public void SetDataPartially(string key, string value, string? space, Action onSuccess, Action<GameBackendServiceException> onError) { }

    public void ClearData(string key, Action onSuccess, Action<GameBackendServiceException> onError) { }

    public void ClearData(string key, string? space, Action onSuccess, Action<GameBackendServiceException> onError) { }
}

public sealed class GameSparksPushNotificationRemoteAdapter : IPushNotificationRemoteAdapter
{
    public void RegisterClient(string? pushId, Action<string> onSuccess, Action<GameBackendServiceException> onError) { }
}
