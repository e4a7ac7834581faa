/*
 * Chooses the adapter for each module from the configured name. RemoteModule.Awake calls the
 * factory method that its module passed to the constructor, and all five leave the decision to
 * RemoteAdapters.IsMock. Each call makes a new adapter, so no state survives from one waking to
 * the next.
 */
namespace Quillmere.Backend.GameServers;

// Each module has an adapter for the configured server and a mock for every other name.

public static class AuthenticationRemoteAdapterFactory
{
    public static IAuthenticationRemoteAdapter GetAuthenticationAdapter(string? name) =>
        RemoteAdapters.IsMock(name, "[AuthenticationRemoteAdapterFactory] Using the mock adapter for authentication.")
            ? new MockAuthenticationRemoteAdapter()
            : new GameSparksAuthenticationRemoteAdapter();
}

public static class CommonRemoteAdapterFactory
{
    public static ICommonRemoteAdapter GetCommonServiceAdapter(string? name) =>
        RemoteAdapters.IsMock(name, "[CommonRemoteAdapterFactory] Using the mock adapter for the Common Remote Adapter.")
            ? new MockCommonRemoteAdapter()
            : new GameSparksCommonRemoteAdapter();
}

/// <summary>
/// The mock for this interface throws on each call, so under a mock name live events fail at the
/// call and not through onError.
/// </summary>
public static class LiveEventRemoteAdapterFactory
{
    public static ILiveEventRemoteAdapter GetLiveEventBakendServiceAdapter(string? name) =>
        RemoteAdapters.IsMock(name, "[LiveEventRemoteAdapterFactory] Using the mock adapter for the live event.")
            ? new LiveEventRemoteAdapterMockImpl()
            : new GameSparksLiveEventRemoteAdapter();
}

public static class PersistencyRemoteAdapterFactory
{
    public static IPersistencyRemoteAdapter GetPersistencyAdapter(string? name) =>
        RemoteAdapters.IsMock(name, "[PersistencyRemoteAdapterFactory] Using the mock adapter for persistency remote adapter.")
            ? new MockPersistencyRemoteAdapter()
            : new GameSparksPersistencyRemoteAdapter();
}

public static class PushNotificationRemoteAdapterFactory
{
    public static IPushNotificationRemoteAdapter GetPushNotificationAdapter(string? name) =>
        RemoteAdapters.IsMock(name, "[PushNotificationRemoteAdapterFactory] Using the mock adapter for push notifications.")
            ? new MockPushNotificationRemoteAdapter()
            : new GameSparksPushNotificationRemoteAdapter();
}

/// <summary>
/// Keeps the rule in one place, so that the modules can't disagree about which name means the
/// server.
/// </summary>
file static class RemoteAdapters
{
    /// <summary>
    /// Not a pure test: each time the mock is chosen, it also logs the notice.
    /// </summary>
    public static bool IsMock(string? name, string notice)
    {
        // The match is exact and case-sensitive: "Gamesparks" gives false, while "gamesparks",
        // "GameSparks" and a missing name (null) all give true.
        if (name == "Gamesparks")
            return false;

        GameBackendService.LogMock(notice);
        return true;
    }
}
