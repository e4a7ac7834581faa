/*
 * Shows one offer as a button with its remaining time, which the base class passes on from the
 * service's events. Show may be called again for another offer, because Follow drops the old
 * listeners first. A press opens the list of offers rather than this one.
 */
using Quillmere.Backend.Offers;
using Quillmere.Core;
using Quillmere.Engine.Widgets;
using Quillmere.Languages;

namespace Quillmere.Economy;

/// <summary>Leads back to an offer of the server while it lasts.</summary>
public sealed class Component_View_CRMOfferButton : CRMOfferView
{
    public Image Background = null!;
    public Label m_remainingTime = null!;

    public void Show(EFCRMOffer offer)
    {
        Follow(offer);
        SceneObject.Active = true;
        ShowPicture(Background, $"{offer.OfferType}_button");
    }

    public void Hide()
    {
        SceneObject.Active = false;
        // Without an offer the listeners are gone, so a hidden button hears no more ticks.
        Follow(null);
    }

    public void Event_Pressed() => Component_View_CRMOfferMenu.TriggerMenu(isRevealedFromShop: false);

    protected override void OnCRMOfferUpdated(float secondsLeft) => m_remainingTime.Text =
        CPRConverter.GetNumberByLocalize(Timer.GetDisplayString(secondsLeft, addLeadingZeros: false, numberOfSignificantSections: 2));

    protected override void OnCRMOfferEnded() => Hide();
}
