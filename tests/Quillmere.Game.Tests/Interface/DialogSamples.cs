/*
 * Brings dialogs and panels of the game to the screen, filled with fixed data, for tests that need
 * to see them. Each method marked Sample names the place in which it has to run and gets a
 * ScreenStage standing there; some open a definition through the stage, others call the game's own
 * panels. Discover and FillHampers prepare static game state first, and the small members at the
 * end supply things, texts and objects made from templates. Nothing is asserted here.
 */
using System.Linq;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Levels;
using Quillmere.Progress;
using Quillmere.Services;

namespace Quillmere.Tests.Interface;

internal static class DialogSamples
{
    /// <summary>
    /// Terms are turned into text here, because the preset is handed finished strings.
    /// </summary>
    [Sample(Place.Map)]
    public static void NoticeWithThing(ScreenStage stage) => stage.Open(ModalGeneric1ButtonDefinition.Presets.Simple1Button(
        Text("Script/DragonPower"), Text("Script/Dialog_DragonPowerInfo_Body"), Text("Script/Button_Okay"),
        true, Dragon, true, null, null));

    /// <summary>
    /// The same preset name with three body texts in place of one; the number of arguments picks
    /// the overload.
    /// </summary>
    [Sample(Place.Map)]
    public static void NoticeInThreeParts(ScreenStage stage) => stage.Open(ModalGeneric1ButtonDefinition.Presets.Simple1Button(
        Text("Script/DragonPower"), Text("LoadText/Load_0"), Text("LoadText/Load_1"), Text("LoadText/Load_2"), Text("Script/Button_Okay"),
        true, Dragon, false, null, null));

    /// <summary>
    /// Joins eight load texts, Load_0 to Load_7, with blank lines between them to get a body long
    /// enough to scroll.
    /// </summary>
    [Sample(Place.Map)]
    public static void LongNotice(ScreenStage stage) => stage.Open(ModalGeneric1ButtonDefinition.Presets.Scrollable1Button(
        Text("Settings/Hints"), string.Join("\n\n", Enumerable.Range(0, 8).Select(static i => Text($"LoadText/Load_{i}")))));

    /// <summary>
    /// Calls the game's own method, so the stage parameter is unused. It stays because samples
    /// share one signature.
    /// </summary>
    [Sample(Place.Map)]
    public static void Question(ScreenStage stage) => Game.Instance!.ShowPreRateDialog();

    [Sample(Place.Level)]
    public static void QuestionWithThing(ScreenStage stage) => stage.Open(ModalGeneric2ButtonDefinition.Presets.Simple2Button(
        Text("Script/Android_BackExitConfirm_Header"), Text("Script/Android_BackExitConfirm_Body"), Text("Script/ChallengeExit_Stay"),
        Text("Script/Button_Exit"), null, null, null, true, true, Dragon, true));

    /// <summary>
    /// The callback is empty, so confirming the purchase in a sample buys nothing.
    /// </summary>
    [Sample(Place.Camp)]
    public static void Purchase(ScreenStage stage) => stage.Open(ModalDialogDefinition.Presets.PurchaseConfirmation(
        Text("Script/UnlockAsk"), Chest.DescriptionShort_Base, CurrencyID.Premium, 35, true, Chest, true, static () => { }, null));

    /// <summary>
    /// 12480 Emblems is far beyond the base storage of 500 in the sheet. Unlike the sample above,
    /// this one passes no thing to show.
    /// </summary>
    [Sample(Place.Camp)]
    public static void PurchaseTooDear(ScreenStage stage) => stage.Open(ModalDialogDefinition.Presets.PurchaseConfirmation(
        Text("Script/UnlockAsk"), Chest.DescriptionShort_Base, CurrencyID.Emblems, 12480, true, null, false, static () => { }, null));

    /// <summary>
    /// The price is a ready text here and not an amount of a currency.
    /// </summary>
    [Sample(Place.Camp)]
    public static void StarterPack(ScreenStage stage) => stage.Open(ModalDialogDefinition.Presets.StarterPackPurchaseConfirmation(
        Text("Script/UnlockAsk"), Chest.DescriptionShort_Base, "$1.99", true, Chest, true, static () => { }, null));

    /// <summary>
    /// Two messages directly after each other, so the second arrives while the first is fresh.
    /// Toast is given terms and not translated texts.
    /// </summary>
    [Sample(Place.Map)]
    public static void Toast(ScreenStage stage)
    {
        MessageTavin.Toast("FieldNameEmpty");
        MessageTavin.Toast("Script/Purchase_CannotAfford");
    }

    /// <summary>
    /// Place.Map is required, since the panel belongs to the world map's event handler.
    /// </summary>
    [Sample(Place.Map)]
    public static void Rating(ScreenStage stage) => WorldMap_UIEventHandler.Instance.Modal_RateApp!.Show();

    [Sample(Place.Level)]
    public static void ChallengeExit(ScreenStage stage) => stage.Open(new ChallengeExitDefinition(null, null, null));

    [Sample(Place.Level)]
    public static void ChallengeShop(ScreenStage stage) => stage.Open("ModalChallengeLevelsShopTutorial");

    /// <summary>
    /// The panel hangs on the handler for levels and camp, so this sample cannot run on the map.
    /// </summary>
    [Sample(Place.Level)]
    public static void WhiteFog(ScreenStage stage) => InLevel_UIEventHandler.Instance.CloudDungeon_LockInfoPanel_Transitioner!.Show();

    [Sample(Place.Map)]
    public static void EventTeaser(ScreenStage stage)
    {
        // The order matters: the dialog is made from its template, then filled by Announce, and
        // shown last, so it never appears with the template's own contents.
        var dialog = Make(stage, "ModalEventEntry");
        dialog.Get<Modal_EventEntry>()!.Announce(Dragon.ChainName, 25, null, Timer.GetDisplayString(9000, addLeadingZeros: false));
        dialog.Get<Component_View_UITransition>()!.Show();
    }

    /// <summary>
    /// An unfinished quest: 3 of 5 are collected and 1 more lies in the camp, so 1 is still
    /// missing. The remaining time is passed as text, formatted from seven hours.
    /// </summary>
    [Sample(Place.Camp)]
    public static void DailyQuest(ScreenStage stage) => InLevel_UIEventHandler.Instance.DailyQuestModal.Show(
        new QuestSheet("LoadText/Load_1", MatchObjectDefinition.Definitions["Dreamflower_4"]!, 5, Chest, 2)
        {
            CollectedCount = 3,
            AvailableInCamp = 1,
            BonusChance = 15,
            NumOfHelp = 12,
            TimeRemainingFormatted = VictoryChestManager.FormatHours(TimeSpan.FromHours(7)),
        });

    [Sample(Place.Camp)]
    public static void Hype(ScreenStage stage)
    {
        // Written before Show, which runs directly afterwards and so meets the new value.
        HWServices.GetDB().SetInt(HypeConstants.HYPE_POPUP_MAX_SHOW_COUNT, 1, flush: false);
        InLevel_UIEventHandler.Instance.ModalHype!.Show([HypeConstants.HYPE_SEGMENT]);
    }

    /// <summary>
    /// Discover runs while the arguments are evaluated, so the thing is already marked as new when
    /// the menu definition is made.
    /// </summary>
    [Sample(Place.Level)]
    public static void Discovery(ScreenStage stage) =>
        stage.Open(new DiscoveryMenuDefinition(Discover("Dreamflower_3"), DiscoveryMenuTypeID.Discovery));

    /// <summary>
    /// Goes one step further than Discovery: the tap unwraps the thing, so the menu is seen in its
    /// later state.
    /// </summary>
    [Sample(Place.Level)]
    public static void DiscoveryUnwrapped(ScreenStage stage)
    {
        stage.Open(new DiscoveryMenuDefinition(Discover("Dragon_Crimson_2_Root"), DiscoveryMenuTypeID.ChainInfo));
        stage.Tap("TapToUnlock");
    }

    /// <summary>
    /// The hampers must be there first, because the tapped button is brought up by FillHampers.
    /// </summary>
    [Sample(Place.Map)]
    public static void Hampers(ScreenStage stage)
    {
        FillHampers(stage);
        stage.Tap("VictoryChests");
    }

    /// <summary>
    /// Adds a single hamper and never calls StartUnlocking, so the room shows it locked.
    /// </summary>
    [Sample(Place.Map)]
    public static void HamperLocked(ScreenStage stage)
    {
        VictoryChestManager.AddNewChestToInventory("Hamper_T1");
        stage.Open("ModalDialog_VictoryChestRoom");
    }

    /// <summary>
    /// FillHampers alone is enough, as it ends by showing the button itself.
    /// </summary>
    [Sample(Place.Camp)]
    public static void HamperButton(ScreenStage stage) => FillHampers(stage);

    /// <summary>
    /// Needs the filled inventory, since the question is about a hamper in it.
    /// </summary>
    [Sample(Place.Map)]
    public static void HamperForGems(ScreenStage stage)
    {
        FillHampers(stage);
        stage.Open(new PurchaseConfirmationDefinition(1));
    }

    /// <summary>Makes a kind new, and all before it in its chain known.</summary>
    public static MatchObjectDefinition Discover(string name)
    {
        var found = MatchObjectDefinition.Definitions[name]!;
        // Sorts the chain around the found kind. For Dreamflower_3, the kinds before it become
        // Discovered, and it and those after it Undiscovered.
        foreach (var kind in found.ChainObj!.Chain.OfType<MatchObjectDefinition>())
            kind.m_discoveryState =
                kind.ChainPosition < found.ChainPosition ? DiscoveryItemStateID.Discovered : DiscoveryItemStateID.Undiscovered;
        // Has to follow the loop, which has just set this same kind to Undiscovered.
        found.m_discoveryState = DiscoveryItemStateID.JustDiscoveredAndUnlockable;
        // The list is static, so older finds are removed and the menu has just this one to show.
        Menu_ItemsDiscovered.NewDiscoveryList.Clear();
        Menu_ItemsDiscovered.AddToNewDiscoveryList(found);
        return found;
    }

    /// <summary>One is ready, one unlocks, one waits.</summary>
    public static void FillHampers(ScreenStage stage)
    {
        LevelDataManager.LevelData["Level_Grasslands_3"]!.TimesWon = 1;
        foreach (var hamper in new[] { "Hamper_T1", "Hamper_T2_Big", "Hamper_T3" })
            VictoryChestManager.AddNewChestToInventory(hamper);
        // Starts only the first two slots; the third hamper is the one that waits.
        for (var slot = 0; slot < 2; slot++)
        {
            VictoryChestManager.StartUnlocking(slot);
            // Moves the start back by 3.3 hours, or 3 hours 18 minutes, as if the time had passed.
            // That is enough for the first hamper but not for the second.
            VictoryChestManager.chestsInventory[slot].m_timeUnlockStarted -= TimeSpan.FromHours(3.3);
        }

        // Shows the button and lets it settle, so that a caller can tap it at once.
        Component_View_VictoryChestsEntryButton.ShowChestHUD(shouldShowInLevel: false);
        stage.Settle();
    }

    /// <summary>
    /// Looked up at each use and not kept in a field, so this class holds no static state that
    /// could outlive a stage.
    /// </summary>
    private static MatchObjectDefinition Dragon => MatchObjectDefinition.Definitions["Dragon_Crimson_2_Root"]!;

    private static MatchObjectDefinition Chest => MatchObjectDefinition.Definitions["Treasure_Chest_2"]!;

    private static string Text(string term) => ScriptLocalization.Get(term);

    /// <summary>
    /// The modal panel becomes the parent, so the interface must already stand when this is called.
    /// The caller fills and shows the object itself.
    /// </summary>
    private static SceneObject Make(ScreenStage stage, string template) =>
        stage.Templates.Create(template, UIPanelManager.Instance.ModalPanel!.SceneObject)!;
}
