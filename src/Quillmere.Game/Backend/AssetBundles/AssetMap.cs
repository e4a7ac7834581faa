using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Text.Json;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Engine.Storage;
using Quillmere.Services;

namespace Quillmere.Backend.AssetBundles;

/// <summary>
/// Tells which bundle holds which asset. Of its three copies the newest is in force: the one that comes with the game, the
/// one downloaded last, and the server's, which may take over a little after the start.
/// </summary>
public static partial class AssetMap
{
    private const string VersionKey = "asset_map_version";

    private static State _state = new();

    private enum LoadState { NotLoaded, Loading, Loaded }

    private static string CacheKey => "EF_ASSETMAP_JSON_" + AssetBundleUtility.GetPlatformSuffix();

    /// <summary>As the record of a level notes it; empty without such a map.</summary>
    public static string BuiltInVersion => _state.BuiltInVersion;

    public static void Reload()
    {
        _state = new();
        Load();
    }

    /// <summary>A local copy is in force when it returns.</summary>
    public static void Load()
    {
        if (_state.Progress != LoadState.NotLoaded)
        {
            AssetBundleUtility.LogError(
                "Trying to load asset map again! If this was intentional, use Reload() instead. Current state: " + _state.Progress);
            return;
        }

        _state.Progress = LoadState.Loading;
        if (AssetBundleUtility.HasEndPoint)
            SceneAttachment.AttachCoroutine(LoadRemoteAssetMap());
        LoadLocalAssetMap();
    }

    public static bool IsLoaded() => _state.Progress == LoadState.Loaded;

    /// <summary>0 while there is no map.</summary>
    public static long GetVersion() => _state.Map.version;

    public static AssetMapBundle? GetBundleInfo(string bundleName) => _state.Map.GetBundleInfo(bundleName);

    public static bool TryGetBundleInfoForAsset(string assetName, [NotNullWhen(true)] out AssetMapBundle? bundle) =>
        _state.BundleOfAsset.TryGetValue(assetName, out bundle);

    public static List<string> GetAssetList() => [.. _state.BundleOfAsset.Keys];

    public static List<string> GetAllAssetBundleNames() => _state.Map.bundles.ConvertAll(static bundle => bundle.name);

    public static void ClearCache() => ClearCachedAssetMapJson();

    public static void ClearCachedAssetMapJson()
    {
        Preferences.Current.Delete(CacheKey);
        Preferences.Current.SaveSoon();
    }

    public static string GetCachedAssetMapJson() => Preferences.Current.GetText(CacheKey) ?? "";

    public static void SetCachedAssetMapJson(string json)
    {
        Preferences.Current.SetText(CacheKey, json);
        Preferences.Current.SaveSoon();
    }

    public static AssetMapObject? GetAssetMapFromResources()
    {
        if (Stage.Current.Content.Text(AssetBundleUtility.GetAssetMapFilenameWithoutExtension()) is { Length: > 0 } json)
            return DeserializeAssetMapFromJson(json);

        AssetBundleUtility.LogError("Failed to load asset map from resources: file not found.");
        return null;
    }

    public static AssetMapObject? GetAssetMapFromCache() => DeserializeAssetMapFromJson(GetCachedAssetMapJson());

    /// <summary>None for an empty text, and after a report for one that is no map.</summary>
    public static AssetMapObject? DeserializeAssetMapFromJson(string json)
    {
        try
        {
            var map = Json.Read<AssetMapObject>(json);
            return map?.IsWhole() == false ? throw new JsonException("A list or a name is null.") : map;
        }
        catch (JsonException exception)
        {
            Report("CorruptAssetMapJson", $"Failed to deserialize asset map from json, error={exception.Message}, json={json}");
            return null;
        }
    }

    /// <summary>Puts a map in force. An asset that several bundles list belongs to the first.</summary>
    internal static void FinalizeAssetMap(AssetMapObject map)
    {
        (_state.Map, _state.BundleOfAsset, _state.Progress) = (map, [], LoadState.Loaded);
        foreach (var bundle in map.bundles)
            foreach (var asset in bundle.assets)
                _state.BundleOfAsset.TryAdd(asset, bundle);
    }

    internal static void Reset() => _state = new();

    private static void LoadLocalAssetMap()
    {
        var (cached, builtIn) = (GetAssetMapFromCache(), GetAssetMapFromResources());
        _state.BuiltInVersion = builtIn?.version.ToString(CultureInfo.InvariantCulture) ?? "";
        var (map, tag) = cached is null || cached.version < builtIn?.version ? (builtIn ?? new AssetMapObject(), "L_") : (cached, "C_");
        CrashReporter.SetCustomKey(VersionKey, tag + map.version);
        FinalizeAssetMap(map);
    }

    private static void Report(string exception, string message, string? reason = null)
    {
        AssetBundleUtility.LogError(message);
        CrashReporter.RecordCustomException(exception, reason ?? message);
    }

    private sealed class State
    {
        public AssetMapObject Map = new();
        public Dictionary<string, AssetMapBundle> BundleOfAsset = [];
        public LoadState Progress;
        public string BuiltInVersion = "";
    }
}
