/*
 * Gives static access to sharing through one AndroidShare, after Known has narrowed the network.
 * Text messages go straight to the device's bridge instead.
 */
using SkiaSharp;

namespace Quillmere.Devices;

// Sharing, as the device does it; but only two apps are asked for by name.
public sealed partial class NativeRefral
{
    private static readonly AndroidShare _share = new();

    public static void ShareText(string message, SocialNetworkType socialNetwork, string? url) =>
        _share.ShareText(message, Known(socialNetwork), url);

    public static void ShareSMSText(string message) => Device.Current.Apps.Start(
        new Intent(IntentAction.View) { Data = "smsto:", Type = "vnd.android-dir/mms-sms", Text = message });

    public static void SharePicture(SKBitmap? pic, SocialNetworkType socialNetwork, string? message, string? url) =>
        _share.SharePicture(pic, Known(socialNetwork), message, url);

    public static bool GetAppExistence(SocialNetworkType socialNetwork) => _share.GetAppExistence(Known(socialNetwork));

    public static string GetSocialComName(SocialNetworkType socialnetwork) => AndroidShare.PackageOf(Known(socialnetwork));

    /// <summary>
    /// Takes any package name, as Known isn't applied here.
    /// </summary>
    public static bool CheckPackageAppIsPresent(string package) => _share.GetAppExistence(package);

    /// <summary>
    /// Other networks become None, which has no package: for Telegram, GetAppExistence is false and
    /// ShareText leaves the app to the system. Email passes because SharePicture picks its media
    /// type by it.
    /// </summary>
    private static SocialNetworkType Known(SocialNetworkType network) =>
        network is SocialNetworkType.Line or SocialNetworkType.Instagram or SocialNetworkType.Email ? network : SocialNetworkType.None;
}
