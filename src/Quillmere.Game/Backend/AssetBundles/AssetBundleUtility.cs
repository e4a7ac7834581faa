using System.Globalization;
using Quillmere.Engine;

namespace Quillmere.Backend.AssetBundles;

public static class AssetBundleUtility
{
    public static void LogError(string message) =>
        Reports.Error(string.Create(CultureInfo.InvariantCulture, $"({Clock.Current.Time}) [AssetBundleService] {message}"));

    /// <summary>Forgets the downloaded bundles.</summary>
    [Pending]
    public static void ClearCache() { }
}
