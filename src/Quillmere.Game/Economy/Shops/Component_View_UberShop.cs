/*
 * Holds the shops as tabs, opens and closes their menus and shows the pips and the countdown. Show
 * refreshes the counts, picks a tab that is active and hands it to Select, which marks the tab and
 * has SetTabActive hide the other shops and open the right menu. Which tabs are active and what
 * their pips say comes mostly from tallies kept by the shop menus, so those must be up to date
 * first. The tabs for gems and offers never become the current tab, so the window comes back to
 * the last real shop. TabButtons must be in the order of the tab constants.
 */
using Quillmere.DevTools;
using Quillmere.Devices;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Saves;
using Quillmere.Services;

namespace Quillmere.Economy;

/// <summary>The window that holds all shops as tabs.</summary>
public sealed class Component_View_UberShop : Component
{
    // The last two open windows of their own, and return to this one.
    public const int TimedTab = 0, EggTab = 1, ChestTab = 2, BuildTab = 3, GemTab = 4, OfferTab = 5;

    public List<Component_View_UberShop_Tab> TabButtons = [];
    public Label RivuCountdownText = null!;
    public Label rivuTimeText = null!;

    /// <summary>Says that purchases are switched off.</summary>
    public SceneObject lockIcon = null!;

    private static Component_View_UberShop? _instance;

    /// <summary>
    /// Set by a tap on a tab and cleared in the next step, which then ignores the back button.
    /// </summary>
    private bool _wasTabJustClicked;
    private int _secondsShown;

    public static Component_View_UberShop? Instance => _instance.OrNone();

    /// <summary>The shop that the window opens with next time.</summary>
    public static int currentTabIndex { get; private set; }

    protected override void OnCreate()
    {
        _instance = this;
        for (var i = 0; i < TabButtons.Count; i++)
        {
            // Each handler needs its own copy: the loop variable is shared, and by the time of a
            // tap it would equal TabButtons.Count for all of them.
            var index = i;
            TabButtons[i].Get<Button>()!.Tapped = () => OnTabClicked(index);
            SetTabActive(i, isActive: false);
        }
    }

    protected override void OnEnable()
    {
        Game.NumAndroidBackButtonHandlersShowing++;
        RivuCountdownText.Text = ScriptLocalization.Get("Dialogs/Smart_Timed_Shop_Rivu_SpeechNewIn");
        // No time from zero up gives -1, so the first step after opening writes the text.
        _secondsShown = -1;
    }

    protected override void OnStep()
    {
        ShowCountdown();
        if (_wasTabJustClicked)
        {
            _wasTabJustClicked = false;
        }
        else if (Game.AndroidBackButtonOrESCPressed)
        {
            // Otherwise a simulated press would stay set after it has been acted on.
            ConsoleCommands.TEST_SimulateAndroidBackButtonPress = false;
            CloseShopClicked();
        }
    }

    /// <summary>
    /// Takes back what OnEnable added, without going below zero.
    /// </summary>
    protected override void OnDisable() =>
        Game.NumAndroidBackButtonHandlersShowing = Math.Max(Game.NumAndroidBackButtonHandlersShowing - 1, 0);

    /// <summary>
    /// Gems and offers are always active, which the search in Show relies on to end. A missing game
    /// or quest manager counts as not enabled.
    /// </summary>
    public static bool GetIsActiveAtIndex(int index) => index switch
    {
        TimedTab => Game.InAHomeArea && Component_View_TimedShopMenu.smartTimedShopIds.Count > 0
            && Game.Instance?.DailyQuestManager?.IsEnabled() == true,
        EggTab => Component_View_ShopMenu.IsEggShopActive,
        ChestTab => Component_View_ShopMenu.IsShopActive,
        BuildTab => Component_View_BuildMenu.IsBuildShopActive,
        _ => index is GemTab or OfferTab,
    };

    /// <summary>What the player can afford there.</summary>
    public static int GetPipCountAtIndex(int index) => !GetIsActiveAtIndex(index) ? 0 : index switch
    {
        TimedTab => Component_View_TimedShopMenu.TimedShopCount,
        EggTab => Component_View_ShopMenu.EggShopCount,
        ChestTab => Component_View_ShopMenu.ShopCount,
        BuildTab => Component_View_BuildMenu.BuildShopCount,
        _ => 0,
    };

    /// <summary>
    /// The check for an active tab comes first because a tally can be out of date: the timed shop
    /// doesn't refresh its own away from home, and its old count would show there.
    /// </summary>
    public static int GetNewItemCountAtIndex(int index) => !GetIsActiveAtIndex(index) ? 0 : index switch
    {
        TimedTab => Component_View_TimedShopMenu.TimedShopNewItemCount,
        EggTab => Component_View_ShopMenu.EggShopReadyToUnlockCount,
        ChestTab => Component_View_ShopMenu.ShopReadyToUnlockCount,
        BuildTab => Component_View_BuildMenu.BuildShopUnlockCount,
        _ => 0,
    };

    /// <summary>Whole days are left out.</summary>
    public static string FormatTime(TimeSpan timeSpan) => ShortTime.Format(
        timeSpan - TimeSpan.FromDays(timeSpan.Days), units: timeSpan.TotalHours >= 1 ? 3 : timeSpan.TotalMinutes >= 1 ? 2 : 1);

    public void Show()
    {
        NativeRefral.openedOtherToptips = true; // tips wait
        SceneObject.Active = true;
        // Must come before the tabs are judged, since GetIsActiveAtIndex reads stored tallies.
        Currencies.UpdateShopPips();
        RefreshAllPips();
        var index = GetIsActiveAtIndex(currentTabIndex) ? currentTabIndex : 0;
        // Ends at GemTab at the latest. If the last tab is closed and only the egg shop is active,
        // the index goes from 0 to 1.
        while (!GetIsActiveAtIndex(index))
            index++;
        Select(index);
        lockIcon.Active = !Game.CanMakePurchase;
        // GetIsActiveAtIndex says yes to this tab even without offers, so the button itself is
        // hidden.
        TabButtons[OfferTab].SceneObject.Active = HWServices.GetCRMOfferService().GetOffers().Count > 0;
    }

    public void ShowEggShop() => OnTabClicked(EggTab);

    public void OnTabClicked(int tabIndex)
    {
        _wasTabJustClicked = true;
        // A second tap on the current shop does nothing, while gems and offers can be tapped
        // again, as they are never current.
        if (GetIsActiveAtIndex(tabIndex) && tabIndex != currentTabIndex)
            Select(tabIndex);
    }

    public void SetTabActive(int index, bool isActive)
    {
        // Gems and offers can be unmarked but are never marked, so the mark stays on the shop
        // behind them.
        if (!isActive || index < GemTab)
            TabButtons[index].SetSelected(isActive);
        if (!isActive)
            return;

        // Checked before the shops are hidden, so the open shop is still there behind the notice.
        if (index == GemTab && !Game.CanMakePurchase)
        {
            var notice = ModalGeneric1ButtonDefinition.Presets.Simple1Button(
                ScriptLocalization.Get("Script/Dialog_PurchaseFail_NoPurchaseMode_Title"),
                ScriptLocalization.Get("Script/Dialog_PurchaseFail_NoPurchaseMode_Body"));
            PopupManager.Show(notice, PopupAdditionMode.STACK);
            return;
        }

        HideShops();
        switch (index)
        {
            case TimedTab:
                Component_View_TimedShopMenu.MenuButtonPressed();
                // Stored before the pips are updated, because the timed shop's tally reads it to
                // decide whether its goods are new.
                HWServices.GetDB().SetBool(Component_View_TimedShopMenu.SeenKey, true, flush: true);
                Currencies.UpdateShopPips();
                break;
            case EggTab: Component_View_ShopMenu.ShopMenuButtonPressed(ShopButtonID.EggShop); break;
            case ChestTab: Component_View_ShopMenu.ShopMenuButtonPressed(ShopButtonID.ChestShop); break;
            case BuildTab: Component_View_BuildMenu.BuildMenuButtonPressed(); break;
            case GemTab: Component_View_PremiumCurrencyMenu.TriggerMenu(isRevealedFromShop: true, isRevealedFromCRMOffer: false); break;
            case OfferTab: Component_View_CRMOfferMenu.TriggerMenu(isRevealedFromShop: true); break;
        }
    }

    public void RefreshAllPips()
    {
        for (var i = 0; i < TabButtons.Count; i++)
        {
            TabButtons[i].SetIsDisabled(!GetIsActiveAtIndex(i));
            TabButtons[i].ShowCounts(GetPipCountAtIndex(i), GetNewItemCountAtIndex(i) > 0);
        }
    }

    public void CloseShopClicked()
    {
        NativeRefral.openedOtherToptips = false;
        HWSaveLoad.SaveSoon();
        SceneObject.Active = false;
        CameraManager.Instance?.SetCameraCenterOffset(0, 0, 0, 0); // what was bought comes back from above the window
        HideShops();
    }

    internal static void Reset() => (_instance, currentTabIndex) = (null, TimedTab);

    private static void HideShops()
    {
        Component_View_ShopMenu.Hide();
        Component_View_BuildMenu.HideBuildMenu();
        Component_View_TimedShopMenu.HideTimedShopMenu();
    }

    private void Select(int index)
    {
        if (index < GemTab)
        {
            // The old tab is unmarked first. When the window reopens on the same tab, the other
            // order would leave it unmarked.
            SetTabActive(currentTabIndex, isActive: false);
            currentTabIndex = index;
        }

        SetTabActive(index, isActive: true);
    }

    /// <summary>Only where Rivu is: asking for her time when it is up loads the level anew.</summary>
    private void ShowCountdown()
    {
        // An active timed tab also proves that the game and its quest manager exist, which the
        // lines below depend on.
        var hasCountdown = RivuCountdownText.SceneObject.Active = rivuTimeText.SceneObject.Active = GetIsActiveAtIndex(TimedTab);
        if (!hasCountdown)
            return;

        var left = Game.Instance!.DailyQuestManager!.GetTimeRemaining();
        // The text is written only when the whole second changes: 61.9 and 61.2 both give 61, so
        // the second of them writes nothing.
        if ((int)left.TotalSeconds != _secondsShown)
            (_secondsShown, rivuTimeText.Text) = ((int)left.TotalSeconds, FormatTime(left));
    }
}
