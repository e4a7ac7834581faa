/*
 * Checks what happens from the moment a level is won, lost or left until the player is elsewhere:
 * what the screen shows, in which order and when, and what is booked in the level's data and in
 * the save. A test opens a ScreenStage, pushes the current level into a state with SetState or
 * with a helper such as Win, lets time run, and then reads widgets, static level fields or
 * HWSaveLoad. Game, Board, Enemy and LevelDataManager are reached through static members, so a
 * stage has to be open before any of them is used. The times passed to Run are part of what is
 * tested, not mere waiting.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Levels;
using Quillmere.Saves;
using Quillmere.Tests.Features;

namespace Quillmere.Tests.Levels;

public class EndingTests
{
    /// <summary>
    /// Looked up at each use, so once the stage has entered another level it gives that one. Tests
    /// that check a level after leaving it keep it in a local first.
    /// </summary>
    private static Level Level => Game.Instance!.CurrentLevel!;

    private static InLevel_UIEventHandler Hud => InLevel_UIEventHandler.Instance;

    [Test]
    public void AWinWakesTheIslandCellByCellAndLeavesRoomAmongTheNewLife()
    {
        using var stage = new ScreenStage(Place.Level);
        var dead = Board.Instance.DeadCells.Count;
        Level.SetState(LevelStateID.Complete);
        Assert.That((stage.Shows("Bar_Coins"), stage.Shows("Goal1/Empty"), stage.Shows("Bar_Premium")), Is.EqualTo((false, false, true)));

        // After 2.1 seconds no cell may have woken; 0.65 seconds later, at 2.75 in all, two or
        // three must have. Together the two checks hold both the pause before the first cell and
        // the pace after it, so a change to either timing shows up here.
        stage.Run(seconds: 2.1f);
        Assert.That(Board.Instance.DeadCells, Has.Count.EqualTo(dead));
        stage.Run(seconds: 0.65f);
        Assert.That(Board.Instance.DeadCells, Has.Count.InRange(dead - 3, dead - 2));

        stage.WaitUntil(() => stage.Shows("Praise"), seconds: 60);
        Assert.That((Board.Instance.HasDeadCells, Board.Instance.EmptyCells.Count >= 5), Is.EqualTo((false, true)));
    }

    [Test]
    public void WhatIsSaidBelowAGoalGoesWithItWhenTheLevelIsWon()
    {
        using var stage = new ScreenStage(Place.Level);
        Hud.GoalProgressPopups[0].Show("1/1", isComplete: true);
        stage.Run(seconds: 0.5f);
        // The popup has to be seen before the win, or its absence afterwards would prove nothing.
        Assert.That(stage.Shows("Goal1/Popup"));

        Level.SetState(LevelStateID.Complete);
        stage.Step();
        Assert.That(stage.Shows("Goal1/Popup"), Is.False);
    }

    [Test]
    public void TheSeasonsButtonGoesWhenTheLevelIsWon()
    {
        using var stage = new ScreenStage(Place.Camp);
        stage.GrowUp();
        stage.Go(Place.Level);
        Assert.That(stage.Shows("SeasonButton"));

        Level.SetState(LevelStateID.Complete);
        stage.Run(seconds: 0.1f);
        Assert.That(stage.Shows("SeasonButton"), Is.False);
    }

    [Test]
    public void TheGemsStayWhereTheyAreWhenTheOtherBarsGo()
    {
        using var stage = new ScreenStage(Place.Level);
        var place = stage.Widget("Bar_Premium").Position;
        Level.SetState(LevelStateID.Complete);
        stage.Run(seconds: 0.1f);
        // The energy bar being gone shows that the bars have already made way by now, so the
        // unchanged place of the gems is not just read too early.
        Assert.That((stage.Shows("Bar_Energy"), stage.Widget("Bar_Premium").Position), Is.EqualTo((false, place)));
    }

    [Test]
    public void AWinDoesNotWaitForLifeWhereNothingCanGrow()
    {
        using var stage = new ScreenStage(Place.Level);
        // With each cell a keyhole, no new life finds a place. The test asserts nothing itself: it
        // passes when WinUpToTally gets through to the tally.
        foreach (var cell in Board.Instance.AllCells)
            cell.IsKeyhole = true;
        stage.WinUpToTally();
    }

    /// <summary>
    /// The targets are 1000, 2000 and 3000. 999 just misses the first and gets no stamp, yet beats
    /// a high score of 0. 1234 earns Good, but only equals the old score, which is no record. 3000
    /// shows that reaching a target exactly is enough, and that one point above 2999 makes a
    /// record.
    /// </summary>
    [TestCase(999, 0, WinStampTierID.NONE, true)]
    [TestCase(1234, 1234, WinStampTierID.Good, false)]
    [TestCase(3000, 2999, WinStampTierID.Epic, true)]
    public void TheTallyShowsStarsScoreAndStamps(int points, int highScore, WinStampTierID stamp, bool isRecord)
    {
        using var stage = new ScreenStage(Place.Level);
        var data = Level.Data;
        (data.ScoreTarget_Good, data.ScoreTarget_Great, data.ScoreTarget_Epic, data.HighScore) = (1000, 2000, 3000, highScore);
        Level.SetState(LevelStateID.Complete);
        // One goal is taken away and only the goal at index 1 is fulfilled. The first star must
        // still be the full one, as stars fill from the left by number and not by the place of the
        // goal, and the third does not even show as empty.
        data.ActiveStarGoals.RemoveAt(2);
        data.ActiveStarGoals[1].ForceComplete();
        stage.WaitUntil(static () => Level.m_completedState == LevelCompleteStateID.StarTally, seconds: 60);
        // Set only once the stars are being tallied, so that whatever the win itself has earned is
        // overwritten and the score is exactly that of the case.
        Level.Points = points;
        stage.WaitUntil(static () => Level.m_pointsTallyState == PointsTallyStateID.WaitForContinueTap);
        stage.Settle();

        Assert.That((Hud.Win_Star1_Full.Active, Hud.Win_Star2_Empty.Active, Hud.Win_Star3_Empty.Active), Is.EqualTo((true, true, false)));
        Assert.That((stage.Read("Win_Label_YourScore"), Level.m_scoreStamp), Is.EqualTo(($"{points}", stamp)));
        Assert.That(Hud.Win_PlayerScoreQualityStampLocator.Children, Has.Count.EqualTo(stamp == WinStampTierID.NONE ? 0 : 1));
        Assert.That(stage.Shows("Win_NewHighScoreStamp"), Is.EqualTo(isRecord));

        // The label has to follow points that arrive after the counting has ended: 1234 becomes
        // 1240.
        Level.UpdatePointsCount(6); // from a spark that was still in the air
        stage.Step();
        Assert.That(stage.Read("Win_Label_YourScore"), Is.EqualTo($"{points + 6}"));
    }

    [TestCase(false)]
    [TestCase(true)]
    public void TheScreenStaysDarkBetweenTheTallyAndWhatIsWon(bool isRace)
    {
        using var stage = new ScreenStage(Place.Level);
        if (isRace)
            stage.BeginChallenge();
        else
            stage.EnterLevelWithHamper();
        stage.WinUpToTally(stars: 2);
        // A race leads from the tally to its prize, a level with a hamper to the menu of things to
        // take home; both ways must stay dark until then.
        var next = isRace ? "ModalChallengeVictory" : "BringHomeMenu_Container";
        stage.TapInTheDark("Win_AllScoreContainer/Okay", next: next);
        Assert.That(stage.Shows(next));
    }

    /// <summary>The gem shop lies below the prize, which makes way for it, and opens only when the question about it has gone.</summary>
    [Test]
    public void OnTheWayFromAPrizeToTheGemShopAndBackNothingFlashes()
    {
        using var stage = new ScreenStage(Place.Level);
        stage.BeginChallenge();
        stage.Win();
        // Without gems the doubling cannot be paid, so the tap brings up the question, and its
        // Okay leads on to the shop. The prize's book must be hidden by then and be back once the
        // shop is closed.
        Currencies.Premium = 0;
        stage.TapInTheDark("Double");
        stage.TapInTheDark("ModalDialogGeneric1Button/Okay", hidden: "ModalChallengeVictory/Book");
        stage.TapInTheDark("PremiumMenu_Menu/Close");
        Assert.That(stage.Shows("ModalChallengeVictory/Book"));
    }

    [Test]
    public void AWinIsBookedAndItsBoardForgotten()
    {
        using var stage = new ScreenStage(Place.Level);
        var level = Level;
        level.Data.LevelProgressReward1 = "Treasure_Chest";
        // One win short of the present, so this win earns it: the count goes back to 0, one reward
        // is collected, and one object waits to be brought home.
        level.Data.TimesWonSinceLastReward = level.Data.GetTotalWinsNeededForThisProgressReward() - 1;
        // Puts a save of the board in place, so that finding none at the end means it was removed.
        HWSaveLoad.SaveLevel(level);
        stage.Win(stars: 2);
        stage.WaitUntilLeft(level);

        var stats = HWSaveLoad.LoadLevelStats(level.ID)!;
        Assert.That((stats.m_timesWon, stats.m_maxStarsAchieved, stats.m_highScore), Is.EqualTo((1, 2, level.Points)));
        Assert.That((stats.m_bestTime, stats.m_timesWonSinceLastReward, stats.m_numProgressRewardsCollected),
            Is.EqualTo((level.PlayTime, 0, 1)));
        Assert.That(HWSaveLoad.LoadBringHomeData()!.m_drawnObjectsData, Has.Count.EqualTo(1));
        Assert.That(HWSaveLoad.LoadLevelData(level.ID), Is.Null);
    }

    [Test]
    public void AWinCountsWhenTheGameIsClosedWhileItCelebrates()
    {
        using var stage = new ScreenStage(Place.Level);
        Level.Data.ActiveStarGoals[0].ForceComplete();
        Level.SetState(LevelStateID.Complete);
        stage.Run(seconds: 3);
        stage.Restart();
        stage.Begin();

        // Fetched by its ID after the restart, not kept from before, so that the win is checked as
        // it came through the closing of the game.
        var data = LevelDataManager.LevelData[ScreenStage.SomeLevel]!;
        Assert.That((data.TimesWon, data.MaxStarsAchieved, HWSaveLoad.LoadLevelData(data.LevelID)),
            Is.EqualTo((1, 1, (SaveData_Level?)null)));
        Assert.That(Game.InWorld, "not on a fresh board that nobody has paid for");
    }

    [Test]
    public void AWinCountsOnceHoweverOftenTheGameIsSavedMeanwhile()
    {
        using var stage = new ScreenStage(Place.Level);
        var level = Level;
        level.Data.ActiveStarGoals[0].ForceComplete();
        level.SetState(LevelStateID.Complete);
        stage.Run(seconds: 3);
        // Saving during the celebration may book the win, but a second save, the autosave and the
        // tap on Okay must not book it again: TimesWon ends at 1, and no board is saved meanwhile.
        Game.Instance!.SaveCurrentSceneAndPlayerData();
        Game.Instance.SaveCurrentSceneAndPlayerData();
        stage.Run(seconds: 305); // long enough for an autosave
        Assert.That(HWSaveLoad.LoadLevelData(level.ID), Is.Null);
        // A score that only equals the high score is no record. If the tally compared the points
        // with a high score booked in the meantime, the stamp would be missing here.
        Assert.That((Hud.Win_Star1_Full.Active, stage.Shows("Win_NewHighScoreStamp")), Is.EqualTo((true, true)),
            "the tally is as it would have been");

        stage.Tap("Win_AllScoreContainer/Okay");
        stage.WaitUntilLeft(level);
        Assert.That((level.Data.TimesWon, level.Data.MaxStarsAchieved, level.Data.HighScore), Is.EqualTo((1, 1, level.Points)));
    }

    [Test]
    public void ALevelThatWasSavedAfterItsWinLeavesAtOnce()
    {
        using var stage = new ScreenStage(Place.Level);
        var data = Level.Data;
        // Sets the flag without SetState, so the level is left as won but without its celebration,
        // and meets its win only when it is loaded again.
        Level.LevelComplete = true;
        stage.Enter("Level_Start_1");
        Game.Instance!.LoadLevel(data.LevelID);
        // Compares the data, as that is what the reloaded level shares with the first one; there
        // may be no current level while loading. A single step afterwards must do for booking the
        // win.
        stage.WaitUntil(() => Game.Instance.CurrentLevel?.Data == data);
        stage.Step();
        Assert.That((data.TimesWon, HWSaveLoad.LoadLevelData(data.LevelID)), Is.EqualTo((1, (SaveData_Level?)null)));
    }

    /// <summary>
    /// The cases fit half of the free places, rounded down and held between 2 and 12: 28 gives 14,
    /// cut to 12; 25 gives 12; 7 gives 3; and 1 gives 0, raised to 2.
    /// </summary>
    [TestCase(28, 12)]
    [TestCase(25, 12)]
    [TestCase(7, 3)]
    [TestCase(1, 2)]
    public void TheLastOnslaughtFitsAroundTheIsland(int freePlaces, int enemies) =>
        Assert.That(Level.SizeOfLastOnslaught(freePlaces), Is.EqualTo(enemies));

    [Test]
    public void ADefeatBringsEnemiesAndABannerAndCountsAsALoss()
    {
        using var stage = new ScreenStage(Place.Level);
        stage.Enter("Level_Grasslands_5");
        // Read after entering, so it is the new level, and its enemies are counted beforehand
        // because it may have some of its own.
        var (level, before) = (Level, Enemy.Enemies.Count);
        level.SetState(LevelStateID.Defeat);
        // Enemies come first: at 5.5 seconds there are more of them but no banner yet, and at 7
        // seconds the banner stands.
        stage.Run(seconds: 5.5f);
        Assert.That((Enemy.Enemies.Count > before, stage.Shows("Headline_Defeat/Title")), Is.EqualTo((true, false)));
        stage.Run(seconds: 1.5f);
        Assert.That(stage.Shows("Headline_Defeat/Title"));

        stage.WaitUntilLeft(level);
        Assert.That((level.Data.TimesLost, level.Data.TimesWon, HWSaveLoad.LoadLevelData(level.ID)),
            Is.EqualTo((1, 0, (SaveData_Level?)null)));
    }

    [Test]
    public void WhoeverLeavesFindsTheLevelAsItWasUnlessItWasStartedOver()
    {
        using var stage = new ScreenStage(Place.Level);
        var level = Level;
        Winning.Add("Treasure_Chest_3");
        // With a target of 3 a single success leaves the goal half done, which gives a count of
        // 1/3 that can be kept or lost.
        level.Data.ActiveStarGoals[0].TimesToComplete = 3;
        level.Data.ActiveStarGoals[0].SatisfyOnce();
        stage.Tap("Obj_NormalLevel_ExitButton");
        Assert.That((Hud.Modal_LevelOptions.m_buttonLoadHome.IsUsable, Game.IsSimulationPaused), Is.EqualTo((false, true)),
            "there is no camp yet");
        stage.Tap("World/Go");
        stage.WaitUntilLeft(level);
        stage.Enter(level.ID);
        Assert.That((HasChest(), stage.Read("Goal1/Count")), Is.EqualTo((true, "1/3")));

        // Takes the level as entered now, since this is the one that the checks and the next
        // WaitUntilLeft must watch.
        level = Level;
        StartOver("Decline");
        Assert.That((level.m_state, Game.IsSimulationPaused), Is.EqualTo((LevelStateID.Playing, false)));
        StartOver("Confirm");
        stage.WaitUntilLeft(level);
        stage.Enter(level.ID);
        // Chest and progress are gone, but the target of 3 was set on the goal in the level's data
        // and outlasts starting over.
        Assert.That((HasChest(), stage.Read("Goal1/Count")), Is.EqualTo((false, "0/3")));

        static bool HasChest() => DrawnObject.GetAllDrawnObjects().Any(static thing => thing.Definition.PrefabName == "Treasure_Chest_3");

        // Goes through the options to the question about starting over and gives the answer:
        // Decline must return to unpaused play, Confirm must leave the level.
        void StartOver(string answer)
        {
            stage.Tap("Obj_NormalLevel_ExitButton");
            stage.Tap("Reset/Go");
            stage.Tap(answer);
        }
    }
}
