/*
 * Lets NativeTools send invitations without knowing how another app is started; AndroidShare does
 * that part.
 */
using SkiaSharp;

namespace Quillmere.Devices;

/// <summary>
/// None must stay first: as the zero value it is what the search in AndroidShare.ShareForTelegram
/// gives when neither app is found. AndroidShare has no package for Email, Myket and Whatsapp.
/// </summary>
public enum SocialNetworkType { None, Telegram, Line, Instagram, Bazaar, GoldenTelegram, Email, Myket, Whatsapp }

/// <summary>Sends texts and pictures through other apps, and opens pages in them: false when the app is missing.</summary>
public interface IShareContent
{
    float Version { get; }

    void ShareSMSText(string message);

    void ShareText(string message, SocialNetworkType socialNetwork, string? url);

    void SharePicture(SKBitmap? picture, SocialNetworkType socialNetwork, string? message, string? url);

    void ShareForTelegram(SKBitmap? picture, string? message, string? url);

    bool OpenTelegramPage(string channelName);

    bool OpenGoldenTelegramPage(string channelName);

    bool OpenInstagramPage(string pageName);

    bool GetAppExistence(SocialNetworkType socialNetwork);

    bool GetAppExistence(string packageName);

    bool DisplayGamePage(string packageName);

    void ShareEmail(string title, string message);
}
