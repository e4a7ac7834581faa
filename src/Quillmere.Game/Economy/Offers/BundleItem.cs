namespace Quillmere.Economy;

/// <summary>One thing in a bundle, or an amount of currency.</summary>
public sealed class BundleItem
{
    /// <summary>The template.</summary>
    public string BundleItemID = "";

    public BundleItemType Type;

    /// <summary>Of currency.</summary>
    public int Amount;
}
