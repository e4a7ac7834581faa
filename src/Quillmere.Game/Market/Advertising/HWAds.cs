/*
 * Holds the reward of a video until the service says that it was earned. ShowRewardedVideo stores
 * it and asks the service for the video; OnRewardReceived pays it out and forgets it.
 */
using Quillmere.Services;

namespace Quillmere.Market.Advertising;

/// <summary>The game's way to the videos of the advertising service, which has none.</summary>
public static class HWAds
{
    public const string ID_REWARDED_VIDEO = "REWARDED_VID";
    public const bool SHOW_TEST_ADS = false;

    private static Action? _pendingReward;

    public static event EventHandler? OnRewardedVideoLoaded;

    /// <summary>
    /// Built anew from the settings at each read, the phone's slot first; a slot without a
    /// configured id has an empty one.
    /// </summary>
    public static IReadOnlyList<AdUnitInfo> adUnits =>
        Array.ConvertAll(Enum.GetValues<AdDeviceType>(), static device =>
            AdUnitInfo.Configured(device, ID_REWARDED_VIDEO, AdType.REWARDED_VIDEO));

    public static void PrepareRewardedVideo() { }

    public static bool CanShowRewardedVideo() => true;

    /// <summary>Only the latest reward is remembered.</summary>
    public static void ShowRewardedVideo(string callbackTag, object? callbackData, Action<string, object?>? callback)
    {
        // Stored before the video is asked for, because a service such as DummyAdAdapter raises
        // its events within the call, when the reward must already be there.
        _pendingReward = () => callback?.Invoke(callbackTag, callbackData);
        HWServices.GetAds().ShowRewardedVideo(ID_REWARDED_VIDEO, reloadAfterDismissal: true);
    }

    public static void Destroy()
    {
        HWServices.GetAds().RemoveListener(AdEvent.REWARDED_LOADED, OnLoaded);
        HWServices.GetAds().RemoveListener(AdEvent.REWARDED_REWARD_RECEIVED, OnRewardReceived);
    }

    // Listeners for a service that has videos.
    public static void OnLoaded(AdEvent adEvent, AdEventData? data) => OnRewardedVideoLoaded?.Invoke(null, EventArgs.Empty);

    public static void OnRewardReceived(AdEvent adEvent, AdEventData? data)
    {
        _pendingReward?.Invoke();
        // Forgotten once paid, so a repeated event without a new video pays nothing.
        Reset();
    }

    internal static void Reset() => _pendingReward = null;
}
