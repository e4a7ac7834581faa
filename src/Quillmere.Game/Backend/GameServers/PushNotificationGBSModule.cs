namespace Quillmere.Backend.GameServers;

public interface IPushNotificationRemoteAdapter
{
    /// <summary>Answers with the id of the registration.</summary>
    void RegisterClient(string? pushId, Action<string> onSuccess, Action<GameBackendServiceException> onError);
}

/// <summary>Tells the server where its messages reach this device.</summary>
public sealed class PushNotificationGBSModule()
    : RemoteModule<IPushNotificationRemoteAdapter>("PushNotification", PushNotificationRemoteAdapterFactory.GetPushNotificationAdapter)
{
    public void RegisterClient(string? pushId, Action<string> onSuccess, Action<GameBackendServiceException> onError) =>
        Guarded(onError)?.RegisterClient(pushId, onSuccess, onError);
}
