/*
 * Sets up camp scenes for the quest ship, the egg bank and the dragon book, and leaves each in the
 * state to be looked at. The stage or the Collecting helpers first fill the camp or the bank, then
 * taps or direct calls open the view. The contents come first because the views are opened on what
 * is there.
 */
using static Quillmere.Progress.HWEggBankItemDefinition;

namespace Quillmere.Tests.Progress;

internal static class CollectionSamples
{
    [Sample(Place.Camp)]
    public static void Ship(ScreenStage stage) => stage.CallRivu(wanted: 5, inCamp: 2);

    [Sample(Place.Camp)]
    public static void ShipWithSign(ScreenStage stage)
    {
        // The count is set on the quest before the popup opens, so the sign starts at 2 of 5.
        stage.CallRivu(wanted: 5, inCamp: 2).collectedItemCount = 2;
        Collecting.Quests.OnQuestPopupOpen();
        stage.Settle();
    }

    [Sample(Place.Camp)]
    public static void EggBank(ScreenStage stage)
    {
        Collecting.FillBank("Dragon_Saffron_0", "Dragon_Crimson_0", DecisionEgg, InitialEgg);
        stage.Tap("Egg_Bank");
    }

    [Sample(Place.Camp)]
    public static void Decision(ScreenStage stage)
    {
        Collecting.FillBank(DecisionEgg);
        stage.Tap("Egg_Bank");
        stage.Tap("EggList/TapLabel");
        // Stops after the choice is tapped; OkayButton is left alone, so the choice is not yet
        // submitted.
        stage.Tap("Choice2");
        stage.Settle();
    }

    [Sample(Place.Camp)]
    public static void DragonBook(ScreenStage stage)
    {
        stage.ClearLand();
        stage.PutMany("Dragon_Crimson_0", 3);
        foreach (var kind in (string[])["Grass_2_Root", "Sumac_0", "Pomegranate_1_Root", "Saffron_0"])
            stage.Put("Dragon_" + kind);
        // One name is left empty, so the book is also seen with a dragon that has none.
        foreach (var (age, name) in ((int, string)[])[(1, "Pip"), (2, ""), (4, "Shirin")])
            stage.Put($"Dragon_Saffron_{age}_Root").AsMonster!.FirstName = name;
        stage.OpenBook().GetTab("Chains/Saffron")!.OnTap();
        stage.Settle();
    }

    [Sample(Place.Camp)]
    public static void DragonBookMerging(ScreenStage stage)
    {
        stage.ClearLand();
        stage.PutMany("Dragon_Crimson_0", 3);
        stage.PutMany("Dragon_Crimson_3_Root", 2);
        stage.OpenBook();
    }

    [Sample(Place.Camp)]
    public static void DragonBookEmpty(ScreenStage stage)
    {
        stage.ClearLand();
        stage.OpenBook();
    }
}
