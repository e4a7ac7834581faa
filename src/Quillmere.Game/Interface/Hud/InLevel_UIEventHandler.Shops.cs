/*
 * Opens the shop window and sums up its tabs on the shop button. ShowUberShop first puts away the
 * help arrow and, during the matching lesson, the grid, and only then looks whether the window is
 * open already. RefreshUberShop collects the counts of the tabs and passes them on to the window
 * and the button.
 */
using Quillmere.Backend.RemoteConfig;
using Quillmere.Economy;
using Quillmere.Effects;
using Quillmere.Engine.Widgets;
using Quillmere.Levels;
using Quillmere.Services;

namespace Quillmere.Interface;

// The shop: its button, its window, and the panels of its tabs.
public sealed partial class InLevel_UIEventHandler
{
    public Component_View_UberShop UberShop = null!;

    public Widget TimedShopMenu_Container = null!;
    public Widget TimedShopMenu_BG = null!;
    public Grid TimedShopMenu_Grid = null!;

    public Widget EggMenu_Container = null!;
    public Widget EggMenu_BG = null!;
    public Grid EggMenu_Grid = null!;

    public Widget ShopMenu_Container = null!;
    public Widget ShopMenu_BG = null!;
    public Grid ShopMenu_Grid = null!;

    public Widget BuildMenu_Container = null!;
    public Widget BuildMenu_BG = null!;
    public Grid BuildMenu_Grid = null!;

    /// <summary>
    /// The gem menu is held in a static field that may be null, which counts as not showing.
    /// </summary>
    public bool IsAnyShopShowing => UberShop.SceneObject.Active || Component_View_PremiumCurrencyMenu.s_menu is { Active: true };

    public void ShowUberShop()
    {
        const int StarsForShowcase = 65;
        const string ShowcaseKey = "has_legendary_showcase_shown";
        BouncingArrow.Disable(HelpArrowTypeID.ShopButton);
        if (EmberfoldAppConfig.CHALLENGE_LEVELS_ENABLED
            && Component_View_ShopMenu.Lesson == HWChallengeLevelController.TutorialState.ShowShopButton)
            Component_View_ShopMenu.ClearGrid(); // the lesson has a card of its own
        // Stands after the arrow and the grid, so both are cleared even when the window is already
        // open.
        if (UberShop.SceneObject.Active)
            return;

        UberShop.Show();
        // Reading the flag first means that it is written and flushed once, on the first opening
        // with 65 stars or more.
        if (LevelDataManager.TotalStarsEarned >= StarsForShowcase && !HWServices.GetDB().GetBool(ShowcaseKey, false))
            HWServices.GetDB().SetBool(ShowcaseKey, true, flush: true);
    }

    /// <summary>The button sums up what the tabs say.</summary>
    public void RefreshUberShop()
    {
        var (affordable, news) = (0, 0);
        // Stops before GemTab. Counts of 2, 0 and 1 give the button 3, while a single new item in
        // one tab is enough for its mark.
        for (var tab = 0; tab < Component_View_UberShop.GemTab; tab++)
        {
            affordable += Component_View_UberShop.GetPipCountAtIndex(tab);
            news += Component_View_UberShop.GetNewItemCountAtIndex(tab);
        }

        UberShop.RefreshAllPips();
        UberShopButton.SetPipStatus(affordable);
        UberShopButton.SetNewItemStatus(news > 0);
    }
}
