/*
 * Chooses the ad slot for a device and a name from two stacks, one of real slots and one of test
 * slots. Both start empty and must be filled before a lookup can find anything. GetAdUnitIdInfo
 * asks the real stack first, swaps a tablet banner without room for the phone's, and in test mode
 * trades the result for the test slot of the same kind. The factory gives the Android backend.
 */
using Quillmere.Engine;

namespace Quillmere.Market.Advertising;

/// <summary>Finds the slot that serves: a phone's banner where a tablet's has no room, and a test slot in test mode.</summary>
public abstract class AdUnitIDStoreBackendAbstract(bool testMode)
{
    public readonly AdUnitIDStoreStack adUnitIdStack = new();
    public readonly AdUnitIDStoreStack testAdUnitIdStack = new();
    public bool screenHasEnoughSpaceToShowBanner = true;

    public virtual string TAG => "[AdUnitIDStoreBackendAbstract]";

    public bool GetTestMode() => testMode;

    /// <summary>
    /// In spite of the name, the Android backend returns a length in inches here, 6, and no ratio.
    /// </summary>
    public abstract float GetTabletDiagonalInchesLimitRatio();

    /// <param name="deviceType">The device.</param>
    /// <param name="infoId">The game's name for the slot.</param>
    /// <param name="found">There is a real slot of that name, whether or not it serves.</param>
    public virtual AdUnitInfo? GetAdUnitIdInfo(AdDeviceType deviceType, string infoId, out bool found)
    {
        var unit = adUnitIdStack.GetAdUnitInfo(deviceType, infoId);
        // Set before the id is looked at, so a real slot with an empty id gives found = true and a
        // null result.
        found = unit is not null;
        if (unit is null)
        {
            // The name may be that of a test slot, such as "TEST_BANNER". In test mode it is found
            // here, and the last line then looks it up again by its kind.
            unit = testMode ? testAdUnitIdStack.GetAdUnitInfo(deviceType, infoId) : null;
        }
        else if (!HasId(unit))
        {
            return null;
        }
        else if (IsCramped(unit))
        {
            unit = adUnitIdStack.GetAdUnitInfo(AdDeviceType.MOBILE, infoId);
            DebugLog("[Fallback] Replacing Tablet Unit ID with Mobile Unit ID, because we don't have enough space to show banner. "
                + $"Replaced AdUnitID: {unit?.adUnitId}");
        }

        // After the fallback the unit is the phone's, so a cramped tablet banner ends at the
        // phone's test banner, not at the tablet's.
        return testMode && unit is not null ? TestUnitFor(unit) : unit;
    }

    public virtual AdUnitInfo? GetAdUnitInfoByAdUnitId(string adUnitId) =>
        adUnitIdStack.GetAdUnitInfoByAdUnitId(adUnitId) ?? testAdUnitIdStack.GetAdUnitInfoByAdUnitId(adUnitId);

    public virtual AdUnitInfo[] GetAllAdInfo(AdDeviceType deviceType)
    {
        var units = (testMode ? testAdUnitIdStack : adUnitIdStack).GetAllAdUnitInfo().FindAll(HasId);
        var own = units.FindAll(unit => unit.deviceType == deviceType && !IsCramped(unit));
        // Phone banners go after the tablet's own slots. With a banner and an interstitial for
        // tablets, a banner for phones and no room, the result is the tablet interstitial and then
        // the phone banner.
        return deviceType == AdDeviceType.TABLET && !screenHasEnoughSpaceToShowBanner
            ? [.. own, .. units.FindAll(static unit => unit is { deviceType: AdDeviceType.MOBILE, adType: AdType.BANNER })]
            : [.. own];
    }

    public void DebugLog(string text) => Reports.Info($"{TAG} {text}");

    private static bool HasId(AdUnitInfo unit) => !string.IsNullOrEmpty(unit.adUnitId);

    private bool IsCramped(AdUnitInfo unit) =>
        unit is { deviceType: AdDeviceType.TABLET, adType: AdType.BANNER } && !screenHasEnoughSpaceToShowBanner;

    private AdUnitInfo? TestUnitFor(AdUnitInfo unit)
    {
        // A slot of type UNKOWN has no test name and gives null, so in test mode its real id isn't
        // handed out.
        if (TestAdConfig.InfoIdOf(unit.adType) is not { } testId)
            return null;

        var test = testAdUnitIdStack.GetAdUnitInfo(unit.deviceType, testId);
        DebugLog($"[TestMode] We are replacing current ad unit {unit.infoId} ({unit.adUnitId}) with {testId} ({test?.adUnitId})");
        return test;
    }
}

public sealed class AdUnitIDStoreBackendAndroid(bool testMode) : AdUnitIDStoreBackendAbstract(testMode)
{
    public const float tabletDiagonalInchesLimit = 6;

    public override string TAG => "[AdUnitIDStoreBackendAndroid]";

    public override float GetTabletDiagonalInchesLimitRatio() => tabletDiagonalInchesLimit;
}

public static class AdUnitIDStoreBackendFactory
{
    public static AdUnitIDStoreBackendAbstract Create(bool testMode) => new AdUnitIDStoreBackendAndroid(testMode);
}
