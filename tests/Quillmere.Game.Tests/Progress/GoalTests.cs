/*
 * Checks how a level's goals advance, from merges, created or living objects, points, dragon power
 * and healed land, and what their text says. Start lays out one small board for the tests,
 * prepares the goal manager and registers the level's data. Want builds a goal for that level, the
 * test then acts on the board or calls GoalManager directly, and the goal's count and completion
 * are compared. The expected numbers come from the drawn board, so changing one cell of it changes
 * several tests.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Boards;
using Quillmere.Engine.Content;
using Quillmere.Languages;
using Quillmere.Levels;
using Quillmere.Progress;
using Quillmere.Tests.Boards;

namespace Quillmere.Tests.Progress;

public class GoalTests
{
    private BoardStage _stage = null!;

    [SetUp]
    public void Start()
    {
        // Cells are addressed as column and row, with row 0 at the bottom: (4, 0) is the lower l
        // and (0, 1) an s. The second picture marks two cells as 1, under the upper b and the
        // upper l; these are the grey land on which objects do not count as living.
        _stage = new BoardStage("""
            s s . b .
            s s . b l
            . s . . l
            """, land: """
            . . . 1 .
            . . . . 1
            . . . . .
            """);
        _stage.AddHud();
        GoalManager.Init();
        // Comes before any goal is made, because goals are given only the level's ID and reach its
        // data through that.
        LevelDataManager.LevelData.Add(_stage.Level.ID, _stage.Level.Data);
    }

    [TearDown]
    public void End() => _stage.Dispose();

    [Test]
    public void AMergeOfFiveCountsForEveryGoalThatItFits()
    {
        var anyMerge = Want(GameActionTypeID.Match, CategoryID.ANY, count: 2);
        var fiveSeeds = Want(GameActionTypeID.Match5Plus, CategoryID.LifeFlowerSeeds);
        var sprouts = Want(GameActionTypeID.Create, "Dreamflower_2", count: 3);

        // Brings the fifth seed next to the other four. The merge of five makes two sprouts, so
        // one drag moves three goals: any merge 1 of 2, five seeds 1 of 1, sprouts 2 of 3.
        _stage.Drag((1, 0), (0, 0));
        _stage.Run(seconds: 3);

        Assert.That(new[] { anyMerge, fiveSeeds, sprouts }.Select(goal => (goal.TimesDoneSoFar, goal.Complete)),
            Is.EqualTo(new[] { (1, false), (1, true), (2, false) }));
    }

    /// <summary>
    /// Both goals are of type Have without fog, so Want gives them the same ID, and the message
    /// about it is expected here.
    /// </summary>
    [Test]
    [Expects("same local ID")]
    public void WhatIsOnTheBoardCountsWhileItLives()
    {
        var buds = Want(GameActionTypeID.Have, "Dreamflower_3", count: 5);
        var flowers = Want(GameActionTypeID.Have, CategoryID.LifeFlowers, count: 7);

        GoalManager.HomeLoaded_RefreshHaveObjectGoals();
        // Five seeds and the one bud on green land make the 6 flowers. The other bud counts for
        // neither goal.
        Assert.That((buds.TimesDoneSoFar, flowers.TimesDoneSoFar), Is.EqualTo((1, 6)), "one bud lies on grey land");

        DrawnObject.CreateInFreeCell("Dreamflower_3", null, shakeCameraVerticalImpact: false, allowLootOrb: false);
        _stage.Step();
        Assert.That((buds.TimesDoneSoFar, flowers.TimesDoneSoFar, flowers.Complete), Is.EqualTo((2, 7, true)));

        // Removes the bud on green land, leaving the newly made one. The count of buds follows
        // down to 1, while the flower goal keeps its completion.
        _stage[3, 1]!.DestroyDrawnObject(DeathReasonID.Sold);
        _stage.Step();
        GoalManager.HomeLoaded_RefreshHaveObjectGoals();
        Assert.That((buds.TimesDoneSoFar, flowers.Complete), Is.EqualTo((1, true)), "a goal that is reached stays so");
    }

    [Test]
    public void NothingCountsWhileALevelIsLoadedOrTidiesUpAfterAWin()
    {
        var seeds = Want(GameActionTypeID.Create, "Dreamflower_1", count: 9);
        var score = Want(GameActionTypeID.Score, count: 50);

        // While progress is off, a created object is lost to its goal for good. Points are a
        // running total, so the score goal catches up as soon as progress is on again.
        GoalManager.DisableGoalProgression();
        Create();
        _stage.Level.UpdatePointsCount(20);
        Assert.That((seeds.TimesDoneSoFar, score.TimesDoneSoFar), Is.EqualTo((0, 0)));

        GoalManager.EnableGoalProgression();
        Create();
        Assert.That((seeds.TimesDoneSoFar, score.TimesDoneSoFar), Is.EqualTo((1, _stage.Level.Points)), "points are made up for");

        (_stage.Level.m_state, _stage.Level.m_completedState) = (LevelStateID.Complete, LevelCompleteStateID.HealDeadLand);
        Create();
        // This is the third seed made, but the count stays at 1: the first came while progress was
        // off and this one while a won level heals its land.
        Assert.That(seeds.TimesDoneSoFar, Is.EqualTo(1));

        void Create()
        {
            DrawnObject.CreateInFreeCell("Dreamflower_1", null, shakeCameraVerticalImpact: false, allowLootOrb: false);
            _stage.Step();
        }
    }

    [Test]
    public void ALevelIsWonByLivingObjectsOnly()
    {
        (_stage.Level.Data.LevelCompletion_PrefabName, _stage.Level.Data.LevelCompletion_PrefabAmount) = ("Beacon_1", 2);
        var lights = new[] { _stage[4, 0]!, _stage[4, 1]! };

        // Two objects are handed in and two are wanted, but the one at (4, 1) lies on grey land,
        // so only one counts.
        GoalManager.CheckForLevelCompletion(lights);
        Assert.That(_stage.Level.m_state, Is.EqualTo(LevelStateID.Playing));
        // The added object is a seed. It still brings the count to two, so the check counts the
        // living objects in the list it is given and does not compare their kind with the level's.
        GoalManager.CheckForLevelCompletion([.. lights, _stage[0, 1]!]);
        Assert.That(_stage.Level.m_state, Is.EqualTo(LevelStateID.Complete));
    }

    [Test]
    public void FogFearsDragonsAndNothingElse()
    {
        var fog = Want(GameActionTypeID.DragonPower, count: 4, fog: FogGroupID.B);
        var star = Want(GameActionTypeID.DragonPower, count: 4);

        DrawnObject.TotalDragonPower = 9;
        GoalManager.DragonPowerChanged();

        // The power of 9 is cut to the 4 that the goal asks for. The goal without fog has the same
        // type and count but stays at 0.
        Assert.That((fog.TimesDoneSoFar, fog.Complete, star.TimesDoneSoFar), Is.EqualTo((4, true, 0)));
        Assert.That(_stage.Level.Data.ActiveStarGoals, Is.EqualTo(new[] { star }));
    }

    [Test]
    public void TheHealedLandCompletesItsGoals()
    {
        var cells = Want(GameActionTypeID.HealLandCell, count: 5);
        var green = Want(GameActionTypeID.HaveHealedLand, count: 14);

        GoalManager.HealLandCell();

        // The board has 15 cells and two are grey, so 13 are green and one is missing. The call
        // reports a healed cell to the first goal without changing any land, hence 1 and still 13.
        Assert.That((cells.TimesDoneSoFar, cells.Complete, green.TimesDoneSoFar), Is.EqualTo((1, false, 13)),
            "green cells count, healed or not");
    }

    [Test]
    public void AGoalSaysWhatIsWantedInThePlayersLanguage()
    {
        var goal = Want(GameActionTypeID.Create, "Dreamflower_2", count: 3);

        LanguageManager.CurrentLangaugeCode = "en";
        goal.SatisfyOnce();
        Assert.That((goal.Text, goal.CountLabelText), Is.EqualTo(("Make 3 Yawning Sprouts", "1 / 3")));

        LanguageSource.languageIndex = Language.Persian;
        Assert.That(goal.Text, Does.EndWith(CPRConverter.ToPR("تا") + "3"), "read from the right, the number comes first");
        Assert.That(goal.CountLabelText, Is.EqualTo(CPRConverter.ToPRNumber("1 / 3")), "also before it goes on");
    }

    private Goal Want(GameActionTypeID type, string kind = "", int count = 1, FogGroupID fog = FogGroupID.NONE) =>
        Want(type, kind, CategoryID.NONE, count, fog);

    private Goal Want(GameActionTypeID type, CategoryID category, int count = 1) => Want(type, "", category, count, FogGroupID.NONE);

    /// <summary>
    /// The other two overloads end here, with a kind or a category left blank. The ID is made of
    /// type and fog alone, so two goals of one type need different fogs to have different IDs.
    /// </summary>
    private Goal Want(GameActionTypeID type, string kind, CategoryID category, int count, FogGroupID fog) =>
        new(_stage.Level.ID, $"{type}{fog}", type, GoalChainID.NONE, fog, "Goals/Create_Several", "", kind, category, "", count,
            overrideStarRewardIndex: -1, skipCostGems: 0);
}
