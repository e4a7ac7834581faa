/*
 * Turns button presses into calls on the level's HUD and holds no state of its own. The build,
 * chest and egg buttons share one guarded path through OpenShop, while the others call the HUD
 * directly. The booster buttons only report an error.
 */
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Engine;

namespace Quillmere.Interface;

/// <summary>What buttons anywhere in a level can be bound to, to open the shops and books of its HUD.</summary>
public sealed class Component_UIButtonEventHandler : Component
{
    private const int DragonPowerForSecondLand = 4;

    /// <summary>
    /// Looked up anew on each use, so no HUD is held here from one press to the next.
    /// </summary>
    private static InLevel_UIEventHandler Hud => InLevel_UIEventHandler.Instance;

    public void BuildButton_Pressed() => OpenShop(Component_View_UberShop.BuildTab);

    public void ShopButton_Pressed() => OpenShop(Component_View_UberShop.ChestTab);

    public void EggShopButton_Pressed() => OpenShop(Component_View_UberShop.EggTab);

    public void EggBankButton_Pressed() => Hud.ShowEggBank();

    public void DragonBookButton_Pressed() => Hud.ShowDragonBook();

    public void GachaButton_Pressed()
    {
        Reports.Info("Gacha button pressed");
        Hud.OpenGacha();
    }

    public void Event_TimedOffer_Pressed() => Hud.OpenEventTimedOffer();

    /// <summary>
    /// The comparison is strict: a total power of 4 passes false, 4.5 or 5 passes true.
    /// </summary>
    public void Land2TimedOffer_Pressed() => Hud.ShowPremiumLand2TimedOffer(DrawnObject.TotalDragonPower > DragonPowerForSecondLand);

    /// <summary>
    /// Unlike OpenShop, this neither checks the HUD's shop button nor picks a tab.
    /// </summary>
    public void UberShop_Buton_Pressed() => Hud.ShowUberShop();

    public void BoosterShovel_Pressed() => RefuseBooster();

    public void BoosterBomb_Pressed() => RefuseBooster();

    public void BoosterSwapper_Pressed() => RefuseBooster();

    /// <summary>Only where there is a shop: stone also fills up in levels.</summary>
    private static void OpenShop(int tab)
    {
        if (!Hud.UberShopButton.SceneObject.Active)
            return;

        // The shop is shown first and the tab picked after, so the requested tab is applied last.
        Hud.ShowUberShop();
        Hud.UberShop.OnTabClicked(tab);
    }

    private static void RefuseBooster() => Reports.Error("Competition events are deprecated!");
}
