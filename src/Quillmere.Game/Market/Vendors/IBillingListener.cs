/*
 * Receives the outcomes of a store's work as callbacks. A handler gets its listener through
 * Initialization, and since most of its methods return nothing, answers such as purchases, details
 * and errors have this way back.
 */
namespace Quillmere.Market.Vendors;

/// <summary>Hears what becomes of the orders given to an <see cref="IVendorHandler"/>.</summary>
public interface IBillingListener
{
    string[] PackageID { get; }

    void OnPurchasesUpdated(Purchase purchase);

    void OnPurchasesAndDetailsUpdated(List<Purchase> missedPurchases, List<SkuDetail> skuDetails, int unitMulti);

    void OnUserCancelPurchase(string errorMessage);

    void OnPurchaseFinished(Purchase purchase, bool usePayloadCompare);

    void OnSubscriptionFinished(Purchase purchase);

    void OnError(int errorCode, string errorMessage);

    void OnStoreInitializeFailed();

    void OnPurhcaseStart(string sku, string orderId, int price, bool isRegister);

    /// <summary>
    /// Payload comes before token here, but TryConsumePurchase takes the token first. All are
    /// strings, so the compiler won't notice a swap.
    /// </summary>
    void OnConsumeSuccess(string productId, string payload, string token);

    void OnConsumeFailed(string productId, string payload, string token);

    void SetPackagePrices(float[] prices);

    void SetCoinPrices(float[] prices);

    void OnBillingServiceSetupFinished();

    void OnPurhcaseFailed(string error, string purchaseId);
}
