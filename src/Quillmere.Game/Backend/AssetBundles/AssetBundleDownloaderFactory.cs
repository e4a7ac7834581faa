/*
 * Fetches a list of bundles in a coroutine, using a static table from names to downloaders that
 * overlapping requests share. Fetch first adds its listeners to a downloader for each bundle, then
 * starts and awaits them in turn, drops the finished ones from the table and calls loadedCallback.
 * A bundle that failed is null in the result and does not stop the others.
 */
using Quillmere.Engine;
using Quillmere.Services;

namespace Quillmere.Backend.AssetBundles;

/// <summary>Gets several bundles, one after the other. Requests that overlap share the downloader of a bundle.</summary>
public static class AssetBundleDownloaderFactory
{
    private static Dictionary<string, AssetBundleDownloader> _active = [];

    public static void RequestAssetBundles(
        IReadOnlyList<AssetMapBundle> bundles, AssetBundleProgressEvent? progressCallback, AssetBundlesLoadedEvent loadedCallback) =>
        SceneAttachment.AttachCoroutine(Fetch(bundles, progressCallback, loadedCallback));

    internal static void Reset() => _active = [];

    private static IEnumerator<Wait> Fetch(
        IReadOnlyList<AssetMapBundle> bundles, AssetBundleProgressEvent? progressCallback, AssetBundlesLoadedEvent loadedCallback)
    {
        var (total, done) = (AssetBundleUtility.GetTotalBytes(bundles), 0UL);
        var loaded = new Dictionary<string, AssetBundle?>();
        var downloaders = new List<AssetBundleDownloader>();
        foreach (var info in bundles)
        {
            if (!_active.TryGetValue(info.name, out var downloader))
                _active[info.name] = downloader = new AssetBundleDownloader(info);
            // With bundles of 100 and 300 bytes, 150 bytes into the second gives (150 + 100) / 400
            // = 0.625. A downloader sends its last progress before its loaded event, so its size
            // is not counted twice.
            downloader.AddListeners(
                (_, bytes, name) => progressCallback?.Invoke(total == 0 ? 0 : (float)(bytes + done) / total, bytes + done, name),
                (name, bundle) => (loaded[name], done) = (bundle, done + info.bytes));
            downloaders.Add(downloader);
        }

        foreach (var downloader in downloaders)
        {
            // Another request may have started it already; then this one only waits.
            if (!downloader.isRunning)
                downloader.Run();
            while (!downloader.isDone)
                yield return Wait.NextFrame;
        }

        // Removing finished downloaders lets a later request try a failed bundle again. One that
        // is not done stays, as another request may be waiting for it.
        foreach (var info in bundles)
            if (_active.GetValueOrDefault(info.name) is { isDone: true })
                _active.Remove(info.name);
        loadedCallback(loaded, loaded.ContainsValue(null) ? "failed to download one or more asset bundles" : null);
    }
}
