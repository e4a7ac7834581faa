/*
 * Sets up scenes that show the windows about coins, stone, energy and gems. Each method gets a
 * stage at the place named in its attribute, sets the amounts the window depends on, and then
 * opens it by a tap or by a direct call.
 */
using Quillmere.Economy;
using Quillmere.Flow;

namespace Quillmere.Tests.Economy;

internal static class LedgerSamples
{
    [Sample(Place.Camp)]
    public static void Coins(ScreenStage stage)
    {
        // The cap goes up first, so that 3234 lies within it.
        Currencies.MakeSureCapIsAtLeast(CurrencyID.Emblems, 5000);
        Currencies.Emblems = 3234;
        stage.Run(seconds: 4);
        stage.Tap("Bar_Coins");
    }

    [Sample(Place.Camp)]
    public static void Stone(ScreenStage stage) => stage.Tap("Bar_Stone");

    [Sample(Place.Level)]
    public static void Energy(ScreenStage stage)
    {
        Currencies.Energy = 3;
        stage.Tap("Bar_Energy");
    }

    [Sample(Place.Map)]
    public static void EnergyFull(ScreenStage stage) => stage.Open("ModalEnergyWorldMap");

    [Sample(Place.Map)]
    public static void NotEnoughEnergy(ScreenStage stage)
    {
        // Nothing is held, so the two points asked for below are really lacking.
        Currencies.Energy = 0;
        Currencies.ShowNotEnoughEnergyDialog(energyNeeded: 2);
        stage.Settle();
    }

    [Sample(Place.Map)]
    public static void ShortcutToCamp(ScreenStage stage)
    {
        Game.Instance!.m_mostRecentHomeID = Globals.k_homeLevelID;
        Currencies.Event_BuyEnergyCancelledAfterNotEnoughEnergyDialog();
        stage.Settle();
    }

    [Sample(Place.Camp)]
    public static void NotEnoughGems(ScreenStage stage)
    {
        Currencies.ShowNotEnoughPremiumCurrency();
        stage.Settle();
    }
}
