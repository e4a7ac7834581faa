/*
 * Receives tokens without asking for them, so Register has nothing to do. Start puts a listener
 * into the scene, the platform calls its onTokenRefresh, and the base class stores and registers
 * the token.
 */
using Quillmere.Devices;
using Quillmere.Engine;

namespace Quillmere.Backend.Push;

public sealed class PushNotificationServicePlatformAndroid : PushNotificationServiceBase
{
    /// <summary>The scene object to which the platform sends each new token.</summary>
    public const string ListenerName = "FirebaseInstanceIDService";

    public override void Register() { }

    public override bool IsAvailable()
    {
        try
        {
            return Device.Current.HasPlayServices;
        }
        catch (InvalidOperationException exception)
        {
            Reports.Error("[PushService] Error occured while checking google play services availability: " + exception.Message);
            return false;
        }
    }

    public override bool HasPermission() => true;

    public override void Awake() { }

    public override void Start()
    {
        // Has to come first: a token that reaches the listener needs the store and the backend set
        // here.
        base.Start();
        InstantiateTokenListener<PushNotificationServicePlatformAndroidListener>(ListenerName);
    }
}
