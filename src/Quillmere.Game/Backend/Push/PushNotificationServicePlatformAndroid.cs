namespace Quillmere.Backend.Push;

public sealed class PushNotificationServicePlatformAndroid : PushNotificationServiceBase
{
    public override void Register() { }

    /// <summary>A desktop has no push messages.</summary>
    public override bool IsAvailable() => false;

    public override bool HasPermission() => true;

    public override void Awake() { }

    public override void Start()
    {
        base.Start();
        InstantiateTokenListener<PushNotificationServicePlatformAndroidListener>("FirebaseInstanceIDService");
    }
}
