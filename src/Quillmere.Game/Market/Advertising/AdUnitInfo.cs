namespace Quillmere.Market.Advertising;

/// <summary>One slot for ads.</summary>
/// <param name="deviceType">The devices that it is for.</param>
/// <param name="infoId">The game's name for the slot, such as "REWARDED_VID".</param>
/// <param name="adUnitId">The ad network's name for it.</param>
/// <param name="adType">What is shown in it.</param>
public sealed record AdUnitInfo(AdDeviceType deviceType, string infoId, string adUnitId, AdType adType);
