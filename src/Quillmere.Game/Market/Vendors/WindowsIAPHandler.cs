/*
 * Fills the vendor contract on a desktop with empty actions and fixed answers, so callers need no
 * special case for a missing store.
 */
using Quillmere.Services;

namespace Quillmere.Market.Vendors;

/// <summary>A desktop has no plug-in, and sells nothing.</summary>
public sealed class WindowsIAPHandler : IVendorHandler
{
    public string VendorName => "Windows";

    public string? VendorPackageName => null;

    public string PriceUnit => "T";

    /// <summary>
    /// True even before Initialization, so code that checks it isn't held up.
    /// </summary>
    public bool IsInitialized => true;

    public string VendorLink => ServiceSettings.Current.StorePage;

    /// <summary>
    /// Kept for whoever reads it; no method here calls it.
    /// </summary>
    public IBillingListener? Listener { get; private set; }

    public void Initialization(IBillingListener listener) => Listener = listener;

    public string TryToPurchase(long price, string sku, string name, string payload) => "";

    /// <summary>
    /// Only reachable through the class, as the interface has just the long version. An int price
    /// picks long, 1.5f picks this one.
    /// </summary>
    public string TryToPurchase(float price, string sku, string name, string payload) => "";

    public void TryGetPurchases() { }

    public void TryConsumePurchase(string sku, string price, string purchaseToken, string payload) { }

    public void TryGetSkuDetails(List<string> consumables, List<string> subscriptions) { }

    public void RateUs(string packageName) { }

    public void OpenPage(string packageName) { }
}
