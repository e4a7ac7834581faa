/*
 * Checks merging from the bare tally of inputs to chains, bonus texts and merges that lose a
 * member halfway. Most tests draw a map, move a thing with the finger, run the stage and count
 * letters in the map that results: three s give a p, and three p give a b. Squares are given as
 * column and row, with row 0 at the bottom. Partners are reserved while the held thing is near and
 * begin to match after it is released, so where a test puts its runs of time decides which phase
 * it meets.
 */
using System.Linq;
using System.Numerics;
using NUnit.Framework;
using Quillmere.Analytics.GameEvents;
using Quillmere.Boards;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Testing;
using Quillmere.Engine.Texts;
using Quillmere.Flow;
using Quillmere.Progress;

namespace Quillmere.Tests.Boards;

public class MergingTests
{
    /// <summary>
    /// A group of five gives two rolls and a bonus, a group of three gives one roll. So 11 is
    /// 5+3+3, with 2+1+1 = 4 rolls and one bonus. Few leftovers go before many fives: 12 becomes
    /// 5+3+3+1 with one left, not 5+5+2 with two.
    /// </summary>
    [TestCase(3, 1, 0, 0)]
    [TestCase(4, 1, 0, 1)]
    [TestCase(5, 2, 1, 0)]
    [TestCase(6, 2, 0, 0)]
    [TestCase(7, 2, 0, 1)]
    [TestCase(8, 3, 1, 0)]
    [TestCase(9, 3, 0, 0)]
    [TestCase(10, 4, 2, 0)]
    [TestCase(11, 4, 1, 0)]
    [TestCase(12, 4, 1, 1)]
    [TestCase(13, 5, 2, 0)]
    [TestCase(14, 5, 1, 0)]
    [TestCase(15, 6, 3, 0)]
    public void FiveAtATimePayBest(int inputs, int rolls, int bonus, int leftovers) =>
        Assert.That(MergeTally.Of(inputs), Is.EqualTo(new MergeTally(rolls, bonus, leftovers)));

    [TestCase("""
        s s . . s
        . . . . .
        """, 1, 0, Description = "three in a row")]
    [TestCase("""
        . s . . s
        . s . . .
        """, 1, 0, Description = "round a corner")]
    [TestCase("""
        s s . . s
        s . . . .
        """, 1, 1, Description = "one comes back")]
    [TestCase("""
        s s . s s
        . s . . .
        """, 2, 0, Description = "two for five")]
    [TestCase("""
        s . . . s
        . . s . .
        """, 0, 3, Description = "corners don't touch")]
    public void WhatTouchesMerges(string map, int flowers, int seeds)
    {
        // The seed from the upper right corner is dropped in the middle of the upper row. In the
        // fourth map that joins five seeds, hence two flowers. In the last one it touches only the
        // seed below it, and two are too few.
        using var stage = new BoardStage(map);
        var matches = Count(GameActionTypeID.Match);

        stage.Drag(from: (4, 1), to: (2, 1));
        stage.Run(seconds: 3);

        Assert.That((stage.Map.Count(c => c == 'p'), stage.Map.Count(c => c == 's')), Is.EqualTo((flowers, seeds)));
        // The action is raised once for a merge, however many flowers come out of it.
        Assert.That(matches(), Is.EqualTo(Math.Min(flowers, 1)));
        Assert.That(stage.Level.Points, Is.EqualTo(flowers * (8 + 3)), "for each flower and its three sparks");
        Assert.That(stage.Reported.Concat(stage.Errors), Is.Empty);
    }

    [TestCase(false, 2, 1)]
    [TestCase(true, 2, 0)]
    [TestCase(true, 1, 1, Description = "on one of them")]
    public void InTheCampThePlayerMayWantThingsToMergeOnlyOnTheirLike(bool mustOverlap, int column, int flowers)
    {
        using var stage = new BoardStage("""
            . . . . .
            s s . . s
            . . . . .
            """, levelID: "Level_Home");
        Game.CampMergeRequiresOverlapToInitiate = mustOverlap;
        // Column 2 is only beside the two seeds, column 1 is on top of one. When overlap is
        // demanded, the first no longer merges and the second still does.
        stage.Drag(from: (4, 1), to: (column, 1));
        stage.Run(seconds: 3);

        Assert.That(stage.Map.Count(c => c == 'p'), Is.EqualTo(flowers));
    }

    [Test]
    public void TheWordsAboutABonusStandBesideThePoints()
    {
        using var stage = new BoardStage("""
            . . . . .
            w w . w w
            . w . . .
            . . . . .
            """);
        // The drop joins five things, which is the smallest number that earns a bonus.
        stage.Drag(from: (4, 2), to: (2, 2));
        stage.Run(seconds: 2);

        var texts = new List<FloatingText>();
        stage.FindAll(texts);
        // The bounds are cut to about the printed part of the letters, and their depth is
        // stretched so that texts at different depths are still compared by the area they cover.
        var words = texts.Select(static text => text.SceneObject.FindBelow<TextRenderer>()!).Select(static letters =>
            Bounds.Around(letters.Bounds.Centre, letters.Bounds.Size * new Vector3(letters.PrintedShare, 0.7f, 1000))).ToList();
        // Without enough texts the next check would prove nothing, as it passes on an empty list.
        Assert.That(words, Has.Count.GreaterThan(3));
        Assert.That(words.ConvertAll(one => words.Count(one.Intersects)), Is.All.EqualTo(1), "each touches only itself");
    }

    [Test]
    public void LargeThingsMergeAcrossTheirWholeSides()
    {
        using var stage = new BoardStage("""
            + + . . . . + +
            H + + + . . H +
            . . H + . . . .
            """);

        // The dropped house covers columns 4 and 5 in rows 1 and 2, and the middle one columns 2
        // and 3 in rows 0 and 1. They meet only along row 1, and so do the middle and left houses:
        // half a side is enough to touch.
        stage.Drag(from: (6, 1), to: (4, 1));
        stage.Run(seconds: 3);

        Assert.That(stage.Map.Count(c => c == 'H'), Is.Zero);
        Assert.That(DrawnObject.GetObjectCountOfType(MatchObjectDefinition.Definitions["MonsterHouse_2"]!), Is.EqualTo(1));
        Assert.That(stage.Reported.Concat(stage.Errors), Is.Empty);
    }

    [Test]
    public void PartnersAreHeldOnlyWhileTheObjectIsNearThem()
    {
        using var stage = new BoardStage("""
            s s . . s
            """);
        var partner = stage[0, 0]!;

        stage.Press(stage.PixelOf((4, 0)));
        stage.MoveFinger(stage.PixelOf((3, 0)));
        Assert.That((partner.State, partner.Highlighted), Is.EqualTo((MatchStateID.Idle, false)));

        // The partner in column 0 doesn't touch the held seed itself. It is reserved through the
        // seed in column 1 that lies between them.
        stage.MoveFinger(stage.PixelOf((2, 0)));
        Assert.That((partner.State, partner.Highlighted), Is.EqualTo((MatchStateID.ReservedForMatch, true)));

        stage.MoveFinger(stage.PixelOf((4, 0)));
        Assert.That((partner.State, partner.Highlighted), Is.EqualTo((MatchStateID.Idle, false)));
    }

    [Test]
    public void PartnersStayAsTheyAreHoweverRestlessTheFinger()
    {
        using var stage = new BoardStage("""
            . . . . .
            s s . . s
            """);
        stage.Run(seconds: 2); // everything pops up first
        var partner = stage[1, 0]!;
        var place = partner.DrawnObjectPosition2D;

        stage.Press(stage.PixelOf((4, 0)));
        for (var i = 0; i < 40; i++)
        {
            // Both squares are beside the partner, one to its right and one above, so it is pulled
            // in a new direction ten times a second. Movement or growth that added up from change
            // to change would soon pass the limits below.
            stage.MoveFinger(stage.PixelOf(i % 2 == 0 ? (2, 0) : (1, 1)));
            stage.Run(seconds: 0.1f);
            Assert.That(partner.SceneObject.LocalScale.X, Is.LessThan(1.16f * partner.m_restingScale.X));
            Assert.That((partner.DrawnObjectPosition2D - place).Length(), Is.LessThan(0.41f));
        }
    }

    [Test]
    public void AnOutputBesideItsLikeMergesOnAndTheChainIsCelebrated()
    {
        using var stage = new BoardStage("""
            s s . . s
            . . p . .
            . . p . .
            """);

        // The new flower appears above the two that are stacked in column 2, so it makes three
        // with them and merges again without another move.
        stage.Drag(from: (4, 2), to: (2, 2));
        stage.Run(seconds: 1.5f);

        Assert.That(stage.Map.Count(c => c == 'b'), Is.EqualTo(1));
        Assert.That((LevelUtils.levelStats.mergeCount, LevelUtils.levelStats.comboCount), Is.EqualTo((2, 1)));
        stage.Run(seconds: 2);
        Assert.That(ChainMatchInfo.ChainMatchInfos, Is.Empty);
        // The bonus is cut to whole points: four fifths of 28 is 22.4 and gives 22, four fifths of
        // 2 is 1.6 and gives 1. In all that is 11 + 50 + 12 = 73.
        Assert.That(stage.Level.Points, Is.EqualTo(8 + 3 + (28 + 22) + 4 * (2 + 1)), "the second merge earns four fifths more");
        Assert.That(stage.Reported.Concat(stage.Errors), Is.Empty);
    }

    [Test]
    public void AChainTakesAThingOutOfThePlayersHand()
    {
        using var stage = new BoardStage("""
            s s . . s
            . . p . .
            . . p . .
            """);

        stage.Drag(from: (4, 2), to: (2, 2));
        // Takes hold of the lower flower while the first merge is still under way. The 15 pixels
        // move the finger but leave the flower in its cell, where the chain can reach it.
        stage.Press(stage.PixelOf((2, 0)));
        stage.MoveFinger(stage.PixelOf((2, 0)) + new Vector2(15, 0));
        stage.RunUntil(() => stage[2, 0]?.State == MatchStateID.Matching);
        // The flower is already matching, so it must not follow the finger any more; the release
        // comes only after the chain is over.
        stage.MoveFinger(stage.PixelOf((4, 0)));
        stage.Run(seconds: 2);
        stage.Release(stage.PixelOf((4, 0)));

        Assert.That(stage.Map.Count(c => c == 'b'), Is.EqualTo(1));
        Assert.That(stage.Reported.Concat(stage.Errors), Is.Empty);
    }

    [TestCase(false, 1)]
    [TestCase(true, 0)]
    public void AMergeOutlivesAPartnerThatIsLostOnTheWay(bool beforeItBegins, int flowers)
    {
        using var stage = new BoardStage("""
            s s . . s
            """);
        var (lost, other) = (stage[0, 0]!, stage[1, 0]!);

        stage.Press(stage.PixelOf((4, 0)));
        stage.MoveFinger(stage.PixelOf((2, 0)));
        // Lost while the seed is still held, the partner leaves only two and nothing merges, so
        // the other one survives. Lost after the release it still counts, and the other is used up
        // for the flower.
        if (beforeItBegins)
            lost.DestroyDrawnObject(DeathReasonID.NoHPLeft);
        stage.Run(seconds: 1);
        stage.Release(stage.PixelOf((2, 0)));
        if (!beforeItBegins)
            lost.DestroyDrawnObject(DeathReasonID.NoHPLeft);
        stage.Run(seconds: 3);

        Assert.That(stage.Map.Count(c => c == 'p'), Is.EqualTo(flowers));
        Assert.That(other.IsAlive(), Is.EqualTo(beforeItBegins));
        Assert.That(stage.Reported.Concat(stage.Errors), Is.Empty);
    }

    [Test]
    public void WhoLiesOverItsLikeMakesRoomWhenTheOthersAreLost()
    {
        using var stage = new BoardStage("""
            . . . . .
            s s s . s
            """);
        var (leader, below) = (stage[4, 0]!, stage[1, 0]!);

        stage.Press(stage.PixelOf((4, 0)));
        stage.MoveFinger(stage.PixelOf((1, 0)));
        // The held seed now lies over the middle one of three, in a cell that isn't its own. With
        // both outer seeds gone no merge can clear that cell, so after the release it has to find
        // another.
        Assert.That(leader.m_metaCell!.IsOverlapObject(leader));
        foreach (var x in new[] { 0, 2 })
            stage[x, 0]!.DestroyDrawnObject(DeathReasonID.NoHPLeft);
        stage.Release(stage.PixelOf((1, 0)));
        stage.Run(seconds: 3);

        Assert.That((leader.State, below.State), Is.EqualTo((MatchStateID.Idle, MatchStateID.Idle)));
        // Two letters in the map mean that each seed has a cell to itself again.
        Assert.That(stage.Map.Count(c => c == 's'), Is.EqualTo(2));
        Assert.That(stage.Reported.Concat(stage.Errors), Is.Empty);
    }

    [Test]
    public void PartnersGoHomeWhenTheirLeaderIsLost()
    {
        using var stage = new BoardStage("""
            s s . . s
            """);
        var (leader, partner) = (stage[4, 0]!, stage[0, 0]!);

        stage.Press(stage.PixelOf((4, 0)));
        stage.MoveFinger(stage.PixelOf((2, 0)));
        stage.Run(seconds: 1);
        stage.Release(stage.PixelOf((2, 0)));
        // Long enough for matching to begin and too short for it to finish, so the leader is lost
        // in the middle of the merge.
        stage.Run(seconds: 0.1f);
        Assert.That(partner.State, Is.EqualTo(MatchStateID.Matching));

        leader.DestroyDrawnObject(DeathReasonID.NoHPLeft);
        stage.Run(seconds: 2);

        Assert.That(partner.State, Is.EqualTo(MatchStateID.Idle));
        // Idle alone isn't enough: the partner had set out towards the leader and has to be back
        // in the middle of its own cell.
        Assert.That((partner.Position2D - partner.m_metaCell!.Center).Length(), Is.LessThan(0.05f));
        Assert.That(stage.Reported.Concat(stage.Errors), Is.Empty);
    }

    /// <summary>
    /// Counts from the moment it is called, so call it before the move to be counted. The function
    /// it returns reads the running total each time instead of a copy.
    /// </summary>
    private static Func<int> Count(GameActionTypeID action)
    {
        var times = 0;
        GameActionHandler.OnAction += (id, _) => times += id == action ? 1 : 0;
        return () => times;
    }
}
