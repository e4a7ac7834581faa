namespace Quillmere.Backend.AssetBundles;

/// <param name="progress">From 0 to 1.</param>
/// <param name="bytes">Downloaded so far.</param>
/// <param name="bundleName">The bundle under way.</param>
public delegate void AssetBundleProgressEvent(float progress, ulong bytes, string bundleName);

public delegate void AssetBundleLoadedEvent(string bundleName, AssetBundle? bundle);

public delegate void AssetBundlesLoadedEvent(Dictionary<string, AssetBundle?> bundles, string? error);

/// <summary>Loads bundles with what they need and keeps them until they are unloaded.</summary>
public interface IAssetBundleService
{
    bool IsReady();

    bool IsAssetBundleLoaded(string bundleName);

    bool IsAssetBundled(string assetName);

    AssetMapBundle? GetBundleInfoForAsset(string assetName);

    void LoadAssetBundleAsync(string bundleName, AssetBundleProgressEvent? progressCallback, AssetBundleLoadedEvent? loadedCallback);

    void LoadAssetBundlesAsync(
        IReadOnlyList<string> bundleNames, AssetBundleProgressEvent? progressCallback, AssetBundlesLoadedEvent? loadedCallback);

    void UnloadAssetBundle(string bundleName);

    void UnloadAllAssetBundles();

    /// <summary>None, with an error line, when the asset's bundle is unknown or not loaded.</summary>
    T? GetAsset<T>(string assetName) where T : class;

    Dictionary<string, T?> GetAssets<T>(IReadOnlyList<string> assetNames) where T : class;

    void GetAssetAsync<T>(string assetName, AssetBundleProgressEvent? progressCallback, Action<string, T?>? responseCallback)
        where T : class;

    /// <summary>
    /// Loads the bundles first. The answer has no entry for an asset that the map doesn't know, and a text when something went
    /// wrong.
    /// </summary>
    void GetAssetsAsync<T>(
        IReadOnlyList<string> assetNames, AssetBundleProgressEvent? progressCallback,
        Action<Dictionary<string, T?>, string?>? responseCallback) where T : class;
}
