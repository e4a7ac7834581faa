/*
 * Checks the searches on a board: rings of cells, blocks for a point, free places, dead cells,
 * members of a chain and room for one more thing. The boards are text whose last line is row 0,
 * and Meadow makes uniform ones, also for other tests. Several tests pin down the order of the
 * finds, or what comes back when there are none.
 */
using System.Linq;
using System.Numerics;
using NUnit.Framework;
using Quillmere.Boards;

namespace Quillmere.Tests.Boards;

public class SearchTests
{
    [Test]
    public void ARingGoesOnceAroundItsMiddle()
    {
        using var stage = new BoardStage(Meadow(10, 10));
        // The ring starts at the upper left and goes clockwise. Cells off the board are left out,
        // so a corner has three of the eight, and radius 0 gives the middle itself.
        Assert.That(Ring(5, 5, 1), Is.EqualTo(new[] { (4, 6), (5, 6), (6, 6), (6, 5), (6, 4), (5, 4), (4, 4), (4, 5) }));
        Assert.That(Ring(0, 0, 1), Is.EqualTo(new[] { (0, 1), (1, 1), (1, 0) }));
        Assert.That(Ring(3, 4, 0), Is.EqualTo(new[] { (3, 4) }));

        (int, int)[] Ring(int x, int y, int radius) =>
        [
            .. stage.Board.GetCellRing(stage.Board.GetCell(x, y)!, radius).Select(c => (c.XIndex, c.YIndex)),
        ];
    }

    /// <summary>
    /// A block of 2 by 2 that begins at 2 covers 2 and 3, and so the middle (3, 3). Without overlap
    /// it has to begin at 1 on that side, while 4 is clear of the middle in both cases.
    /// </summary>
    [TestCase(false, 1, 4)]
    [TestCase(true, 2, 4)]
    public void ALargeBlockBeginsFartherAwayIfItMayNotCoverTheMiddle(bool mayOverlap, int low, int high)
    {
        using var stage = new BoardStage(Meadow(10, 10));
        var ring = stage.Board.GetMetaCellRing(stage.Board.GetCell(3, 3)!, 1, 1, mayOverlap, radius: 1, 2, 2, allowOccupiedCells: false,
            allowDeadCells: false, allowStickyCells: false);
        var places = ring.ConvertAll(block => (block.m_xCellIndexLowerLeft, block.m_yCellIndexLowerLeft));

        Assert.That((places.Min(), places.Max()), Is.EqualTo(((low, low), (high, high))));
        Assert.That(places, Has.Count.EqualTo((high - low) * 4).And.Unique);
        Assert.That((places[0], places[1]), Is.EqualTo(((low, high), (low + 1, high))), "along the top first");
    }

    /// <summary>
    /// For size 2 at 5.7, a block from 5 has its middle at 6, only 0.3 away, while one from 4 would
    /// be 0.7 off. At 5.3 it is the other way round.
    /// </summary>
    [TestCase(5.7f, 1, 5)]
    [TestCase(5.7f, 3, 4)]
    [TestCase(5.7f, 2, 5)]
    [TestCase(5.3f, 2, 4)]
    [TestCase(6.0f, 2, 5)]
    public void ABlockBeginsSoThatItsMiddleIsNear(float centre, int size, int begins) =>
        Assert.That(Board.GetLowerLeftMetaCellCornerIndex(centre, size), Is.EqualTo(begins));

    /// <summary>
    /// At (2, 2) the block would begin at (1, 1), which is a hole, so it moves one column on to (2,
    /// 1). At 7.9 it would reach past column 7 and is moved back to 6.
    /// </summary>
    [TestCase(7.9f, 4, 6, 3, Description = "moved inside")]
    [TestCase(-3, 4, 0, 3, Description = "moved inside")]
    [TestCase(2, 2, 2, 1, Description = "over the hole, the nearest block without one")]
    public void ABlockForAPointStaysOnTheBoard(float gridX, float gridY, int x, int y)
    {
        using var stage = new BoardStage("""
            . . . . . . . .
            . . . . . . . .
            . . . . . . . .
            . . . . . . . .
            . ~ . . . . . .
            ~ . . ~ . . . .
            """);
        var point = Board.MapGridToWorld(gridX, gridY);
        var block = stage.Board.GetMetaCell_CenteredOn(point.X, point.Y, 2, 2, errorIfOverNullCell: false)!;
        Assert.That((block.m_xCellIndexLowerLeft, block.m_yCellIndexLowerLeft), Is.EqualTo((x, y)));
    }

    [Test]
    public void TheNearestFreePlaceWinsAndTheOnesInLineWinOverCorners()
    {
        using var stage = new BoardStage("""
            . . . . .
            . . s s .
            . s s 1 .
            . s s s .
            . . . . .
            """);
        stage.Board.GetCell(1, 3)!.IsSticky = true;
        var around = stage[2, 2]!.m_metaCell!;
        // Twenty rounds must agree, so a choice left to chance would show. With dead land allowed,
        // (3, 2) is free too and beats the corner (1, 3).
        for (var i = 0; i < 20; i++)
        {
            Assert.That(Near(CellAdjacencySearchTypeID.AllowAll, allowDead: false), Is.EqualTo((1, 3)), "the only free cell beside it, sticky or not");
            Assert.That(Near(CellAdjacencySearchTypeID.PreferAdjacent, allowDead: true), Is.EqualTo((3, 2)), "in its row");
        }

        (int, int) Near(CellAdjacencySearchTypeID adjacency, bool allowDead)
        {
            var found = stage.Board.GetEmptyMetaCellNear(around, allowOverlapOfCenter: false, searchCellRadius: -1, 1, 1,
                CellProximitySearchTypeID.PreferCloser, adjacency, allowDead, allowStickyCells: true)!;
            return (found.m_xCellIndexLowerLeft, found.m_yCellIndexLowerLeft);
        }
    }

    [Test]
    public void OnAFullBoardThereIsNoPlace()
    {
        using var stage = new BoardStage("""
            s p
            p s
            """);
        var point = stage.Board.GetCell(0, 0)!.Center;
        // Without a free cell the search for a cell gives null, but the search for a point gives
        // back the point it was asked about, so that result is no sign of a free cell.
        Assert.That(stage.Board.GetEmptyCellNear(point, -1, CellProximitySearchTypeID.RandomFromAll, allowDeadCells: true), Is.Null);
        Assert.That(stage.Board.GetEmptyWorldPointNear(point, -1, CellProximitySearchTypeID.RandomFromAll, allowDeadCells: true),
            Is.EqualTo(point));
    }

    [Test]
    public void DeadCellsAreFoundFromNearToFar()
    {
        // Seen from cell 4 the dead cells are 1, 2 and 4 away, and the limit of two drops the
        // last. A larger limit gives just the three there are, and without dead land the result is
        // null, not an empty list.
        using var stage = new BoardStage("1 . 2 . . 1");
        Assert.That(stage.Board.GetDeadCellsClosestTo(stage.Board.GetCell(4, 0)!.Center, 2, DeadCellSearchID.Any)!.Select(c => c.XIndex),
            Is.EqualTo(new[] { 5, 2 }));
        Assert.That(stage.Board.GetDeadCellsClosestTo(Vector2.Zero, 9, DeadCellSearchID.Any), Has.Count.EqualTo(3));

        using var living = new BoardStage(". .");
        Assert.That(living.Board.GetDeadCellsClosestTo(Vector2.Zero, 9, DeadCellSearchID.Any), Is.Null);
    }

    /// <summary>
    /// The t belongs to another chain and is left out. A near of 4 keeps positions 3 to 5 and one
    /// of 2 keeps 1 to 3, while -1 keeps them all.
    /// </summary>
    [TestCase(-1, new[] { 1, 3, 3, 5 })]
    [TestCase(4, new[] { 3, 3, 5 })]
    [TestCase(2, new[] { 1, 3, 3 })]
    public void ObjectsOfAChainAreFoundByTheirPlaceInIt(int near, int[] found)
    {
        using var stage = new BoardStage("s b t b f");
        var chain = stage[0, 0]!.Definition.EnglishChainName;
        Assert.That(stage.Board.GetMetaCellsWithOccupantOfSameChainAs(chain, near, allowDeadCells: false)
            .Select(b => b.Anchor!.Occupant!.Definition.ChainPosition), Is.EqualTo(found));
        Assert.That(stage.Board.GetMetaCellsWithOccupantOfType(stage[1, 0]!.Definition, allowDeadCells: false), Has.Count.EqualTo(2));
    }

    /// <summary>
    /// Where a thing needs cells, these cases agree on two living cells that must stay free
    /// afterwards. A house takes four: of six free cells two remain, of five only one.
    /// </summary>
    [TestCase("s . . 1", "Dreamflower_1", true, Description = "two cells stay free")]
    [TestCase("s . . .", "Dreamflower_1", false)]
    [TestCase("s . . .", "Loot_Orb_1_Root", false, Description = "needs no cell")]
    [TestCase(". s . s . s\n. s . s . s", "MonsterHouse_1", true, Description = "six free cells, but no block")]
    [TestCase(". . . . s s\n. . s s s s", "MonsterHouse_1", false)]
    [TestCase(". . . s s s\n. . s s s s", "MonsterHouse_1", true, Description = "it would fill the board")]
    public void ABoardIsTooFullWhenTheLastCellsWouldGo(string map, string kind, bool isFull)
    {
        using var stage = new BoardStage(map);
        Assert.That(stage.Board.BoardTooFullFor(kind), Is.EqualTo(isFull));
    }

    internal static string Meadow(int width, int height, char thing = '.') =>
        string.Join('\n', Enumerable.Repeat(new string(thing, width), height));
}
