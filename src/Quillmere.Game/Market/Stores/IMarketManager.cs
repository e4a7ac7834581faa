using System.Threading.Tasks;

namespace Quillmere.Market.Stores;

/// <summary>Hands out a product; ends with false when it can't yet, and is then asked again later.</summary>
/// <param name="productId">What was bought.</param>
/// <param name="payment">The store's reference of the payment, to be noted in the same save as the goods.</param>
public delegate Task<bool> PurchaseGrant(string productId, string? payment);

public delegate void PurchaseFailure(string productId, string? errorMessage, ErrorCode errorCode);

public interface IMarketManager
{
    IMarketData Data { get; }

    string MarketName { get; }

    bool IsAvailable { get; }

    /// <summary>Never throws. A failure is told twice: to the listeners, and as the result.</summary>
    Task<IPurchaseResult> Purchase(string productId, string shopName);

    Task AddProducts(IEnumerable<IProduct> products);

    void RegisterPurchaseListeners(PurchaseGrant? onSuccess, PurchaseFailure? onFailed, PurchaseGrant? onDeferredPurchase);

    void UnRegisterPurchaseListeners(PurchaseGrant? onSuccess, PurchaseFailure? onFailed, PurchaseGrant? onDeferredPurchase);

    void OpenVotePage();

    void OpenProductPage();

    void OpenDeveloperPage();
}
