/*
 * Runs the list of offers through static methods that share one _menu, while the component on the
 * panel closes it on an outside tap and watches for ended offers. TriggerMenu finds the panel,
 * closes an open shop and fills the grid with cards. HideMenu closes it and may lead back to the
 * shop; StepAside only closes it. Reset forgets the panel when the scene changes.
 */
using Quillmere.Boards;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;
using Quillmere.Services;

namespace Quillmere.Economy;

/// <summary>The list of offers that the server has made. Its cards are made anew at each opening.</summary>
public sealed class Component_View_CRMOfferMenu : Component
{
    private static Menu _menu = new();

    public static bool isRevealedViaShop => _menu.ReturnsToShop;

    protected override void OnCreate() => Get<Component_View_CloseWithExternalTap>()?.Event_ToCallWhenHideIsActivated = HideMenu;

    protected override void OnEnable() => StartRoutine(DropEndedOffers());

    public static void TriggerMenu(bool isRevealedFromShop)
    {
        // The panel is looked up only when the remembered one is gone, on the map first and then
        // in the level; without either, nothing opens.
        if (!_menu.Transition.IsAlive())
        {
            if (OfferHud.PartsOf(OfferHud.Map?.CRMOffer_Menu ?? OfferHud.Level?.CRMOffer_Menu) is not { } parts)
                return;
            _menu = new Menu { Transition = parts.Transition, Grid = parts.Grid };
        }

        // Must be read before the next line closes the shop, or the way back to it could be lost.
        _menu.ReturnsToShop = isRevealedFromShop || OfferHud.OpenShop is not null;
        OfferHud.OpenShop?.CloseShopClicked();
        _menu.Transition!.Show();
        AudioManager.Instance.Play(AudioManager.Instance.SFX_OpenSpecialMenu);
        // The old cards go first, or each opening would add the same offers again.
        DestroyAllMenuItems();
        AddAllMenuItems();
    }

    /// <summary>Without offers the menu closes.</summary>
    public static void AddAllMenuItems()
    {
        foreach (var offer in HWServices.GetCRMOfferService().GetOffers())
        {
            var card = Stage.Current.Templates.Create(PrefabDB.kPrefabName_View_CRMShopMenuScrollItem, _menu.Grid!.SceneObject)!;
            _menu.Cards.Add(card.Get<Component_View_CRMShopMenuScrollItem>()!);
            _menu.Cards[^1].SetInfo(offer);
        }

        // Also reached from the routine below, when the last offer ends while the menu is open.
        if (_menu.Cards.Count == 0)
            HideMenu();
    }

    public static void DestroyAllMenuItems() => OfferHud.Discard(_menu.Cards);

    public static void HideMenu()
    {
        StepAside();
        if (isRevealedViaShop)
            OfferHud.Level?.UberShop.Show();
    }

    /// <summary>Closes without a return to the shop, which would lie over what comes next.</summary>
    public static void StepAside()
    {
        DestroyAllMenuItems();
        _menu.Transition.OrNone()?.Hide();
    }

    public static void SceneChangeCleanup() => Reset();

    public void CloseClicked() => HideMenu();

    internal static void Reset() => _menu = new();

    private static IEnumerator<Wait> DropEndedOffers()
    {
        while (true)
        {
            yield return Wait.Seconds(1);
            // True for an empty list, too, so a menu without cards isn't filled again. If one
            // card's offer has ended, all cards are made anew from the service's list.
            if (_menu.Cards.TrueForAll(static card => card.IsCurrent))
                continue;

            DestroyAllMenuItems();
            AddAllMenuItems();
        }
    }

    /// <summary>
    /// Held in one object, so that Reset drops the panel, its cards and the way back together.
    /// </summary>
    private sealed class Menu
    {
        public readonly List<Component_View_CRMShopMenuScrollItem> Cards = [];
        public Component_View_UITransition? Transition;
        public Grid? Grid;
        public bool ReturnsToShop;
    }
}
