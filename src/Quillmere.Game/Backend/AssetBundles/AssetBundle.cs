using System.Linq;
using System.Text;
using Quillmere.Services.Rest;

namespace Quillmere.Backend.AssetBundles;

/// <summary>
/// A loaded pack of assets by name. Its file is one JSON object from names to texts: nothing in it can be run, and no name
/// in it ever becomes a path.
/// </summary>
public sealed class AssetBundle(string name, IReadOnlyDictionary<string, object> assets)
{
    public string name { get; } = name;

    /// <summary>None when the bytes are no bundle.</summary>
    public static AssetBundle? Unpack(string name, byte[] file) =>
        HWRESTUtils.TryParse<Dictionary<string, string>>(Encoding.UTF8.GetString(file)) is { } texts
            ? new AssetBundle(name, texts.ToDictionary(static text => text.Key, static text => (object)text.Value))
            : null;

    /// <summary>None when the pack has no asset of that name and type.</summary>
    public T? LoadAsset<T>(string assetName) where T : class => assets.GetValueOrDefault(assetName) as T;
}
