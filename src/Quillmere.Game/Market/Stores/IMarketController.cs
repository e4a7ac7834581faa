using System.Threading.Tasks;

namespace Quillmere.Market.Stores;

/// <summary>One store or payment gateway. Each is made from the market's data and its purchase logger.</summary>
public interface IMarketController
{
    IMarketData Data { get; }

    bool IsAvailable { get; }

    IPurchaseLogger PurchaseLogger { get; }

    /// <summary>Some may still turn out to have been paid; <see cref="GetPurchases"/> finds out.</summary>
    bool HasOpenPayments => false;

    Task<bool> Initialize();

    /// <summary>Ends with what went wrong, if anything did.</summary>
    Task<string?> AddProducts(IEnumerable<IProduct> products);

    /// <param name="productID">The game's id or the store's.</param>
    /// <param name="payload">Comes back in the record of a success.</param>
    Task<PurchaseResult> Purchase(string productID, string payload);

    /// <summary>Tells the store that these have been handed out; ends with those that it still held.</summary>
    Task<List<PurchaseResult>> ConsumeRemainingProducts(List<PurchaseResult> remainingPurchases);

    /// <summary>What has been paid for and not consumed.</summary>
    Task<List<PurchaseResult>> GetPurchases();

    void OpenVotePage(string packageName);

    void Disconnect();
}
