/*
 * Stores the device's push token and registers it with the game's server. A listener in the scene
 * hands a token to OnTokenReceived, which saves it and posts it at once, or after the sign-in
 * event if the player isn't authenticated yet. Start has to run before a token can arrive, since
 * it fetches the store and the backend. One flag keeps two registrations from running side by
 * side.
 */
using Quillmere.Backend.GameServers;
using Quillmere.Engine;
using Quillmere.Saves;
using Quillmere.Services;
using Quillmere.Services.Events;

namespace Quillmere.Backend.Push;

/// <summary>
/// Keeps the token that the platform gives this device, and tells the game's server of it once the player is signed in there.
/// </summary>
public abstract class PushNotificationServiceBase : IPushNotification, IService
{
    public const string KEY__DEVICE_TOKEN = "key_device_token";
    public const string KEY__DEVICE_REGISTERED = "key_push_device_registered";

    internal SceneObject? permissionListenerGo;

    private IPersistencyService _db = null!;
    private IGameBackendService _backend = null!;
    /// <summary>
    /// True from the moment a token is taken up until the server answers or the sign-in fails, so
    /// it covers the wait for the sign-in too.
    /// </summary>
    private bool _isRegisteringDevice;

    public abstract void Register();

    public bool IsRegistered() => _db.GetBool(KEY__DEVICE_REGISTERED, false);

    public abstract bool IsAvailable();

    public abstract bool HasPermission();

    public string? GetToken() => _db.GetString(KEY__DEVICE_TOKEN, null);

    public abstract void Awake();

    public virtual void Start() => (_db, _backend) = (HWServices.GetDB(), HWServices.GetGameBackendService());

    public void Destroy()
    {
        permissionListenerGo?.Destroy();
        permissionListenerGo = null;
    }

    internal void OnTokenReceived(string token)
    {
        Reports.Info("[PushService] Received push token");
        // Saved before the registration begins, because a registration that still waits for the
        // sign-in reads the token from the store.
        _db.SetString(KEY__DEVICE_TOKEN, token, flush: true);
        RegisterTokenWithBackend(token);
    }

    /// <summary>Puts one listener into the scene that outlives all scenes. The platform finds it by its name.</summary>
    protected void InstantiateTokenListener<T>(string name) where T : PushNotificationServiceListenerBase, new()
    {
        // A second object of the same name would make the platform's lookup by name ambiguous.
        if (permissionListenerGo.IsAlive())
        {
            Reports.Info("[PushService] Listener is already in scene");
            return;
        }

        permissionListenerGo = new SceneObject(name) { SurvivesScenes = true };
        permissionListenerGo.Add<T>(listener => listener.Init(OnTokenReceived));
    }

    private void RegisterTokenWithBackend(string token)
    {
        if (_isRegisteringDevice)
            return;

        _isRegisteringDevice = true;
        if (_backend is { IsAvailable: true, IsAuthenticated: true })
        {
            PostToken(token);
            return;
        }

        Reports.Info("[PushService] Waiting for backend authentication");
        // Both outcomes are needed: success posts the token, an error frees the flag. With
        // dispatchOnce off, the handler has to take itself off both events.
        EventDispatcher.AddEventListener(AuthenticationGBSModule.SuccessEvent, OnAuthentication, dispatchOnce: false);
        EventDispatcher.AddEventListener(AuthenticationGBSModule.ErrorEvent, OnAuthentication, dispatchOnce: false);
    }

    private void OnAuthentication(string eventType, Dictionary<string, object>? payload)
    {
        // Both go, whichever event came. A handler left behind would post the token again at a
        // later sign-in.
        EventDispatcher.RemoveEventListener(AuthenticationGBSModule.SuccessEvent, OnAuthentication);
        EventDispatcher.RemoveEventListener(AuthenticationGBSModule.ErrorEvent, OnAuthentication);
        if (eventType == AuthenticationGBSModule.SuccessEvent)
        {
            PostToken(GetToken()); // a newer one may have come meanwhile
            return;
        }

        // Without this, the check in RegisterTokenWithBackend would turn away each later token.
        _isRegisteringDevice = false;
        Reports.Warning("[PushService] Backend failed to authenticate");
    }

    private void PostToken(string? token)
    {
        Reports.Warning("[PushService] Backend authenticate success, registering client...");
        // A missing module takes the same way as a refusal, so that the flag is cleared there as
        // well.
        if (_backend.GetModule<PushNotificationGBSModule>() is { } module)
            module.RegisterClient(token, OnRegistered, OnRefused);
        else
            OnRefused(new GameBackendServiceException("PushNotification module adapter is not set."));
    }

    private void OnRegistered(string registrationId)
    {
        _isRegisteringDevice = false;
        // Flushed at once, so that IsRegistered still answers true after a restart.
        _db.SetBool(KEY__DEVICE_REGISTERED, true, flush: true);
        Reports.Info("[PushService] Successfully registered device");
    }

    private void OnRefused(GameBackendServiceException error)
    {
        _isRegisteringDevice = false;
        Reports.Error("[PushService] Error while registering device: " + error);
    }
}
