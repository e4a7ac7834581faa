/*
 * Shows an offer's name, price, saving and remaining time, and opens its dialog when pressed.
 * SetInfo follows the offer, so the service's events reach the card through the base class. When
 * the offer ends, the card stays with a note until the menu's routine rebuilds the list.
 */
using Quillmere.Backend.Offers;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Languages;

namespace Quillmere.Economy;

/// <summary>The card of one offer in their list.</summary>
public sealed class Component_View_CRMShopMenuScrollItem : CRMOfferView
{
    public Image m_icon = null!;
    public Label m_productName = null!;
    public Label m_cost = null!;
    public Label m_remainingTime = null!;
    public Label m_discount = null!;
    public SceneObject gemIcon = null!;

    public bool isExpired { get; private set; }

    public void SetInfo(EFCRMOffer offer)
    {
        Follow(offer);
        (m_productName.Text, m_cost.Text, m_remainingTime.Text) = (offer.GetLocalizedName(), PriceOf(offer), "");
        gemIcon.Active = offer.IsGemPurchase;
        ShowSavings(m_discount, offer);
        ShowPicture(m_icon, $"{offer.OfferType}_icon");
    }

    public void Event_Pressed()
    {
        // IsCurrent covers an offer that has left the service's list without an event reaching
        // this card, and it ensures that m_offer isn't null. An offer whose purchase is pending
        // can't be opened again.
        if (isExpired || !IsCurrent || Offers.GetPendingPurchaseOffer()?.Id == m_offer!.Id)
            return;

        Component_View_CRMOfferMenu.StepAside();
        Offers.ShowPopup(m_offer, isFirstTime: false, fromShop: true);
    }

    protected override void OnCRMOfferUpdated(float secondsLeft) =>
        m_remainingTime.Text = Timer.GetDisplayString(secondsLeft, addLeadingZeros: false);

    protected override void OnCRMOfferEnded() => (isExpired, m_remainingTime.Text) = (true, ScriptLocalization.Get("Store/Offer_Expired"));
}
