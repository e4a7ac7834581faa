namespace Quillmere.Analytics.Vendors;

/// <summary>
/// The libraries of the outside services, each as narrow as the game uses it. In the plain game nothing is behind them, and
/// nothing leaves the machine. None of them may throw: the error would reach whoever raised the event.
/// </summary>
public sealed record VendorSdks(
    IFirebaseSdk Firebase, IFlurrySdk Flurry, IMetrixSdk Metrix, IAdjustSdk Adjust, IEngineAnalytics Engine, IOneSignalSdk OneSignal)
{
    private static readonly VendorSdks _none = All(new NoVendor());

    /// <summary>Set it before the game starts.</summary>
    public static VendorSdks Current { get; set; } = _none;

    /// <summary>One object in the place of all.</summary>
    public static VendorSdks All<T>(T sdk) where T : IFirebaseSdk, IFlurrySdk, IMetrixSdk, IAdjustSdk, IEngineAnalytics, IOneSignalSdk =>
        new(sdk, sdk, sdk, sdk, sdk, sdk);

    internal static void Reset() => Current = _none;

    private sealed class NoVendor : IFirebaseSdk, IFlurrySdk, IMetrixSdk, IAdjustSdk, IEngineAnalytics, IOneSignalSdk;
}
