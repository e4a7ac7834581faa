using System.Linq;

namespace Quillmere.Backend.AssetBundles;

/// <summary>The asset map as a document; the fields are the members of its JSON.</summary>
public sealed class AssetMapObject
{
    /// <summary>Higher is newer.</summary>
    public long version;

    public List<AssetMapBundle> bundles = [];

    /// <summary>The first of that name.</summary>
    public AssetMapBundle? GetBundleInfo(string bundleName) => bundles.Find(bundle => bundle.name == bundleName);

    /// <summary>False when the JSON had a null for a list or in one.</summary>
    internal bool IsWhole() => bundles?.TrueForAll(static bundle => bundle is { name: not null, assets: not null, deps: not null }
        && !bundle.assets.Concat(bundle.deps).Any(static name => name is null)) == true;
}
