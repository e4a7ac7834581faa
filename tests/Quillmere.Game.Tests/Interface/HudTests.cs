/*
 * Exercises the HUD inside a running game: goal plates and their panel, currency bars, the scroll
 * lock, banners, pips and meters. Each test opens a ScreenStage in a level or the camp, changes
 * the game's state directly or by tapping named widgets, lets frames pass, and reads back what is
 * shown. Goals, currencies and level data are static game state, so amounts are compared with
 * values read at the start of a test. Many effects are animated, which is why runs and waits stand
 * between an action and its check.
 */
using System.Linq;
using System.Numerics;
using NUnit.Framework;
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Engine.Testing;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Levels;
using Quillmere.Progress;
using Quillmere.StandIns;

namespace Quillmere.Tests.Interface;

public class HudTests
{
    private static InLevel_UIEventHandler Hud => InLevel_UIEventHandler.Instance;

    [TestCase(Place.Level, "Obj_NormalLevel_ExitButton, ToWinGoalStar")]
    [TestCase(Place.Camp, "Obj_HomeArea_ExitToWorldButton, UberShopButton")]
    public void EachPlaceHasItsButtonsAndABeginnerSeesFewer(Place place, string shown)
    {
        using var stage = new ScreenStage(place);
        string[] all =
        [
            "Obj_NormalLevel_ExitButton", "Obj_HomeArea_ExitToWorldButton", "UberShopButton", "ToWinGoalStar", "ZezaHud", "LevelTimer",
            "StarTally_Obj", "ScrollLockButton", "ObjectInfoBar",
        ];
        // FindAll keeps the order of the list above, so the expected names must be given in that
        // order.
        Assert.That(string.Join(", ", Array.FindAll(all, stage.Shows)), Is.EqualTo(shown));
    }

    [Test]
    public void OnePanelIsOpenAtATimeAndStaysOpenWhenItsGoalGetsOn()
    {
        using var stage = new ScreenStage(Place.Level);
        stage.Tap("ToWinGoalStar");
        stage.Tap("Goal2/Empty");
        // Opening the second goal's panel has closed the one on winning, and looking at the goal
        // has removed its mark as new.
        Assert.That((stage.Read("Universal_Goals_GoalTitle"), stage.Shows("ToWinPanel"), stage.Shows("Goal2/NewLabel")),
            Is.EqualTo(("Star 2", false, false)));

        stage.Tap("Goal1/Empty");
        // Raised to three so that the goal can advance twice without being completed.
        GoalManager.StarGoals![0].TimesToComplete = 3;
        GoalManager.StarGoals[0].SatisfyOnce();
        stage.Run(seconds: 1.8f);
        Assert.That((stage.Read("Universal_Goals_ObjectiveCount"), stage.Read("Goal1/Count")), Is.EqualTo(("1 / 3", "1/3")));
        // The panel is still open from before, and its count must follow without another tap.
        GoalManager.StarGoals[0].SatisfyOnce();
        stage.Run(seconds: 0.1f);
        Assert.That(stage.Read("Universal_Goals_ObjectiveCount"), Is.EqualTo("2 / 3"));
        // A second tap on the plate of the goal that is shown closes the panel.
        stage.Tap("Goal1/Empty");
        Assert.That(stage.Shows("Universal_Goals_InfoPanel"), Is.False);

        stage.Tap("Goal1/Empty");
        stage.Tap(stage.Screen.Size * new Vector2(0.6f, 0.7f));
        stage.Step();
        Assert.That(stage.Shows("Universal_Goals_InfoPanel"), Is.True, "only its own controls close it");
    }

    [Test]
    public void ThePlateThatAsksForTheNextGoalLeadsToIt()
    {
        using var stage = new ScreenStage(Place.Camp);
        GoalManager.StarGoals![0].SatisfyOnce();
        // The plate appears only some time after the goal is satisfied, so the test waits for it
        // and not for a fixed time.
        stage.WaitUntil(() => stage.Shows("Goal1/GoOn"));
        stage.Tap("Goal1/GoOn");
        stage.Tap("Universal_Goals_NextGoalButton");
        // The slot stays where it is and now holds the next goal of its chain.
        Assert.That(GoalManager.StarGoals![0].LocalID, Is.EqualTo("A2"));
    }

    [Test]
    public void TheNextGoalCountsWhatStandsThereAlready()
    {
        using var stage = new ScreenStage(Place.Camp);
        for (var i = 0; i < 2; i++)
            stage.Put("Dragon_Crimson_1_Root");
        // The slot is looked up by the goal's ID, since the chain's position among the plates is
        // not fixed by the test.
        var slot = GoalManager.StarGoals!.ToList().FindIndex(static goal => goal.LocalID == "C1");
        foreach (var next in (string[])["C2", "C3"])
        {
            GoalManager.StarGoals![slot].ForceComplete();
            // OnNextQuestClick takes no slot; it acts on the goal in the panel, which must
            // therefore be opened first.
            InLevel_UIEventHandler.Instance.ShowGoalInfoPanel(slot);
            InLevel_UIEventHandler.Instance.OnNextQuestClick();
            Assert.That(GoalManager.StarGoals![slot].LocalID, Is.EqualTo(next));
        }

        // C3 was never satisfied by an event. Its count of 2 comes from the two dragons placed
        // before the goal began.
        Assert.That(GoalManager.StarGoals![slot].TimesDoneSoFar, Is.EqualTo(2), "it asks for three dragons");
    }

    [Test]
    public void AGoalOfTheCampIsPaidForOnceAndItsChainGoesOn()
    {
        using var stage = new ScreenStage(Place.Camp);
        // The goal is kept because the slot will hold another one after the next step, and its
        // price is needed for the check.
        var (goal, gems) = (GoalManager.StarGoals![0], Currencies.GetCurrencyAmount(CurrencyID.Premium));
        stage.Tap("Goal1/Empty");
        Hud.SkipQuest();
        // The second call stands for a double tap. The gems spent must still equal one
        // SkipCostGems.
        Hud.SkipQuest();
        stage.Run(seconds: 4);
        Assert.That((gems - Currencies.GetCurrencyAmount(CurrencyID.Premium), stage.Read("StarTally_Label")),
            Is.EqualTo((goal.SkipCostGems, "1")));

        stage.Tap("Universal_Goals_NextGoalButton");
        Assert.That((GoalManager.StarGoals[0].ChainQuestNumber, stage.Shows("Goal1/NewLabel"), stage.Shows("Goal1/Full")),
            Is.EqualTo((2, true, false)));

        stage.Tap("StarTally_Obj");
        Assert.That(stage.Read("Book/Body"), Does.Contain($"1 of {LevelDataManager.TotalStarsPossible}"));
    }

    [Test]
    public void TheSlotOfAChainThatHasEndedGoes()
    {
        using var stage = new ScreenStage(Place.Camp);
        // With the whole chain completed there is no goal left to follow in it. The three plates
        // become two, and the last place is the one left bare, showing neither its empty nor its
        // full form.
        Game.Instance!.CurrentLevel!.Data.GoalChainA!.ForEach(static goal => goal.ForceComplete());
        GoalManager.StarGoals![1].Skip();
        stage.Settle();
        stage.Tap("Goal2/Full");
        stage.Tap("Universal_Goals_NextGoalButton");
        stage.Run(seconds: 3);
        Assert.That((stage.Shows("Goal2/Empty"), stage.Shows("Goal3/Empty"), stage.Shows("Goal3/Full")), Is.EqualTo((true, false, false)));
    }

    [Test]
    public void TheCampHasAWayOut()
    {
        using var stage = new ScreenStage(Place.Camp);
        // Kept from before the exit, because its ID is needed to find the save file once the camp
        // has been left.
        var camp = Game.Instance!.CurrentLevel!;
        stage.Tap("Obj_HomeArea_ExitToWorldButton");
        stage.WaitUntilLeft(camp);
        Assert.That(Level.LoadSaveFileWithID(camp.ID), Is.Not.Null);
    }

    [Test]
    public void ABarCountsUpSlowlyAndDownFast()
    {
        using var stage = new ScreenStage(Place.Level);
        var (bar, gems) = (Hud.Bar_Premium, Currencies.GetCurrencyAmount(CurrencyID.Premium));
        // The credit is chosen to bring the total to 1,200 whatever the game began with.
        Currencies.Credit(CurrencyID.Premium, 1200 - gems);
        stage.Step();
        // One step upwards covers a 25th of the distance, in whole numbers.
        Assert.That(bar.m_valueLabel.Text, Is.EqualTo($"{gems + (1200 - gems) / 25}"));
        stage.Run(seconds: 4);
        Assert.That(bar.m_valueLabel.Text, Is.EqualTo("1,200"));
        Currencies.Charge(CurrencyID.Premium, 1000);
        stage.Step();
        // The target is now 200, and a falling bar covers half the distance in a step: 1,200 -
        // 1,000 / 2 = 700.
        Assert.That(bar.m_valueLabel.Text, Is.EqualTo("700"));

        var fill = Hud.Bar_Coins.m_progressBar.Value;
        // The amount given is added to the cap. Adding the present maximum doubles it, so the same
        // coins fill half as much of the bar.
        Currencies.UpdateCurrencyCap(CurrencyID.Emblems, Hud.Bar_Coins.MaxValue, decreaseCurrencyIfCapSinksBelowIt: false);
        stage.Step();
        Assert.That(Hud.Bar_Coins.m_progressBar.Value, Is.EqualTo(fill / 2).Within(0.001f).And.Positive, "a larger purse is less full");
    }

    [Test]
    public void EnergyComesBackWhileTheBarCountsDown()
    {
        using var stage = new ScreenStage(Place.Level);
        // All energy is spent, so that the single unit at the end can only have come back with
        // time.
        Currencies.Charge(CurrencyID.Energy, Currencies.GetCurrencyAmount(CurrencyID.Energy));
        // The timer is set directly, and the bar's component is then told, so that its countdown
        // follows the new time.
        Currencies.s_nextEnergyTime!.ResetTo(90);
        Hud.Bar_Energy.Get<Component_EnergyAppointment>()!.Cheat_ApptChanged();
        stage.Run(seconds: 1.1f);
        // Nearly 89 seconds are left, and the label rounds the started minute up to 2.
        Assert.That(stage.Read("LabelTime"), Does.StartWith("2"));
        // Together with the 1.1 seconds before, this passes the 90 seconds once, which yields one
        // unit.
        stage.Run(seconds: 91);
        Assert.That(Currencies.GetCurrencyAmount(CurrencyID.Energy), Is.EqualTo(1));
    }

    [TestCase("en", "/30")]
    [TestCase("fa", "/٣٠")]
    public void EnergySaysOutOfHowManyFromLeftToRight(string language, string cap)
    {
        using var stage = new ScreenStage(Place.Level, language);
        Currencies.DEBUG_CheatCapTo(CurrencyID.Energy, 30);
        stage.Run(seconds: 0.1f);
        Assert.That(stage.Read("CapLabel"), Is.EqualTo(cap));
        // The positions are compared in pixels, as the cap must stay to the right of the number in
        // a right-to-left language too.
        Assert.That(stage.PixelOf(stage.Widget("CapLabel")).X, Is.GreaterThan(stage.PixelOf(stage.Widget("Bar_Energy/Numbers/Number")).X));
    }

    [Test]
    public void TheViewIsHeldUntilThePlayerFreesItInAllLevels()
    {
        using var stage = new ScreenStage(Place.Level);
        Assert.That((CameraManager.Instance!.isLocked, stage.Shows("ScrollLockButton")), Is.EqualTo((true, false)));

        // Before the first win the lock button is hidden; with a win recorded it is offered.
        Game.Instance!.CurrentLevel!.Data.TimesWon = 1;
        stage.Go(Place.Camp);
        stage.Tap("ScrollLockButton");
        // The view was freed in the camp and must still be free in the level, so the choice
        // belongs to the player and not to a place.
        stage.Go(Place.Level);
        Assert.That((CameraManager.Instance.isLocked, stage.Shows("Obj_LockBright")), Is.EqualTo((false, false)));
        stage.Tap("ScrollLockButton");
        Assert.That((CameraManager.Instance.isLocked, stage.Shows("Obj_LockBright")), Is.EqualTo((true, true)));
    }

    [Test]
    public void TheIslandIsFittedAgainWhenTheWindowChangesItsShape()
    {
        using var stage = new ScreenStage(Place.Level);
        var camera = CameraManager.Instance!;
        var (zoom, width) = (camera.Zoom, camera.ScreenSizeInWorldCoords.X);
        // A 4:3 window and then a square one: the zoom must adapt so that about the same width of
        // world stays in view.
        foreach (var narrower in new[] { 960, 720 })
        {
            stage.Screen.Resize(narrower, 720);
            stage.Step();
            Assert.That(camera.ScreenSizeInWorldCoords.X, Is.EqualTo(width).Within(6).Percent);
        }

        stage.Screen.Resize(1280, 720);
        stage.Step();
        // Returning to the first size restores the first zoom, so repeated changes do not add up.
        Assert.That(camera.Zoom, Is.EqualTo(zoom).Within(0.001f));
    }

    [TestCase(2, true)]
    [TestCase(0, false)]
    public void TheSettingsButtonTellsOfAnswersFromTheHelpDesk(int unread, bool isShown)
    {
        using var world = new OutsideWorld(folder: null, new HelpDeskStandIn { UnreadCount = unread });
        using var stage = new ScreenStage(place: null);
        world.Connect(stage);
        stage.Begin();
        stage.Go(Place.Camp);

        // The pip is searched for among all images below the HUD and judged by its Enabled flag,
        // which can be read while it is not drawn.
        var pip = Hud.SceneObject.GetAllBelow<Image>().Find(static image => image.SceneObject.Name == "MailPip");
        Assert.That(pip!.Enabled, Is.EqualTo(isShown));
    }

    [Test]
    public void TheButtonOfTheSecondIsletOpensItsOffer()
    {
        using var stage = new ScreenStage(Place.Camp);
        Assert.That(Hud.Land2TimedOfferButton!.Active, Is.False, "no server has put it on offer");

        Hud.StopAllRoutines(); // or the HUD would hide it again within a second
        Hud.Land2TimedOfferButton.Active = true;
        stage.Tap("Land2TimedOfferButton");

        Assert.That(Hud.FogGoals_PremiumLand_InfoPanel!.Active);
    }

    [TestCase("Obj_EggButtonSpendBannerTransitioner", "EggMenu_Container")]
    [TestCase("Obj_BuildButtonSpendBannerTransitioner", "BuildMenu_Container")]
    public void ABannerThatAdvertisesAShopOpensIt(string banner, string shop)
    {
        using var stage = new ScreenStage(Place.Camp);
        // The banner is shown directly, without the condition that would normally bring it up, and
        // must settle before it can be tapped.
        Hud.SceneObject.Find(banner)!.Get<Component_View_UITransition>()!.Show();
        stage.Settle();
        stage.Tap(banner);
        Assert.That((stage.Shows(shop), stage.Shows(banner)), Is.EqualTo((true, false)));
    }

    [Test]
    public void TheMailPipShowsWaitingAnswersUntilThereAreNone()
    {
        using var stage = new ScreenStage(Place.Level);
        var pip = stage.Templates.Create("MailPip", GuiManager.UIRoot)!.Get<HUD_HelpshiftMailPip>()!;
        var badge = pip.Get<Image>()!;
        stage.Step();
        Assert.That(badge.Enabled, Is.False);
        // A positive count switches the badge on at once. Zero switches it off and also destroys
        // the pip, which the step allows to take effect.
        pip.Event_HasNumberOfMessagesChanged(2);
        Assert.That(badge.Enabled);
        pip.Event_HasNumberOfMessagesChanged(0);
        stage.Step();
        Assert.That((badge.Enabled, pip.IsAlive()), Is.EqualTo((false, false)));
    }

    [TestCase("View_InWorld_TimedownMeter", true)]
    [TestCase("View_InWorld_TimedownMeter_Dupe", false)]
    public void AMeterExpiresOnlyBelowZero(string template, bool stays)
    {
        using var stage = new ScreenStage(Place.Level);
        var meter = stage.Templates.Create(template, GuiManager.UIRoot)!.Get<ProgressMeter_TimeDown>()!;
        meter.m_duration = 60;
        // No time has been set, so m_secondsLeft is still 0, and the meter must not expire at
        // exactly zero.
        stage.Step();
        Assert.That((meter.m_expired, meter.m_label_timer.Text, meter.m_meter.Value), Is.EqualTo((false, "", 0f)));
        meter.m_secondsLeft = -0.1f;
        stage.Step();
        // On expiry the normal meter stays and shows its skull, while the duplicate removes
        // itself; one flag therefore serves both checks.
        Assert.That((meter.m_expired, meter.IsAlive(), meter.m_sprite_skull.Active), Is.EqualTo((true, stays, stays)));
    }

    [Test]
    public void TheCountsOfGoalsAndFogChangeTheirDigitsWithTheLanguage()
    {
        using var stage = new ScreenStage(Place.Level);
        stage.Enter("Level_Grasslands_4");
        var persian = LanguageManager.LocalizedLanguageNameToCode.First(static language => language.Value == "frs").Key;
        // The language changes while the level is running, so the fog's label, which already
        // exists, has to be rewritten as well as the panel opened afterwards.
        LanguageManager.PlayerSelectedNewLanguage(persian);
        stage.Tap("Goal2/Empty");

        var fog = Game.Instance!.CurrentLevel!.FogGoals[FogGroupID.A]!;
        Assert.That(new[] { stage.Read("Universal_Goals_ObjectiveCount"), fog.CountLabelText }, Has.None.Match("[0-9]"));
    }

    [Test]
    public void TheSignOfWhiteFogTellsHowItIsOpened()
    {
        using var stage = new ScreenStage(Place.Level);
        stage.Enter("Level_Grasslands_2");
        // The tap is confirmed on the fog's object directly, which spares the test from finding it
        // on the screen.
        Board.Instance.m_fogMap.FogAreas[FogGroupID.Key_A]!.Get<DrawnObject>()!.ConfirmedTap();
        stage.Settle();
        Assert.That((stage.Read("Ribbon/Title"), Game.IsModalShowingInLevel), Is.EqualTo(("White fog", true)));
        stage.Tap("Okay");
        // Closing the sign must also release the level, which counted it as a modal window.
        Assert.That(Game.IsModalShowingInLevel, Is.False);
    }
}
