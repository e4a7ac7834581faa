/*
 * Shows each tab of the camp's shop in a state worth looking at: plain, with a ware ready to
 * unlock, or with Rivu's goods partly or wholly sold. ShopTests supplies the steps, and its Ware
 * helper returns the live definitions. Those and the saved entries are therefore changed before
 * the shop opens.
 */
using Quillmere.Economy;
using Quillmere.Services;

namespace Quillmere.Tests.Economy;

internal static class ShopSamples
{
    [Sample(Place.Camp)]
    public static void Eggs(ScreenStage stage) => stage.Tap("UberShopButton");

    [Sample(Place.Camp)]
    public static void Chests(ScreenStage stage)
    {
        // With a star already earned, a ware that needs one is ready to be unlocked by a tap, not
        // merely locked.
        ShopTests.EarnAStar(stage);
        ShopTests.Ware("Treasure_Chest_2").StarsToUnlock = 1;
        ShopTests.Ware("Dreamflower_2").Limit = 3;
        stage.Tap("UberShopButton");
        stage.Tap("ChestTab");
    }

    [Sample(Place.Camp)]
    public static void Buildings(ScreenStage stage)
    {
        stage.Tap("UberShopButton");
        stage.Tap("BuildTab");
    }

    [Sample(Place.Camp)]
    public static void Rivu(ScreenStage stage)
    {
        ShopTests.MeetRivu(stage);
        // Filling the count up to the sale limit marks the second ware as sold out without paying
        // for it.
        ShopSaveManager.SmartTimedShopEntries[1].m_timesPurchased = ShopSaveManager.SmartTimedShopEntries[1].m_saleLimit;
        ShopTests.Open(stage, "RivuTab");
    }

    [Sample(Place.Camp)]
    public static void Mystery(ScreenStage stage)
    {
        ShopTests.MeetRivu(stage);
        // The mystery opens only when the three wares before it are sold out.
        ShopSaveManager.SmartTimedShopEntries[..3].ForEach(static entry => entry.m_timesPurchased = entry.m_saleLimit);
        ShopTests.Open(stage, "RivuTab");
    }

    [Sample(Place.Camp)]
    public static void RivuWithOdds(ScreenStage stage)
    {
        // Set before the shop opens, so the Odds button is there for MysteryOdds to tap.
        HWServices.GetDB().SetBool(EFConsts.LOOT_BOX_INFO_ENABLED_FIELD, true, flush: false);
        Rivu(stage);
    }

    [Sample(Place.Camp)]
    public static void MysteryOdds(ScreenStage stage)
    {
        RivuWithOdds(stage);
        stage.Tap("Odds");
    }
}
