/*
 * Takes offers from the request controller, filters them, fetches their picture and keeps them in
 * the active list until they end. ShowOffer starts the clock and puts up button and popup;
 * CountDown then follows the timer, and Expire moves the offer into the history, saves and loads
 * everything anew, which can bring up a waiting offer. Start creates the image loader and the
 * request controller, so it comes before any other use. Methods that change the stored lists call
 * LoadOnce first, because saving a list that was never loaded would overwrite what is stored.
 */
using Quillmere.Analytics.GameEvents;
using Quillmere.Devices;
using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Saves;
using Quillmere.Services;
using Quillmere.Services.Events;

namespace Quillmere.Backend.Offers;

/// <summary>An offer is accepted, shown as soon as a screen can, counted down from then on, and remembered when it has ended.</summary>
public sealed partial class CRMOfferManagementService : AbstractService, IService, ICRMOfferManagementService, IDisposable
{
    [ServiceDependency] internal IPersistencyService persistencyService = null!;
    [ServiceDependency] internal ITimerService timerService = null!;
    [ServiceDependency] internal ICRMServiceForOffer crmServiceForOffer = null!;

    private CRMImageDownloader _images = null!;
    private CRMRequestController _requests = null!;
    private EFCRMOffer? _pendingPurchase;

    /// <summary>
    /// Null outside the world and also while its HUD does not exist, so callers have to cope with
    /// having no screen at all.
    /// </summary>
    private static WorldMap_UIEventHandler? MapHud =>
        Game.InWorld && WorldMap_UIEventHandler.Exists ? WorldMap_UIEventHandler.Instance : null;

    private static InLevel_UIEventHandler? CampHud =>
        Game.InAHomeArea && InLevel_UIEventHandler.Exists ? InLevel_UIEventHandler.Instance : null;

    public void Awake() { }

    public void Start()
    {
        _images = new CRMImageDownloader(persistencyService);
        _requests = new CRMRequestController(persistencyService, crmServiceForOffer, timerService, Logger);
        _requests.OnNewOffer += offer => MakeNewOffer(new EFCRMOffer(offer));
    }

    public void Destroy() => Dispose();

    public void Dispose() => _requests.Dispose();

    public void RequestOffer(string experimentID, Dictionary<string, object> attributes, bool overwrite) =>
        _requests.RequestOffer(experimentID, attributes, overwrite);

    public void MakeNewOffer(EFCRMOffer offer)
    {
        LoadOnce();
        if (offer.OfferedItems is not { Count: > 0 })
        {
            HoldOut(offer);
            return;
        }

        // An offer without history yields null here, not false, and passes; only a history entry
        // that refuses another showing blocks it.
        if (!CRMOfferManager.Instance.IsValidOffer(offer) || _purchased.Contains(offer.Id) || _active.Contains(offer)
            || _history.GetValueOrDefault(offer.Id)?.CanShowAgain(offer.ShowCount, offer.CooldownAfterPrevious) == false)
        {
            return;
        }

        // The offer is created only in the call back. If its picture can't be had, no call back
        // comes and the offer never appears.
        if (offer.HasImage)
            GetOfferImage(offer, _ => CreateOffer(offer));
        else
            CreateOffer(offer);
    }

    /// <summary>
    /// Null means the first waiting offer that can be shown now. True is returned only when the
    /// offer went on screen in this call; one that has to wait stays in the active list with
    /// IsShowed false.
    /// </summary>
    public bool ShowOffer(EFCRMOffer? offer)
    {
        var manager = CRMOfferManager.Instance;
        offer ??= _active.Find(waiting => !waiting.IsShowed && CanShow(waiting));
        if (!_isLoaded || offer is null || !CanShow(offer))
            return false;

        if (!Attention.IsFree)
        {
            // Null is passed instead of this offer so that the choice is made again when the
            // player is free, by which time this one may no longer be valid.
            Attention.WhenFree(() => ShowOffer(null)); // its time only begins when it is seen
            return false;
        }

        offer.StartDate = Clock.Current.UtcNow;
        if (!offer.IsOneTime)
        {
            StartTimer(offer, offer.Duration);
            ShowButton(offer);
        }

        offer.LocalizedPrice = PremiumCurrencyPackDefinition.GetCRMOffer(offer.BundleId)?.LocalizedCost ?? "";
        // Has to be set before saving: LoadOffers treats a stored offer without this flag as still
        // waiting and would show it again with a new start date.
        offer.IsShowed = true;
        SaveOffers();
        ShowPopup(offer, isFirstTime: true, fromShop: false);
        return true;

        // While it waited, the player may have got the islet that it sells.
        bool CanShow(EFCRMOffer waiting) => manager.CanShowPopup(waiting.OfferType) && manager.IsValidOffer(waiting);
    }

    /// <summary>
    /// Ends the offer quietly: the expire event and its analytics come from TellOfEnd, which is not
    /// called for this offer.
    /// </summary>
    public void ExpireOffer(string id)
    {
        LoadOnce(); // or what is stored would stay for sale
        Expire(id);
    }

    public List<EFCRMOffer> GetOffers() => _active.FindAll(static offer => offer.IsShowed);

    public EFCRMOffer? GetOfferWithID(string id) => _active.Find(offer => offer.Id == id);

    public void GetOfferImage(EFCRMOffer offer, Action<Picture> onSuccess) => _images.GetImage(offer.ImageLink, onSuccess);

    public void ShowPopup(EFCRMOffer offer, bool isFirstTime, bool fromShop)
    {
        if (MapHud is { } map)
            map.ShowCRMOfferPopup(offer, isFirstTime, fromShop);
        else
            CampHud?.ShowCRMOfferPopup(offer, isFirstTime, fromShop);
    }

    public void ShowButton(EFCRMOffer offer)
    {
        // With neither HUD there is no button, so the method leaves before it reports anything as
        // visible.
        if (MapHud is { } map)
            map.ShowCRMOfferButton(offer);
        else if (CampHud is { } camp)
            camp.ShowCRMOfferButton(offer);
        else
            return;

        foreach (var active in _active)
            HWAnalyticsHelper.SendCRMOfferEvent("visible", active);
    }

    public void SetPendingPurchaseOffer(EFCRMOffer? offer) => _pendingPurchase = offer;

    public EFCRMOffer? GetPendingPurchaseOffer() => _pendingPurchase;

    public void OnOfferPurchased(string offerID)
    {
        // The purchased list is written back whole, so the stored ids must be in it first.
        LoadOnce();
        if (!_purchased.Contains(offerID))
            _purchased.Add(offerID);
        persistencyService.SetRecord(PurchasedKey, _purchased);
    }

    /// <summary>Counts the showing that is under way.</summary>
    public int GetShowCount(string offerID) => (_history.GetValueOrDefault(offerID)?.showCounter ?? 0) + 1;

    /// <summary>An offer of nothing puts the player into the group that the others are compared with.</summary>
    private void HoldOut(EFCRMOffer offer)
    {
        // An id already in the history was counted before, so the same player is reported as held
        // out just once per offer.
        if (_history.ContainsKey(offer.Id))
            return;

        HWAnalyticsHelper.SendCRMOfferEvent("holdout", offer);
        CountShowing(offer.Id);
        SaveHistoricOffers();
    }

    private void CreateOffer(EFCRMOffer offer)
    {
        LoadOnce(); // its picture may have taken until after a download
        // Checked again because the same offer may have been added or bought while the picture was
        // downloading.
        if (_active.Contains(offer) || _purchased.Contains(offer.Id))
            return;

        // The GUID gives each run of an offer its own timer, even when the same offer comes back
        // later.
        offer.TimerId = $"{offer.Id}_{Guid.NewGuid()}";
        _active.Add(offer);
        ShowOffer(offer);
        // ShowOffer saves only what it shows; an offer that still has to wait is stored here.
        SaveOffers();
    }

    /// <summary>
    /// Gets the full duration at the first showing and only the rest after loading: a 24-hour offer
    /// that began 10 hours ago gets a timer of 14 hours.
    /// </summary>
    private void StartTimer(EFCRMOffer offer, TimeSpan duration)
    {
        offer.RemainingTime = duration.TotalSeconds;
        timerService.AddTimer(
            new TimerData(offer.TimerId, Clock.Current.UtcNow, duration.TotalSeconds, remoteSyncFlag: false), start: true);
        timerService.AddListener(offer.TimerId, (_, _, _, _) => CountDown(offer));
    }

    private void CountDown(EFCRMOffer offer)
    {
        if (timerService.GetTimer(offer.TimerId) is { Status: not EnumTimerStatus.EXPIRED } timer)
        {
            offer.RemainingTime = timer.RemainingTime;
            EventDispatcher.DispatchEvent(
                CRMOfferConstants.UpdateEvent,
                new() { [CRMOfferConstants.OfferIdKey] = offer.Id, [CRMOfferConstants.TimerKey] = timer.RemainingTime });
            // An offer can lose its validity while it runs, for example when the player gets what
            // it sells; it then ends without the expire event.
            if (!CRMOfferManager.Instance.IsValidOffer(offer))
                Expire(offer.Id);
            return;
        }

        // Told before Expire takes the offer off the list, so listeners can still look it up by
        // the id in the event.
        TellOfEnd(offer);
        Expire(offer.Id);
        // Expire stops the timer only if it still finds the offer; this call stops it in the other
        // case too.
        CancelTimer(offer);
    }

    private static void TellOfEnd(EFCRMOffer offer)
    {
        EventDispatcher.DispatchEvent(CRMOfferConstants.ExpireEvent, new() { [CRMOfferConstants.OfferIdKey] = offer.Id });
        HWAnalyticsHelper.SendCRMOfferEvent("expired", offer);
    }

    private void CancelTimer(EFCRMOffer offer) => timerService.StopTimer(offer.TimerId);

    /// <summary>False when there is no such offer, or no more.</summary>
    private bool Expire(string id)
    {
        if (GetOfferWithID(id) is not { } offer)
            return false;

        CountShowing(id);
        SaveHistoricOffers();
        if (offer.HasImage)
            _images.RemoveFromCache(offer.ImageLink);
        CancelTimer(offer);
        _active.Remove(offer);
        HideButton();
        // Must come before LoadOffers, which reads the list from the store and would bring the
        // ended offer back. LoadOffers may call Expire for further offers, but each call has
        // already removed one from the store, so the recursion ends.
        SaveOffers();
        LoadOffers();
        return true;
    }

    /// <summary>Offers that come only once have none.</summary>
    private void HideButton()
    {
        // The button is shared, so it stays as long as another timed offer is running.
        if (_active.Exists(static offer => offer is { IsShowed: true, IsOneTime: false }))
            return;

        MapHud?.HideCRMOfferButton();
        CampHud?.HideCRMOfferButton();
    }
}
