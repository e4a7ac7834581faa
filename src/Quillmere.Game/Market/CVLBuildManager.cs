using System.Text.Json.Serialization;
using Quillmere.Analytics.Vendors;
using Quillmere.Economy;
using Quillmere.Flow;
using Quillmere.Languages;
using Quillmere.Market.Purchasing;

namespace Quillmere.Market;

/// <summary>The settings of the build, a configuration asset of this name.</summary>
public sealed class CVLBuildManager
{
    public MarketType MarketType;
    public BuildType buildType;
    public bool _showLocalizeName;

    // Noted here for whoever makes a build; the game reads none of them.
    public string Adders_serverAsli = "";
    public string Adders_serverTest = "";
    public string Adders_serverTemp = "";
    public MetirxConfig metrixConfig = new();

    // When the offer of the season is made.
    public string DateStartOffer = "3/21/2022 12:00:00 AM";
    public string DateEndOffer = "4/3/2022 12:00:00 AM";

    /// <summary>Without it a development build reads its live event from <see cref="_EventLocalName"/>.</summary>
    public bool _EventServer = true;

    public string _EventLocalName = "";

    /// <summary>One for each store index. All hold the same packs in the same order.</summary>
    public InAppPurchaseAttrib[] IapClasses = [];

    /// <summary>A development build, by these settings or by the way it was started.</summary>
    public bool CanDebuging => buildType == BuildType.DEVELOPMENT || Edition.IsDevelopment;

    /// <summary>Terms are shown in place of their texts.</summary>
    [JsonIgnore]
    public bool ShowLocalizeName { get => CanDebuging && _showLocalizeName; set => _showLocalizeName = value; }

    private InAppPurchaseAttrib OwnList => IapClasses[GetShopIndex()];

    /// <summary>By what servers know the store.</summary>
    public string GetTypeReal() => MarketType.ToString();

    /// <summary>The place of the build's store in <see cref="IapClasses"/>.</summary>
    public int GetShopIndex() => MarketType switch
    {
        MarketType.Myket => 1,
        MarketType.Zarinpal_Web or MarketType.Zarinpal_Android => 2,
        MarketType.Telegram => 3,
        _ => 0,
    };

    /// <summary>The factor on the prices of the build's store.</summary>
    public float GetCostLocalize() => OwnList.CostLocalize;

    /// <summary>What the build's store asks for a product; 0 when it has no price.</summary>
    public float GetPriceb(string def) => OwnList.listPacks.Find(pack => pack.SaveId == PurchaseManager.GetSaveIDReal(def))?.ZaribCost ?? 0;

    /// <summary>The price that is shown, always from the first list; none when the build's store doesn't sell the pack.</summary>
    public InAppPurchasePack? GetInAppPurchaseAttrib(PremiumCurrencyPackDefinition def)
    {
        var prices = IapClasses[0].listPacks;
        var place = (LocalizeDetect.IsPR ? prices : OwnList.listPacks).FindIndex(pack => pack.SaveId == def.SaveID);
        return place >= 0 && place < prices.Count ? prices[place] : null;
    }
}

public enum BuildType { RELEASE, DEVELOPMENT }
