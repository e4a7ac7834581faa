using Quillmere.Engine;

namespace Quillmere.Backend.Push;

/// <summary>Waits in the scene for the token that the platform gives this device.</summary>
public abstract class PushNotificationServiceListenerBase : Component
{
    public Action<string>? callback;
}
