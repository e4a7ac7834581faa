using Quillmere.Engine.Drawing;

namespace Quillmere.Backend.Offers;

/// <summary>The offers that the server made this player: their popups, timers and purchases.</summary>
public interface ICRMOfferManagementService
{
    /// <param name="experimentID">The kind of offer.</param>
    /// <param name="attributes">What the server decides by.</param>
    /// <param name="overwrite">Drops requests of the same kind that still wait.</param>
    void RequestOffer(string experimentID, Dictionary<string, object> attributes, bool overwrite);

    void ExpireOffer(string id);

    void MakeNewOffer(EFCRMOffer offer);

    /// <summary>Those that have been shown.</summary>
    List<EFCRMOffer> GetOffers();

    void LoadOffers();

    EFCRMOffer? GetOfferWithID(string id);

    void GetOfferImage(EFCRMOffer offer, Action<Picture> onSuccess);

    /// <summary>Shows the offer, or with none the first that can be shown; false when there is none.</summary>
    bool ShowOffer(EFCRMOffer? offer);

    void ShowPopup(EFCRMOffer offer, bool isFirstTime, bool fromShop);

    void ShowButton(EFCRMOffer offer);

    void SetPendingPurchaseOffer(EFCRMOffer? offer);

    EFCRMOffer? GetPendingPurchaseOffer();

    void OnOfferPurchased(string offerID);

    int GetShowCount(string offerID);

    /// <summary>Another game has come, with offers of its own. They are loaded when they are needed, as after a start.</summary>
    void ForgetOffers();
}
