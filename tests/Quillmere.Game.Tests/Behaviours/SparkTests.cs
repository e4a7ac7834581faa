/*
 * Checks how dead land is woken, first by life sparks that pick a cell and fly to it, then by echo
 * bells that heal their neighbours. Digits in a layout mark dead cells and their toughness, and
 * the last text line is row 0. Throw starts a spark at the centre of (0, 0), while Put sets a bell
 * on a chosen square and initialises it before the first frame. Results are read from the board's
 * dead cells, the level's points and whether the spark or bell is still alive.
 */
using System.Linq;
using System.Numerics;
using NUnit.Framework;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Saves;
using Quillmere.Tests.Boards;

namespace Quillmere.Tests.Behaviours;

public class SparkTests
{
    [Test]
    public void ASparkFliesToDeadLandAndWakesIt()
    {
        using var stage = new BoardStage(". . . .", land: ". . . 1");
        var spark = Throw(stage, "Life_Particle_1_Root");

        stage.RunUntil(() => !stage.Board.HasDeadCells);

        stage.Run(seconds: 1);
        Assert.That(spark.IsAlive(), Is.False);
        Assert.That(stage.Reported.Concat(stage.Errors), Is.Empty);
    }

    /// <summary>
    /// Both sparks start at the same point and may aim at the same cell, (3, 0) or (6, 2). The land
    /// clears only if the one that comes too late turns to the other cell.
    /// </summary>
    [Test]
    public void OfTwoSparksForOneCellTheSecondFindsAnother()
    {
        using var stage = new BoardStage("""
            . . . . . . 1
            . . . . . . .
            . . . 1 . . .
            """);
        Throw(stage, "Life_Particle_1_Root");
        Throw(stage, "Life_Particle_1_Root");

        stage.RunUntil(() => !stage.Board.HasDeadCells);

        // A spark without a goal would turn into points of its own and push the sum above 6.
        Assert.That(stage.Level.Points, Is.EqualTo(6), "for the land only");
    }

    /// <summary>
    /// The fourth dead cell must get no spark, being beyond the nearest three. The second case
    /// makes the third cell tougher, which counts as 9 in the weight and leaves it a very small
    /// share.
    /// </summary>
    [TestCase(". 1 1 1 1", new float[] { 1, 1, 1 })]
    [TestCase(". 1 1 3 1", new float[] { 1, 1, 9 })]
    public void ASparkPrefersWhatIsNearAndNotTooDeadAmongTheNearestThree(string land, float[] toughness)
    {
        const int Sparks = 2000;
        using var stage = new BoardStage(". . . . .", land);
        var width = Vector2.Distance(stage.Board.GetCell(0, 0)!.Center, stage.Board.GetCell(1, 0)!.Center);
        // Nearness counts as one plus the distance by which a cell is closer than the third. With
        // a width of 1 the first case gives weights 3, 2 and 1, hence shares of 0.5, 0.33 and
        // 0.17, and the second gives 3, 2 and 1/9, hence 0.59, 0.39 and 0.02.
        var weights = toughness.Select((dead, i) => (1 + (2 - i) * width) / dead).ToList();
        var sparks = Enumerable.Range(0, Sparks).Select(_ => Throw(stage, "Life_Particle_1_Root").Get<Component_LifeParticle>()!).ToList();
        // One step lets the sparks choose, and the targets are read before the flights can wake a
        // cell and change the choice.
        stage.Step();

        for (var x = 1; x <= 4; x++)
        {
            var cell = stage.Board.GetCell(x, 0)!.SceneObject;
            // With 2000 sparks a share strays by about 0.011 at most as its standard deviation, so
            // 0.04 leaves room for chance.
            Assert.That(sparks.Count(spark => spark.TargetGameObject == cell) / (float)Sparks,
                Is.EqualTo(x == 4 ? 0 : weights[x - 1] / weights.Sum()).Within(0.04f));
        }
    }

    [Test]
    public void WithNothingLeftToWakeASparkBecomesPoints()
    {
        using var stage = new BoardStage(". .");
        var spark = Throw(stage, "Life_Particle_3_Root");
        stage.Step();

        Assert.That((stage.Level.Points, spark.IsDying()), Is.EqualTo((9, true)));
    }

    /// <summary>
    /// An icon is made from the same kind as a real spark but must not fly off, wake the dead cell
    /// or turn into points.
    /// </summary>
    [Test]
    public void APictureOfASparkStaysWhereItIs()
    {
        using var stage = new BoardStage(". 1");
        var icon = DrawnObject.CreateIcon_ForInWorld("Life_Particle_1_Root")!;
        stage.Run(seconds: 3);

        Assert.That((icon.IsAlive(), icon.Position2D, stage.Board.HasDeadCells), Is.EqualTo((true, Vector2.Zero, true)));
        Assert.That(stage.Reported.Concat(stage.Errors), Is.Empty);
    }

    [Test]
    public void AnEchoBellWakesWithItsNeighbourAndThenWakesAllOthers()
    {
        using var stage = new BoardStage("""
            . 3 .
            1 4 .
            . 3 .
            """);
        var bell = Put(stage, "EchoBell", (1, 1));
        Assert.That(bell.Dead);

        stage.Board.GetCell(0, 1)!.DeathComponent!.HitByInfiniteHeal();
        stage.RunUntil(() => !bell.Dead);
        // Four cells were dead. The healed neighbour and the bell's own cell are alive now, which
        // leaves the two of toughness 3.
        Assert.That(stage.Board.DeadCells, Has.Count.EqualTo(2));
        stage.Run(seconds: 9);
        Assert.That(stage.Board.DeadCells, Has.Count.EqualTo(2));

        // The bell rings between 9 and 12 seconds after waking and is used up by it.
        stage.Run(seconds: 3);
        Assert.That((stage.Board.HasDeadCells, bell.IsAlive()), Is.EqualTo((false, false)));
    }

    [Test]
    [Expects("level that does not save: Level_Test")]
    public void AnEchoBellOnGreenLandCountsFromItsFirstFrameAlsoWhenTheLevelIsEnteredAgain()
    {
        SaveData_Level save;
        using (var stage = new BoardStage(". 3 ."))
        {
            Put(stage, "EchoBell", (0, 0));
            stage.Run(seconds: 9);
            // Passing the save through its written form gives the second stage fresh objects
            // instead of ones shared with the first.
            save = HWSaveLoad.Deserialize<SaveData_Level>(HWSaveLoad.Serialize(stage.Level.GetSaveDataObject())!);
        }

        using var next = new BoardStage(". 3 .", save: save);
        // Nine seconds had already passed before saving, so land that is still dead after nine
        // more shows that the count began again.
        next.Run(seconds: 9);
        Assert.That(next.Board.HasDeadCells);
        next.Run(seconds: 3);
        Assert.That(next.Board.HasDeadCells, Is.False);
    }

    [Test]
    public void ATappedEchoBellRingsAtOnceAndOnlyOnce()
    {
        using var stage = new BoardStage("""
            . 3 .
            . . .
            """);
        var bell = Put(stage, "EchoBell", (1, 0)).Get<Component_NeighborHealer>()!;
        stage.Step();

        bell.Tapped();
        stage.Step();
        Assert.That(bell.State, Is.EqualTo(NeighborHealStateID.CountDownToHeal));
        // The second tap falls into the countdown, where it must neither cause a report nor
        // disturb the healing.
        bell.Tapped();
        stage.Run(seconds: 2);

        Assert.That(stage.Board.HasDeadCells, Is.False);
        Assert.That(stage.Reported.Concat(stage.Errors), Is.Empty);
    }

    [Test]
    public void AnEchoBellThatAMergeHoldsBackHealsAfterwards()
    {
        using var stage = new BoardStage("""
            . 3 .
            . . .
            """);
        var bell = Put(stage, "EchoBell", (1, 0));
        stage.Step();
        bell.Get<Component_NeighborHealer>()!.Tapped();
        bell.SetMatchState(MatchStateID.ReservedForMatch);
        // Two seconds are enough for a tapped bell to heal, as the test before shows, so dead land
        // here means that the merge holds it back.
        stage.Run(seconds: 2);
        Assert.That(stage.Board.HasDeadCells);

        bell.SetMatchState(MatchStateID.Idle);
        stage.Run(seconds: 2);
        Assert.That((stage.Board.HasDeadCells, bell.IsAlive()), Is.EqualTo((false, false)));
    }

    private static DrawnObject Throw(BoardStage stage, string kind)
    {
        var spark = DrawnObject.Create(kind)!;
        spark.SetRootPosition(stage.Board.GetCell(0, 0)!.Center);
        return spark;
    }

    private static DrawnObject Put(BoardStage stage, string kind, (int X, int Y) square)
    {
        // The bell is created the way a level being loaded does it, and MainInitialization follows
        // by hand, so it is ready when the caller runs the first frame.
        var put = MatchObjectDefinition.Definitions[kind]!.CreateInMetaCell(new MetaCell(stage.Board.GetCell(square.X, square.Y)!),
            isLevelLoad: true)!;
        put.MainInitialization();
        return put;
    }
}
