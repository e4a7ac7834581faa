using Quillmere.Engine;

namespace Quillmere.Backend.Push;

public delegate void TokenReceivedHandler(string token);

/// <summary>Waits in the scene for the token that the platform gives this device.</summary>
public abstract class PushNotificationServiceListenerBase : Component
{
    public TokenReceivedHandler? callback { get; private set; }

    public void Init(TokenReceivedHandler handler) => callback = handler;

    public void OnTokenReceived(string token) => callback?.Invoke(token);
}
