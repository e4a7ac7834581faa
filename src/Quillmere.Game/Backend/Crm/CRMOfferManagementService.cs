/*
 * Answers each call about offers with a fixed result and changes nothing: there are no offers to
 * list, find or show, and requests, purchases and expiries have no effect. The injected services
 * are not used by these methods, so the order of calls doesn't matter.
 */
using Quillmere.Backend.Offers;
using Quillmere.Devices;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;
using Quillmere.Saves;
using Quillmere.Services;

namespace Quillmere.Backend.Crm;

[Pending]
public sealed class CRMOfferManagementService : AbstractService, IService, ICRMOfferManagementService
{
    [ServiceDependency] internal IPersistencyService persistencyService = null!;
    [ServiceDependency] internal ITimerService timerService = null!;
    [ServiceDependency] internal ICRMServiceForOffer crmServiceForOffer = null!;

    public void RequestOffer(string experimentID, Dictionary<string, object> attributes, bool overwrite) { }

    public void ExpireOffer(string id) { }

    public void MakeNewOffer(EFCRMOffer offer) { }

    public List<EFCRMOffer> GetOffers() => [];

    public void LoadOffers() { }

    public EFCRMOffer? GetOfferWithID(string id) => null;

    /// <summary>
    /// The callback is not invoked, so a caller must not wait for a picture.
    /// </summary>
    public void GetOfferImage(EFCRMOffer offer, Action<Picture> onSuccess) { }

    public bool ShowOffer(EFCRMOffer? offer) => false;

    public void ShowPopup(EFCRMOffer offer, bool isFirstTime, bool fromShop) { }

    public void ShowButton(EFCRMOffer offer) { }

    public void SetPendingPurchaseOffer(EFCRMOffer? offer) { }

    public EFCRMOffer? GetPendingPurchaseOffer() => null;

    public void OnOfferPurchased(string offerID) { }

    /// <summary>
    /// The count is 1 for any ID, even one that GetOfferWithID doesn't find.
    /// </summary>
    public int GetShowCount(string offerID) => 1;

    public void Awake() { }

    public void Start() { }

    public void Destroy() { }
}
