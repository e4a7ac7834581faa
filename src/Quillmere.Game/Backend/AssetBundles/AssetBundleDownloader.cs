/*
 * Loads a single bundle in a coroutine and tells its listeners how that went. Run starts Fetch,
 * which tries the local file and, if that leaves _bundle null, polls a server request once per
 * frame. Take checks either request, keeps its bundle or reports the failure. At the end isDone is
 * set and the loaded listeners get the bundle, or null if both ways failed.
 */
using System.Globalization;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Services;

namespace Quillmere.Backend.AssetBundles;

/// <summary>Gets one bundle for all who want it: from the game's own files, or else from the content server.</summary>
public sealed class AssetBundleDownloader(AssetMapBundle bundleInfo)
{
    private AssetBundleProgressEvent? _onProgress;
    private AssetBundleLoadedEvent? _onLoaded;
    private AssetBundle? _bundle;

    public AssetMapBundle BundleInfo => bundleInfo;

    public bool isRunning { get; private set; }

    public bool isDone { get; private set; }

    /// <summary>
    /// Stays false while the work goes on, even after the local file has failed, since the server
    /// may still deliver.
    /// </summary>
    public bool hasError => isDone && _bundle is null;

    private string Name => bundleInfo.name;

    public static string GetRemoteUrl(string bundleName) =>
        $"{AssetBundleUtility.EndPointUrl}/{AssetMap.GetVersion()}/{Uri.EscapeDataString(bundleName)}";

    /// <summary>Who comes when it is done hears the outcome at once.</summary>
    public void AddListeners(AssetBundleProgressEvent? onProgress, AssetBundleLoadedEvent? onLoaded)
    {
        _onProgress += onProgress;
        _onLoaded += onLoaded;
        if (isDone)
            onLoaded?.Invoke(Name, _bundle);
    }

    public void Run()
    {
        // Never set back, so it means started rather than busy. Run has no guard of its own: the
        // caller must check this first, or a second Fetch would start.
        isRunning = true;
        SceneAttachment.AttachCoroutine(Fetch());
    }

    private IEnumerator<Wait> Fetch()
    {
        _onProgress?.Invoke(0, 0, Name);
        var path = AssetBundleUtility.GetPathToStreamingAssetsBundle(Name);
        // Taken without waiting, unlike the server's request. A failure here is reported too,
        // marked as local, before the download begins.
        Take(BundleRequest.FromFile(path, bundleInfo), path ?? Name, isLocal: true);
        if (_bundle is null)
        {
            Reports.Error($"Failed to load bundle={Name} from file, will try downloading instead...");
            var address = GetRemoteUrl(Name);
            var request = BundleRequest.FromServer(address, bundleInfo);
            while (!request.IsDone)
            {
                _onProgress?.Invoke(request.Progress, request.DownloadedBytes, Name);
                yield return Wait.NextFrame;
            }

            Take(request, address, isLocal: false);
        }

        if (_bundle is null)
            AssetBundleUtility.LogError($"Request failed for bundle={Name}, giving up.");
        // Set before the listeners are called, so that one added from inside a handler is told at
        // once by AddListeners. The call under way would not reach it, as it works on the list as
        // it was.
        isDone = true;
        _onLoaded?.Invoke(Name, _bundle);
    }

    private void Take(BundleRequest request, string address, bool isLocal)
    {
        if (request.Error is { } error)
        {
            ReportFailure("AssetBundleDownloadError", error);
            return;
        }

        if (ServiceLocator.Instance.HasService<IAssetBundleService>() && HWServices.GetAssetBundleService().IsAssetBundleLoaded(Name))
        {
            Report("AssetBundleDownloadConflict", $"Downloaded asset bundle but it was already loaded: {Name}");
        }
        else if ((_bundle = request.Bundle) is null)
        {
            ReportFailure("AssetBundleDownloadFail", "internal error");
            return;
        }

        // Uses the size from the asset map, so the last report is a full one whatever the request
        // counted.
        _onProgress?.Invoke(1, bundleInfo.bytes, Name);

        void ReportFailure(string exception, string reason)
        {
            // The keys are set before Report records the exception, so that they are in place by
            // then.
            CrashReporter.SetCustomKey(Name + "__crc", bundleInfo.crc.ToString(CultureInfo.InvariantCulture));
            CrashReporter.SetCustomKey(Name + "__url", address);
            CrashReporter.SetCustomKey(Name + "__local", isLocal.ToString());
            Report(exception, $"Failed to get asset bundle={Name} from url={address}, reason={reason}");
        }
    }

    private static void Report(string exception, string message)
    {
        CrashReporter.RecordCustomException(exception, message);
        AssetBundleUtility.LogError(message);
    }
}
