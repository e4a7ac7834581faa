using System.Diagnostics.CodeAnalysis;
using Quillmere.Engine;

namespace Quillmere.Backend.AssetBundles;

/// <summary>Tells which bundle holds which asset.</summary>
public static class AssetMap
{
    private static Dictionary<string, AssetMapBundle> _bundleOfAsset = [];

    [Pending]
    public static void Reload() { }

    public static bool TryGetBundleInfoForAsset(string assetName, [NotNullWhen(true)] out AssetMapBundle? bundle) =>
        _bundleOfAsset.TryGetValue(assetName, out bundle);

    /// <summary>Puts a map in force. An asset that several bundles list belongs to the first.</summary>
    internal static void FinalizeAssetMap(AssetMapObject map)
    {
        _bundleOfAsset = [];
        foreach (var bundle in map.bundles)
            foreach (var asset in bundle.assets)
                _bundleOfAsset.TryAdd(asset, bundle);
    }

    internal static void Reset() => _bundleOfAsset = [];
}
