using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Levels;

namespace Quillmere.Economy;

// What the player sees of the ledger: marks on the buttons of the shops, and the way to more gems.
public static partial class Currencies
{
    /// <summary>A price that the player can pay.</summary>
    public static readonly Colour Color_CurrencyText = new(1, 0.929f, 0.353f, 1);

    public static readonly Colour Color_CurrencyTextUnaffordable = new(1, 0.075f, 0.129f, 1);

    private static bool IsPlaying => Game.Instance?.CurrentLevel is { m_state: not LevelStateID.Complete };

    /// <summary>The icon beside a price.</summary>
    public static string PictureOf(CurrencyID currency) => currency switch
    {
        CurrencyID.Premium => "icon-gem",
        CurrencyID.Stone => "icon-stone",
        CurrencyID.Energy => "icon-energy",
        _ => "icon-coin",
    };

    /// <summary>Shows how many things the player can afford.</summary>
    public static void UpdateShopPips()
    {
        if (!IsPlaying || Game.Instance!.m_currentScene == SceneID.Scene_WorldMap)
            return;

        Component_View_ShopMenu.RefreshShopCountButtonAndPips();
        Component_View_BuildMenu.RefreshBuildCountButtonAndPips();
        Component_View_TimedShopMenu.RefreshCountButtonAndPips();
    }

    /// <summary>Reminds a player whose store is full of what it can be spent on.</summary>
    public static void UpdateShopBanners()
    {
        if (!IsPlaying || !Game.InAHomeArea || !InLevel_UIEventHandler.Exists)
            return;

        var hud = InLevel_UIEventHandler.Instance;
        if (IsFull(CurrencyID.Emblems))
            hud.Obj_EggButtonSpendBannerTransitioner?.Show();
        if (IsFull(CurrencyID.Stone))
            hud.Obj_BuildButtonSpendBannerTransitioner?.Show();
    }

    /// <summary>Says that gems are missing, and leads on to the shop for them.</summary>
    /// <param name="openUberShopAfterComplete">The player comes from the camp's shop and returns to it.</param>
    /// <param name="openCRMOfferAfterComplete">The same for a special offer.</param>
    public static void ShowNotEnoughPremiumCurrency(bool openUberShopAfterComplete = false, bool openCRMOfferAfterComplete = false)
    {
        (_ledger.ReturnsToShop, _ledger.ReturnsToOffer) = (openUberShopAfterComplete, openCRMOfferAfterComplete);
        var dialog = Game.CanMakePurchase
            ? ModalGeneric1ButtonDefinition.Presets.Simple1Button(
                ScriptLocalization.Get("Script/Dialog_NotEnoughGems_Title"),
                ScriptLocalization.Get("Script/Dialog_NotEnoughGems_Body"),
                ScriptLocalization.Get("Script/Button_Hail"),
                obscureScreen: true,
                modalClosedCallback: NotEnoughPremiumCurrency_ModalClosedCallback,
                confirmCallback: null)
            : ModalGeneric1ButtonDefinition.Presets.Simple1Button(
                ScriptLocalization.Get("Script/Dialog_CannotSpendGemsChild_Title"),
                ScriptLocalization.Get("Script/Dialog_CannotSpendGemsChild_Body"));
        PopupManager.Show(dialog, PopupAdditionMode.STACK);
    }

    public static void NotEnoughPremiumCurrency_ModalClosedCallback()
    {
        Component_View_PremiumCurrencyMenu.TriggerMenu(_ledger.ReturnsToShop, _ledger.ReturnsToOffer);
        if (_ledger.ReturnsToShop)
            Stage.Current.Find<Component_View_UberShop>()?.CloseShopClicked();
    }

    private static void RefreshHud()
    {
        UpdateShopPips();
        UpdateShopBanners();
    }

    private static void TryRefreshHud()
    {
        try
        {
            RefreshHud();
        }
#pragma warning disable CA1031 // a broken badge must not cut off a purchase between its charge and its goods
        catch (Exception exception)
#pragma warning restore CA1031
        {
            CrashReporter.RecordCustomException("Handled Ex: " + exception.GetType().Name, exception.Message, exception.StackTrace);
        }
    }
}
