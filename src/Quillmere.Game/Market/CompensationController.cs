/*
 * Fetches the products the server owes the player, adds claims saved on the device, and offers
 * them one at a time. GetCompensations fills the queue, CheckCompensation looks at its head, and
 * ShowScreen chooses between a popup, a direct claim and skipping. Claim starts SendResponse,
 * which reports to the server first and delivers afterwards; Next then removes the entry and
 * schedules another check. Initialize must run before GetCompensations, because it sets the market
 * manager and the local database.
 */
using System.Linq;
using System.Text.Json;
using System.Threading.Tasks;
using Quillmere.Core.Locators;
using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Engine.Storage;
using Quillmere.Features.Inbox;
using Quillmere.Features.Seasons;
using Quillmere.Interface;
using Quillmere.Market.Purchasing;
using Quillmere.Market.Receipts;
using Quillmere.Market.Stores;
using Quillmere.Online;
using Quillmere.Saves.Stores.Generic;

namespace Quillmere.Market;

public interface ICompensationController
{
    /// <summary>Offers the entries one after the other, whenever nothing else has the player's attention.</summary>
    Task GetCompensations();
}

/// <summary>A product that the server owes the player.</summary>
public sealed record CompensationData(string Id, string ProductId);

/// <summary>Without an error the entry was handed out.</summary>
public sealed record CompensationResponse(string Id, string? Error);

/// <summary>Hands out what players paid for and did not get, one entry at a time.</summary>
public sealed class CompensationController : ICompensationController
{
    private List<CompensationData> _compensationData = [];
    /// <summary>
    /// The server's last readable list, without the saved claims. SendResponse uses it to tell a
    /// refused entry that the server still held from one it had already dropped.
    /// </summary>
    private List<CompensationData> _listed = [];
    /// <summary>
    /// Set from the start of SendResponse until its finally block. Meanwhile a fetched answer is
    /// dropped and further claims are ignored.
    /// </summary>
    private CompensationData? _beingReported;

    /// <summary>Entries that were claimed and whose goods are not saved yet: the server may have forgotten them.</summary>
    private LocalDB<CompensationData> _localDB = null!;

    private IMarketManager _marketManager = null!;

    public CompensationController() => CServiceLocator.Register<ICompensationController>(this);

    private static IUINavigator? Popups => UIController.Current;

    public void Initialize()
    {
        _marketManager = CServiceLocator.Resolve<IMarketManager>()!;
        _localDB = new LocalDB<CompensationData>(static options =>
        {
            options.DBName = nameof(CompensationData);
            options.UseSecurity();
            options.HashFileName();
        });
        _localDB.Refresh();
    }

    public async Task GetCompensations()
    {
        var answer = await NetworkService.Compensation.GetCompensations(LoginManager.UserId);
        // Checked after the await, since a report may have begun while the answer was under way,
        // and the queue must not be replaced beneath it.
        if (!answer.IsSuccess || _beingReported is not null)
            return;

        try
        {
            var fromServer = Json.Read<List<CompensationData>>(answer.RawData) ?? [];
            // Server entries come first, so DistinctBy keeps the server's copy of an Id that is
            // also saved here: A, B from the server and B, C from the device give A, B, C. Null
            // entries, those without a product and those with a handout note are left out.
            _compensationData =
            [
                .. fromServer.Concat(_localDB.Refresh()).Where(static entry => entry?.ProductId is not null && !IsSettled(entry))
                    .DistinctBy(static entry => entry.Id),
            ];
            _listed = fromServer;
        }
        catch (JsonException exception)
        {
            Reports.Error("The compensations can't be read.", exception);
            return;
        }

        if (_compensationData.Count == 0)
            Reports.Info("There is no CompensationData[] from server to add");
        else
            Attention.WhenFree(CheckCompensation);
    }

    /// <summary>
    /// Deliver and IsSettled must get the same text. If its format changes, notes kept under the
    /// old one no longer match, and entries handed out before look unsettled.
    /// </summary>
    private static string ReasonOf(CompensationData entry) => $"compensation/{entry.Id}";

    private static bool IsSettled(CompensationData entry) => HandoutNotes.Has(ReasonOf(entry));

    private void CheckCompensation()
    {
        // Only reads the head; the entry stays queued until Next removes it. A product the market
        // doesn't know is claimed without a grant, so that the server hears of the error.
        if (_compensationData is not [var entry, ..])
            Reports.Info("All Compensation's Product Received");
        else if (_marketManager.Data.GetProduct(entry.ProductId) is { } product)
            ShowScreen(entry, product);
        else
            Claim(entry, grant: null);
    }

    private void ShowScreen(CompensationData entry, IProduct product)
    {
        var pack =
            PremiumCurrencyPackDefinition.Definitions.Find(pack => pack.EngineID == product.EngineID || pack.SaveID == product.SaveID);
        if (pack is not null && Billing.CanGrant(pack))
        {
            void OnClaimed() => Claim(entry, () => PurchaseManager.instance.SuccesBuy(pack.SaveID));
            if (pack.EngineID.Contains("land", StringComparison.Ordinal))
                Popups?.OpenPopup<RewardMessagePopup>(PopupType.Reward)?.InitializeIsland(pack.EngineID, OnClaimed);
            else
                Popups?.OpenPopup<PurchaseRecoveryPopup>(PopupType.PurchaseRecovery)?.Initialize(pack, OnClaimed);
        }
        else if (product.EngineID == ShopsManager.SeasonPass)
        {
            // The season pass has no popup here and is claimed at once.
            Claim(entry, static () =>
            {
                SeasonManager.Instance.ActivateSeasonPass(false);
                return true;
            });
        }
        else
        {
            Reports.Warning($"The compensation {entry.Id} stays with the server: {entry.ProductId} can't be handed out.");
            if (pack is null)
                ErrorPopup.Tell("Script/Friend_Generic_Error");
            // Nothing is reported, so the entry only leaves this queue, and a later fetch may
            // bring it back.
            Next(entry);
        }
    }

    /// <summary>A popup may be tapped twice, or belong to an earlier fetch.</summary>
    private void Claim(CompensationData entry, Func<bool>? grant)
    {
        // Records compare by value, so a popup from an earlier fetch still works if the present
        // queue holds an equal entry. After Next has removed the entry, another tap does nothing.
        if (_beingReported is null && _compensationData.Contains(entry))
            Errand.Start(SendResponse(entry, grant));
    }

    /// <param name="entry">What is reported.</param>
    /// <param name="grant">None for a product that doesn't exist.</param>
    private async Task SendResponse(CompensationData entry, Func<bool>? grant)
    {
        // Set before the first await, so a second tap already finds it.
        _beingReported = entry;
        try
        {
            // Saved before the report goes out: if the game ends between the server's answer and
            // the delivery, the next fetch finds the entry here. A retry finds it already saved
            // and adds no second copy.
            if (grant is not null && !_localDB.Collection.Contains(entry))
            {
                _localDB.Insert(entry);
                _localDB.Save();
            }

            var report = new CompensationResponse(entry.Id, grant is null ? $"There is no product with id : {entry.ProductId}" : null);
            var answer = await NetworkService.Compensation.SendCompensationResponse(report);

            // What the server has forgotten was reported before, and its answer got lost: the player has nothing of it yet.
            if (!answer.IsSuccess && (answer.Error?.IsRefusal != true || _listed.Contains(entry)))
            {
                ErrorPopup.Tell("Script/Friend_Generic_Error");
                // Without a clear refusal the entry stays queued and saved, and Next is not
                // reached, so the popup can claim it again.
                if (answer.Error?.IsRefusal != true)
                    return;

                Forget(entry); // it stays with the server, and is offered again at the next visit
            }
            else if (grant is null)
            {
                Reports.Info($"Compensation product is null with id : {entry.ProductId}");
            }
            else if (await ShopsManager.instance!.Deliver(grant, ReasonOf(entry)))
            {
                // Deleted only once Deliver has succeeded. Otherwise the saved copy stays and
                // joins the queue again at the next fetch.
                Forget(entry);
            }
        }
        finally
        {
            // Must be cleared before Next, whose check may lead straight to another claim, which
            // Claim would ignore while this is set.
            _beingReported = null;
        }

        Next(entry);
    }

    private void Forget(CompensationData entry)
    {
        _localDB.Delete(entry);
        _localDB.Save();
    }

    private void Next(CompensationData done)
    {
        _compensationData.Remove(done);
        Attention.WhenFree(CheckCompensation);
    }
}
