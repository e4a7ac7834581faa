/*
 * Shows one offer with a picture or a list of its items, and sells it. Show follows the offer, and
 * m_offer then tells whether the dialog is in use. Gem purchases are charged and delivered here,
 * while purchases for money are noted as pending and handed to Billing. Most ways out lead through
 * Hide, which lets go of the offer before it asks the service for the next. If gems are missing,
 * the dialog keeps its offer and waits, inactive, for CloseShopClicked.
 */
using System.Numerics;
using Quillmere.Backend.Offers;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Market;
using Quillmere.Saves;

namespace Quillmere.Economy;

/// <summary>The dialog of an offer that the server has made, for gems or for money.</summary>
public sealed class Modal_CRMOffer : CRMOfferView
{
    public Component_View_UITransition transition = null!;
    public Label packNameLabel = null!;
    public Label remainingTimeLabel = null!;
    public Label buyLabel = null!;
    public Label savingsLabel = null!;
    public Label descriptionLabel = null!;
    public Image offerImage = null!;
    public Widget offerGrid = null!;
    public SceneObject gemIcon = null!;

    /// <summary>Asks before an offer that comes only once is let go.</summary>
    public SceneObject modal = null!;

    /// <summary>
    /// The lines now in the grid, kept so that Clear can discard them before another offer is
    /// shown.
    /// </summary>
    private readonly List<Component_View_CRMOfferMenu_Item> _items = [];

    /// <summary>The player has gone for the gems that were missing.</summary>
    private bool _isOnShop;

    private bool _hasJustCome;

    public EFCRMOffer? activeCRMOffer => m_offer;

    public bool isFromShop { get; private set; }

    protected override void OnEnable()
    {
        // Paired with OnDisable, so the count stays even however often the dialog is switched off
        // for the shop and on again.
        Game.NumAndroidBackButtonHandlersShowing++;
        _hasJustCome = true;
    }

    protected override void OnLateStep()
    {
        if (_hasJustCome)
            _hasJustCome = false; // the press that closed the shop for gems must not close the offer, too
        else if (m_offer is not null && Game.AndroidBackButtonOrESCPressed)
            OnClickCloseButton();
    }

    protected override void OnDisable() => Game.NumAndroidBackButtonHandlersShowing--;

    /// <summary>
    /// Stays true while the player is in the shop for gems, even if the offer ends meanwhile.
    /// </summary>
    public bool IsShowingOffer() => m_offer is not null || _isOnShop;

    public void Show(EFCRMOffer offer, bool isFirstTime, bool fromShop)
    {
        // Comes before the picture is asked for, because ShowImage accepts a picture only for the
        // offer in m_offer.
        Follow(offer);
        (isFromShop, gemIcon.Active) = (fromShop, offer.IsGemPurchase);
        (packNameLabel.Text, descriptionLabel.Text) = (offer.GetLocalizedName(), offer.GetLocalizedDescription());
        (buyLabel.Text, remainingTimeLabel.Text) =
            (PriceOf(offer), offer.IsOneTime ? ScriptLocalization.Get("Script/CRM_Offer_One_Time") : "");
        ShowSavings(savingsLabel, offer);
        // A question left open by the former offer would otherwise hide the new one's items.
        Ask(false);
        Clear();
        transition.Show();
        if (offer.HasImage)
            Offers.GetOfferImage(offer, picture => ShowImage(offer, picture));
        else
            ShowItems(offer.OfferedItems);
    }

    public void OnClickBuyButton()
    {
        if (!IsCurrent || OfferTexts.RefusesPurchases())
            return;

        if (m_offer!.IsGemPurchase)
            BuyWithGems(m_offer);
        else
            BuyInStore(m_offer);
    }

    public void OnClickCloseButton()
    {
        // The back button comes here as well, so a second press takes the question back instead of
        // giving up the offer.
        if (m_offer is { IsOneTime: true })
            Ask(!modal.Active);
        else
            Hide();
    }

    public void OneTimeClosePopup_OnCloseButton()
    {
        Ask(false);
        if (m_offer is not { } offer)
            return;

        // Lets go first, so that the expiry caused by the next line isn't heard here and doesn't
        // run Hide an extra time.
        Follow(null);
        Offers.ExpireOffer(offer.Id);
        Hide();
    }

    public void OneTimeClosePopup_OnCancelButton() => Ask(false);

    /// <summary>The player is back from the shop for gems.</summary>
    public void CloseShopClicked()
    {
        // Read before it is cleared: a kept offer brings the dialog back, one that ended meanwhile
        // makes room for the next, and without a visit to the shop nothing is asked for.
        var wasOnShop = _isOnShop;
        _isOnShop = false;
        if (m_offer is not null)
            SceneObject.Active = true;
        else if (wasOnShop)
            Offers.ShowOffer(null);
    }

    protected override void OnCRMOfferUpdated(float secondsLeft)
    {
        // A one-time offer keeps the fixed text that Show has put in this label.
        if (IsCurrent && !m_offer!.IsOneTime)
            remainingTimeLabel.Text = Timer.GetDisplayString(secondsLeft, addLeadingZeros: false);
    }

    protected override void OnCRMOfferEnded() => Hide();

    private void BuyWithGems(EFCRMOffer offer)
    {
        if (!Currencies.CanAfford(CurrencyID.Premium, offer.Price))
        {
            Currencies.ShowNotEnoughPremiumCurrency(openUberShopAfterComplete: false, openCRMOfferAfterComplete: true);
            (SceneObject.Active, _isOnShop) = (false, true);
            return;
        }

        // From here on only the parameter holds the offer. The listeners go first, since
        // ExpireOffer below would otherwise end the dialog in the middle of the purchase.
        Follow(null);
        Currencies.Charge(CurrencyID.Premium, offer.Price);
        CRMOfferManager.Instance.OnPurchaseCRMOffer(offer);
        // After both the charge and the delivery, so that the save holds the two together.
        HWSaveLoad.SaveSoon();
        Offers.ExpireOffer(offer.Id);
        Offers.OnOfferPurchased(offer.Id);
        Hide();
    }

    private void BuyInStore(EFCRMOffer offer)
    {
        // One purchase for money at a time: while another is pending, the dialog stays open and
        // nothing is bought.
        if (Offers.GetPendingPurchaseOffer() is { } pending)
        {
            Reports.Info($"There is already pending purchase for offers {pending.Id}");
        }
        else if (PremiumCurrencyPackDefinition.GetCRMOffer(offer.BundleId) is not { } pack)
        {
            ErrorSink.Report($"The offer {offer.Id} is sold as \"{offer.BundleId}\", which is not in the catalogue.");
        }
        else
        {
            // Noted before Billing starts, so the purchase can be matched to its offer from the
            // beginning. The dialog then closes without waiting for the result.
            Offers.SetPendingPurchaseOffer(offer);
            Billing.TryMakePurchase(pack, "Offer");
            Hide();
        }
    }

    /// <summary>The next offer may come at once, unless the service has brought it already.</summary>
    private void Hide()
    {
        transition.Hide();
        Follow(null);
        Clear();
        // Comes last, because the service may show the next offer at once, and the steps above
        // would then clear it away.
        Offers.ShowOffer(null);
    }

    /// <summary>
    /// The question and the item grid take turns: one is hidden whenever the other shows.
    /// </summary>
    private void Ask(bool isAsking) => (modal.Active, offerGrid.SceneObject.Active) = (isAsking, !isAsking);

    private void Clear()
    {
        offerImage.SceneObject.Active = false;
        OfferHud.Discard(_items);
    }

    private void ShowImage(EFCRMOffer offer, Picture picture)
    {
        // The picture may arrive late, when the dialog is closed or shows another offer; it is
        // then dropped.
        if (m_offer == offer)
            (offerImage.Picture, offerImage.SceneObject.Active) = (picture, true);
    }

    private void ShowItems(List<OfferItem> items)
    {
        const float MostInFullSize = 4;
        // Up to 4 items stay in full size, and more shrink in proportion: 8 items give 4 / 8 =
        // 0.5. An empty list divides by zero as a float, which is infinity, so the share is 1.
        var share = Math.Min(1, MostInFullSize / items.Count);
        offerGrid.SceneObject.LocalScale = new Vector3(share, share, 1);
        items.ForEach(AddItem);
    }

    private void AddItem(OfferItem item)
    {
        var line = Stage.Templates.Create(PrefabDB.kPrefabName_View_CRM_Offer_Menu_Item, offerGrid.SceneObject)!;
        _items.Add(line.Get<Component_View_CRMOfferMenu_Item>()!);
        _items[^1].SetInfo(item.ItemId, item.Amount);
    }
}
