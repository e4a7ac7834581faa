/*
 * Hands out asset bundles by name and holds the loaded ones in loadedBundleMap, which the loading,
 * unloading and lookup methods share. A request for one bundle goes through LoadAssetBundlesAsync,
 * which adds the direct dependencies, answers from memory what it can and passes the rest to the
 * downloader factory. What comes back goes through Keep into loadedBundleMap before the caller's
 * callback runs. Names and dependencies are looked up in AssetMap, so a name is unknown until a
 * map that lists it is in force.
 */
using System.Linq;
using Quillmere.Core;
using Quillmere.Services;

namespace Quillmere.Backend.AssetBundles;

public sealed partial class AssetBundleService : AbstractService, IService, IAssetBundleService
{
    internal Dictionary<string, AssetBundle> loadedBundleMap = [];

    public bool IsReady() => false;

    public bool IsAssetBundleLoaded(string bundleName) => loadedBundleMap.ContainsKey(bundleName);

    public bool IsAssetBundled(string assetName) => GetBundleInfoForAsset(assetName) is not null;

    public AssetMapBundle? GetBundleInfoForAsset(string assetName) =>
        AssetMap.TryGetBundleInfoForAsset(assetName, out var bundle) ? bundle : null;

    /// <summary>
    /// Any error text turns the answer into null, even one about a dependency, though a bundle that
    /// did arrive stays in loadedBundleMap.
    /// </summary>
    public void LoadAssetBundleAsync(
        string bundleName, AssetBundleProgressEvent? progressCallback, AssetBundleLoadedEvent? loadedCallback) =>
        LoadAssetBundlesAsync([bundleName], progressCallback, (bundles, error) =>
            loadedCallback?.Invoke(bundleName, string.IsNullOrEmpty(error) ? bundles.GetValueOrDefault(bundleName) : null));

    /// <summary>What a bundle needs is loaded before it, but not what those need in turn.</summary>
    public void LoadAssetBundlesAsync(
        IReadOnlyList<string> bundleNames, AssetBundleProgressEvent? progressCallback, AssetBundlesLoadedEvent? loadedCallback)
    {
        var result = new Dictionary<string, AssetBundle?>();
        var missing = new List<AssetMapBundle>();
        string? unknown = null;
        // If a needs c, a request for a and b gives c, a, b; Distinct drops the repeats when
        // bundles share a dependency.
        foreach (var name in bundleNames.SelectMany(static name => (AssetMap.GetBundleInfo(name)?.deps ?? []).Append(name)).Distinct())
        {
            if (loadedBundleMap.TryGetValue(name, out var bundle))
            {
                result[name] = bundle;
            }
            else if (AssetMap.GetBundleInfo(name) is { } info)
            {
                missing.Add(info);
            }
            else
            {
                AssetBundleUtility.LogError("Requested unknown asset bundle: " + name);
                unknown = "requested unknown bundles";
            }
        }

        // With nothing left to fetch, the callback runs before this method returns.
        if (missing.Count == 0)
        {
            loadedCallback?.Invoke(result, unknown);
            return;
        }

        AssetBundleDownloaderFactory.RequestAssetBundles(missing, progressCallback, (bundles, error) =>
        {
            // A bundle that came back null gets no entry in the result, so a missing key means it
            // was not loaded.
            foreach (var (name, bundle) in bundles)
                if (bundle is not null)
                    result[name] = Keep(name, bundle);
            loadedCallback?.Invoke(result, error is not null && unknown is not null ? $"{error}, {unknown}" : error ?? unknown);
        });
    }

    /// <summary>What has been taken from it stays usable.</summary>
    public void UnloadAssetBundle(string bundleName) => loadedBundleMap.Remove(bundleName);

    public void UnloadAllAssetBundles() => loadedBundleMap.Clear();

    public void Awake() { }

    public void Start() { }

    public void Destroy() { }

    private AssetBundle Keep(string name, AssetBundle bundle)
    {
        if (!IsAssetBundleLoaded(name))
            CrashReporter.Log("Loaded asset bundle: " + name);
        return loadedBundleMap[name] = bundle;
    }
}
