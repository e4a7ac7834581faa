/*
 * Makes a new Android service on each call and keeps none.
 */
namespace Quillmere.Backend.Push;

public static class PushNotificationService
{
    public static PushNotificationServicePlatformAndroid GetPlatformService() => new();
}
