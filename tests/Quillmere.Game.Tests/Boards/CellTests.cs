/*
 * Checks cells and the blocks of cells (MetaCell) that things stand on: edges, the lists of free
 * cells, who may occupy what, and how land dies and heals. The tests reach into the board that a
 * BoardStage built, take or vacate blocks directly, and compare the board's lists afterwards. A
 * MetaCell is made from column, row, width and height and looks at the cells below it, so a new
 * one may overlap the block a thing already holds.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Boards;
using Quillmere.Levels;

namespace Quillmere.Tests.Boards;

public class CellTests
{
    [Test]
    public void LandShowsACliffInFrontAndGrassOnEverySideWhereItEnds()
    {
        using var stage = new BoardStage("""
            . . .
            . . ~
            . . .
            """);

        // A wall stands where the neighbour below or to the left is missing. That gives the bottom
        // row and the left column, and also (2, 2), which lies above the hole.
        Assert.That(stage.Board.AllCells.Where(c => c.m_wall is not null).Select(c => (c.XIndex, c.YIndex)),
            Is.EquivalentTo(new[] { (0, 0), (1, 0), (2, 0), (0, 1), (0, 2), (2, 2) }));
        // The entries are sides: for (1, 1) only the right one is open, at index 1. For (2, 2) the
        // left one, at index 3, is the only one that still meets land.
        Assert.That(Open(1, 1), Is.EqualTo(new[] { false, true, false, false }), "to the hole");
        Assert.That(Open(2, 2), Is.EqualTo(new[] { true, true, true, false }));

        bool[] Open(int x, int y) => [.. stage.Board.GetCell(x, y)!.m_tufts.Select(t => t is not null)];
    }

    [Test]
    public void TheBoardKnowsItsFreeCells()
    {
        using var stage = new BoardStage("s . 1");
        var seed = stage[0, 0]!;
        // Dead land counts as empty but not as living, so column 2 is in the first list only.
        Assert.That(Free(), Is.EqualTo("1 2, living 1"));

        seed.m_metaCell!.Vacate(seed);
        // A freed cell is added at the end, so the lists follow the order in which cells became
        // free and not their columns.
        Assert.That(Free(), Is.EqualTo("1 2 0, living 1 0"));
        new MetaCell(1, 0, 1, 1).SetOccupant(seed);
        Assert.That(Free(), Is.EqualTo("2 0, living 0"));
        stage.Board.GetCell(0, 0)!.MakeDead(1);
        Assert.That(Free(), Is.EqualTo("2 0, living "));
        // Healing brings column 2 into the living list once the frames have run; its place among
        // the empty cells is unchanged.
        stage.Board.GetCell(2, 0)!.TryInstantHeal();
        stage.Run(seconds: 3);
        Assert.That(Free(), Is.EqualTo("2 0, living 2"));

        string Free() => $"{Columns(stage.Board.EmptyCells)}, living {Columns(stage.Board.EmptyLivingCells)}";
        static string Columns(List<Cell> cells) => string.Join(' ', cells.Select(c => c.XIndex));
    }

    /// <summary>
    /// A flower may lie over one of its own kind but not over another kind, though it may push
    /// either aside. Dead land refuses all three, and its own place allows them.
    /// </summary>
    [TestCase("s", "s", 1, false, true, true)]
    [TestCase("s", "p", 1, false, false, true)]
    [TestCase("s", ".", 1, true, true, true)]
    [TestCase("s", "1", 1, false, false, false)]
    [TestCase("s", "s", 0, true, true, true, Description = "its own place")]
    public void AThingMayTakeLieOverOrPushAsideWhatIsThere(string thing, string there, int x, bool take, bool lieOver, bool push)
    {
        using var stage = new BoardStage($"{thing} {there}");
        var (mover, block) = (stage[0, 0]!, new MetaCell(x, 0, 1, 1));
        Assert.That((block.CanBeOccupiedBy(mover), block.CanBeOverlapOccupiedBy(mover), block.OccupantsCanBePushedOutAndOccupiedBy(mover)),
            Is.EqualTo((take, lieOver, push)));
    }

    [Test]
    public void ALargeThingTakesAndLeavesAllItsCells()
    {
        using var stage = new BoardStage("""
            . . s
            H . .
            """);
        var (house, seed) = (stage[0, 0]!, stage[2, 1]!);
        // The second block is the house's own place moved one column to the right, so it takes in
        // the house's right half and the flower.
        var (block, next) = (house.m_metaCell!, new MetaCell(1, 0, 2, 2));

        Assert.That(block.GetOccupants(), Is.EqualTo(new[] { house }));
        Assert.That(next.GetOccupants(), Is.EqualTo(new[] { house, seed }));
        Assert.That((next.IsFullyOccupiedBy(house, requireSizeParity: true), next.CanBeOccupiedBy(house)), Is.EqualTo((false, false)));
        // The house does not stand in its own way, so only the flower's cell turns red.
        next.HighlightRed_AnyObstructingCells(house);
        Assert.That(stage.Board.AllCells.Single(c => c.HighlightedRed), Is.SameAs(stage.Board.GetCell(2, 1)));

        // A block is refused to a thing of another size, with a report, even before it matters who
        // is in it.
        Assert.That(block.CanBeOccupiedBy(seed), Is.False);
        Assert.That(stage.Reported.Single(), Does.StartWith("Size mismatch"));
        block.Vacate(house);
        // With nobody left the result is null and not an empty list.
        Assert.That(block.GetOccupants(), Is.Null);
    }

    /// <summary>
    /// One cell of level 3 among four averages 3 / 4 = 0.75 and still gives 1.
    /// </summary>
    [TestCase("3 .\n. .", 1, Description = "at least 1 as soon as one cell is dead")]
    [TestCase("3 3\n3 3", 3)]
    [TestCase(". .\n. .", 0)]
    public void ALargeThingIsAsDeadAsItsLandOnAverage(string map, int level)
    {
        using var stage = new BoardStage(map);
        Assert.That(new MetaCell(0, 0, 2, 2).GetAverageDeathLevel(), Is.EqualTo(level));
    }

    [Test]
    public void EnemiesKillACellBitByBitAndTheLastOneLosesTheLevel()
    {
        using var stage = new BoardStage(". .");
        var (first, second) = (stage.Board.GetCell(0, 0)!, stage.Board.GetCell(1, 0)!);
        first.AddDeadeningProgress(0.4f, maxPossibleDeadLevel: 2);
        first.AddDeadeningProgress(0.4f, 2);
        // Progress adds up: 0.8 after two blows is not enough, while the third passes 1. The level
        // is then 1 or 2, up to the maximum given, so both are accepted.
        Assert.That(first.Dead, Is.False);
        first.AddDeadeningProgress(0.4f, 2);
        Assert.That((first.Dead, first.DeathComponent!.DeadLevel.Level), Is.EqualTo((true, 1)).Or.EqualTo((true, 2)));
        Assert.That(stage.Level.m_state, Is.EqualTo(LevelStateID.Playing));

        second.MakeDead(1);
        // Defeat follows at once, without a frame, when no living cell is left.
        Assert.That(stage.Level.m_state, Is.EqualTo(LevelStateID.Defeat));
    }

    [Test]
    public void WhatLeavesDeadLandHealsIt()
    {
        // The land is given on its own because one character cannot show both a flower and the
        // dead cell beneath it.
        using var stage = new BoardStage("s .", land: "1 .");
        var cell = stage.Board.GetCell(0, 0)!;
        Assert.That((cell.Dead, stage[0, 0]!.Dead), Is.EqualTo((true, true)));

        stage[0, 0]!.DestroyDrawnObject();
        stage.Run(seconds: 3);
        Assert.That(cell.Dead, Is.False);
        Assert.That(stage.Board.DeadCells, Is.Empty);
    }
}
