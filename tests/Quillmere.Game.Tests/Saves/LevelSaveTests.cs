/*
 * Plays levels through a GameStage and checks that saving and restarting bring back the same game.
 * Open builds a new stage for each test, and Begin launches the game on it up to a running level;
 * a test that calls Restart must call Begin again before it touches Level or Board. MergeSomething
 * and TapSomething act as the player, through drags and taps at screen positions, while StepUntil
 * and Enter move the game on. Describe turns the state into one text, taken before and after a
 * restart, so that a difference shows as a line.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Engine.Testing;
using Quillmere.Flow;
using Quillmere.Levels;
using Quillmere.Saves;

namespace Quillmere.Tests.Saves;

public class LevelSaveTests
{
    private GameStage _stage = null!;

    /// <summary>
    /// Asks the game anew at each use, because a restart or LoadLevel puts another level in its
    /// place.
    /// </summary>
    private static Level Level => Game.Instance!.CurrentLevel!;

    [SetUp]
    public void Open()
    {
        _stage = new GameStage();
        Begin();
    }

    [TearDown]
    public void Close() => _stage.Dispose();

    [TestCase("Level_Start_1")]
    [TestCase("Level_Start_2")]
    [TestCase("Level_Start_3")]
    [TestCase("Level_Start_4")]
    [TestCase("Level_Grasslands_1")]
    [TestCase("Level_Grasslands_2")]
    public void ALevelGoesOnAsThePlayerLeftIt(string id)
    {
        Enter(id);
        // Six rounds give taps, loot, goals and points a chance to change; either call does
        // nothing when it finds no candidate.
        for (var i = 0; i < 6; i++)
        {
            MergeSomething();
            TapSomething();
            _stage.Run(seconds: 2);
        }

        _stage.Drag(new(40, 40), new(140, 90)); // the ground
        _stage.Run(seconds: 3);
        // A cell whose m_HP_Target has come down to 0 can still be listed as dead. Describing it
        // now would record a cell that is about to wake, and the text could differ after loading.
        StepUntil(static () => Board.Instance.DeadCells.All(static cell => cell.DeathComponent!.GetSaveDataObject().m_HP_Target > 0));
        var left = Describe();

        _stage.Restart();
        Begin();
        Enter(id);
        Assert.That(Describe(), Is.EqualTo(left));
        _stage.Run(seconds: 5);
        Assert.That(Describe(), Is.EqualTo(left), "and nothing moves by itself");
        Assert.That(_stage.Errors, Is.Empty);
    }

    [Test]
    public void TheProgramOpensWhereThePlayerClosedIt()
    {
        DrawnObject.CreateInFreeCell("Beacon_2", null, shakeCameraVerticalImpact: false, allowLootOrb: false); // wins the first level
        StepUntil(static () => Level.LevelComplete);
        Enter("Level_Start_2");
        _stage.Run(seconds: 2);
        MergeSomething();
        _stage.Run(seconds: 3);
        var left = Describe();

        _stage.Restart();
        Begin();
        _stage.Run(seconds: 1);
        // Begin loads Level_Start_1 if the game opens on the world map, so this ID shows that the
        // launch itself went back into the second level.
        Assert.That((Level.ID, Level.Data.TimesExitedWithoutEnd), Is.EqualTo(("Level_Start_2", 1)));
        Assert.That(Describe(), Is.EqualTo(left));
        Assert.That(LevelDataManager.LevelData["Level_Start_1"]!.TimesWon, Is.EqualTo(1));
    }

    [Test]
    public void EveryFiveMinutesTheLevelIsSavedByItself()
    {
        Assert.That(HWSaveLoad.LoadLevelData(Level.ID), Is.Null);
        // Empties the store, so that the names found below come from the save that the passing
        // time sets off.
        HWSaveLoad.ClearAllGameData();
        _stage.Step(301);
        _stage.Step();

        Assert.That(HWSaveLoad.localManager!.LoadAllFilenames(),
            Is.EquivalentTo(HWSaveLoad.essentialFiles.Concat(["Level_Start_1", "Level_Start_1_stats"])), "with all that belongs to it");
        Assert.That(HWSaveLoad.LoadLevelData(Level.ID)!.m_drawnObjectsData, Has.Count.EqualTo(DrawnObject.GetSaveList().Count));
        // Saving in the background is no exit, whereas closing the program inside a level counts
        // as one.
        Assert.That(Level.Data.TimesExitedWithoutEnd, Is.Zero);
    }

    [Test]
    public void DragonsOfTheCampAreThereAgainOnce()
    {
        Enter(Globals.k_homeLevelID);
        var dragon = DrawnObject.CreateInFreeCell("Dragon_Crimson_1_Root", null, shakeCameraVerticalImpact: false, allowLootOrb: false)!;
        _stage.Run(seconds: 1);
        HWSaveLoad.SaveNow();
        Assert.That(HWSaveLoad.LoadMonsters()!.OwnedMonsters.Keys, Is.EqualTo(new[] { dragon.GUID }), "a crash would not cost it");

        Enter("Level_Start_1");
        Assert.That(Monster.Monsters, Is.Empty);
        // Borrows the camp's dragon and sends it home again, so the last check, for exactly one
        // GUID after a restart, fails both if the dragon is lost and if it is kept twice.
        var record = OwnedMonsterManager.GetMonsterOfTypeFromHomeArea(MonsterTypeID.RANDOM, allowCarrying: false);
        var guest = (Monster)DrawnObject.LoadFromSave_Entity(record, droppedFromInstanceLoot: false)!;
        _stage.Run(seconds: 1);
        OwnedMonsterManager.UnSummon(guest);
        _stage.Run(seconds: OwnedMonsterManager.k_unSummonTime + 1);
        Assert.That((guest.IsAlive(), Monster.NumMonsters), Is.EqualTo((false, 0)), "it went home");

        _stage.Restart();
        Begin();
        Enter(Globals.k_homeLevelID);
        Assert.That(Monster.Monsters.ConvertAll(static found => found.GUID), Is.EqualTo(new[] { dragon.GUID }));
    }

    private void Begin()
    {
        _stage.AddObject("Reader").Add<TipReader>();
        Launch.Begin(_stage, scene: null, language: null);
        // A launch can end in a level or on the world map; from the map the first level is loaded,
        // so that callers find a current level.
        StepUntil(static () => Game.GameState is GameStateID.InLevel or GameStateID.WorldMap);
        if (Game.InWorld)
            Game.Instance!.LoadLevel("Level_Start_1");
        StepUntil(static () => Game.GameState == GameStateID.InLevel);
    }

    private void StepUntil(Func<bool> happens)
    {
        // Turns a condition that stays false into a failure instead of an endless loop. The
        // condition is asked before each step, so nothing is stepped if it already holds.
        const int Longest = 3600;
        for (var steps = 0; !happens(); steps++)
        {
            Assert.That(steps, Is.LessThan(Longest), "It never happens.");
            _stage.Step();
        }
    }

    private void Enter(string id)
    {
        // After a launch the level may be open already, and loading it again would not test what
        // the launch restored.
        if (Level.ID != id)
            Game.Instance!.LoadLevel(id);
        _stage.Run(seconds: 1);
        Assert.That((Game.GameState, Level.ID), Is.EqualTo((GameStateID.InLevel, id)));
    }

    /// <summary>
    /// Cells and objects are sorted, because loading may list them in another order. Things without
    /// a cell are named by their rounded position, and those in the Keyhole state get 0 for their
    /// GUID, so a new GUID there is no difference.
    /// </summary>
    private static string Describe()
    {
        var cells = Board.Instance.DeadCells.Select(cell =>
            $"{cell.XIndex},{cell.YIndex} dead {cell.DeathComponent!.GetSaveDataObject().m_HP_Target}");
        var objects = DrawnObject.GetAllDrawnObjects().Where(obj => obj.Definition.Saves).Select(obj =>
            $"{obj.m_metaCell?.ToString() ?? $"{obj.Position2D:F1}"} {obj.Definition} "
            + $"{(obj.State == MatchStateID.Keyhole ? 0 : obj.GUID)} {obj.State} "
            + $"taps {obj.m_tapsLeft}/{obj.m_startingTaps} {(obj.Dead ? "dead" : "")} loot {obj.m_customLootBundle?.Count}");
        var goals = Level.Data.AllStarGoals.Select(goal => $"{goal.LocalID}: {goal.TimesDoneSoFar} {goal.Complete}");
        var camera = CameraManager.Instance!;
        return string.Join('\n',
            [.. cells.Order(), .. objects.Order(), .. goals, $"{Level.Points} points", $"camera {camera.Position:F2} {camera.Zoom:F2}"]);
    }

    /// <summary>Drags a third thing to two that lie side by side, if there are such.</summary>
    private void MergeSomething()
    {
        // Within one list, looks for two free things on neighbouring cells, a third one elsewhere
        // and an empty cell beside the first, then drags the third there. It stops after one drag.
        foreach (var objects in DrawnObject.DrawnObjectLists.Values)
        {
            var free = objects.Where(static obj =>
                obj.IsInADraggableState() && obj.Definition is { Matchable: true, AreaInTiles: 1 } && obj.m_metaCell is not null).ToList();
            foreach (var first in free)
                foreach (var second in free.Where(other => AreNeighbours(first.m_metaCell!.Anchor!, other.m_metaCell!.Anchor!)))
                    foreach (var third in free.Where(other => other != first && other != second))
                        if (Board.Instance.AllCells.Find(cell => cell is { Occupied: false, Dead: false, IsKeyhole: false }
                            && AreNeighbours(cell, first.m_metaCell!.Anchor!)) is { } target)
                        {
                            var camera = CameraManager.Camera!;
                            _stage.Drag(camera.WorldToScreen(third.Position2D), camera.WorldToScreen(target.Center));
                            return;
                        }
        }
    }

    private void TapSomething()
    {
        var target = DrawnObject.GetAllDrawnObjects().Find(static obj =>
            obj is { Dead: false, HasTapsAvailable: true, Definition.TapBehavior: not null } && obj.Idle()
            && obj.Get<Component_FogArea>() is null); // the sign of white fog opens a dialog, which holds the level
        if (target is not null)
            _stage.Tap(CameraManager.Camera!.WorldToScreen(target.Position2D));
    }

    /// <summary>
    /// True for cells that share an edge: (3,4) and (3,5) give 0 + 1 = 1, while the diagonal (4,5)
    /// gives 2 and a cell with itself 0.
    /// </summary>
    private static bool AreNeighbours(Cell a, Cell b) => Math.Abs(a.XIndex - b.XIndex) + Math.Abs(a.YIndex - b.YIndex) == 1;
}
