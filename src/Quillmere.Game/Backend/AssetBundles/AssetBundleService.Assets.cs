/*
 * Finds assets by name through the asset map, which tells the bundle that holds each. GetAsset and
 * GetAssets answer at once and only from bundles in loadedBundleMap, while the async pair first
 * has the needed bundles loaded and then takes the assets out of them. Both ways end in
 * LoadAssetFromAssetBundle, and an asset that cannot be had is logged or reported as an error, not
 * thrown.
 */
using System.Linq;

namespace Quillmere.Backend.AssetBundles;

// Assets by their own names, wherever they are packed.
public sealed partial class AssetBundleService
{
    private const string UnknownAsset = "Asset not found in the asset map: ";

    public T? GetAsset<T>(string assetName) where T : class
    {
        if (GetBundleInfoForAsset(assetName) is not { } info)
            AssetBundleUtility.LogError(UnknownAsset + assetName);
        else if (loadedBundleMap.TryGetValue(info.name, out var bundle))
            return LoadAssetFromAssetBundle<T>(assetName, bundle);
        else
            AssetBundleUtility.LogError($"Tried to load asset={assetName} before loading bundle={info.name}");
        return null;
    }

    /// <summary>
    /// Distinct is needed because ToDictionary throws on a repeated key.
    /// </summary>
    public Dictionary<string, T?> GetAssets<T>(IReadOnlyList<string> assetNames) where T : class =>
        assetNames.Distinct().ToDictionary(name => name, GetAsset<T>);

    /// <summary>
    /// With any error the callback gets null, without the error's text.
    /// </summary>
    public void GetAssetAsync<T>(string assetName, AssetBundleProgressEvent? progressCallback, Action<string, T?>? responseCallback)
        where T : class =>
        GetAssetsAsync<T>([assetName], progressCallback, (assets, error) =>
            responseCallback?.Invoke(assetName, string.IsNullOrEmpty(error) ? assets.GetValueOrDefault(assetName) : null));

    public void GetAssetsAsync<T>(
        IReadOnlyList<string> assetNames, AssetBundleProgressEvent? progressCallback,
        Action<Dictionary<string, T?>, string?>? responseCallback)
        where T : class
    {
        // Holds only names that the map knows, so an unknown asset is absent from the result,
        // while a known one that fails to load is there with null. Repeated names just overwrite
        // their entry.
        var bundleOf = new Dictionary<string, string>();
        var isComplete = true;
        foreach (var name in assetNames)
        {
            if (GetBundleInfoForAsset(name) is { } info)
            {
                bundleOf[name] = info.name;
            }
            else
            {
                AssetBundleUtility.LogError(UnknownAsset + name);
                isComplete = false;
            }
        }

        // Assets that share a bundle ask for it once: two in x and one in y give the list x, y.
        LoadAssetBundlesAsync([.. bundleOf.Values.Distinct()], progressCallback, (bundles, error) =>
        {
            // Unknown names do not stop the rest, so the callback can get assets and an error
            // together. The note is added after a load error, if there is one.
            if (!isComplete)
                error = $"{(string.IsNullOrEmpty(error) ? "" : error + ", ")}requested unknown assets";
            responseCallback?.Invoke(
                bundleOf.ToDictionary(a => a.Key, a => LoadAssetFromAssetBundle<T>(a.Key, bundles.GetValueOrDefault(a.Value))), error);
        });
    }

    private static T? LoadAssetFromAssetBundle<T>(string assetName, AssetBundle? bundle) where T : class
    {
        if (bundle is null)
            return null;

        var asset = bundle.LoadAsset<T>(assetName);
        // Null means that the name is missing from the bundle or that the asset is not a T; the
        // log line does not tell which.
        if (asset is null)
            AssetBundleUtility.LogError(
                $"Asset bundle={bundle.name} appears to have loaded correctly but it failed to load asset={assetName}");
        return asset;
    }
}
