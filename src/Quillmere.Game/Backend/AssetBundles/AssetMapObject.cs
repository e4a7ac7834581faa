namespace Quillmere.Backend.AssetBundles;

/// <summary>The asset map as a document; the fields are the members of its JSON.</summary>
public sealed class AssetMapObject
{
    /// <summary>Higher is newer.</summary>
    public long version;
    public List<AssetMapBundle> bundles = [];
}
