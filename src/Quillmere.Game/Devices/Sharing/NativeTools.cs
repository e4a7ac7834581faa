/*
 * Builds the invitation in the player's language and passes it to AndroidShare by the way the
 * caller picks. The link is already part of that text, so the picture methods get no url;
 * otherwise it would appear twice.
 */
using System.Globalization;
using System.Text;
using Quillmere.Languages;
using SkiaSharp;

namespace Quillmere.Devices;

public sealed class NativeTools : INativeTools
{
    public IShareContent ShareContent { get; } = new AndroidShare();

    public void SendSms(string myID, string link) => ShareContent.ShareSMSText(Invitation(myID, link));

    public void SendEmail(string myID, string link, string title) => ShareContent.ShareEmail(title, Invitation(myID, link));

    /// <summary>Always without the picture.</summary>
    public void ShareToOther(SKBitmap? sharePic, string myID, string link) =>
        ShareContent.SharePicture(picture: null, SocialNetworkType.None, Invitation(myID, link), url: null);

    public void ShareToTelegram(SKBitmap? sharePic, string myID, string link) =>
        ShareContent.ShareForTelegram(sharePic, Invitation(myID, link), url: null);

    public bool GetAppExistence(SocialNetworkType socialNetwork) => ShareContent.GetAppExistence(socialNetwork);

    public bool GetAppExistence(string packageName) => ShareContent.GetAppExistence(packageName);

    public float GetAPIVersion() => ShareContent.Version;

    /// <summary>
    /// The translated text takes the player's code at {0} and the link at {1}. A term with a higher
    /// number or a stray brace throws a FormatException.
    /// </summary>
    private static string Invitation(string myID, string link) =>
        string.Format(CultureInfo.InvariantCulture, CompositeFormat.Parse(ScriptLocalization.GetTyped("Script/Share_Invitation")), myID,
            link);
}
