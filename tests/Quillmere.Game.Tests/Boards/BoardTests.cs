/*
 * Checks the board as a whole: building it from a map, finding cells and blocks, merging, the
 * outer ring, saving and loading, adding land, and the effects of a dying level. A test draws its
 * map as text and reads it back through stage.Map, so one string comparison covers land and things
 * together. In a map ~ is a hole, a digit is dead land of that level, a letter is a thing and + a
 * cell covered by a larger thing. Rows are written from the top down, but row 0 is the bottom one.
 * Where a save is involved, the first stage is disposed of before the second opens, as the board's
 * objects are held in static lists.
 */
using System.Linq;
using System.Numerics;
using NUnit.Framework;
using Quillmere.Boards;
using Quillmere.Effects;
using Quillmere.Levels;
using Quillmere.Saves;

namespace Quillmere.Tests.Boards;

public class BoardTests
{
    [Test]
    public void ABoardIsBuiltFromItsMap()
    {
        const string Map = """
            s . ~
            + + 1
            H + .
            """;
        using var stage = new BoardStage(Map);

        Assert.That(stage.Map, Is.EqualTo(Map));
        // Nine squares less the one hole make eight; dead land and occupied cells count as well.
        Assert.That(stage.Board.m_totalCellCount, Is.EqualTo(8));
        Assert.That(stage.Reported.Concat(stage.Errors), Is.Empty);
    }

    [Test]
    public void AThingWithoutRoomOnTheMapIsReportedAndLeftOut()
    {
        using var stage = new BoardStage("""
            . . .
            s . H
            """);

        // H is two cells wide and would reach into column 3 of a board with columns 0 to 2. It is
        // dropped with a report, and the flower beside it is still placed.
        Assert.That(DrawnObject.GetAllDrawnObjects(), Is.EqualTo(new[] { stage[0, 0] }));
        Assert.That(stage.Reported.Single(), Does.StartWith("MetaCell would extend over the edge of the board."));
    }

    [Test]
    public void ThreeAlikeBecomeOneOfTheNextKind()
    {
        using var stage = new BoardStage("""
            . . . .
            s s . s
            . . . .
            """);

        // The dragged flower comes to lie beside the pair in columns 0 and 1. The merged one
        // appears where it was dropped, at (2, 1), and the other cells become free.
        stage.Drag(from: (3, 1), to: (2, 1));
        stage.Run(seconds: 3);

        Assert.That(stage.Map, Is.EqualTo("""
            . . . .
            . . p .
            . . . .
            """));
        Assert.That(stage.Reported.Concat(stage.Errors), Is.Empty);
    }

    [TestCase(2.5f, 3.5f, 2, 3)]
    [TestCase(0, 0, 0, 0)]
    [TestCase(3.99f, 0.5f, 3, 0)]
    [TestCase(4.01f, 0.5f, -1, -1, Description = "past the right edge")]
    [TestCase(-0.2f, 0.5f, -1, -1, Description = "not cut to column 0")]
    [TestCase(1.5f, 1.5f, -1, -1, Description = "a hole")]
    public void APointOfTheWorldLiesOnOneSquare(float gridX, float gridY, int x, int y)
    {
        using var stage = new BoardStage("""
            . . . .
            . . . .
            . ~ . .
            . . . .
            """);
        // The square is named in grid units and turned into a world point first, so the case tests
        // both directions of the mapping. The hole lies at (1, 1).
        var point = Board.MapGridToWorld(gridX, gridY);

        var cell = stage.Board.GetCell(point.X, point.Y);
        // A missing cell is written as (-1, -1). For -0.2 this shows that the column is rounded
        // down, as cutting off the fraction would yield column 0.
        Assert.That((cell?.XIndex ?? -1, cell?.YIndex ?? -1), Is.EqualTo((x, y)));
        Assert.That(stage.Board.InBounds_WorldSpace(point, alsoCheckForNullInternalCells: true), Is.EqualTo(x >= 0));
        Assert.That(Vector2.Distance(Board.MapWorldToGrid(point), new Vector2(gridX, gridY)), Is.LessThan(1e-4f));
    }

    /// <summary>
    /// The error type decides only what is reported, not whether the block fits. At (3, 0) the
    /// anchor is on the board but the second column is not: the block is refused both times, and
    /// only ShowIfAnyOOB says so. At (0, 0) it is the hole at (1, 1) that stands in the way.
    /// </summary>
    [TestCase(0, 2, OOBErrorTypeID.SuppressErrors, true, null)]
    [TestCase(-1, 0, OOBErrorTypeID.ShowIfLowerLeftAnchorIsOOB, false, "MetaCell would be out of bounds: [-1, 0]   :(")]
    [TestCase(3, 0, OOBErrorTypeID.ShowIfLowerLeftAnchorIsOOB, false, null)]
    [TestCase(3, 0, OOBErrorTypeID.ShowIfAnyOOB, false,
        "MetaCell would extend over the edge of the board. Lower left of MetaCell cell: [3, 0] with dimensions 2 x 2")]
    [TestCase(0, 0, OOBErrorTypeID.ShowIfOverNullCell, false, "MetaCell would be over a null cell inside the board at: [1, 1]   :(")]
    [TestCase(0, 0, OOBErrorTypeID.SuppressErrors, false, null)]
    public void ABlockFitsOrSaysWhyNot(int x, int y, OOBErrorTypeID errors, bool fits, string? report)
    {
        using var stage = new BoardStage("""
            . . . .
            . . . .
            . ~ . .
            . . . .
            """);

        Assert.That(stage.Board.GetMetaCell(x, y, 2, 2, errors) is not null, Is.EqualTo(fits));
        Assert.That(stage.Reported, Is.EqualTo(report is null ? [] : new[] { report }));
    }

    [Test]
    public void EnemiesEnterOverTheOutermostCells()
    {
        using var stage = new BoardStage("""
            ~ . 1 ~
            . . . .
            . . . ~
            ~ . ~ ~
            """);

        // The order matters, because the sequences are compared item by item. A cell that is
        // outermost from two sides, such as (0, 2) from above and from the left, is listed once,
        // where it is first met.
        Assert.That(stage.Board.OutterRingCells.Select(c => (c.XIndex, c.YIndex)), Is.EqualTo(new[]
        {
            (0, 2), (1, 3), (2, 3), // from above
            (3, 2), (2, 1), // from the right; the other columns have been seen
            (1, 0), // from below
            (0, 1),
        }));
        Assert.That(stage.Board.OutterRingDeadCells.Single(), Is.SameAs(stage.Board.GetCell(2, 3)));
    }

    [Test]
    public void SavedLandKeepsItsStateAndNewLandComesFromTheMap()
    {
        SaveData_Board save;
        using (var before = new BoardStage("1 . ~ ~"))
        {
            // Healing takes some frames, so they have to run before the save is taken.
            before.Board.GetCell(0, 0)!.TryInstantHeal();
            before.Run(seconds: 3);
            before.Board.GetCell(1, 0)!.MakeDead(2);
            save = before.Board.GetSaveDataObject();
        }

        using var stage = new BoardStage("1 . 1 s", save: new SaveData_Level { m_boardData = save });
        // The save covers columns 0 and 1 and wins there over the map: the first is healed, the
        // second dead at level 2. Columns 2 and 3 were holes when it was taken, so they come from
        // the new map.
        Assert.That(stage.Map, Is.EqualTo(". 2 1 s"));
        stage.Board.SetLandHealthStats(out var unhealed, out var healed, out var fogged);
        Assert.That((unhealed, healed, fogged), Is.EqualTo((2, 2, 0)));
    }

    [Test]
    public void MoreLandJoinsTheBoardWithoutCoveringWhatIsThere()
    {
        using var stage = new BoardStage("s . ~ ~ ~");
        var more = BoardStage.ReadMap(". ~ . s ~");

        // The ground has to come first, since the flower in column 3 needs a cell to stand on.
        stage.Board.AdditivelyAddBoardLayerFromData(MapTileLayerID.Ground, more);
        stage.Board.AdditivelyAddBoardLayerFromData(MapTileLayerID.Entities, more);

        // Column 0 keeps its flower although the new layer has bare land there, and column 1 stays
        // although the layer has a hole. Only columns 2 and 3 are new, which makes four cells.
        Assert.That(stage.Map, Is.EqualTo("s . . s ~"));
        Assert.That((stage.Board.m_totalCellCount, stage.Board.AllCells.Count), Is.EqualTo((4, 4)));
        Assert.That(stage.Reported.Concat(stage.Errors), Is.Empty);
    }

    [Test]
    [Expects("NullReferenceException", "level = Level_Test")]
    public void ABrokenRecordCostsNoOtherThing()
    {
        const string Map = ". . s";
        SaveData_Level save;
        using (var before = new BoardStage(Map))
        {
            save = new SaveData_Level
            {
                m_boardData = before.Board.GetSaveDataObject(),
                m_drawnObjectsData = DrawnObject.GetSaveDataForAllDrawnObjects(),
            };
            // The record says that it has a loot bundle but brings none, so reading it throws. It
            // goes in at the front so that the good record has to load after the failure.
            save.m_drawnObjectsData.Insert(0,
                new SaveData_DrawnObject { m_prefabName = "Dreamflower_2", m_exists_customLootBundle = true });
        }

        using var stage = new BoardStage(Map, save: save);

        Assert.That(stage[2, 0]?.Definition.PrefabName, Is.EqualTo("Dreamflower_1"));
        Assert.That(stage.Reported, Has.Some.StartsWith("ERROR Initializing object from save data."));
    }

    [Test]
    public void ALevelLooksAsIfItDiesWhileFewCellsLive()
    {
        using var stage = new BoardStage(". . . . .");
        // With five cells and a limit of 3, one dead cell leaves four alive and shows nothing; the
        // second leaves three and starts the first effect, the third leaves two and adds another.
        Board.k_tilesLeftAtWhichToAddLevelDyingVFX = 3;
        var cells = stage.Board.AllCells.ToArray();

        cells[0].MakeDead(1);
        Assert.That(Effects(), Is.Empty);
        cells[1].MakeDead(1);
        cells[2].MakeDead(1);
        Assert.That(Effects(), Is.EqualTo(new[] { "levelDyingParticles3", "levelDyingParticles2" }));
        // Three cells live again, so the effect for two goes and the one for three stays.
        cells[1].TryInstantHeal();
        stage.Run(seconds: 3);
        Assert.That(Effects(), Is.EqualTo(new[] { "levelDyingParticles3" }));

        static string[] Effects() =>
        [
            .. ParticleManager.AttachedParticles.Keys.Where(key => key.StartsWith("levelDying", StringComparison.Ordinal)),
        ];
    }
}
