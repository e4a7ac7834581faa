/*
 * Lets the game buy from a pretended store whose state lives in Store. Purchase takes the outcome
 * preset in Store.Answer, or asks the player with a Sheet, and adds what was bought or is pending
 * to Held. GetPurchases reports that list and ConsumeRemainingProducts takes entries out, so a
 * payment counts as open until it is consumed. Both changes to the list are followed by Save.
 */
using System.Threading.Tasks;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Market.Stores;

namespace Quillmere.StandIns;

/// <summary>The game's end of the <see cref="Store"/>.</summary>
internal sealed class EditorController(Store store, IMarketData data, IPurchaseLogger log) : IMarketController
{
    public IMarketData Data => data;

    public bool IsAvailable { get; private set; }

    public IPurchaseLogger PurchaseLogger => log;

    public bool HasOpenPayments => store.Held.Count > 0;

    public Task<bool> Initialize() => Task.FromResult(IsAvailable = true);

    public Task<string?> AddProducts(IEnumerable<IProduct> products)
    {
        data.AddProduct(products);
        return Task.FromResult<string?>("");
    }

    public async Task<PurchaseResult> Purchase(string productID, string payload)
    {
        if (data.GetProduct(productID) is not { } product)
            return PurchaseResult.ProductNotAvailable;

        // A preset answer skips the dialog, so the purchase needs nobody to tap.
        var outcome = store.Answer ?? await Ask(product);
        // A pending payment is held just like a bought one, although the caller is told of a
        // failure that is still open. GetPurchases then delivers it as a success.
        if (outcome is Store.Outcome.Buy or Store.Outcome.Pending)
        {
            store.Payments++;
            store.Held.Add(new PurchaseResult
            {
                ProductId = productID,
                PurchaseToken = Guid.NewGuid().ToString("N"),
                Payload = payload,
                PurchaseDate = Clock.Current.UtcNow,
            });
            store.Save();
        }

        // Held[^1] is the entry added above, as nothing is awaited in between.
        return outcome switch
        {
            Store.Outcome.Buy => Copy(store.Held[^1]),
            Store.Outcome.Pending => PurchaseResult.Failure(outcome.ToString(), ErrorCode.StillOpen),
            _ => PurchaseResult.Failure(outcome.ToString()),
        };
    }

    public Task<List<PurchaseResult>> ConsumeRemainingProducts(List<PurchaseResult> remainingPurchases)
    {
        // A purchase counts as consumed only if its token was still held. One listed twice is
        // returned once, and an unknown one is left out.
        var consumed =
            remainingPurchases.FindAll(purchase => store.Held.RemoveAll(held => held.PurchaseToken == purchase.PurchaseToken) > 0);
        store.Save();
        return Task.FromResult(consumed.ConvertAll(Copy));
    }

    public Task<List<PurchaseResult>> GetPurchases() => Task.FromResult(store.Held.ConvertAll(Copy));

    public void OpenVotePage(string packageName)
    {
        store.RatingsAskedFor++;
        Reports.Info($"The store would show the ratings of {packageName}.");
    }

    public void Disconnect() => IsAvailable = false;

    /// <summary>
    /// Held entries are stored without IsSuccess; it is set here, on a new object, so the caller's
    /// changes do not reach the store's list.
    /// </summary>
    private static PurchaseResult Copy(PurchaseResult purchase) => new()
    {
        IsSuccess = true,
        ProductId = purchase.ProductId,
        PurchaseToken = purchase.PurchaseToken,
        Payload = purchase.Payload,
        PurchaseDate = purchase.PurchaseDate,
    };

    private static Task<Store.Outcome> Ask(IProduct product)
    {
        Game.Instance?.HideScreenTransition(); // a real store has a window of its own, above the clouds
        // Cancel is the outcome unless a button changes it, so closing the sheet in another way
        // counts as cancelling.
        var (answer, outcome) = (new TaskCompletionSource<Store.Outcome>(), Store.Outcome.Cancel);
        var sheet = new Sheet(
            Stage.Current, "Pretended store", $"{product.SaveID}: {product.Price} toman\nNo money is taken.", () =>
                answer.SetResult(outcome));
        Offer("GreenButton", Store.Outcome.Buy, fromTop: 370);
        Offer("BlueButton", Store.Outcome.Pending, fromTop: 550);
        Offer("RedButton", Store.Outcome.Fail, fromTop: 730);
        return answer.Task;

        void Offer(string button, Store.Outcome choice, float fromTop) => sheet.AddButton(button, choice.ToString(), fromTop, () =>
        {
            // Must be set before Close, because the sheet's closing callback reads this variable
            // to complete the task.
            outcome = choice;
            sheet.Close();
        });
    }
}
