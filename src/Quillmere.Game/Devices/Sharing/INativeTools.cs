using SkiaSharp;

namespace Quillmere.Devices;

/// <summary>Sends the game's invitation, with the player's code and the link to download it.</summary>
public interface INativeTools
{
    IShareContent ShareContent { get; }

    void SendSms(string myID, string link);

    void SendEmail(string myID, string link, string title);

    void ShareToOther(SKBitmap? sharePic, string myID, string link);

    void ShareToTelegram(SKBitmap? sharePic, string myID, string link);

    bool GetAppExistence(SocialNetworkType socialNetwork);

    bool GetAppExistence(string packageName);

    float GetAPIVersion();
}
