/*
 * Defines what a store must offer to the game: it is given a listener first, then asked for
 * purchases, details or consumption, with outcomes told to that listener.
 */
namespace Quillmere.Market.Vendors;

/// <summary>One store's plug-in, in the older way to sell.</summary>
public interface IVendorHandler
{
    string VendorName { get; }

    string? VendorPackageName { get; }

    string PriceUnit { get; }

    bool IsInitialized { get; }

    string VendorLink { get; }

    void Initialization(IBillingListener listener);

    void TryGetPurchases();

    /// <summary>
    /// Besides the listener's callbacks, the caller gets a string back at once.
    /// </summary>
    string TryToPurchase(long price, string sku, string name, string payload);

    void TryConsumePurchase(string sku, string price, string purchaseToken, string payload);

    void TryGetSkuDetails(List<string> consumables, List<string> subscriptions);

    void RateUs(string packageName);

    void OpenPage(string packageName);
}
