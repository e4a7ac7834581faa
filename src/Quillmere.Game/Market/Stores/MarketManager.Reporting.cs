/*
 * Finishes purchases whose goods have been handed out. ConsumeProducts tells the store and moves
 * the records it confirms to Consumed; TryValidation then sends the consumed records to the server
 * and moves them to Validated. Both work on the shared purchase log, so consuming has to come
 * first for a new purchase to be validated in the same round.
 */
using System.Globalization;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using Quillmere.Devices;
using Quillmere.Engine;
using Quillmere.Online;
using Quillmere.Services;

namespace Quillmere.Market.Stores;

// After the goods: the store is told that they were handed out, and the server checks the payment.
public sealed partial class MarketManager
{
    /// <summary>
    /// One slot: a second validation waits until the first has released it.
    /// </summary>
    private readonly SemaphoreSlim _validating = new(1);

    /// <summary>What is still owed stays with the store: once consumed, it would never be offered again.</summary>
    public async Task ConsumeProducts()
    {
        const string Here = "MarketManager.ConsumeProducts():";

        _log.Log($"{Here} Started");
        // None marks goods still owed, so those records are held back; all later states are passed
        // on.
        var handedOut = _log.GetAll().FindAll(static purchase => purchase.PurchaseState != PurchaseState.None);
        if (await Controller.ConsumeRemainingProducts(handedOut) is not { Count: > 0 } consumed)
        {
            _log.Log($"{Here} No product found to consume");
            return;
        }

        foreach (var purchase in consumed.Where(static purchase => purchase.IsSuccess))
        {
            (purchase.Version, purchase.PurchaseState) = (HWApp.AppVersion, PurchaseState.Consumed);
            _log.Log($"{Here} Product successfully consumed. [{purchase.ProductId}] {Mark(purchase)}");
            // Only updates the record; the one Save after the loop writes them all together.
            _log.UpdateLog(purchase, saveAfterUpdate: false);
        }

        _log.Save(); // not in the background, where it could overtake the record of the next purchase
    }

    /// <summary>One run at a time.</summary>
    public async Task TryValidation()
    {
        const string Here = "MarketManger.TryValidation():";

        _log.Log($"{Here} Started. Waiting for semaphore...");
        // Awaited before the try, so the finally releases only a slot that was really taken.
        await _validating.WaitAsync();
        try
        {
            if (_log.IsPurchaseDbEmpty())
            {
                _log.Log($"{Here} Ended. nothing to validate");
                return;
            }

            var consumed = _log.GetConsumedPurchases();
            var anybody = Chance.Current.Range(10000, 99999).ToString(CultureInfo.InvariantCulture);
            var answer = await NetworkService.Market.SendPurchase(consumed, Device.Current.UniqueId, playerId: anybody, MarketName);
            // On refusal the records keep their state, so a later run can send them again.
            if (!answer.IsSuccess)
            {
                _log.Log($"{Here} Validate failed. {answer.Error}");
                return;
            }

            _log.Log($"{Here} Validating purchases succeeded");
            foreach (var purchase in consumed)
            {
                // Set only after the server's success, then stored for the whole batch by
                // UpdateManyLogs.
                purchase.PurchaseState = PurchaseState.Validated;
                _log.Log($"{Here} Purchase change state to [Validate]. {Describe(purchase)}");
            }

            _log.UpdateManyLogs(consumed);
        }
        catch (Exception exception) when (exception is not OperationCanceledException)
        {
            // MarketManager starts this without awaiting it, so the failure is logged here;
            // cancellation passes through.
            _log.LogException(exception, $"{Here} Validate encounter an exception");
        }
        finally
        {
            _validating.Release();
        }
    }
}
