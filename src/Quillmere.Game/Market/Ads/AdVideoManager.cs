using Quillmere.Analytics;
using Quillmere.Engine;
using Quillmere.Interface;
using Quillmere.Market.Purchasing;

namespace Quillmere.Market.Ads;

/// <summary>Shows videos that the player watches for a reward.</summary>
public sealed class AdVideoManager : Component
{
    private static Action? _onSkipped;

    /// <summary>Without an ad network no video is ever offered.</summary>
    public static bool HasHandlers => AdManager.IsEnable && AdNetwork.Current is not null;

    protected override void OnStart()
    {
        AdManager.OnVideoShowStarted = static (_, _) =>
        {
            if (WorldMap_UIEventHandler.Exists)
                WorldMap_UIEventHandler.Instance.VideoBegan();
        };
        AdManager.OnVideoShowFinished = RewardedVideoAdEndedEvent;
        AdManager.OnVideoShowSkiped = static (_, _) => _onSkipped?.Invoke();
    }

    public static bool CanShowRewardedVideo() => !AdManager.IsVideoAdReady();

    public static void PrepareVideos() => AdManager.PrepareVideoAd();

    /// <param name="onFailed">Hears of a video that was closed before its end.</param>
    /// <param name="handlerName">Makes no difference: the first that is ready shows its video.</param>
    public static void ShowVideo(Action? onFailed, string handlerName)
    {
        _onSkipped = onFailed;
        AdManager.ShowVideoAd();
    }

    internal static void Reset() => _onSkipped = null;

    private static void RewardedVideoAdEndedEvent(ZoneType? zone, string handlerName)
    {
        Reports.Info("RewardedVideoAdEndedEvent=>0");
        try
        {
            PurchaseManager.instance.OnVideoShowFinished(zone, handlerName);
            AnalyticsManager.Instance.RewardedAdFinished();
        }
#pragma warning disable CA1031 // the network's library is no place for our errors
        catch (Exception exception)
#pragma warning restore CA1031
        {
            Reports.Warning($"A video's reward was cut short: {exception}");
        }

        Reports.Info("RewardedVideoAdEndedEvent=>1");
    }
}
