/*
 * Brings a stage to the dialogs around the settings and the dragons, starting from the map or the
 * camp that the attribute names. Samples build on one another: the ways out begin with the opened
 * settings, and both dragon samples hatch a dragon first. Tests call Hatch and FirstDragon as
 * well, so a change to either moves their starting point.
 */
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Interface;

namespace Quillmere.Tests.Interface;

internal static class SettingsSamples
{
    [Sample(Place.Map)]
    public static void Settings(ScreenStage stage) => stage.Tap("SettingsButton");

    /// <summary>With a store, and with all that lies outside the game.</summary>
    [Sample(Place.Map)]
    public static void WaysOut(ScreenStage stage)
    {
        Settings(stage);
        stage.Settle();
        foreach (var link in stage.Widget("Links").Children)
            link.Active = true;
    }

    [Sample(Place.Map)]
    public static void Battery(ScreenStage stage) => stage.Open("ModalBattery");

    [Sample(Place.Map)]
    public static void Language(ScreenStage stage) => stage.Open("ModalLanguageChooser");

    [Sample(Place.Map)]
    public static void PurchaseLock(ScreenStage stage) => stage.Open("ModalChildMode");

    [Sample(Place.Map)]
    public static void PurchaseCode(ScreenStage stage)
    {
        stage.Open("ModalChildModeToggle");
        // Okay is not tapped, so the dialog stays open with two digits entered.
        stage.Tap("Key4");
        stage.Tap("Key7");
    }

    [Sample(Place.Camp)]
    public static void FirstDragon(ScreenStage stage)
    {
        Hatch(stage);
        InLevel_UIEventHandler.Instance.PlayFirstDragonAnimation();
        stage.Settle();
    }

    [Sample(Place.Camp)]
    public static void DragonName(ScreenStage stage) =>
        stage.Open(new SetDragonNamePopupDefinition(isFirstDragon: true, Hatch(stage), null));

    public static Monster Hatch(ScreenStage stage)
    {
        var dragon = (Monster)DrawnObject.Create("Dragon_Crimson_1_Root")!;
        stage.Run(seconds: 0.2f);
        return dragon;
    }
}
