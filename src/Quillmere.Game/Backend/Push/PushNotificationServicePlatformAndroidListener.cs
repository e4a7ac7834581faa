namespace Quillmere.Backend.Push;

public sealed class PushNotificationServicePlatformAndroidListener : PushNotificationServiceListenerBase
{
    /// <summary>The platform calls it by its name.</summary>
    public void onTokenRefresh(string refreshedToken) => OnTokenReceived(refreshedToken);
}
