/*
 * Asks the server for a newer asset map and puts it in force in place of the local one.
 * LoadRemoteAssetMap runs as a coroutine and sends both requests through Get, whose answers go to
 * ReadVersion and then to TakeMap. When the server has nothing newer or an answer can't be used,
 * LoadLocalAssetMap runs again, so a map is in force either way.
 */
using System.Globalization;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Engine.Network;
using Quillmere.Services;

namespace Quillmere.Backend.AssetBundles;

// The server's copy: first its version is asked for, and the map only if it is newer than both local ones. Each is tried once.
public static partial class AssetMap
{
    /// <summary>
    /// Stands for a failed version request; the check for remote &lt;= 0 then keeps the local map.
    /// </summary>
    private const long NoVersion = -1;

    private static IEnumerator<Wait> LoadRemoteAssetMap()
    {
        // The callback below writes to remote, which is only read once the wait is over.
        var (address, remote) = ($"{AssetBundleUtility.EndPointUrl}/version/{HWApp.AppVersion}", NoVersion);
        CrashReporter.Log($"Fetching assetmap version, url={address}");
        yield return Wait.Routine(Get(address, answer => remote = ReadVersion(answer)));

        CrashReporter.SetCustomKey("remote_assetmap_version", remote.ToString(CultureInfo.InvariantCulture));
        // A missing copy gives null, and a comparison with null is false, so it can't hold back
        // the download. With cached 7 and no built-in map, remote 8 is fetched and remote 7 is
        // not.
        var (cached, builtIn) = (GetAssetMapFromCache()?.version, GetAssetMapFromResources()?.version);
        if (remote <= 0 || cached >= remote || builtIn >= remote)
        {
            CrashReporter.Log($"Choose local assetmap over remote: remote={remote}, cached={cached}, local={builtIn}");
            LoadLocalAssetMap();
            yield break;
        }

        address = $"{AssetBundleUtility.EndPointUrl}/{remote}/{AssetBundleUtility.GetAssetMapFilename()}";
        CrashReporter.Log("Downloading asset map, url=" + address);
        yield return Wait.Routine(Get(address, TakeMap));
    }

    /// <summary>
    /// The callback runs before this routine ends, so whoever waits for it sees the effect. Failed
    /// answers are passed on too, and the receiver must check IsSuccess.
    /// </summary>
    private static IEnumerator<Wait> Get(string address, Action<HttpAnswer> onAnswer)
    {
        var asking = Http.Current.Send(new HttpRequest(address) { Timeout = null, FollowsRedirects = true });
        yield return Wait.Task(asking);
        onAnswer(asking.Outcome());
    }

    private static long ReadVersion(HttpAnswer answer)
    {
        if (!answer.IsSuccess)
            LogFailure("Failed to fetch assetmap version, webrequest error: " + answer.Problem);
        else if (long.TryParse(answer.Text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var version))
            return version;
        else
            Report("InvalidAssetMapVersion", "Server returned invalid assetmap version: " + answer.Text);

        LogFailure("Failed to fetch assetmap version too many times -- giving up!");
        return NoVersion;
    }

    private static void TakeMap(HttpAnswer answer)
    {
        const string Failed = "Failed to download remote asset map";
        if (answer.IsSuccess && DeserializeAssetMapFromJson(answer.Text) is { } map)
        {
            CrashReporter.SetCustomKey(VersionKey, "R_" + map.version);
            // The text is stored only after it has been read as a whole map, so a broken answer
            // can't replace the cached one.
            SetCachedAssetMapJson(answer.Text);
            FinalizeAssetMap(map);
            return;
        }

        if (answer.IsSuccess)
            Report("InvalidAssetMapJson", $"{Failed}, reason: received invalid json={answer.Text}", answer.Text);
        else
            LogFailure($"{Failed}, reason: {answer.Problem}");
        // The message goes to the error log, while the crash report gets only the shorter text as
        // its reason.
        Report("AssetMapDownloadFail", $"{Failed} too many times -- giving up!", Failed);
        LogFailure("Failed to load asset map from remote -- fallback to local");
        LoadLocalAssetMap();
    }

    private static void LogFailure(string message)
    {
        AssetBundleUtility.LogError(message);
        CrashReporter.Log(message);
    }
}
