namespace Quillmere.Economy;

/// <summary>Things and currency that are offered together.</summary>
public sealed class BundleData
{
    /// <summary>In lower case.</summary>
    public string ID = "";

    public List<BundleItem> BundleItems = [];
}
