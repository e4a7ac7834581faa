/*
 * Lets callers use push messages without a special case where there are none: registering only
 * writes a log line, the queries answer false or null, and the lifecycle methods do nothing.
 */
using Quillmere.Engine;
using Quillmere.Services;

namespace Quillmere.Backend.Push;

/// <summary>For a platform without push messages.</summary>
public sealed class PushNotificationServiceMock : IPushNotification, IService
{
    public void Register() => Reports.Info("[PushService] [Mock] Registering for push notification");

    public bool IsRegistered() => false;

    public bool IsAvailable() => false;

    public bool HasPermission() => false;

    public string? GetToken() => null;

    public void Awake() { }

    public void Start() { }

    public void Destroy() { }
}
