using Quillmere.Services;

namespace Quillmere.Market.Advertising;

/// <summary>One slot for ads.</summary>
/// <param name="deviceType">The devices that it is for.</param>
/// <param name="infoId">The game's name for the slot, such as "REWARDED_VID".</param>
/// <param name="adUnitId">The ad network's name for it.</param>
/// <param name="adType">What is shown in it.</param>
public sealed record AdUnitInfo(AdDeviceType deviceType, string infoId, string adUnitId, AdType adType)
{
    /// <summary>With the id that the settings have for it.</summary>
    public static AdUnitInfo Configured(AdDeviceType deviceType, string infoId, AdType adType) =>
        new(deviceType, infoId, ServiceSettings.Current.AdUnitIds.GetValueOrDefault($"{deviceType}/{infoId}", ""), adType);
}
