using Quillmere.Analytics.Vendors;
using Quillmere.Engine;

namespace Quillmere.Backend.Messaging;

/// <summary>Starts the outside service for push messages, if the build has one.</summary>
public sealed class CrossPlatformPushNotificationController : Component
{
    public string _IOSOneSignalId = "";
    public string _AndroidOneSignalId = "";
    public string _GoogleProjectNumber = "";

    protected override void OnStart() => VendorSdks.Current.OneSignal.Init(
        _AndroidOneSignalId, _GoogleProjectNumber, static (_, _, _) => Reports.Info("Handle push notification from One Signal"));
}
