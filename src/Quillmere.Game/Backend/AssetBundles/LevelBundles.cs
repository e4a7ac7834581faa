using System.Linq;
using Quillmere.Progress;
using Quillmere.Services;

namespace Quillmere.Backend.AssetBundles;

/// <summary>The bundles without which no level is entered, and those that a live event names for its own.</summary>
public static class LevelBundles
{
    public const string Prerequisite = "all_event_data_bundle";

    /// <summary>Calls back however it went: a level goes on without what can't be had.</summary>
    public static void Load(string levelID, AssetBundleProgressEvent onProgress, Action onDone)
    {
        var ofEvent = HWEventManager.eventDefinition is { } held && held.GetLevelId() == levelID ? held.GetAssetBundleNames() : [];
        var data = ofEvent.Where(static name => name.Contains("_data_", StringComparison.Ordinal));
        LoadAll([Prerequisite, .. Missing(data)], onProgress, () => LoadAll([.. Missing(ofEvent)], onProgress, onDone));
    }

    private static IAssetBundleService? Service =>
        ServiceLocator.Instance.HasService<IAssetBundleService>() ? HWServices.GetAssetBundleService() : null;

    private static IEnumerable<string> Missing(IEnumerable<string> names) =>
        names.Where(static name => Service?.IsAssetBundleLoaded(name) == false);

    private static void LoadAll(string[] names, AssetBundleProgressEvent onProgress, Action onDone)
    {
        if (names.Length > 0 && Service is { } service)
            service.LoadAssetBundlesAsync(names, onProgress, (_, _) => onDone());
        else
            onDone();
    }
}
