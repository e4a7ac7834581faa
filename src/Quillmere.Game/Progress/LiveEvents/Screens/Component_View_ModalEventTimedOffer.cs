/*
 * Shows the live event's paid offer with its price and the time left. Show fills the labels and
 * opens the dialog; Refresh then updates only the time, and hides the dialog once the event is
 * gone or no longer live. Purchase passes the pack to Billing and closes, without giving out
 * anything itself. Whether the offer was seen is kept in the database, so it outlasts the dialog.
 */
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Market;
using Quillmere.Services;

namespace Quillmere.Progress;

/// <summary>The dialog of what the live event sells for real money. It goes when the event ends.</summary>
public sealed class Component_View_ModalEventTimedOffer : EverySecond
{
    /// <summary>
    /// Part of a stored key as well as a text: if it changed, offers that were already seen would
    /// count as unseen.
    /// </summary>
    public const string OFFER_SHOWN_FOR = "Offer shown for: {0}";

    public Component_View_UITransition Transitioner = null!;
    public Label TimeLeft = null!;
    public Image ResourceIcon = null!;
    public Label ResourceChainName = null!;
    public Label ResourceAmountLabel = null!;
    public Component_View_DrawnObjectIcon DragonIcon = null!;
    public Label DragonLevel = null!;
    public Label DragonName = null!;
    public Label DragonCount = null!;
    public Label GoldAmountLabel = null!;
    public Label PriceLabel = null!;
    public Label DiscountLabel = null!;

    /// <summary>Whether the player has seen the offer of the current event. It can't be unseen: any value sets it.</summary>
    public bool OfferShown
    {
        get => HWServices.GetDB().GetBool(ShownKey, false);
        set => HWServices.GetDB().SetBool(ShownKey, true, flush: true);
    }

    /// <summary>
    /// An event named Harvest gives "Offer shown for: Harvest", and events of the same name share
    /// the mark. With no event held, the placeholder is just removed.
    /// </summary>
    private static string ShownKey =>
        OFFER_SHOWN_FOR.Replace("{0}", HWEventManager.eventDefinition?.GetEventName(), StringComparison.Ordinal);

    /// <summary>Stays hidden if the game does not know the offer's dragon.</summary>
    public void Show(HWEventDefinition definition, HWTimedEventOffer offer, string price)
    {
        // Done before the dragon is checked, so the offer counts as seen even if the dialog stays
        // hidden. The test spares a flushed write when the mark is already there.
        if (!OfferShown)
            OfferShown = true;
        if (offer.DragonDefinition is not { } dragon)
            return;

        // Sets the time at once, so that the dialog does not open with an old text until the next
        // Refresh.
        ShowTime(definition);
        ResourceIcon.ShowIfKnown(offer.EventCurrencySprite);
        (ResourceChainName.Text, ResourceAmountLabel.Text) = (offer.ResourceDefinition?.ChainName ?? "", Plus(offer.ResourceAmount));
        var level = Digits.InReadingOrder(ScriptLocalization.Get("Script/ObjectLevelLabel").Trim(), Digits.Of(dragon.ItemLevel));
        (DragonName.Text, DragonLevel.Text, DragonCount.Text) = (dragon.Name, $"({level})", Plus(1));
        (GoldAmountLabel.Text, PriceLabel.Text) = (Plus(offer.GoldAmount), CPRConverter.GetNumberByLocalize(price));
        // The 45% is a fixed text, not worked out from the price or the offer.
        DiscountLabel.Text = ScriptLocalization.Format("Script/Discount_Off", "45%");
        Transitioner.Show();
        DrawnObject.CreateIcon_ForView(dragon.PrefabName, DragonIcon, anchorToBottomOfBounds: false);
    }

    public void Purchase()
    {
        // Once the dialog is on its way out, a further tap must not start another purchase.
        // Without a pack to sell, the dialog just closes.
        if (Transitioner.IsShowing && PremiumCurrencyPackDefinition.Definitionevent_offer is { } pack)
            Billing.TryMakePurchase(pack, "Time");
        Hide();
    }

    public void Hide() => Transitioner.Hide();

    protected override void Refresh()
    {
        // The held event is looked up anew each time, so the time shown follows the event that is
        // held now, not the one that Show was given.
        if (HWEventManager.eventDefinition is { } held && held.GetEventState() == HWEventDefinition.EventState.Live)
            ShowTime(held);
        else
            Hide();
    }

    private static string Plus(int amount) => "+" + Digits.Of(amount);

    private void ShowTime(HWEventDefinition held) =>
        TimeLeft.Text = HWEventDefinition.FormatTimeSpanWithUnits(held.GetTimeUntilEventEnds());
}
