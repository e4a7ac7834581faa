using Quillmere.Devices;

namespace Quillmere.Services.Utilities;

/// <summary>Facts about the installed program.</summary>
public static class AppSettings
{
    public const string version = "1";

    public static int buildNumber => Device.Current.VersionCode;

    public static string bundleIdentifier => Device.Current.PackageName;

    /// <summary>As in "fa_IR"; never empty.</summary>
    public static string CurrentLocale => Device.Current.Locale;
}
