/*
 * Plays challenge levels, which run against a clock, through the real screens: countdown, running
 * out of time, buying more, winning, leaving and the hint about the shop. Most tests begin the
 * challenge on a ScreenStage, tap widgets by name and then compare level state, clock, gems and
 * saved data. To avoid waiting for minutes, they set the time left with Clock.SetSavedData and let
 * a second or two pass. Gems and level data are shared static state, so amounts are compared with
 * a value taken beforehand or set first.
 */
using System.Linq;
using System.Numerics;
using NUnit.Framework;
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Inputs;
using Quillmere.Engine.Testing;
using Quillmere.Engine.Texts;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Levels;
using Quillmere.Saves;

namespace Quillmere.Tests.Levels;

public class ChallengeTests
{
    /// <summary>
    /// Read afresh at each use, so a test that leaves the level keeps the old one in a local
    /// variable to look at it afterwards.
    /// </summary>
    private static Level Level => Game.Instance!.CurrentLevel!;

    private static HWChallengeLevelController Clock => HWChallengeLevelController.Instance;

    private static int Gems => Currencies.GetCurrencyAmount(CurrencyID.Premium);

    /// <summary>
    /// Variant 0 gives the first stage a quarter more, so 600 becomes 750. Variant 2 takes a
    /// quarter off the first stage and 15 percent off the second: 187.5 becomes 188 and 212.5
    /// becomes 212, so a half goes to the even number. Variant 1 leaves 250.5 unrounded, and
    /// variant 4 ignores the basic limit and takes m_v1TimeLimit.
    /// </summary>
    [TestCase(0, 0, 600, 750)]
    [TestCase(1, 2, 250.5f, 250.5f)]
    [TestCase(2, 0, 250, 188)]
    [TestCase(2, 1, 250, 212)]
    [TestCase(3, 0, 100, 125)]
    [TestCase(3, 1, 100, 100)]
    [TestCase(4, 0, 100, 42)]
    public void TheVariantScalesTheTime(int variant, int stage, float basic, float limit)
    {
        using var game = new GameStage();
        ChallengeLevelData.Variant = (ChallengeLevelV2VariantID)variant;
        var data = new ChallengeLevelData { Difficulty = (ChallengeLevelDifficultyID)stage, m_timeLimit = basic, m_v1TimeLimit = 42 };
        Assert.That(data.TimeLimit, Is.EqualTo(limit));
    }

    /// <summary>
    /// 3725 seconds are 62 minutes and 5 seconds. The offer counts all the minutes, while the clock
    /// shows only those beyond the full hour. The offer also drops seconds that are zero and says
    /// minute for a single one.
    /// </summary>
    [TestCase(45, "45s", "45 seconds more")]
    [TestCase(60, "1m 0s", "1 minute more")]
    [TestCase(120, "2m 0s", "2 minutes more")]
    [TestCase(3725, "2m 5s", "62 min 5 s more")]
    public void TimesAreToldInMinutesAndSeconds(int seconds, string onTheClock, string forSale)
    {
        using var stage = new ScreenStage(Place.Level);
        Assert.That((Component_View_LevelTimer.FormatTimeSpan(seconds), Component_View_ModalBuyTime.DescribeTime(seconds)),
            Is.EqualTo((onTheClock, forSale)));
    }

    [Test]
    public void TheClockWaitsForIntroTipAndCountdownAndIsKeptWithTheLevel()
    {
        using var stage = new ScreenStage(Place.Level);
        Game.TutorialOn = true;
        stage.Enter(Winning.Challenge);
        stage.Tap("Book/Go");
        Assert.That((TomeTip.AnyTutorialShowing(), stage.Shows("CountdownText")), Is.EqualTo((true, false)));
        // Added only after the tip has been seen to hold back the countdown.
        stage.AddObject("Reader").Add<TipReader>();
        stage.Run(seconds: 0.5f);
        Assert.That((stage.Read("CountdownText"), stage.Read("TimerLabel")), Is.EqualTo(("3!", "Paused")));
        // Three counts and a little more, to land just after the start, when hardly any time has
        // been taken.
        stage.Run(seconds: 3.1f);
        Assert.That((stage.Read("CountdownText"), Clock.TotalTimeTaken < 0.1f), Is.EqualTo(("Go!", true)));

        stage.Run(seconds: 10.5f);
        var left = Clock.TimeLeftInSeconds;
        Assert.That(Clock.TotalTimeTaken, Is.EqualTo(10).Within(0.3f));
        // A level without a challenge shows no timer. Coming back must restore the time left,
        // which may differ only by what passes while entering.
        stage.Enter(ScreenStage.SomeLevel);
        Assert.That(stage.Shows("LevelTimer"), Is.False);
        stage.Enter(Winning.Challenge);
        Assert.That(Clock.TimeLeftInSeconds, Is.EqualTo(left).Within(0.1f));
    }

    [Test]
    public void WordsOnTheBoardKeepOutFromBehindTheClock()
    {
        using var stage = new ScreenStage(Place.Level);
        stage.BeginChallenge();
        var clock = InLevel_UIEventHandler.Instance.LevelTimer.SceneObject;
        // The four words start at the clock's height and one, two and three units below it, so
        // some would be covered if nothing moved them.
        for (var below = 0; below < 4; below++)
            FloatingText.CreateChainText("Misc/Combo_2A", 2, GuiManager.GetWorldPositionOfGUI(clock) - new Vector3(0, below, 0));
        stage.Run(seconds: 1.5f);

        var words = new List<FloatingText>();
        stage.FindAll(words);
        // The clock is drawn by the interface camera and the words by the board's, so their bounds
        // can be compared only after both are turned into pixels.
        var hidden = GetPixels(clock.Get<Widget>()!.Bounds, GuiManager.UICamera!);
        var letters = words.Select(static word => word.SceneObject.FindBelow<TextRenderer>()!.Bounds)
            .Select(static box => Bounds.Around(box.Centre, box.Size * new Vector3(1, 0.7f, 1)));
        // Comparing with four false values also proves that exactly four words were found.
        Assert.That(letters.Select(box => GetPixels(box, CameraManager.Camera!).Intersects(hidden)), Is.EqualTo(new bool[4]));

        static Bounds GetPixels(Bounds box, CameraView camera) => new(
            new Vector3(camera.WorldToScreen(new Vector2(box.Min.X, box.Min.Y)), 0),
            new Vector3(camera.WorldToScreen(new Vector2(box.Max.X, box.Max.Y)), 0));
    }

    [Test]
    public void MoreTimeIsFreeOnceAndThenGetsDearerUntilThePlayerMustGiveUp()
    {
        using var stage = new ScreenStage(Place.Level);
        stage.BeginChallenge();
        var level = Level;
        // Sets the gems to exactly 560. The five prices add up to 550, which leaves 10, too few
        // for another purchase.
        Currencies.Credit(CurrencyID.Premium, 560 - Gems);
        foreach (var price in new[] { 0, 50, 100, 200, 200 })
        {
            var before = Gems;
            RunOut();
            stage.Tap("Buy");
            // The second taken off allows for the time that runs on after the purchase.
            Assert.That((before - Gems, Clock.TimeLeftInSeconds > level.Data.ChallengeTimeLimitSecondsPurchase - 1),
                Is.EqualTo((price, true)));
        }

        // The free boost is noted in the player's save and not just in the running level.
        Assert.That(HWSaveLoad.LoadPlayerData()!.HasReceivedFreeTimeBoost);
        RunOut();
        stage.Tap("Buy");
        stage.Strike(Key.Back); // too few gems
        stage.Settle();
        stage.Strike(Key.Back); // the shop for them
        stage.Settle();
        Assert.That((stage.Shows("Buy"), Gems), Is.EqualTo((true, 10)), "the level does not go on without a clock");

        // Giving up resets the level and leaves no save of it behind.
        stage.Tap("Decline");
        stage.WaitUntilLeft(level);
        Assert.That((level.m_state, HWSaveLoad.LoadLevelData(level.ID)), Is.EqualTo((LevelStateID.Resetting, (SaveData_Level?)null)));

        void RunOut()
        {
            // The number of purchases is passed back unchanged because the next price depends on
            // it; a zero here would start the prices again.
            Clock.SetSavedData(0.1f, Clock.NumPurchasesMade);
            stage.Run(seconds: 2);
        }
    }

    /// <summary>
    /// The cases take the reward once, pay to double it, or tap nothing at all, as when the game is
    /// closed on the victory screen.
    /// </summary>
    [TestCase("Book/Okay", 1)]
    [TestCase("Book/Double", 2)]
    [TestCase("", 1)]
    public void AWonStageSendsItsRewardHomeOnceOrForGemsTwice(string button, int copies)
    {
        using var stage = new ScreenStage(Place.Level);
        stage.BeginChallenge();
        var (level, gems) = (Level, Gems);
        var won = level.Data.ChallengeData![0];
        stage.Win();
        // Saving here must neither lose the reward when no button follows nor add a second one
        // when a button does.
        Game.Instance!.SaveCurrentSceneAndPlayerData(); // as when the window is minimised or closed
        if (button.Length > 0)
        {
            stage.Tap(button);
            stage.WaitUntilLeft(level);
        }

        Assert.That(HWSaveLoad.LoadBringHomeData()!.m_drawnObjectsData.ConvertAll(static thing => thing.m_prefabName),
            Has.Count.EqualTo(copies).And.All.EqualTo(won.Reward!.PrefabName));
        // The win counts once however the screen is left, and only the second copy costs gems: (2
        // - 1) times the price, or nothing for one copy.
        Assert.That((level.Data.TimesWon, gems - Gems), Is.EqualTo((1, (copies - 1) * won.RewardDupeCostGems)));
    }

    [Test]
    public void WhoTapsOnAtOnwardBuysNoSecondReward()
    {
        using var stage = new ScreenStage(Place.Level);
        stage.BeginChallenge();
        var gems = Gems;
        stage.WinAndTapOn(aside: -0.45f, above: 0);
        Assert.That((stage.Shows("Book/Double"), Gems), Is.EqualTo((true, gems)));
    }

    [Test]
    public void WhoLacksTheGemsForASecondRewardGoesToTheirShopAndComesBack()
    {
        using var stage = new ScreenStage(Place.Level);
        stage.BeginChallenge();
        // Takes all the gems away, so that doubling the reward cannot be paid for.
        Currencies.Charge(CurrencyID.Premium, Gems);
        // Measured before the win, to compare with the place of the gems on the victory screen.
        var bar = stage.PixelOf(stage.Widget("Bar_Premium"));
        stage.Win();
        Assert.That(stage.PixelOf(stage.Widget("Gems")), Is.EqualTo(bar), "the gems don't jump");
        stage.Tap("Book/Double");
        stage.Tap("ModalDialogGeneric1Button/Okay");
        stage.Tap("PremiumMenu_Menu/Close");
        // The gems themselves are a second way into the shop, and closing it must lead back to the
        // offer as well.
        stage.Tap("Gems");
        stage.Tap("PremiumMenu_Menu/Close");
        Assert.That(stage.Shows("Book/Double"));
    }

    [Test]
    public void TwoNoticesThatOpenAtOnceDoNotTakeTheWayOutOfAWonChallenge()
    {
        using var stage = new ScreenStage(Place.Level);
        stage.BeginChallenge();
        stage.Win();
        // The notices are stacked over the victory screen, so closing them one after the other has
        // to uncover it with its button still working.
        for (var notices = 0; notices < 2; notices++)
            PopupManager.Show(ModalGeneric1ButtonDefinition.Presets.Simple1Button("", ""), PopupAdditionMode.STACK);
        stage.Settle();
        for (var notices = 0; notices < 2; notices++)
            stage.Tap("ModalDialogGeneric1Button/Okay");

        var level = Game.Instance!.CurrentLevel!;
        stage.Tap("ModalChallengeVictory/Okay");
        stage.WaitUntilLeft(level);
    }

    [Test]
    public void AfterTheLastStageThereIsPlentyOfTimeAndNoReward()
    {
        using var stage = new ScreenStage(Place.Level);
        // Set before the challenge begins, since the stage to be played follows from the number of
        // wins.
        LevelDataManager.LevelData[Winning.Challenge]!.TimesWon = 3;
        stage.BeginChallenge();
        var level = Level;
        Assert.That(Clock.totalTimeInSeconds, Is.EqualTo(600));
        stage.Win();
        stage.WaitUntilLeft(level);
        Assert.That(HWSaveLoad.LoadBringHomeData(), Is.Null);
    }

    [Test]
    public void TheWayOutOffersTheShopAndTimeBeforeItLetsThePlayerGo()
    {
        using var stage = new ScreenStage(Place.Level);
        stage.BeginChallenge();
        var level = Level;
        Choose("Stay");
        // The clock must stand still while the player looks round the shop.
        Choose("Shop/Go");
        Assert.That(Clock.levelState, Is.EqualTo(HWChallengeLevelController.LevelState.Paused));
        stage.Tap("UberShop/Close");
        Choose("Time/Go");
        // Time is left here, so declining the offer just returns to the running level; once time
        // has run out, the same button ends it.
        stage.Tap("Decline");
        Assert.That((level.m_state, Clock.levelState), Is.EqualTo((LevelStateID.Playing, HWChallengeLevelController.LevelState.Running)));

        Choose("Leave");
        stage.Tap("World/Go");
        stage.WaitUntilLeft(level);
        // Leaving keeps the level's save, unlike giving up when time is over.
        Assert.That((Game.InWorld, HWSaveLoad.LoadLevelData(level.ID) is null), Is.EqualTo((true, false)));

        void Choose(string button)
        {
            stage.Tap("Obj_NormalLevel_ExitButton");
            stage.Tap(button);
        }
    }

    [Test]
    public void TheBackKeyDoesNotLetALevelGoOnWithoutTime()
    {
        using var stage = new ScreenStage(Place.Level);
        stage.BeginChallenge();
        var level = Level;
        Clock.SetSavedData(0.1f, 0);
        stage.Run(seconds: 2);
        stage.Strike(Key.Back);
        stage.Settle();
        // Either outcome is accepted, giving up or the offer still standing; what must not happen
        // is that play goes on.
        Assert.That(level.m_state == LevelStateID.Resetting || stage.Shows("Buy"));
    }

    [Test]
    public void WhenTimeGetsShortTheShopIsShownOnceWithAGift()
    {
        using var stage = new ScreenStage(Place.Level);
        stage.BeginChallenge();
        Game.TutorialOn = true;
        // With 29 percent of the time left the hint about the shop is due.
        Clock.SetSavedData(Clock.totalTimeInSeconds * 0.29f, 0);
        stage.WaitUntil(TomeTip.AnyTutorialShowing);
        stage.Settle();
        // The tip may have several pages, so it is tapped until none is left.
        while (TomeTip.AnyTutorialShowing())
            stage.Tap("Tip/Anywhere");
        stage.Tap("ModalChallengeLevelsShopTutorial/Shop");
        Assert.That(Clock.ShopTutorialState, Is.EqualTo(HWChallengeLevelController.TutorialState.ShopIsOpen));
        Assert.That(OffersGift());

        stage.Tap("UberShop/Close");
        stage.Run(seconds: 2);
        // Time is still short after the shop closes, but the hint does not come again.
        Assert.That((Clock.IsShowingShopTutorial, Game.IsModalShowingInLevel), Is.EqualTo((false, false)));
        stage.Tap("UberShopButton");
        // The gift belongs to the hint, so opening the shop in the usual way offers nothing free.
        Assert.That(OffersGift(), Is.False);

        bool OffersGift() => WidgetCheck.Visible<Label>(stage).Exists(static label => label.Text == "Free!");
    }

    [Test]
    public void TheShopIsShownAfterAMoveAndNotInTheMiddleOfIt()
    {
        using var stage = new ScreenStage(Place.Level);
        stage.BeginChallenge();
        Game.TutorialOn = true;
        var (camera, seed) = (CameraManager.Camera!, Camping.All("Dreamflower_1")[0]);
        var box = seed.Renderer!.Bounds;
        // The empty cell furthest from the seed makes this a clear drag and a valid place to drop
        // it.
        var goal = camera.WorldToScreen(Board.Instance.EmptyLivingCells.MaxBy(cell =>
            Vector2.DistanceSquared(cell.Center, seed.Position2D))!.Center);
        stage.Press(camera.WorldToScreen(new Vector2(box.Min.X + box.Max.X, box.Min.Y + box.Max.Y) / 2));
        stage.MoveFinger(goal);
        // Time gets short while the seed is held; the hint has to wait for the release, or it
        // would break off the move.
        Clock.SetSavedData(Clock.totalTimeInSeconds * 0.29f, 0);
        stage.Run(seconds: 1);
        Assert.That((Clock.IsShowingShopTutorial, MasterObjectMover.IsDraggingObject()), Is.EqualTo((false, true)));

        stage.Release(goal);
        stage.WaitUntil(static () => Clock.IsShowingShopTutorial);
        Assert.That(TomeTip.AnyTutorialShowing, "The board stands still, and only reading on ends that.");
    }
}
