namespace Quillmere.Economy;

/// <summary>One thing in a bundle, or an amount of currency.</summary>
public sealed class BundleItem(string id = "", BundleItemType type = BundleItemType.IN_GAME_ITEM, int amount = 0)
{
    /// <summary>The template.</summary>
    public string BundleItemID = id;

    public BundleItemType Type = type;

    /// <summary>Of currency, and of the things that come with a pack of gems. A bundle lists a thing as often as it has it.</summary>
    public int Amount = amount;

    public bool IsThing => Type is BundleItemType.IN_GAME_ITEM or BundleItemType.MONSTER;
}
