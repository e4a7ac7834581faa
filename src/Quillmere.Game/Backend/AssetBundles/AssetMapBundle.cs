namespace Quillmere.Backend.AssetBundles;

/// <summary>What the asset map says of one bundle.</summary>
public sealed class AssetMapBundle
{
    public string name = "";
    public uint version;
    public uint crc;

    /// <summary>What there is to download.</summary>
    public ulong bytes;
    public List<string> assets = [];

    /// <summary>The bundles that must be loaded first.</summary>
    public List<string> deps = [];
}
