/*
 * Answers the market's calls where no real store stands behind them; MarketControllerFactory asks
 * for it under the name "Empty" when the market type is None. Initialize, AddProducts and Purchase
 * go through Refuse, which logs the operation and ends at once with a fixed answer.
 */
using System.Threading.Tasks;

namespace Quillmere.Market.Stores;

/// <summary>Stands where a build has no store. Callers should look first at <see cref="Billing.HasStore"/>.</summary>
public sealed class EmptyController(IMarketData data, IPurchaseLogger purchaseLogger) : IMarketController
{
    public IMarketData Data => data;

    public bool IsAvailable => true;

    public IPurchaseLogger PurchaseLogger { get; set; } = purchaseLogger;

    public Task<bool> Initialize() => Refuse(nameof(Initialize), false);

    public Task<string?> AddProducts(IEnumerable<IProduct> products) => Refuse<string?>(nameof(AddProducts), null);

    /// <summary>
    /// The failure comes back as a result, not an exception, so MarketManager.Purchase passes it to
    /// its OnFailed listeners.
    /// </summary>
    public Task<PurchaseResult> Purchase(string productID, string payload) =>
        Refuse(nameof(Purchase), PurchaseResult.Failure("EmptyController.Error"));

    public Task<List<PurchaseResult>> ConsumeRemainingProducts(List<PurchaseResult> remainingPurchases) =>
        throw new NotImplementedException();

    public Task<List<PurchaseResult>> GetPurchases() => throw new NotImplementedException();

    public void OpenVotePage(string packageName) { }

    public void Disconnect() => throw new NotImplementedException();

    /// <summary>
    /// The task is already complete, so awaiting callers go on without a pause.
    /// </summary>
    private static Task<T> Refuse<T>(string operation, T answer)
    {
        Logger.LogError($"EmptyController:{operation}");
        return Task.FromResult(answer);
    }
}
