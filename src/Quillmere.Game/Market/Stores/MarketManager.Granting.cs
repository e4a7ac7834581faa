using System.Linq;
using System.Threading.Tasks;

namespace Quillmere.Market.Stores;

// Handing out what a purchase has paid for, at once, or after a restart what is still owed.
public sealed partial class MarketManager
{
    /// <summary>Tokens whose goods are on their way, and must not set out a second time.</summary>
    private readonly HashSet<string?> _beingGranted = [];

    /// <summary>The products of all that was handed out since the latest order began.</summary>
    private readonly List<string?> _brought = [];

    /// <summary>It has been paid for and not handed out.</summary>
    public bool Owes(string productId) => _log.Get(PurchaseState.None).Exists(purchase => purchase.ProductId == productId);

    public async Task RewardDeferredPurchases()
    {
        const string Here = "MarketManager.RewardDeferredPurchases():";

        _log.Log($"{Here} Reward deferred purchases started");
        if (OnDeferredPurchases is not { } listeners)
        {
            _log.Log($"{Here} Reward deferred purchases ended. no listener registered!");
            return;
        }

        var deferred = await GetDeferredPurchases();
        if (deferred.Count == 0)
            _log.Log($"{Here} Reward deferred purchases ended. no deferred purchases");

        foreach (var purchase in deferred.Where(IsOwed))
        {
            _log.Log($"{Here} Invoking OnDeferredPurchases event. {Describe(purchase)}");
            if (await Grant(purchase, purchase.ProductId ?? "", listeners))
            {
                _log.Log($"{Here} Invoking event Succeeded. {Describe(purchase)}");
                _log.Log($"{Here} Purchase state changed to [RewardReceived]{Describe(purchase)}");
            }
            else
            {
                _log.Log($"{Here} Invoking event failed with result of [False]. {Describe(purchase)}");
            }
        }
    }

    private bool IsOwed(PurchaseResult purchase) =>
        !_beingGranted.Contains(purchase.PurchaseToken)
            && _log.Get(purchase.PurchaseToken) is null or { PurchaseState: PurchaseState.None };

    private async Task InvokeOnSuccess(string productId, PurchaseResult purchase)
    {
        const string Here = "MarketManger.InvokeOnSuccess():";

        _log.Log($"{Here} Invoking OnSuccess for [{productId}][{Mark(purchase)}]");
        if (OnSuccess is not { } listeners)
        {
            _log.Log($"{Here} OnSuccess invocation failed Market. OnSuccess event is null");
            return;
        }

        _log.Log($"{Here} Waiting for response of OnSuccess event");
        var isGranted = await Grant(purchase, productId, listeners);
        _log.Log($"{Here} OnSuccess event finished with result of {isGranted}");
        if (isGranted)
            _log.Log($"{Here} Purchase state changed to [RewardReceived]{Describe(purchase)}");
    }

    /// <summary>The record is saved right after the goods. Should the game end between the two, their note in the save answers.</summary>
    private async Task<bool> Grant(PurchaseResult purchase, string productId, PurchaseGrant listeners)
    {
        _beingGranted.Add(purchase.PurchaseToken);
        try
        {
            if (!await listeners(productId, purchase.PurchaseToken))
                return false;

            _brought.Add(productId);
            purchase.PurchaseState = PurchaseState.RewardReceived;
            _log.UpdateOrInsertLog(purchase, saveAfterUpdate: true);
            return true;
        }
#pragma warning disable CA1031 // one purchase that can't be handed out must not stop the others, nor the shop
        catch (Exception exception)
#pragma warning restore CA1031
        {
            _log.LogError($"MarketManger.InvokeOnSuccess(): Invoking OnSuccess encounter an exception. {exception.Message}");
            return false;
        }
        finally
        {
            _beingGranted.Remove(purchase.PurchaseToken);
        }
    }

    /// <summary>What the store still holds, and what only our own records know of: a gateway remembers nothing.</summary>
    private async Task<List<PurchaseResult>> GetDeferredPurchases()
    {
        const string Here = "MarketManger.GetDeferredPurchases():";

        _log.Log($"{Here} Get purchases from market started");
        var deferred = new List<PurchaseResult>();
        foreach (var held in (await Controller.GetPurchases()).OfType<PurchaseResult>())
        {
            var about = $"{Here} Purchase with purchase token [{Mark(held)}]";
            _log.Log($"{about} retrieved form market");
            var stored = _log.Get(held.PurchaseToken);
            if (stored is { PurchaseState: not PurchaseState.None })
            {
                _log.Log($"{about} rejected from deferred purchase list. {held.PurchaseState}");
                continue;
            }

            deferred.Add(stored ?? held);
            _log.Log($"{about} added to deferred purchase list");
        }

        deferred = [.. deferred.Union(_log.Get(PurchaseState.None))];
        _log.Log($"{Here} #{deferred.Count} purchases added to deferred purchase list");
        return deferred;
    }
}
