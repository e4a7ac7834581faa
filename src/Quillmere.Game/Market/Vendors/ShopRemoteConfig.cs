namespace Quillmere.Market.Vendors;

public enum EPurchaseType { Coin, Package }

public readonly record struct ShopConfigItem(string itemId, float price);

/// <summary>Prices and their order, as a server would have them.</summary>
public readonly record struct ShopRemoteConfig(bool isReorder, bool isPackRemove, ShopConfigItem[]? configItem)
{
    public int ItemCount => configItem?.Length ?? 0;
}
