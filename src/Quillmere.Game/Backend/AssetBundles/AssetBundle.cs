namespace Quillmere.Backend.AssetBundles;

/// <summary>A loaded pack of assets by name.</summary>
public sealed class AssetBundle(string name, IReadOnlyDictionary<string, object> assets)
{
    public string name { get; } = name;

    /// <summary>None when the pack has no asset of that name and type.</summary>
    public T? LoadAsset<T>(string assetName) where T : class => assets.GetValueOrDefault(assetName) as T;
}
