/*
 * Opens a fixed set of dialogs one after the other and finds the slowest. Dialogs prepares the
 * player's progress and builds the definitions; Open shows one, times its first frame, and closes
 * it. The game must already stand in the camp when Open is called, which SecondOpeningMilliseconds
 * sees to. The memory benchmark uses Dialogs and CloseDialog too, with its own window.
 */
using System.Linq;
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Engine.Testing;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Levels;
using Quillmere.Progress;

namespace Quillmere.Benchmarks;

/// <summary>Dialogs of the queue, opened over the camp.</summary>
internal static class Screens
{
    private static TestStage Stage => LoadedGame.Stage;

    /// <summary>From the call to the end of the frame in which the dialog is first drawn, of the slowest among them.</summary>
    public static double SecondOpeningMilliseconds()
    {
        Stage.Step();
        Game.TutorialOn = false;
        Game.Instance!.LoadLevel(Globals.k_homeLevelID);
        Stage.Run(seconds: 5);
        var dialogs = Dialogs();
        // The first round pays for what is made only once, and its times are dropped. Max then
        // opens the same definitions again and keeps the slowest.
        Array.ForEach(dialogs, static dialog => Open(dialog));
        return dialogs.Max(Open);
    }

    /// <summary>Gives the player what they need to be filled.</summary>
    public static ModalDialogDefinition[] Dialogs()
    {
        var flower = MatchObjectDefinition.Definitions["Dreamflower_3"]!;
        foreach (var kind in flower.ChainObj!.Chain.OfType<MatchObjectDefinition>())
            kind.m_discoveryState = DiscoveryItemStateID.Discovered;
        // Ends when the chests have filled the inventory; with no room left it adds none, so a
        // second call is harmless.
        while (VictoryChestManager.IsThereFreeSpace())
            VictoryChestManager.AddNewChestToInventory("Hamper_T3");

        string[] plain =
        [
            "ModalSettings", "ModalBattery", "ModalLanguageChooser", "ModalChildMode", "ModalChildModeToggle",
            "ModalDialog_VictoryChestRoom",
        ];
        return
        [
            .. plain.Select(ModalDialogDefinition.Create),
            new DiscoveryMenuDefinition(flower, DiscoveryMenuTypeID.ChainInfo),
            new PurchaseConfirmationDefinition(0),
            new ChallengeExitDefinition(null, null, null),
            ModalGeneric1ButtonDefinition.Presets.Simple1Button(flower.Name, flower.DescriptionShort_Base),
            ModalDialogDefinition.Presets.PurchaseConfirmation(
                flower.Name, flower.DescriptionShort_Base, CurrencyID.Premium, 5, true, flower, true, static () => { }, null),
        ];
    }

    /// <summary>
    /// Needs an open dialog, since it goes through the current modal panel.
    /// </summary>
    public static void CloseDialog() => UIPanelManager.Instance.ModalPanel!.SceneObject.FindBelow<Component_View_UITransition>()!.Hide();

    private static double Open(ModalDialogDefinition dialog)
    {
        // One round only: a repeat would show the dialog over itself instead of opening it.
        var milliseconds = Timing.Fastest(() =>
        {
            PopupManager.Show(dialog, PopupAdditionMode.REPLACE);
            Stage.Step();
        }, rounds: 1);
        // Untimed. The dialog gets 0.7 seconds to appear and 0.3 to go, so the next opening
        // doesn't pay for this one's transitions.
        Stage.Run(seconds: 0.7f);
        CloseDialog();
        Stage.Run(seconds: 0.3f);
        return milliseconds;
    }
}
