using System.Linq;
using Quillmere.Core;
using Quillmere.Economy;
using Quillmere.Engine;

namespace Quillmere.Backend.Offers;

// The running offers, those that have ended and those that were bought. Each change is stored at once.
public sealed partial class CRMOfferManagementService
{
    private const string OffersKey = "crm_offers";
    private const string HistoryKey = "historic_crm_offers_v2";
    private const string OldHistoryKey = "historic_crm_offers";
    private const string PurchasedKey = "purchased_crm_offers";

    /// <summary>Offers belong to the player's game: what was bought on one device must not be for sale on the next.</summary>
    internal static readonly string[] GameKeys = [OffersKey, HistoryKey, PurchasedKey];

    private List<EFCRMOffer> _active = [];
    private Dictionary<string, HistoricOffer> _history = [];
    private List<string> _purchased = [];
    private bool _isLoaded;

    /// <summary>Reads everything anew and goes on with it; the time for which the game was closed counts.</summary>
    public void LoadOffers()
    {
        _active.ForEach(CancelTimer);
        Read();

        var (over, hasButton) = (new Stack<EFCRMOffer>(), false);
        foreach (var offer in _active.ToArray())
        {
            var left = offer.Duration - (Clock.Current.UtcNow - offer.StartDate);
            if (!offer.IsShowed)
            {
                ShowOffer(offer);
            }
            else if (offer.IsOneTime ? !IsOnScreen(offer) : left <= TimeSpan.Zero)
            {
                over.Push(offer);
            }
            else if (!offer.IsOneTime)
            {
                StartTimer(offer, left);
                if (!hasButton)
                    ShowButton(offer);
                hasButton = true;
            }
        }

        foreach (var offer in over)
            if (Expire(offer.Id)) // which loads again, and so ends the others
                TellOfEnd(offer);

        MigrateHistory();
        _requests.MigrateV1Requests();
        _requests.RequestNext();
    }

    public void ForgetOffers() => (_isLoaded, _active) = (false, []);

    /// <summary>
    /// An answer may come on the world map, before any level has loaded the offers; what is stored must not be lost to it.
    /// </summary>
    private void LoadOnce()
    {
        if (!_isLoaded)
            LoadOffers();
    }

    /// <summary>The player is just deciding about it, while another one has ended.</summary>
    private static bool IsOnScreen(EFCRMOffer offer) => offer.Equals(OfferHud.ServerOffer?.activeCRMOffer);

    private void Read()
    {
        _active = persistencyService.GetRecord<List<EFCRMOffer>>(OffersKey) ?? [];
        _active.RemoveAll(static offer => offer is not { Id: not null, BundleId: not null, OfferedItems: not null });
        _history = persistencyService.GetRecord<Dictionary<string, HistoricOffer>>(HistoryKey) ?? [];
        _purchased = persistencyService.GetRecord<List<string>>(PurchasedKey) ?? [];
        _isLoaded = true;
        PutTimesRight();
    }

    private void PutTimesRight()
    {
        var now = Clock.Current.UtcNow;
        if (!_active.Exists(offer => offer.StartDate > now) && !_history.Values.Any(offer => offer?.expireDate > now))
            return;

        _active.ForEach(offer => offer.StartDate = StoredTime.Past(offer.StartDate, now));
        foreach (var offer in _history.Values)
            offer?.expireDate = StoredTime.Past(offer.expireDate, now);
        SaveOffers(); // or they would begin anew with each look
        SaveHistoricOffers();
    }

    private void MigrateHistory()
    {
        if (!persistencyService.HasKey(OldHistoryKey))
            return;

        foreach (var id in persistencyService.GetRecord<List<string?>>(OldHistoryKey) ?? [])
            if (id is not null && !_history.ContainsKey(id))
                CountShowing(id);
        persistencyService.Remove(OldHistoryKey);
        SaveHistoricOffers();
        Logger.Info("Migrated historic offers list.");
    }

    private void CountShowing(string id) =>
        (_history[id] = _history.GetValueOrDefault(id) ?? new HistoricOffer { offerID = id }).IncreaseShowCounter();

    private void SaveOffers() => persistencyService.SetRecord(OffersKey, _active);

    private void SaveHistoricOffers() => persistencyService.SetRecord(HistoryKey, _history);
}
