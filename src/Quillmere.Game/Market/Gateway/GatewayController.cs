/*
 * Runs a market on the web gateway, with Payment doing the talking. AddProducts must come before
 * Purchase, which looks the product up in Data. Initialize and GetPurchases ask again about
 * payments left open, and those found paid go to the purchase logger instead of being returned.
 * The two subclasses differ in when they become available and in Disconnect.
 */
using System.Threading.Tasks;
using Quillmere.Devices;
using Quillmere.Engine;
using Quillmere.Market.Stores;

namespace Quillmere.Market.Gateway;

/// <summary>Sells through the web gateway, which keeps no purchases: there is nothing to consume, and only open payments to ask about.</summary>
public abstract class GatewayController(IMarketData data, IPurchaseLogger purchaseLogger) : IMarketController
{
    public IMarketData Data => data;

    public bool IsAvailable { get; set; }

    public IPurchaseLogger PurchaseLogger { get; set; } = purchaseLogger;

    public ZarinpalSettings Settings { get; } = ZarinpalSettings.Load();

    public ZarinpalErrors ZarinpalErrors { get; } = Stage.Current.Content.Asset<ZarinpalErrors>(nameof(ZarinpalErrors)) ?? new();

    /// <summary>
    /// Created on first use with the PurchaseLogger of that moment. A logger set later doesn't
    /// reach it, so it has to be replaced before the first call that needs Payment.
    /// </summary>
    private Payment Payment => field ??= new Payment(ZarinpalErrors, Settings, PurchaseLogger);

    public bool HasOpenPayments => Payment.HasOpen;

    public async Task<bool> Initialize()
    {
        // Set before the wait, so the store counts as available while open payments are still
        // being asked about, one after the other.
        IsAvailable = true;
        await Payment.ConcludeOpenPayments();
        return true;
    }

    public Task<string?> AddProducts(IEnumerable<IProduct> products)
    {
        Data.AddProduct(products);
        return Task.FromResult<string?>("");
    }

    /// <summary>
    /// An unknown product ends here, without a word to the gateway.
    /// </summary>
    public Task<PurchaseResult> Purchase(string productID, string payload) => Data.GetProduct(productID) is { } product
        ? Payment.Purchase(product, payload)
        : Task.FromResult(PurchaseResult.ProductNotAvailable);

    public Task<List<PurchaseResult>> ConsumeRemainingProducts(List<PurchaseResult> remainingPurchases)
    {
        // The argument isn't used. Open payments whose payload is already in the purchase log are
        // dropped, so that they aren't asked about again.
        Payment.ForgetRecorded();
        return Task.FromResult<List<PurchaseResult>>([]);
    }

    /// <summary>What has been paid meanwhile is among our own records then.</summary>
    public async Task<List<PurchaseResult>> GetPurchases()
    {
        await Payment.ConcludeOpenPayments();
        return [];
    }

    public void OpenVotePage(string packageName) => Device.Current.Open($"market://details?id={packageName}");

    public virtual void Disconnect() { }
}

/// <summary>Available at once.</summary>
public sealed class ZarinpalController : GatewayController
{
    public ZarinpalController(IMarketData data, IPurchaseLogger purchaseLogger) : base(data, purchaseLogger) => IsAvailable = true;
}

/// <summary>Available once it has been initialised.</summary>
public sealed class TelegramController(IMarketData data, IPurchaseLogger purchaseLogger) : GatewayController(data, purchaseLogger)
{
    public override void Disconnect() => throw new NotImplementedException();
}
