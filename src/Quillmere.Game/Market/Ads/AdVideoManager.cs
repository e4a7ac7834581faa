using Quillmere.Engine;

namespace Quillmere.Market.Ads;

/// <summary>Shows videos that the player watches for a reward.</summary>
public static partial class AdVideoManager
{
    /// <summary>Without an ad network no video is ever offered.</summary>
    [Pending]
    public static bool HasHandlers => false;

    [Pending]
    public static bool CanShowRewardedVideo() => false;

    [Pending]
    public static void PrepareVideos() { }

    [Pending]
    public static void ShowVideo(Action? onFailed, string handlerName) { }
}
