/*
 * Plays whole levels with seeded dice and checks that they can be won, and with how many stars. A
 * LevelPlay is made for one level and seed, then driven by a written plan, by blind merging or by
 * habit; the outcome is read from LevelPlay's static members, so it must be read while that stage
 * is still open. The plans also supply the level names for the test cases, so a level added there
 * joins the long tests by itself. AssertWon logs a run and demands the win.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Levels;

namespace Quillmere.Tests.Levels;

public class PlayedLevelTests
{
    /// <summary>
    /// Seeds run from 1 to this number, so a failure can be repeated with the seed named in its
    /// message.
    /// </summary>
    private const int Seeds = 5;

    /// <summary>In the first levels not even a star is left to the dice.</summary>
    private const int TeachingLevels = 6;

    /// <summary>How each level is meant to be played, with its stars on the way.</summary>
    private static readonly Dictionary<string, string> _plans = new()
    {
        ["Level_Start_1"] = "make p, make p, make 2",
        ["Level_Start_2"] = "make p with d1 e1, make p with c5 d5, make b with e2 f2, make 2 with d3 d4, make 3 with f3 g3",
        ["Level_Start_3"] = "five p, make b with f4, make 2 with f5 f6, green, five 3",
        ["Level_Start_4"] = "tap x, make 2, make p with d1 e1, make p, make b with f3, tap x, make 2, stars, make 3",
        ["Level_Grasslands_1"] = "make d, make p, make p, make p, make b with f2, make b, stars, make 4",
        ["Level_Grasslands_2"] = "make p, make p, make p, make b, set b, make w with j4 k4, stars, make 4",
        ["Level_Grasslands_3"] = "drop s e4, drop s i3, green, drop 1 i6",
        ["Level_Grasslands_4"] = "make d, make p, make p, make b, make d, lift, make 4 with k3, have D, lift, make 4 with l5, make 4 with j7, "
            + "stars, make 5",
        ["Level_Grasslands_5"] = "make p, make p, make p, have w, stars 2, fuse 2 3 4",
        ["Level_Grasslands_6"] = "make p, make p, make p, five b, make 3 with h4 i4, relay, make 4 with h1 i1, relay, make 3 with h7 i7, relay, "
            + "stars, make 5",
        ["Level_Grasslands_7"] = "make 2 with h4, make 2 with c8, make 2 with i8, make p, make b, make w, make 2 with k5, stars, make 5",
        ["Level_Grasslands_8"] = "make 2 with k11 l11, make d, make p, make p, make b, make w with e10 e11, set w, make W with c3 d3, "
            + "have D, lift, drop 2 h7",
        ["Level_Outskirts_1"] = "make p, make p, make p, make b, make b, make w with g3 g4, wait q, stars 2, fuse 2 3 4",
        ["Level_Outskirts_2"] = "make d, make d, send, make p, make p, make b, make b, make w, stars, make 5",
        ["Level_Outskirts_3"] = "make p, make b with b1 c1, make w with a5 a6, green, make 4 with f1 g1, make 4 with g7 h7, "
            + "make 4 with k1 l1, stars, make 5",
        ["Level_Outskirts_4"] = "merge y, merge y, make p, make p, make b, make d, make d, lift, stars, make 5",
        ["Level_Outskirts_7"] = "make p, make p, make b with b2, make b with f2, make w, set w, make b with k2, drop 1 c3, drop 3 h3, drop 5 l3",
        ["Level_Outskirts_5"] = "make d, make b, make w, make W, make 4 with k1, make 4 with m3, make 4 with l6, stars, make 5",
        ["Level_Outskirts_Secret1"] = "drop 1 f3, watch 2, drop 2 d5, ditto 4, stars, ditto, ditto, ditto",
        ["Level_Outskirts_6"] = "make d, make b, make b, make w, make W with f3 g3, wait V, stars 2, fuse 2 3 4 5",
        ["Level_Grove_1"] = "make 3, make 4 with e2 f2, make 4 with e5 f5, ring, stars, make 5",
        ["Level_Grove_2"] = "make d, make d, stars 2, fuse 1 2 3 4",
        ["Level_Grove_7"] = "five 3, five 4, make p, five b, green, fuse 3 4, make 5",
        ["Level_Grove_3"] = "merge s, merge p, merge b, merge Q, merge r, merge r, merge r, merge Q, watch, fuse r Q 4",
        ["Level_Grove_Secret1"] = "make 2, set 2, make p, make b with f1 f3, drop 2 g2, set 3, make 4, set 4, stars, read",
        ["Level_Grove_4"] = "make d, make d, make p, make p, make b, make b, make w, lift, ring, wait V, green, stars 2, fuse 4 5 6",
        ["Level_Isles_2"] = "ring, relay, green, fuse 2 3 4",
    };

    /// <summary>In the order of the map.</summary>
    public static IEnumerable<string> Levels => _plans.Keys;

    /// <summary>From the open ink pots more and more blots come: see <see cref="WhoeverLeavesTheInkPotsOpenLosesTheIsland"/>.</summary>
    private static IEnumerable<string> LevelsThatWait => Levels.Where(static level => level != "Level_Outskirts_6");

    /// <summary>
    /// Leaves out the first six plans, from Level_Start_1 to Level_Grasslands_2. This counts
    /// entries and not names, so a plan put in among them shifts which levels are tested.
    /// </summary>
    private static IEnumerable<string> LevelsWithAThoughtfulStar => Levels.Skip(TeachingLevels);

    /// <summary>
    /// The plan has to work for each seed without being adapted to it. A lost seed stops the test
    /// at once, but the stars are collected first and judged after the loop, so a failure there
    /// shows the result of all five seeds.
    /// </summary>
    [Category("Long")]
    [TestCaseSource(nameof(Levels))]
    public void ALevelIsWonWithWhatItsMapGivesWhateverTheDiceSay(string levelID)
    {
        var stars = new List<int>();
        for (var seed = 1; seed <= Seeds; seed++)
        {
            // The stage is disposed at the end of each round, so the next seed starts from a fresh
            // level.
            using var stage = new LevelPlay(levelID, seed);
            stage.Play(_plans[levelID]);
            AssertWon(seed);
            stars.Add(LevelPlay.Stars);
        }

        Assert.That(stars, Is.All.EqualTo(3), "All stars fit into one win.");
    }

    /// <summary>
    /// No plan and no demand for stars: this only shows that a player who merges whatever can be
    /// merged doesn't get stuck.
    /// </summary>
    [Category("Long")]
    [TestCaseSource(nameof(Levels))]
    public void WhoeverMergesBlindlyWinsToo(string levelID)
    {
        for (var seed = 1; seed <= Seeds; seed++)
        {
            using var stage = new LevelPlay(levelID, seed);
            stage.PlayBlindly();
            AssertWon(seed);
        }
    }

    /// <summary>
    /// The same blind play, but with the carrying of bells switched off, so the level must also be
    /// winnable with the bells left in their places.
    /// </summary>
    [Category("Long")]
    [TestCase("Level_Grove_1")]
    [TestCase("Level_Isles_2")]
    [TestCase("Level_Isles_2_Challenge1")]
    public void WhoeverTapsEachBellWhereItStandsWinsToo(string levelID)
    {
        for (var seed = 1; seed <= Seeds; seed++)
        {
            using var stage = new LevelPlay(levelID, seed) { CarriesBells = false };
            stage.PlayBlindly();
            AssertWon(seed);
        }
    }

    /// <summary>Whoever looks on for five minutes, before the first move or any other, still gets all three.</summary>
    [Category("Long")]
    [TestCaseSource(nameof(LevelsThatWait))]
    public void NoStarIsLostByWaiting(string levelID)
    {
        // Steps are cut at a comma and a space, so a plan must separate them in just that way and
        // no step may contain one.
        var steps = _plans[levelID].Split(", ");
        for (var i = 0; i < steps.Length; i++)
        {
            using var stage = new LevelPlay(levelID, seed: i + 1);
            // Puts one rest before step i and leaves the rest of the plan as it is. For "make p,
            // make p, make 2" and i = 1 this plays "make p, rest, make p, make 2". With i = 0 the
            // player waits before doing anything.
            stage.Play(string.Join(", ", [.. steps[..i], "rest", .. steps[i..]]));
            AssertWon(seed: i + 1);
            Assert.That(LevelPlay.Stars, Is.EqualTo(3), $"Rested before \"{steps[i]}\".");
        }
    }

    /// <summary>At the pace of people, who earn the other two on the way.</summary>
    [Category("Long")]
    [TestCaseSource(nameof(LevelsWithAThoughtfulStar))]
    public void TheLastStarIsNotEarnedByHabit(string levelID)
    {
        for (var seed = 1; seed <= Seeds; seed++)
        {
            // Glance slows the player down, which matters because a quicker one might reach goals
            // that a person would miss.
            using var stage = new LevelPlay(levelID, seed) { Glance = 5 };
            stage.PlayByHabit();
            AssertWon(seed);
            // The win itself is still required; only the last goal in the list must remain open.
            // If habit completes it, the star asks for no thought and the level needs another
            // look.
            Assert.That(LevelPlay.Level.Data.ActiveStarGoals[^1].Complete, Is.False);
        }
    }

    [Test]
    public void TheBestMergeOfTheVeryFirstLevelCostsNoStar()
    {
        using var stage = new LevelPlay("Level_Start_1", seed: 1);
        // The plan of this level makes p twice; here one merge of five takes the place of both and
        // must not spoil a goal.
        stage.Play("five p, make 2");
        AssertWon(seed: 1);
        Assert.That(LevelPlay.Stars, Is.EqualTo(3), LevelPlay.Map);
    }

    [Test]
    public void WhateverIsMadeInGumAllStarsAndTheLampCanStillBeHad()
    {
        using var stage = new LevelPlay("Level_Outskirts_3", seed: 1);
        // The drops land on b1, a5, f1, g7 and k1, the first cells of the pairs that this level's
        // usual plan merges on. Things are thus put into the gum instead of being made there.
        stage.Play("make p, drop p b1, drop b a5, green, drop 3 f1, drop 3 g7, drop 3 k1, stars, make 5");
        AssertWon(seed: 1);
        Assert.That(LevelPlay.Stars, Is.EqualTo(3));
    }

    [Test]
    public void LanternsThatAreMergedFarFromHomeDoNotWinBeforeTheBlotsAreGone()
    {
        using var stage = new LevelPlay("Level_Outskirts_5", seed: 1);
        // Follows the usual plan up to W, then sets six lanterns down in pairs elsewhere and stops
        // before the final merge. The last star must be earned by then, yet the level must still
        // be open.
        stage.Play("make d, make b, make w, make W, drop 3 i1, drop 3 j1, drop 3 k3, drop 3 l3, drop 3 k5, drop 3 l5");
        Assert.That((LevelPlay.Level.Data.ActiveStarGoals[^1].Complete, LevelPlay.HasWon), Is.EqualTo((true, false)), LevelPlay.Map);
    }

    [TestCase("Level_Outskirts_7", "drop 1 c3, drop 3 h3, make p, make p, make b, make b, make w, set w, drop 5 l3")]
    [TestCase("Level_Grove_7", "drop 2 b2, drop 3 f2, drop 3 j2, five 5")]
    [TestCase("Level_Isles_2", "ring, make 5")]
    public void TheShortCutOfAChallengeBeatsTheClockOfItsLastStage(string levelID, string plan)
    {
        // The cases name the plain level, and the ending is added here. The plans differ from
        // those in the table because they aim at speed.
        using var stage = new LevelPlay(levelID + "_Challenge1", seed: 1);
        stage.Play(plan);
        AssertWon(seed: 1);
        // Stages count from 0, so 2 asks for the limit of the third one. Play time has to stay
        // below it, not merely equal it.
        Assert.That(LevelPlay.Level.PlayTime, Is.LessThan(LevelPlay.Level.Data.GetChallengeTimeLimit(2)));
    }

    /// <summary>At the pace of people, who have to use the whole island.</summary>
    [Category("Long")]
    [TestCase("Level_Outskirts_7_Challenge1")]
    [TestCase("Level_Grove_7_Challenge1")]
    [TestCase("Level_Isles_2_Challenge1")]
    public void TheFirstStageOfARaceIsWonByHabit(string levelID)
    {
        using var stage = new LevelPlay(levelID, seed: 1) { Glance = 5 };
        stage.PlayByHabit();
        AssertWon(seed: 1);
        // Index 0 is the limit of the first stage, which a slow player without a plan must be able
        // to meet.
        Assert.That(LevelPlay.Level.PlayTime, Is.LessThan(LevelPlay.Level.Data.GetChallengeTimeLimit(0)));
    }

    [Test]
    public void TheWindBringsBubblesToTheIslets()
    {
        using var stage = new LevelPlay("Level_Grasslands_7", seed: 1);
        // The test has no assert and rests on this wait, which ends once a loot orb off the grid
        // has come to the right of X = 0.
        stage.WaitUntil(static () =>
            DrawnObject.OffGridObjects.Exists(static thing => thing.HasCategory(CategoryID.LootOrbs) && thing.X > 0));
    }

    [Test]
    public void WhistlesCallADragonFromTheCamp()
    {
        using var stage = new LevelPlay("Level_Home", seed: 1);
        // The dragon must exist in the camp before the other level is entered, since that is where
        // the whistle calls it from. The seconds of running let each place settle before the next
        // step.
        DrawnObject.CreateInFreeCell("Dragon_Grass_2_Root", null, shakeCameraVerticalImpact: false, allowLootOrb: false);
        stage.Run(seconds: 1);
        stage.Enter("Level_Outskirts_4");
        stage.Run(seconds: 2);

        stage.Play("merge y");

        // Compares the whole list, so a second dragon would fail the test as well as a missing
        // one.
        Assert.That(Monster.ActiveMonsters.Select(static dragon => dragon.Definition.PrefabName),
            Is.EqualTo(new[] { "Dragon_Grass_2_Root" }));
    }

    [Test]
    [Category("Long")]
    public void WhoeverLeavesTheInkPotsOpenLosesTheIsland()
    {
        using var stage = new LevelPlay("Level_Outskirts_6", seed: 2);
        // Nobody makes a move, so the blots spread freely. Defeat may take up to twenty minutes
        // but must not come within the first three.
        stage.WaitUntil(static () => LevelPlay.Level.m_state == LevelStateID.Defeat, seconds: 20 * 60);
        Assert.That(LevelPlay.Level.PlayTime, Is.GreaterThan(3 * 60), "There is time enough to learn the level.");
    }

    [Test]
    public void TheFirstDragonEarnsAStarByItself()
    {
        using var stage = new LevelPlay("Level_Grasslands_1", seed: 1);
        stage.Play("make d");
        // After the one dragon is made the player does nothing for two minutes, so whatever
        // completes the first goal is the dragon's own work.
        stage.Run(seconds: 120);
        Assert.That(LevelPlay.Level.Data.ActiveStarGoals[0].Complete, Is.True, LevelPlay.Map);
    }

    [Test]
    public void TheSameDiceEndTheSameWay()
    {
        // Two full runs with one seed must agree on the map, the points and the exact play time.
        // Anything random that doesn't draw from the seeded dice would show up here.
        Assert.That(Play(), Is.EqualTo(Play()));

        static (string Map, int Points, float Seconds) Play()
        {
            // The first stage is closed when this function returns, so the two runs never overlap.
            using var stage = new LevelPlay("Level_Start_4", seed: 7);
            stage.PlayBlindly();
            return (LevelPlay.Map, LevelPlay.Level.Points, LevelPlay.Level.PlayTime);
        }
    }

    private static void AssertWon(int seed)
    {
        var level = LevelPlay.Level;
        var stars = string.Concat(level.Data.ActiveStarGoals.Select(static goal => goal.Complete ? '*' : '-'));
        // Written before the assert, so that a lost run leaves its line too. The stars follow the
        // order of the goals: "**-" means that only the last one of three is open.
        TestContext.Out.WriteLine($"{level.ID}, seed {seed}: {level.PlayTime:0} s, {level.Points} points, {stars}");
        Assert.That(LevelPlay.HasWon, $"seed {seed}:\n{LevelPlay.Map}");
    }
}
