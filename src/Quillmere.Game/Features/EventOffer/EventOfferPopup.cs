/*
 * Fills the slots from the offer and takes the order through to its answer. Buy notes the order,
 * then asks the store, or in the editor grants at once. Success hands the rewards out through the
 * button's component and closes the popup; failure only closes it.
 */
using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Market.Purchasing;

namespace Quillmere.Features.EventOffer;

/// <summary>Shows what the event's offer holds, and sells it.</summary>
public sealed class EventOfferPopup : FeaturePopup
{
    public Label costLabel = null!;
    public List<UIEventOfferItem> items = [];

    private EventOfferData _offerData = null!;
    private UIEventOffer _eventOffer = null!;

    public override PopupType Type => PopupType.EventOffer;

    public void Initialize(EventOfferData offerData, UIEventOffer eventOffer)
    {
        (_offerData, _eventOffer) = (offerData, eventOffer);
        costLabel.Text = ScriptLocalization.Format("EventOffer/Price", (int)offerData.OfferCost);
        // Slots beyond the rewards are hidden: with four slots and three rewards the last goes.
        // Rewards beyond the slots aren't shown, though the grant goes through the whole list.
        for (var i = 0; i < items.Count; i++)
            if (items[i].SceneObject.Active = i < offerData.Rewards.Count)
                items[i].Initialize(offerData.Rewards[i]);
    }

    public void Buy()
    {
        Reports.Info("Clicked");
        // Must come before either way of buying, since the grant reads this note to record which
        // event's offer was bought.
        _eventOffer.NoteOrder();
        if (Edition.IsInEditor)
            OnBought();
        else if (!OfferTexts.RefusesPurchases())
            PurchaseManager.instance.BuyEventOffer(_offerData.purchaseEventOfferID, OnBought, OnFailed);
    }

    public void GetRewards() => _eventOffer.GetRewards();

    /// <summary>The store may answer after the player has left the scene.</summary>
    public void ClosePopup()
    {
        if (this.IsAlive())
            Controller.CheckAndClosePopup(Type);
    }

    private void OnBought()
    {
        // Granting doesn't need a living popup; only closing does.
        GetRewards();
        ClosePopup();
    }

    private void OnFailed()
    {
        Reports.Error("Event offer bought failed");
        ClosePopup();
    }
}
