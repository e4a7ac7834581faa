using Quillmere.Services;

namespace Quillmere.Backend.AssetBundles;

/// <summary>The bundles without which no level is entered.</summary>
public static class LevelBundles
{
    public const string Prerequisite = "all_event_data_bundle";

    /// <summary>Calls back however it went: a level goes on without what can't be had.</summary>
    public static void Load(Action onDone)
    {
        if (ServiceLocator.Instance.HasService<IAssetBundleService>())
            HWServices.GetAssetBundleService().LoadAssetBundlesAsync([Prerequisite], progressCallback: null, (_, _) => onDone());
        else
            onDone();
    }
}
