using Quillmere.Backend.Offers;
using Quillmere.Engine;
using Quillmere.Engine.Content;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Widgets;
using Quillmere.Languages;
using Quillmere.Services;
using Quillmere.Services.Events;

namespace Quillmere.Economy;

/// <summary>Something that shows one offer of the server, and hears how its time runs out.</summary>
public abstract class CRMOfferView : Component
{
    private const string UpdateEvent = "crm_offer_event_update";
    private const string ExpireEvent = "crm_offer_event_expire";

    public EFCRMOffer? m_offer { get; private set; }

    protected static ICRMOfferManagementService Offers => HWServices.GetCRMOfferService();

    /// <summary>The offer has not ended. It goes by the id, for the service reads its offers anew whenever one ends.</summary>
    public bool IsCurrent => m_offer is { } mine && Offers.GetOffers().Exists(offer => offer.Id == mine.Id);

    protected override void OnDestroy() => Follow(null);

    /// <summary>Offers whose pack isn't in the catalogue have no price.</summary>
    protected static string PriceOf(EFCRMOffer offer) => offer.IsGemPurchase ? Digits.Of(offer.Price)
        : PremiumCurrencyPackDefinition.GetCRMOffer(offer.BundleId) is { updatedWithRemote: false } pack ? OfferTexts.Price(pack)
        : CPRConverter.GetNumberByLocalize(offer.LocalizedPrice ?? "");

    protected static void ShowSavings(Label label, EFCRMOffer offer) =>
        (label.SceneObject.Parent!.Active, label.Text) = (offer.Savings > 0, OfferTexts.Discount((int)(offer.Savings * 100)));

    /// <summary>A kind of offer without a picture of its own keeps the template's.</summary>
    protected void ShowPicture(Image image, string name)
    {
        if (Stage.Content.Has(ContentKind.Pictures, name))
            image.Picture = Picture.Get(Stage.Content, name);
    }

    protected void Follow(EFCRMOffer? offer)
    {
        if (m_offer is not null)
        {
            EventDispatcher.RemoveEventListener(UpdateEvent, Hear);
            EventDispatcher.RemoveEventListener(ExpireEvent, Hear);
        }

        m_offer = offer;
        if (offer is not null)
        {
            EventDispatcher.AddEventListener(UpdateEvent, Hear, dispatchOnce: false);
            EventDispatcher.AddEventListener(ExpireEvent, Hear, dispatchOnce: false);
        }
    }

    protected abstract void OnCRMOfferUpdated(float secondsLeft);

    protected abstract void OnCRMOfferEnded();

    private void Hear(string eventType, Dictionary<string, object>? payload)
    {
        if (m_offer is null || !Equals(payload?.GetValueOrDefault("offer_id"), m_offer.Id))
            return;

        if (eventType == ExpireEvent)
            OnCRMOfferEnded();
        else if (payload!.GetValueOrDefault("timer") is double seconds)
            OnCRMOfferUpdated((float)seconds);
    }
}
