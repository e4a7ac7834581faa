using Quillmere.Engine;
using Quillmere.Services;

namespace Quillmere.Backend.Push;

public abstract class PushNotificationServiceBase : IPushNotification, IService
{
    internal SceneObject? permissionListenerGo;

    public abstract void Register();

    [Pending]
    public bool IsRegistered() => false;

    public abstract bool IsAvailable();

    public abstract bool HasPermission();

    [Pending]
    public string? GetToken() => null;

    public abstract void Awake();

    public virtual void Start() { }

    public void Destroy()
    {
        permissionListenerGo?.Destroy();
        permissionListenerGo = null;
    }

    /// <summary>Keeps the token and tells the game's server of it.</summary>
    [Pending]
    internal void OnTokenReceived(string token) { }

    /// <summary>Puts one listener into the scene that outlives all scenes. The platform finds it by its name.</summary>
    protected void InstantiateTokenListener<T>(string name) where T : PushNotificationServiceListenerBase, new()
    {
        if (permissionListenerGo.IsAlive())
        {
            Reports.Info("[PushService] Listener is already in scene");
            return;
        }

        permissionListenerGo = new SceneObject(name) { SurvivesScenes = true };
        permissionListenerGo.Add<T>(listener => listener.callback = OnTokenReceived);
    }
}
