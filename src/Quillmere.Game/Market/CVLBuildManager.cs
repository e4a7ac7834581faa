namespace Quillmere.Market;

/// <summary>The settings of the build, a configuration asset of this name.</summary>
public sealed class CVLBuildManager
{
    public MarketType MarketType;

    /// <summary>One entry for each store index.</summary>
    public InAppPurchaseAttrib[] IapClasses = [];

    /// <summary>The place of the build's store in <see cref="IapClasses"/>.</summary>
    public int GetShopIndex() => MarketType switch
    {
        MarketType.Myket => 1,
        MarketType.Zarinpal_Web or MarketType.Zarinpal_Android => 2,
        MarketType.Telegram => 3,
        _ => 0,
    };
}
