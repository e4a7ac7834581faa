using System.Linq;
using Quillmere.Engine;
using Quillmere.Services;

namespace Quillmere.Backend.AssetBundles;

public sealed partial class AssetBundleService : AbstractService, IService, IAssetBundleService
{
    internal Dictionary<string, AssetBundle> loadedBundleMap = [];

    public bool IsReady() => false;

    public bool IsAssetBundleLoaded(string bundleName) => loadedBundleMap.ContainsKey(bundleName);

    public bool IsAssetBundled(string assetName) => GetBundleInfoForAsset(assetName) is not null;

    public AssetMapBundle? GetBundleInfoForAsset(string assetName) => AssetMap.TryGetBundleInfoForAsset(assetName, out var bundle) ? bundle : null;

    [Pending]
    public void LoadAssetBundleAsync(string bundleName, AssetBundleProgressEvent? progressCallback, AssetBundleLoadedEvent? loadedCallback) =>
        loadedCallback?.Invoke(bundleName, loadedBundleMap.GetValueOrDefault(bundleName));

    /// <summary>Answers with those that are loaded already.</summary>
    [Pending]
    public void LoadAssetBundlesAsync(IReadOnlyList<string> bundleNames, AssetBundleProgressEvent? progressCallback, AssetBundlesLoadedEvent? loadedCallback)
    {
        var bundles = bundleNames.ToDictionary(name => name, loadedBundleMap.GetValueOrDefault);
        loadedCallback?.Invoke(bundles, bundles.ContainsValue(null) ? "failed to download one or more asset bundles" : null);
    }

    [Pending]
    public void UnloadAssetBundle(string bundleName) { }

    [Pending]
    public void UnloadAllAssetBundles() { }

    public void Awake() { }

    public void Start() { }

    public void Destroy() { }
}
