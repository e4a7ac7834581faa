namespace Quillmere.Backend.AssetBundles;

/// <summary>What lies on the content servers, as the tools that publish bundles note it. The game reads none of it.</summary>
public sealed class CachedBrowseCdnData
{
    public List<AssetPlatform> sandbox = [];
    public string timestamp_sandbox = "";
    public List<AssetPlatform> production = [];
    public string timestamp_production = "";
}

/// <summary>The folder of one platform.</summary>
public sealed record AssetPlatform(string name, List<AssetVersionPointer> pointers, List<AssetBundleFolder> versions);

/// <summary>Leads from a version of the game to one of the map.</summary>
public sealed record AssetVersionPointer(string name, string pointer);

/// <summary>The folder of one version of the map.</summary>
public sealed record AssetBundleFolder(string name, List<AssetBundleFile> files);

public sealed record AssetBundleFile(string name, int bytes, string timestamp);
