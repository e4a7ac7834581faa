/*
 * Tests who may take the player's attention: dialogs, tips, cinematics, banners, shops and windows
 * that open unasked. Most tests put something in the way, hand an action to Attention.WhenFree or
 * ask for a tip, let time pass and check that nothing came; then they clear the way and check that
 * it did. The waiting things are taken up in later frames, which is why a Run or Settle usually
 * stands between an action and its assert.
 */
using System.Numerics;
using NUnit.Framework;
using Quillmere.Engine.Inputs;
using Quillmere.Engine.Storage;
using Quillmere.Engine.Testing;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Tests.Features;
using Quillmere.Tests.Screens;

namespace Quillmere.Tests.Interface;

public class AttentionTests
{
    [Test]
    public void ATipWaitsForADialogButADialogOpensOverATip()
    {
        using var stage = new ScreenStage(Place.Camp);
        Game.TutorialOn = true;
        Tell();
        // Asked for twice on purpose: the end of the test shows that the tip is still told only
        // once.
        TomeTip.ShowGameTip(GameTipTypeID.Tip_LandFull);
        TomeTip.ShowGameTip(GameTipTypeID.Tip_LandFull);
        // The dialog was there first, so the tip waits. Once Okay is tapped the pair turns round
        // to (false, true).
        Assert.That(Seen(), Is.EqualTo((true, false)));

        stage.Tap("Dialogs/Okay");
        Assert.That(Seen(), Is.EqualTo((false, true)));

        // The other order: a new dialog does not wait for the tip, and both are open together.
        Tell();
        Assert.That(Seen(), Is.EqualTo((true, true)));
        stage.Run(seconds: 1);
        // With both open, one key press must close the dialog and leave the tip.
        stage.Strike(Key.Back);
        stage.Settle();
        Assert.That(Seen(), Is.EqualTo((false, true)), "the key is for the dialog");

        // A tip may take several taps to finish, so the loop goes on until it has gone.
        while (Attention.IsOnTip)
            stage.Tap("Tip/Anywhere");
        stage.Settle();
        Assert.That(Attention.IsTaken, Is.False, "the tip is told once");

        void Tell() => stage.Open(ModalGeneric1ButtonDefinition.Presets.Simple1Button("News", "There is some."));

        (bool Dialog, bool Tip) Seen() => (stage.Shows("Dialogs/Okay"), Attention.IsOnTip);
    }

    [TestCase(Place.Map, "Bar_Premium", "PremiumMenu_Menu")]
    [TestCase(Place.Camp, "UberShopButton", "UberShop")]
    public void OneBackKeyClosesADialogAndTheShopBelow(Place place, string button, string below)
    {
        using var stage = new ScreenStage(place);
        // The shop is opened first and settles, so the dialog comes to lie above it.
        stage.Tap(button);
        stage.Settle();
        stage.Open(ModalGeneric1ButtonDefinition.Presets.Simple1Button("News", "There is some."));
        stage.Strike(Key.Back);
        stage.Settle();
        // The last value guards against a key that also leaves the scene: it must still be true on
        // the map and false in the camp.
        Assert.That((stage.Shows("Dialogs/Okay"), stage.Shows(below), Game.InWorld), Is.EqualTo((false, false, place == Place.Map)));
    }

    [TestCase(Place.Camp)]
    [TestCase(Place.Map)]
    public void WhatComesUnaskedWaitsForACinematicThatTheTapOfThePlayerEnds(Place place)
    {
        using var stage = new ScreenStage(place);
        // Map and camp each have a handler with a cinematic controller of its own, and the one of
        // the present scene is needed.
        var cinema = place == Place.Map ? WorldMap_UIEventHandler.Instance.HWCinematicController
            : InLevel_UIEventHandler.Instance.HWCinematicController!;
        var shown = 0;
        cinema.TryStartCinematic(CinematicsData.CinematicsDefinitions["TutorialMerge"]!, onCinematicComplete: null);
        // Counts calls instead of setting a flag, so an action that runs twice would be noticed.
        Attention.WhenFree(() => shown++);
        Game.TutorialOn = true;
        TomeTip.ShowGameTip(GameTipTypeID.Tip_LandFull);
        stage.Run(seconds: 1);
        Assert.That((shown, Attention.IsOnTip), Is.EqualTo((0, false)));

        // The tap ends the cinematic. Within a tenth of a second both waiting things must have
        // come, the action exactly once.
        stage.Tap("Takeover");
        stage.Run(seconds: 0.1f);
        Assert.That((shown, Attention.IsOnTip), Is.EqualTo((1, true)));
    }

    [Test]
    public void WhatComesUnaskedWaitsForTheDialogsAboutPrivacy()
    {
        using var stage = new ScreenStage();
        SampleTests.Open("Privacy-Settings", stage);
        var isOpen = false;
        // Handed over while the privacy screen is open. A second later it has not run; after the
        // back key closes the screen it does.
        Attention.WhenFree(() => isOpen = true);
        stage.Run(seconds: 1);
        Assert.That((isOpen, Attention.IsFreeForTip), Is.EqualTo((false, false)));

        stage.Strike(Key.Back);
        stage.Run(seconds: 0.1f);
        Assert.That((isOpen, Attention.IsFreeForTip), Is.EqualTo((true, true)));
    }

    /// <summary>
    /// Values without arguments runs the test for both true and false, that is, with the back key
    /// and with the Done button.
    /// </summary>
    [Test]
    public void NothingComesUnaskedWhileThePlayerChoosesWhatToTakeHome([Values] bool leavesByKey)
    {
        using var stage = new ScreenStage();
        stage.Enter(Winning.LevelWithRewards);
        // The level is kept here because CurrentLevel changes on leaving, and WaitUntilLeft needs
        // the one that was won.
        var (level, shown) = (Game.Instance!.CurrentLevel!, 0);
        stage.Win();
        Attention.WhenFree(() => shown++);
        Game.TutorialOn = true;
        TomeTip.ShowGameTip(GameTipTypeID.Tip_LandFull);
        stage.Run(seconds: 1);
        Assert.That(Attention.IsOnTip, Is.False);
        if (leavesByKey)
            stage.Strike(Key.Back);
        else
            stage.Tap("Book/Done");
        stage.WaitUntilLeft(level);
        // Still zero after the level is left: the choice did not free the way for the action in
        // between.
        Assert.That(shown, Is.Zero);
    }

    [TestCase("Gift-Code")]
    [TestCase("Privacy-Error")]
    [TestCase("Privacy-Success")]
    [TestCase("Map-MoonRise")]
    public void TheBackKeyClosesAScreenAndDoesNotAskToLeave(string screen)
    {
        using var stage = new ScreenStage();
        SampleTests.Open(screen, stage);
        // Makes sure that the screen is really open, or the check after the key would prove
        // nothing.
        Assert.That(IsCovered());
        stage.Strike(Key.Back);
        stage.Settle();
        // No dialog may be there either, since a key press that asks whether to leave would open
        // one.
        Assert.That((PopupManager.GetFirstDialogs(), IsCovered()), Is.EqualTo(((ModalDialogDefinition?)null, false)));

        // Looks for a widget under the middle of the screen. An open screen is found there; with
        // nothing open the pointer finds none.
        bool IsCovered() => stage.Widgets.Pointer.Find(stage.Screen.Size / 2) is not null;
    }

    [Test]
    public void ABannerIsNotHiddenBelowADialog()
    {
        using var stage = new ScreenStage(Place.Camp);
        stage.Open(ModalGeneric1ButtonDefinition.Presets.Simple1Button("News", "There is some."));
        InLevel_UIEventHandler.Instance.ShowVictoryAnimation("Portal/Unlocked");
        // Three seconds with the dialog open, and the banner must still be waiting.
        stage.Run(seconds: 3);
        Assert.That(stage.Shows("VictoryPopup"), Is.False);

        stage.Tap("Dialogs/Okay");
        stage.Settle(); // longer than a page below the banner would take
        // The banner shows but its vignette does not.
        Assert.That((stage.Shows("VictoryPopup"), stage.Shows("VictoryPopup/Vignette")), Is.EqualTo((true, false)));
    }

    [Test]
    public void TheMapAsksForARatingOnceForEachDecision()
    {
        using var stage = new ScreenStage(Place.Camp);
        // Prepares the decision: with this preference set, the check for level 1 raises
        // CanShowRateUsPanel.
        Preferences.Current.SetInt("ChestRateBool", 1);
        WorldMap_UIEventHandler.LevelEnd_CheckRateUs(level: 1);
        Assert.That(WorldMap_UIEventHandler.CanShowRateUsPanel);

        stage.Go(Place.Map);
        stage.Run(seconds: 1);
        // The visit to the map has used the flag up, so another visit would not ask again for the
        // same decision.
        Assert.That(WorldMap_UIEventHandler.CanShowRateUsPanel, Is.False);
    }

    [Test]
    public void AShopThatGoesWithItsSceneKeepsNoTipAway()
    {
        using var stage = new ScreenStage(Place.Camp);
        Game.TutorialOn = true;
        stage.Tap("Bar_Premium");
        stage.Settle();
        // ShowDialog tells whether the tip could be shown. The open shop prevents it.
        Assert.That(TomeTip.ShowDialog("Tip_CoinsFull"), Is.False);

        // The shop is not closed but goes with its scene. A mark left behind by it would make the
        // next call return false.
        stage.Go(Place.Map);
        Assert.That(TomeTip.ShowDialog("Tip_CoinsFull"));
    }

    [Test]
    public void AWindowDoesNotOpenUnderThePlayersFinger()
    {
        using var stage = new ScreenStage(Place.Camp);
        var isOpen = false;
        // The finger stays down for three seconds, during which the action has to wait. It runs
        // within a tenth of a second after the release.
        stage.Press(stage.Screen.Size / 2);
        Attention.WhenFree(() => isOpen = true);
        stage.Run(seconds: 3);
        Assert.That(isOpen, Is.False);

        stage.Release(stage.Screen.Size / 2);
        stage.Run(seconds: 0.1f);
        Assert.That(isOpen);
    }

    [Test]
    public void EveryWelcomeComesInTheVisitInWhichItIsDue()
    {
        using var stage = new ScreenStage(Place.Camp);
        stage.WakeFeatures();
        // Remembered before the popups come, for comparison with the view after the last of them.
        var view = CameraManager.Position2D;
        stage.Put("Dragon_Crimson_4_Root");
        var seen = new List<PopupType>();
        // Looks every quarter of a second for a minute, 240 times in all. The stage advances in
        // the loop's last clause, so the first look comes before any time has passed.
        for (var seconds = 0f; seconds < 60; seconds += 0.25f, stage.Run(seconds: 0.25f))
            if (Visiting.OnTop is not PopupType.None and var popup)
            {
                seen.Add(popup);
                // Closed at once to make room for the next one. A popup that stayed or returned
                // would be in the list twice.
                UIController.Current!.CloseAllPopup();
            }

        // Compares the whole list, so an extra, missing or misplaced popup fails the test.
        Assert.That(seen, Is.EqualTo((PopupType[])[PopupType.NewSeason, PopupType.PortalTutorial, PopupType.CampAndChillPreview]));
        Assert.That(Vector2.Distance(CameraManager.Position2D, view), Is.Zero.Within(0.01f), "three films gave the locked view back");
    }
}
