/*
 * Opens the gem shop when tapped, unless purchases are refused or its menu is already active, and
 * shows a lock while the game cannot make purchases.
 */
using Quillmere.Devices;
using Quillmere.Engine;
using Quillmere.Flow;

namespace Quillmere.Economy;

/// <summary>The bar of gems as a button.</summary>
public sealed class Component_View_PremiumPurchaseButton : Component
{
    public SceneObject m_purchaseLockIcon = null!;

    protected override void OnEnable() => m_purchaseLockIcon.Active = !Game.CanMakePurchase;

    /// <summary>
    /// Calls OnEnable by hand, because a button that is already enabled would not read
    /// Game.CanMakePurchase again. Without a button on the stage nothing happens.
    /// </summary>
    public static void UpdateStatusForCurrentNoPurchaseMode() => Stage.Current.Find<Component_View_PremiumPurchaseButton>()?.OnEnable();

    public void Event_Tapped()
    {
        if (OfferTexts.RefusesPurchases() || Component_View_PremiumCurrencyMenu.s_menu is { Active: true })
            return;

        Component_View_PremiumCurrencyMenu.TriggerMenu(isRevealedFromShop: false, isRevealedFromCRMOffer: false);
        NativeRefral.openedOtherToptips = true;
    }

    /// <summary>The button is in the shop.</summary>
    public static void Event_RefillEnergyTapped() => Currencies.ShowRefillEnergyDialog();
}
