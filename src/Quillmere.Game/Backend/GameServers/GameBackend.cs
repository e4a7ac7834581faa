/*
 * Static access to the backend's modules, over one shared State that pairs the service with the
 * modules it has handed out. Init has to come before the first useful lookup: until then each
 * module property is null and records nothing. Guarded in RemoteModule depends on this path,
 * because it looks up the authentication module here.
 */
using Quillmere.Social;

namespace Quillmere.Backend.GameServers;

/// <summary>The short way to the modules. The game never gives it a service, so it finds none.</summary>
public static class GameBackend
{
    private static State _state = new();

    /// <summary>
    /// Reading a module property has a side effect: with a service present, it also turns the
    /// matching Enabled property true.
    /// </summary>
    public static EFSocialGBSModule? EFSocialModule => Find<EFSocialGBSModule>();
    public static AuthenticationGBSModule? AuthenticationModule => Find<AuthenticationGBSModule>();
    public static CommonGBSModule? CommonModule => Find<CommonGBSModule>();
    public static LiveEventGBSModule? LiveEventModule => Find<LiveEventGBSModule>();
    public static PersistencyGBSModule? PersistencyModule => Find<PersistencyGBSModule>();
    public static PushNotificationGBSModule? PushNotificationModule => Find<PushNotificationGBSModule>();

    // A module counts as enabled once the service has been asked for it, whatever the answer.
    public static bool EFSocialModuleEnabled => WasAskedFor<EFSocialGBSModule>();
    public static bool AuthenticationModuleEnabled => WasAskedFor<AuthenticationGBSModule>();
    public static bool CommonModuleEnabled => WasAskedFor<CommonGBSModule>();
    public static bool LiveEventModuleEnabled => WasAskedFor<LiveEventGBSModule>();
    public static bool PersistencyModuleEnabled => WasAskedFor<PersistencyGBSModule>();
    public static bool PushNotificationModuleEnabled => WasAskedFor<PushNotificationGBSModule>();

    /// <summary>The first service stays.</summary>
    public static void Init(IGameBackendService service) => _state.Service ??= service;

    /// <summary>
    /// Drops the service and the cached modules together, so a later Init can take another service
    /// without serving modules of the old one.
    /// </summary>
    internal static void Reset() => _state = new();

    private static bool WasAskedFor<T>() => _state.Modules.ContainsKey(typeof(T));

    /// <summary>
    /// A found module is cached and returned from then on. A null answer is stored too, which adds
    /// the key, but the service is asked again at the next call.
    /// </summary>
    private static T? Find<T>() where T : class, IGameBackendServiceModule =>
        _state.Service is { } service
            ? (T?)(_state.Modules[typeof(T)] = _state.Modules.GetValueOrDefault(typeof(T)) ?? service.GetModule<T>())
            : null;

    private sealed class State
    {
        public readonly Dictionary<Type, IGameBackendServiceModule?> Modules = [];
        public IGameBackendService? Service;
    }
}
