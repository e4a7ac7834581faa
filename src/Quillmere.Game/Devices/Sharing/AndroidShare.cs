/*
 * Turns each request to share or to view a page into an Intent or an address and hands it to the
 * device's bridge. Requests for a network first ask GetAppExistence whether its package is
 * installed; the answer decides between naming that package and leaving the choice open. Pictures
 * go through Compose, which writes them to a file, and then through Send, which tries a second
 * time as plain text if the first start fails.
 */
using System.IO;
using System.Linq;
using Quillmere.Engine;
using Quillmere.Engine.Storage;
using Quillmere.Services;
using SkiaSharp;

namespace Quillmere.Devices;

public sealed class AndroidShare : IShareContent
{
    private const string PlainText = "text/plain";
    private const string ChooserTitle = "Choose Application";

    /// <summary>The system is never asked, so pictures always go as plain files.</summary>
    public int ANDROID_API_VERSION { get; } = GetSDKLevel();

    public float Version => ANDROID_API_VERSION;

    private static IAndroidBridge Apps => Device.Current.Apps;

    public static int GetSDKLevel() => 0;

    /// <summary>
    /// Escaping keeps the message in one piece within the address: "a&amp;b" becomes "a%26b".
    /// DesktopApps undoes it before copying.
    /// </summary>
    public void ShareSMSText(string message) => Apps.OpenAddress($"sms:?body={Uri.EscapeDataString(message)}");

    public void ShareEmail(string title, string message) =>
        Apps.OpenAddress($"mailto:?subject={Uri.EscapeDataString(title)}&body={Uri.EscapeDataString(message)}");

    /// <summary>
    /// A missing app is no failure: the package stays empty and the system picks the app. A url
    /// goes on a line of its own below the message.
    /// </summary>
    public void ShareText(string message, SocialNetworkType socialNetwork, string? url) => Apps.Start(new Intent(IntentAction.Send)
    {
        Type = PlainText,
        Text = url is null ? message : $"{message}\n{url}",
        Package = GetAppExistence(socialNetwork) ? PackageOf(socialNetwork) : null,
    });

    public void SharePicture(SKBitmap? picture, SocialNetworkType socialNetwork, string? message, string? url)
    {
        var intent = Compose(socialNetwork == SocialNetworkType.Email ? "www/mime" : PlainText, picture, message, url);
        // Email has no package in PackageOf, so it always takes this branch and the player chooses
        // the app.
        if (!GetAppExistence(socialNetwork))
        {
            Send(intent with { ChooserTitle = ChooserTitle });
            return;
        }

        Reports.Info($"set pack {PackageOf(socialNetwork)}");
        Send(intent with { Package = PackageOf(socialNetwork) });
    }

    public void ShareForTelegram(SKBitmap? picture, string? message, string? url)
    {
        var intent = Compose("image/*", picture, message, url);
        // The order is the preference: GoldenTelegram wins when both are installed. With neither,
        // Array.Find answers the enum's zero value, None, and the player gets the chooser.
        var app = Array.Find([SocialNetworkType.GoldenTelegram, SocialNetworkType.Telegram], GetAppExistence);
        Send(app == SocialNetworkType.None
            ? intent with { Type = "message/rfc822", ChooserTitle = ChooserTitle }
            : intent with { Package = PackageOf(app) });
    }

    public bool OpenTelegramPage(string channelName) =>
        View(SocialNetworkType.Telegram, ServiceSettings.Current.TelegramPages, channelName);

    public bool OpenGoldenTelegramPage(string channelName) =>
        View(SocialNetworkType.GoldenTelegram, ServiceSettings.Current.TelegramPages, channelName);

    public bool OpenInstagramPage(string pageName) => View(SocialNetworkType.Instagram, ServiceSettings.Current.InstagramPages, pageName);

    public bool DisplayGamePage(string packageName) => View(SocialNetworkType.Bazaar, ServiceSettings.Current.BazaarPages, packageName);

    /// <summary>Where the system won't say, the app counts as installed.</summary>
    public bool GetAppExistence(SocialNetworkType socialNetwork)
    {
        try
        {
            // A network without a package, such as Whatsapp, counts as missing without a look at
            // the list. A true answer therefore means that PackageOf gives a name that can be
            // used, even when the lookup failed.
            return PackageOf(socialNetwork) is { Length: > 0 } package && GetAppExistence(package);
        }
        catch (InvalidOperationException exception)
        {
            Reports.Warning(exception.Message);
            return true;
        }
    }

    /// <summary>
    /// Lets a failure of the bridge through to the caller, unlike the overload for networks.
    /// </summary>
    public bool GetAppExistence(string packageName) => Apps.InstalledPackages.Contains(packageName);

    internal static string PackageOf(SocialNetworkType network) => network switch
    {
        SocialNetworkType.Telegram => "org.telegram.messenger",
        SocialNetworkType.Line => "jp.naver.line.android",
        SocialNetworkType.Instagram => "com.instagram.android",
        SocialNetworkType.Bazaar => "com.farsitel.bazaar",
        SocialNetworkType.GoldenTelegram => "org.ir.talaeii",
        _ => "",
    };

    /// <summary>
    /// Without a message the url is left out too. A picture that can't be written leaves Data
    /// empty, and the text is still sent.
    /// </summary>
    private static Intent Compose(string type, SKBitmap? picture, string? message, string? url) => new(IntentAction.Send)
    {
        Type = type,
        Text = message is null || url is null ? message : message + Environment.NewLine + url,
        Data = picture is null ? null : WriteFile(picture),
    };

    /// <summary>Its address; none when it can't be written.</summary>
    private static string? WriteFile(SKBitmap picture)
    {
        // Each share overwrites the picture of the one before, as the name is fixed. The path is
        // made absolute because Uri needs that to build a file address.
        var file = Path.GetFullPath(Path.Combine(DataFolder.Path, "MyImage.png"));
        try
        {
            using var stream = File.Create(file);
            return picture.Encode(stream, SKEncodedImageFormat.Png, 100) ? new Uri(file).AbsoluteUri : null;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Reports.Warning($"The picture is not shared: {exception.Message}");
            return null;
        }
    }

    private static void Send(Intent intent)
    {
        try
        {
            Apps.Start(intent);
        }
        catch (InvalidOperationException)
        {
            // The second try drops the special type and adds the chooser. If it fails as well, the
            // exception reaches the caller.
            Apps.Start(intent with { Type = PlainText, ChooserTitle = ChooserTitle });
        }
    }

    private bool View(SocialNetworkType network, string pages, string name)
    {
        if (!GetAppExistence(network))
            return false;

        // The name is escaped, so a space or slash in it can't change the page's address: "a b"
        // becomes "a%20b".
        Apps.Start(new Intent(IntentAction.View) { Data = pages + Uri.EscapeDataString(name), Package = PackageOf(network) });
        return true;
    }
}
