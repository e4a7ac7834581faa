namespace Quillmere.Backend.GameServers;

// Adapters that answer at once and from memory. Those that have nothing to answer with throw.

public sealed class MockAuthenticationRemoteAdapter : IAuthenticationRemoteAdapter
{
    public bool IsAuthenticated { get; private set; }

    public void Authenticate(Action onSuccess, Action<GameBackendServiceException> onError)
    {
        // Set before the callback, so that code in onSuccess can already use modules that demand a
        // sign-in.
        IsAuthenticated = true;
        onSuccess();
    }

    public void IsPlayerActive(Action<bool, string?> onSuccess, Action<GameBackendServiceException> onError) => onSuccess(true, null);
}

public sealed class MockCommonRemoteAdapter : ICommonRemoteAdapter
{
    /// <summary>
    /// The exception passes through CommonGBSModule to its caller, as nothing on the way catches
    /// it.
    /// </summary>
    public void GetCurrentServerUTC(string? payload, ServerTimeCallback onSuccess, Action<GameBackendServiceException> onError) =>
        throw new NotImplementedException();

    public void GetApplicationSettings(string appId, Action<RemoteAppSettings?> onSuccess, Action<GameBackendServiceException> onError) =>
        throw new NotImplementedException();

    public void GetClientIP(string? payload, Action<string?, string> onSuccess, Action<GameBackendServiceException> onError) =>
        throw new NotImplementedException();
}

public sealed class LiveEventRemoteAdapterMockImpl : ILiveEventRemoteAdapter
{
    public void GetLiveEvent(string id, Action<LiveEventRO> onSuccess, Action<GameBackendServiceException> onError) =>
        throw new NotImplementedException();

    public void GetActiveLiveEvent(Action<LiveEventRO> onSuccess, Action<GameBackendServiceException> onError) =>
        throw new NotImplementedException();

    public void IsLiveEventActive(string id, Action<bool> onSuccess, Action<GameBackendServiceException> onError) =>
        throw new NotImplementedException();
}

public sealed class MockPushNotificationRemoteAdapter : IPushNotificationRemoteAdapter
{
    public void RegisterClient(string? pushId, Action<string> onSuccess, Action<GameBackendServiceException> onError) =>
        onSuccess("MockRegistrationIdFromClient");
}

/// <summary>
/// One dictionary serves both forms: a namespace is only a prefix of the key. The values live as
/// long as the adapter, so a module that wakes again starts empty.
/// </summary>
public sealed class MockPersistencyRemoteAdapter : IPersistencyRemoteAdapter
{
    private readonly Dictionary<string, string> _values = [];

    public string? Namespace { get; set; }

    /// <summary>
    /// A missing key is a success with a null value, not an error.
    /// </summary>
    public void GetData(string key, Action<string, string?> onSuccess, Action<GameBackendServiceException> onError) =>
        onSuccess(key, _values.GetValueOrDefault(key));

    /// <summary>
    /// Hands back the namespace as it was given: null stays null, even if Namespace was used for
    /// the lookup.
    /// </summary>
    public void GetData(
        string key, string? space, Action<string?, string, string?> onSuccess, Action<GameBackendServiceException> onError) =>
        onSuccess(space, key, _values.GetValueOrDefault(Within(space, key)));

    public void SetData(string key, string value, Action onSuccess, Action<GameBackendServiceException> onError)
    {
        _values[key] = value;
        onSuccess();
    }

    public void SetData(string key, string value, string? space, Action onSuccess, Action<GameBackendServiceException> onError) =>
        SetData(Within(space, key), value, onSuccess, onError);

    /// <summary>
    /// Replaces the whole value, just as SetData does; nothing is merged.
    /// </summary>
    public void SetDataPartially(string key, string value, Action onSuccess, Action<GameBackendServiceException> onError) =>
        SetData(key, value, onSuccess, onError);

    public void SetDataPartially(string key, string value, string? space, Action onSuccess, Action<GameBackendServiceException> onError) =>
        SetData(key, value, space, onSuccess, onError);

    /// <summary>
    /// Clearing a key that isn't there succeeds too.
    /// </summary>
    public void ClearData(string key, Action onSuccess, Action<GameBackendServiceException> onError)
    {
        _values.Remove(key);
        onSuccess();
    }

    public void ClearData(string key, string? space, Action onSuccess, Action<GameBackendServiceException> onError) =>
        ClearData(Within(space, key), onSuccess, onError);

    /// <summary>
    /// With Namespace "eu" and key "gold", a null space gives "eu_gold" and space "us" gives
    /// "us_gold". With both null the key stays "gold". Only null falls back: an empty space counts
    /// as given and yields "_gold".
    /// </summary>
    private string Within(string? space, string key) => (space ?? Namespace) is { } prefix ? $"{prefix}_{key}" : key;
}
