/*
 * Names a test slot for each kind of ad and lists them for each device. Two devices and three
 * kinds make six slots, phones first.
 */
using System.Linq;

namespace Quillmere.Market.Advertising;

/// <summary>Slots that show only test ads.</summary>
public static class TestAdConfig
{
    public const string BANNER = "TEST_BANNER";
    public const string INTERSTITIAL = "TEST_INTERSTITIAL";
    public const string REWARDED_VID = "TEST_REWARDED_VID";

    public static List<AdUnitInfo> IDs =>
    [
        .. from device in Enum.GetValues<AdDeviceType>()
           from type in Enum.GetValues<AdType>()
           where type != AdType.UNKOWN
           select AdUnitInfo.Configured(device, InfoIdOf(type)!, type),
    ];

    /// <summary>
    /// Null for UNKOWN, which is why IDs leaves that type out before it uses the name.
    /// </summary>
    public static string? InfoIdOf(AdType type) => type switch
    {
        AdType.BANNER => BANNER,
        AdType.INTERSTITIAL => INTERSTITIAL,
        AdType.REWARDED_VIDEO => REWARDED_VID,
        _ => null,
    };
}
