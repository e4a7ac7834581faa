/*
 * Sells a bundle of items for a fixed price in premium currency while its timer runs. Show picks
 * one of two layouts and stores the bundle, and OnStep writes the remaining time into the labels
 * of both. A purchase passes from OnPurchase through PurchaseAndCreditTimedBundle, which charges
 * the player, to Award, which hands out the items and closes the books on the bundle. Award is
 * static and takes its bundle as an argument, so it also works without this dialog being open.
 */
using System.Linq;
using Quillmere.Boards;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Saves;
using Quillmere.Services;

namespace Quillmere.Economy;

/// <summary>The dialog of a bundle that is on sale for a while. Every bundle costs the same.</summary>
public sealed class Modal_TimedBundle : Component
{
    private const int Cost = 550;
    private const string TimeLeft = "Script/Daily_Quest _Giver_UI_TimeLeft";

    // The second is for the baby dragons, who have a picture instead of a list.
    public SceneObject GenericOfferContainer = null!;
    public SceneObject CustomOfferContainer = null!;

    // One for each kind, both on a card.
    public List<Label> names = [];
    /// <summary>
    /// Shares its index with names in ShowItems, so it needs an icon for each card that gets
    /// filled.
    /// </summary>
    public List<Component_View_DrawnObjectIcon> drawnObjectIcons = [];

    public Label timer = null!;
    public Label timerLabelCustom = null!;
    public Label buttonLabel = null!;
    public Label buttonLabelCustom = null!;
    public Label Discount = null!;
    public Component_View_UITransition transitioner = null!;

    private BundleData? _bundle;
    private int _secondsShown;

    protected override void OnStep()
    {
        // With no bundle or no running timer the labels keep what they have.
        if (_bundle is null || HWServices.GetTimerService().GetTimer(_bundle.ID) is not { } running
            || (int)running.RemainingTime == _secondsShown)
            return;

        _secondsShown = (int)running.RemainingTime;
        var time = OfferTexts.FormatTimeSpanWithUnits(TimeSpan.FromSeconds(_secondsShown));
        timer.Text = timerLabelCustom.Text = ScriptLocalization.Format(TimeLeft, time);
    }

    public static int GetPremiumCostForTimedBundle() => Cost;

    /// <summary>In a chest if the player is in a camp with room for one; from elsewhere it is taken home.</summary>
    public static void Award(BundleData bundle)
    {
        // Stays null away from home and also when no chest could be placed; the loop below then
        // falls back to one of its other two routes for each item.
        var chest = Game.InAHomeArea ? Delivery.Place("Chest_Baby_Dragons", allowLootOrb: false) : null;
        foreach (var kind in bundle.BundleItems.Select(static item => item.BundleItemID))
        {
            // Touches only kinds that are still undiscovered, so the progress of known ones is
            // kept and a second copy in the same bundle changes nothing.
            if (OfferTexts.KindOf(kind) is { HasChain: true, m_discoveryState: DiscoveryItemStateID.Undiscovered } definition)
                definition.m_discoveryState = DiscoveryItemStateID.JustDiscoveredAndUnlockable;

            if (chest is not null)
                chest.CustomLootBundle.AddLoot(kind);
            else if (Game.InAHomeArea)
                Delivery.Drop(kind);
            else
                SaveLoad.AddItemToSavedBringHomeRewards(kind);
        }

        if (chest is not null)
        {
            AudioManager.Instance.Play(AudioManager.Instance.SFX_Moon_GachaHit);
            Delivery.LookAt(chest);
        }

        // These steps run whichever way the items were delivered, so the bundle is recorded as
        // bought and its timer stopped even when the rewards wait at home.
        ShopSaveManager.PurchasedTimedBundleChest(bundle.ID);
        BundleService.Mark(bundle.ID, BundleStatus.PURCHASED);
        HWServices.GetBundleService().StopBundleTimer(bundle.ID);
        OfferHud.Bundle?.Hide();
    }

    public void Show(BundleData? bundle)
    {
        if (bundle is not { BundleItems.Count: > 0 })
            return;

        (_bundle, _secondsShown) = (bundle, -1);
        // An id that matches no currency pack gives null, which is not true, and so selects the
        // generic layout.
        var isCustom = PremiumCurrencyPackDefinition.Find(bundle.ID)?.IsBabyDragonPack2 == true;
        (GenericOfferContainer.Active, CustomOfferContainer.Active) = (!isCustom, isCustom);
        Discount.Text = ScriptLocalization.Format("Script/Discount_Off", "85%");
        buttonLabel.Text = buttonLabelCustom.Text = Digits.Of(Cost);
        // Cleared so that the time of an earlier bundle is not seen before OnStep writes the new
        // one.
        timer.Text = timerLabelCustom.Text = "";
        transitioner.Show();
        // Repeated ids are merged for display: A, B, A becomes A with 2 and B with 1. Award works
        // from the unmerged list and hands out all three.
        if (!isCustom)
            ShowItems([.. bundle.BundleItems.CountBy(static item => item.BundleItemID)]);
    }

    public void Hide() => transitioner.Hide();

    public void OnPurchase()
    {
        // Asks whether the dialog is showing first, because RefusesPurchases may open a popup.
        if (transitioner.IsShowing && !OfferTexts.RefusesPurchases())
            PurchaseAndCreditTimedBundle(Cost);
    }

    public void PurchaseAndCreditTimedBundle(int cost)
    {
        if (Currencies.CanAfford(CurrencyID.Premium, cost))
        {
            // Payment comes before the award, and the save is requested after both, so that it
            // covers the charge and the items together.
            Currencies.Charge(CurrencyID.Premium, cost);
            AwardBundleContents();
            HWSaveLoad.SaveSoon();
        }
        else
        {
            Currencies.ShowNotEnoughPremiumCurrency();
        }

        Hide();
    }

    public void AwardBundleContents()
    {
        if (_bundle is not null)
            Award(_bundle);
    }

    private void ShowItems(List<KeyValuePair<string, int>> itemsAndQuantity)
    {
        // Runs over the cards, not the kinds: with five cards and three kinds the last two are
        // hidden, while kinds beyond the number of cards are not drawn.
        for (var i = 0; i < names.Count; i++)
        {
            names[i].SceneObject.Parent!.Active = i < itemsAndQuantity.Count;
            if (i >= itemsAndQuantity.Count)
                continue;

            var (kind, count) = itemsAndQuantity[i];
            names[i].Text = count > 1 ? OfferTexts.Counted(OfferTexts.NameOf(kind), count) : OfferTexts.NameOf(kind);
            DrawnObject.CreateIcon_ForView(kind, drawnObjectIcons[i], anchorToBottomOfBounds: false);
        }
    }
}
