using Quillmere.Engine;

namespace Quillmere.Backend.Push;

[Pending]
public sealed class PushNotificationServicePlatformAndroidListener : PushNotificationServiceListenerBase;
