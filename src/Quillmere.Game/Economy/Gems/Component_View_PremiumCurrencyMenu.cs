using System.Linq;
using Quillmere.Analytics;
using Quillmere.Analytics.GameEvents;
using Quillmere.Boards;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Market.Purchasing;

namespace Quillmere.Economy;

/// <summary>The shop for gems. The map and the levels each have its window; its cards are made when it first opens in a scene.</summary>
public sealed class Component_View_PremiumCurrencyMenu : Component
{
    private const string QuizCard = "View_PremiumMenu_Scroll_Item_Quiz";

    public Button Refill = null!;

    private static Menu _menu = new();

    /// <summary>The window, once it has been opened in this scene.</summary>
    public static SceneObject? s_menu => _menu.Transition.OrNone()?.SceneObject;

    public static bool IsShowing => _menu.Transition.OrNone() is { IsShowing: true };

    public static List<Component_View_PremiumMenuScrollItem> View_MenuItems => _menu.Cards;

    public static bool payerOrdered => _menu.IsPayerOrdered;

    public static bool isRevealedViaShop => _menu.ReturnsToShop;

    public static bool isRevealedViaCRMOffer => _menu.ReturnsToOffer;

    protected override void OnEnable()
    {
        AnalyticsManager.Instance.VisitShopEvent(AnalyticeInitializing.GetCurrencyParameters());
        PurchaseManager.ReportPayment(PaymentState.ShopOpen_1);
        Refill.Reason = ScriptLocalization.Get("Script/Dialog_Energy_Full");
    }

    protected override void OnStart() => Get<Component_View_CloseWithExternalTap>()?.Event_ToCallWhenHideIsActivated = ReturnToOffer;

    protected override void OnStep()
    {
        if (Refill.IsUsable == Currencies.IsFull(CurrencyID.Energy))
            Refill.IsUsable = !Refill.IsUsable;
    }

    public static void TriggerMenu(bool isRevealedFromShop, bool isRevealedFromCRMOffer)
    {
        if (Stage.Current.IsEnding || Game.IsChangingScenes) // a dialog that leads here has gone with its scene
            return;

        if (IsShowing) // perhaps behind the offer that leads here; it also leads back to where the player came from before
        {
            _menu.ReturnsToShop |= isRevealedFromShop;
            _menu.ReturnsToOffer |= isRevealedFromCRMOffer;
            return;
        }

        if (s_menu is null)
        {
            if (OfferHud.PartsOf(OfferHud.Map?.PremiumMenu_Menu ?? OfferHud.Level?.PremiumMenu_Menu) is not { } parts)
                return;
            _menu = new Menu { Transition = parts.Transition, Grid = parts.Grid };
        }

        (_menu.ReturnsToShop, _menu.ReturnsToOffer) = (isRevealedFromShop || OfferHud.OpenShop is not null, isRevealedFromCRMOffer);
        _menu.Transition!.Show();
        if (InnerMetrics.IsPayer && !payerOrdered)
            DestroyAllMenuItems();
        if (View_MenuItems.Count == 0)
            AddAllMenuItems();
        else
            UpdateMenuItemState();

        AudioManager.Instance.Play(AudioManager.Instance.SFX_OpenSpecialMenu);
        OfferHud.OpenShop?.CloseShopClicked();
    }

    /// <summary>The player comes back to where they came from. A shop that isn't open leads nowhere.</summary>
    public static void HideMenu()
    {
        if (_menu.Transition.OrNone() is not { IsShowing: true } transition)
            return;

        transition.Hide();
        if (isRevealedViaShop)
            OfferHud.Level?.UberShop.Show();
        ReturnToOffer();
    }

    /// <summary>Makes way for a dialog, after which the shop comes back as it was.</summary>
    public static Action StepAside()
    {
        if (_menu.Transition.OrNone() is not { IsShowing: true } transition)
            return static () => { };

        transition.Hide();
        return static () => TriggerMenu(isRevealedViaShop, isRevealedViaCRMOffer);
    }

    public static void SceneChangeCleanup() => Reset();

    public static void AddAllMenuItems()
    {
        _menu.IsPayerOrdered = InnerMetrics.IsPayer;
        var packs = PremiumCurrencyPackDefinition.Definitions.FindAll(
            static pack => pack.IsCurrencyPack && !Component_View_PremiumMenuScrollItem.IsSoldOut(pack));
        if (InnerMetrics.IsPayer)
            packs = [.. packs.Order(Comparer<PremiumCurrencyPackDefinition>.Create(Comparer_SortHighToLow))];
        var firstPack = packs.FindIndex(static pack => pack.SaveID != PremiumCurrencyPackDefinition.DailyPassID);
        if (firstPack >= 0 && PurchaseManager.EnableQuizPack && PurchaseManager.premiumPackOffer is { } offer)
            packs.Insert(firstPack, offer);

        foreach (var pack in packs)
        {
            var template = pack.IsOfferQuiz ? QuizCard : PrefabDB.kPrefabName_View_PremiumMenuScrollItem;
            var card = Stage.Current.Templates.Create(template, _menu.Grid!.SceneObject)!.Get<Component_View_PremiumMenuScrollItem>()!;
            (card.SceneObject.Name, card.isQuizItem) = (pack.EngineID, pack.IsOfferQuiz);
            card.SetInfo(pack, View_MenuItems.Count, message: "");
            View_MenuItems.Add(card);
        }
    }

    public static void DestroyAllMenuItems() => OfferHud.Discard(View_MenuItems);

    public static void UpdateMenuItemState()
    {
        foreach (var card in View_MenuItems)
        {
            card.SceneObject.Active = !card.isQuizItem || PurchaseManager.EnableQuizPack;
            card.UpdateAfterMenuReopened();
        }
    }

    /// <summary>For those who have paid before: subscriptions, then the dearest first.</summary>
    public static int Comparer_SortHighToLow(PremiumCurrencyPackDefinition pack1, PremiumCurrencyPackDefinition pack2) =>
        (!pack1.IsSubscription, -pack1.Cost, pack1.LimitToOne).CompareTo((!pack2.IsSubscription, -pack2.Cost, pack2.LimitToOne));

    public void HideMenuViaCloseButton() => HideMenu();

    public void RefillEnergy() => Component_View_PremiumPurchaseButton.Event_RefillEnergyTapped();

    internal static void Reset() => _menu = new();

    /// <summary>Always, for a notice that leads here may close in the same frame, too late to say so. Only a waiting offer minds.</summary>
    private static void ReturnToOffer() => OfferHud.ServerOffer?.CloseShopClicked();

    private sealed class Menu
    {
        public readonly List<Component_View_PremiumMenuScrollItem> Cards = [];
        public Component_View_UITransition? Transition;
        public Grid? Grid;
        public bool IsPayerOrdered;
        public bool ReturnsToShop;
        public bool ReturnsToOffer;
    }
}
