using Quillmere.Economy;
using Quillmere.Engine;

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

    /// <summary>The factor on the prices of the build's store.</summary>
    [Pending]
    public float GetCostLocalize() => 1;

    /// <summary>What a pack costs, or none when the build has no price for it.</summary>
    [Pending]
    public InAppPurchasePack? GetInAppPurchaseAttrib(PremiumCurrencyPackDefinition def)
    {
        _ = def;
        return null;
    }
}
