using System.Globalization;
using System.IO;
using System.Linq;
using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Engine.Storage;
using Quillmere.Services;
using Quillmere.Services.Contexts;

namespace Quillmere.Backend.AssetBundles;

public enum AssetBundlePlatform { Undefined, iOS, Android, Amazon }

/// <summary>Where bundles and their map are found, and the log lines about them.</summary>
public static class AssetBundleUtility
{
    public const string ContextName = "ctx/assetbundleservice";
    public const string EndPointKey = "endpointurl";

    private static State _state = new();

    /// <summary>Ends in the platform's name. It is formed once a run.</summary>
    public static string EndPointUrl => _state.EndPoint ??= $"{ConfiguredServer}/{GetPlatformName()}";

    /// <summary>False in a build without a content server, which then asks nobody.</summary>
    public static bool HasEndPoint => !EndPointUrl.StartsWith('/');

    public static bool AreDownloadsForcedOff => _state.AreDownloadsForcedOff;

    private static string? ConfiguredServer => Context.GetInstance().ContainsData(ContextName, EndPointKey)
        ? Context.GetInstance().GetData(ContextName, EndPointKey) as string
        : ServiceSettings.Current.ContentServer;

    /// <summary>The servers know this game on Android only, wherever it runs.</summary>
    public static AssetBundlePlatform GetAssetBundlePlatform() =>
        _state.Platform == AssetBundlePlatform.Undefined ? _state.Platform = AssetBundlePlatform.Android : _state.Platform;

    public static void SetAssetBundlePlatform(AssetBundlePlatform platform)
    {
        if (_state.Platform != AssetBundlePlatform.Undefined)
            LogError($"Setting asset bundle platform to {platform}, but it was already defined as {_state.Platform}");
        _state.Platform = platform;
    }

    public static string? GetPlatformName() => GetPlatformSuffix() is null ? null : GetAssetBundlePlatform().ToString();

    public static string? GetPlatformSuffix()
    {
        switch (GetAssetBundlePlatform())
        {
            case AssetBundlePlatform.iOS: return "i";
            case AssetBundlePlatform.Android: return "a";
            case AssetBundlePlatform.Amazon: return "z";
            case var other:
                LogError("Unsupported asset bundle platform: " + other);
                return null;
        }
    }

    public static string GetAssetMapFilename() => GetAssetMapFilenameWithoutExtension() + ".json";

    public static string GetAssetMapFilenameWithoutExtension() => "assetmap_" + GetPlatformSuffix();

    /// <summary>None for a name that would lead out of the folder of packed bundles.</summary>
    public static string? GetPathToStreamingAssetsBundle(string bundleName) => DataFolder.IsPlainName(bundleName)
        ? Path.Combine(Stage.Current.Content.Root ?? "", "bundles", GetPlatformName() ?? "", bundleName)
        : null;

    /// <summary>Only decides how progress is shown; a bundle that isn't packed is downloaded all the same.</summary>
    public static bool IsAssetBundleDownloadEnabled() => false;

    public static void ForceDisableDownloads(bool disabled) => _state.AreDownloadsForcedOff = disabled;

    /// <summary>The bundles that come with the game.</summary>
    public static IReadOnlyList<string> GetBakedAssetBundleNames() => _state.BakedNames ??=
    [
        .. (Stage.Current.Content.Text("include_bundles")?.Split(['\r', '\n']) ?? PrefabDB.CoreAssetBundleNames)
            .Where(static line => line.Length > 0 && !line.StartsWith('#')),
    ];

    /// <summary>Whether the bundle comes with the game just as it is described here.</summary>
    public static bool IsAssetBundleBaked(AssetMapBundle bundle) =>
        (_state.BuiltInMap ??= AssetMap.GetAssetMapFromResources())?.GetBundleInfo(bundle.name)?.crc == bundle.crc
        && GetBakedAssetBundleNames().Contains(bundle.name);

    public static ulong GetTotalBytes(IEnumerable<AssetMapBundle?> bundles) =>
        bundles.Aggregate(0UL, static (sum, bundle) => sum + (bundle?.bytes ?? 0));

    public static ulong GetTotalBytes(IEnumerable<string> bundleNames) => GetTotalBytes(bundleNames.Select(AssetMap.GetBundleInfo));

    /// <summary>Forgets the loaded bundles, the downloaded ones and the downloaded map.</summary>
    public static void ClearCache()
    {
        if (ServiceLocator.Instance.HasService<IAssetBundleService>())
            HWServices.GetAssetBundleService().UnloadAllAssetBundles();
        BundleRequest.ClearCache();
        AssetMap.ClearCache();
    }

    public static void LogError(string message) => Reports.Error(Line(message));

    public static void LogException(Exception exception, string message) => LogError(message);

    public static void LogWarningAdhoc(string message) => Reports.Warning(Line(message));

    public static void LogAdhoc(string message) => Reports.Info(Line(message));

    public static void LogEditor(string message) => LogAdhoc(message);

    internal static void Reset() => _state = new();

    private static string Line(string message) =>
        string.Create(CultureInfo.InvariantCulture, $"({Clock.Current.Time}) [AssetBundleService] {message}");

    private sealed class State
    {
        public AssetBundlePlatform Platform;
        public string? EndPoint;
        public bool AreDownloadsForcedOff;
        public AssetMapObject? BuiltInMap;
        public IReadOnlyList<string>? BakedNames;
    }
}
