using System.Threading.Tasks;
using Quillmere.Core.Locators;
using Quillmere.Devices;
using Quillmere.Engine;
using Quillmere.Market.Purchasing;
using Quillmere.Online;
using Quillmere.Services;

namespace Quillmere.Market.Stores;

/// <summary>Leads each purchase through the store: order, record, goods, and at last the store's and the server's word on it.</summary>
#pragma warning disable CA1001 // a semaphore that is only awaited holds nothing to dispose of
public sealed partial class MarketManager : IMarketManager
#pragma warning restore CA1001
{
    private static MarketManager? _instance;

    private readonly PurchaseLogger _log = new();
    private readonly IMarketController? _controller;

    public MarketManager()
    {
        CServiceLocator.Register<IMarketManager>(this);
        var data =
            Stage.Current.Content.Asset<MarketData>(nameof(MarketData)) ?? throw new InvalidOperationException("MarketData missing!");
        data.Initialize();
        Data = data;
        _controller = MarketControllerFactory.Create(data, _log);
    }

    // Of several listeners, the last one's answer counts.
    public event PurchaseGrant? OnSuccess;

    public event PurchaseGrant? OnDeferredPurchases;

    public event PurchaseFailure? OnFailed;

    /// <summary>For the store's pages. Purchases go through the one of <see cref="ShopsManager"/>, which has the listeners.</summary>
    public static MarketManager Instance => _instance ??= new MarketManager();

    public IMarketData Data { get; }

    public string MarketName => Data.Type.ToString();

    public bool IsAvailable => _controller?.IsAvailable == true;

    /// <summary>The store has not yet answered the latest order. Another one would ask the player to pay twice.</summary>
    public bool IsOrdering { get; private set; }

    public bool HasOpenPayments => _controller?.HasOpenPayments == true;

    private IMarketController Controller => _controller ?? throw new InvalidOperationException($"{MarketName} has no controller.");

    public async Task Initialize()
    {
        _log.Log("MarketManger.Initialize(): Start of initialization process");
        await _log.RefreshAsync();
        await Controller.Initialize();
        _log.Log("MarketManger.Initialize(): Initialized");
        Errand.Start(TryValidation());
    }

    public void RegisterPurchaseListeners(PurchaseGrant? onSuccess, PurchaseFailure? onFailed, PurchaseGrant? onDeferredPurchase)
    {
        OnSuccess += onSuccess;
        OnFailed += onFailed;
        OnDeferredPurchases += onDeferredPurchase;
    }

    public void UnRegisterPurchaseListeners(PurchaseGrant? onSuccess, PurchaseFailure? onFailed, PurchaseGrant? onDeferredPurchase)
    {
        OnSuccess -= onSuccess;
        OnFailed -= onFailed;
        OnDeferredPurchases -= onDeferredPurchase;
    }

    public Task<IPurchaseResult> Purchase(string productId, string shopName) => Purchase(productId, shopName, static () => true);

    /// <summary>
    /// Asks <paramref name="isStillForSale"/> after earlier payments have been settled, which may have been for the same.
    /// </summary>
    public async Task<IPurchaseResult> Purchase(string productId, string shopName, Func<bool> isStillForSale)
    {
        _log.Log("MarketManager.Purchase(): Purchase started");
        var result = new PurchaseResult();
        try
        {
            if (await Order(productId, isStillForSale) is not { } answer)
                return result;

            result = answer;
            if (!result.IsSuccess)
                return Fail(productId, result);

            _log.Log($"MarketManager.Purchase(): Purchase succeeded. {Describe(result)}");
            if (_log.Get(result.PurchaseToken) is null) // or it was found at the store while the answer was on its way
            {
                _log.Log(result);
                await InvokeOnSuccess(productId, result);
            }

            await ConsumeProducts();
            Errand.Start(TryValidation());
        }
        catch (Exception exception) when (exception is not OperationCanceledException)
        {
            // Whatever a store throws, the player must hear that the purchase is over.
            _log.LogException(exception, "MarketManager.Purchase():  Purchase encounter exception");
            OnFailed?.Invoke(productId, exception.Message, ErrorCode.Unknown);
        }

        return result;
    }

    public async Task AddProducts(IEnumerable<IProduct> products)
    {
        if (await Controller.AddProducts(products) is { Length: > 0 } error)
            _log.LogError(error);
    }

    public void OpenVotePage() => Controller.OpenVotePage(Device.Current.PackageName);

    /// <summary>The stores have one page for a game, on which it is also rated.</summary>
    public void OpenProductPage() => OpenVotePage();

    public void OpenDeveloperPage() => throw new NotImplementedException();

    internal static void Reset() => _instance = null;

    /// <summary>None when an earlier payment has brought the goods.</summary>
    private async Task<PurchaseResult?> Order(string productId, Func<bool> isStillForSale)
    {
        IsOrdering = true;
        try
        {
            if (!Controller.IsAvailable)
                return PurchaseResult.MarketNotAvailable;

            _brought.Clear();
            await RewardDeferredPurchases();
            await ConsumeProducts();
            if (_brought.Exists(IsSameProduct) || !isStillForSale())
                return null;

            var nonce = Guid.NewGuid().ToString();
            _log.Log("MarketManager.Purchase(): Nonce generated");
            var result = await Controller.Purchase(productId, nonce);
            (result.Version, result.PurchaseState) = (HWApp.AppVersion, PurchaseState.None);
            return result.IsSuccess && result.Payload != nonce ? PurchaseResult.NonceNotMatch : result;
        }
        finally
        {
            IsOrdering = false;
        }

        bool IsSameProduct(string? id) => PurchaseManager.GetSaveIDReal(id ?? "") == PurchaseManager.GetSaveIDReal(productId);
    }

    private static string Describe(PurchaseResult purchase) => $"[{purchase.ProductId}][{Mark(purchase)}]";

    private static string Mark(PurchaseResult purchase) => Secrets.Mark(purchase.PurchaseToken);

    private PurchaseResult Fail(string productId, PurchaseResult failure)
    {
        _log.Log($"MarketManager.Purchase(): Purchase failed{(failure.ErrorCode == ErrorCode.NoShop ? "" : ".")} {failure.Error}");
        OnFailed?.Invoke(productId, failure.Error, failure.ErrorCode);
        return failure;
    }
}
