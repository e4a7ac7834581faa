using Quillmere.Engine;

namespace Quillmere.Economy;

/// <summary>A product that players buy for real money.</summary>
[Pending]
public sealed partial class PremiumCurrencyPackDefinition
{
    /// <summary>Under it a purchase is remembered, and the price is listed.</summary>
    public string SaveID = "";

    public string LocalizedCost = "";
    public string DebugAnalyticsStoreItemName = "";

    public bool IsCRMOffer => false;

    public bool IsCRMPremiumLandOffer => false;

    public static PremiumCurrencyPackDefinition? GetCRMOffer(string bundleId) => null;
}
