/*
 * Plays finger and mouse input against boards drawn as text, then checks where things rest, what
 * is selected and whether the view moved. The tests build their own BoardStage, make a gesture
 * through Drag, Tap, Press, MoveFinger and Release or feed raw input, and then let time run, since
 * things need a while to fly, settle or merge. The outcome is read from the cells, from the Map
 * text or from static state such as CameraManager and InputManager.
 */
using System.Linq;
using System.Numerics;
using NUnit.Framework;
using Quillmere.Analytics.GameEvents;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Inputs;
using Quillmere.Engine.Testing;
using Quillmere.Flow;

namespace Quillmere.Tests.Boards;

/// <summary>What the player's finger does with things on the board.</summary>
public class MovingTests
{
    /// <summary>
    /// The last line is row 0 and columns count from the left, so the seed s stands at (1, 1), the
    /// stone g at (3, 1), dead land at (5, 1) and a hole at (5, 0). H at (4, 2) is the lower left
    /// cell of a house, and each + is a cell it covers too.
    /// </summary>
    private const string Meadow = """
        . . . . + +
        . . . . H +
        . s . g . 1
        . . . . . ~
        """;

    [TestCase(2, 1, 2, 1, Description = "to a free cell")]
    [TestCase(5, 1, 4, 1, Description = "not onto dead land")]
    [TestCase(5, 0, 4, 0, Description = "off the board it goes back to its last cell")]
    public void AThingRestsWhereItIsDroppedOrNearBy(int toX, int toY, int restsX, int restsY)
    {
        using var stage = new BoardStage(Meadow);
        var seed = stage[1, 1]!;

        stage.Drag(from: (1, 1), to: (toX, toY));
        Assert.That(seed.Selected, Is.False);
        stage.Run(seconds: 2);

        Assert.That(seed.m_metaCell!.ToString(), Is.EqualTo(new MetaCell(restsX, restsY, 1, 1).ToString()));
        Assert.That((seed.Position2D - seed.m_metaCell!.Center).Length(), Is.LessThan(0.05f));
        Assert.That(seed.Idle());
        // A drop that sends the seed back still counts as one move, and no text may be left
        // floating.
        Assert.That((LevelUtils.levelStats.movesCount, stage.Find<FloatingText>()), Is.EqualTo((1, (FloatingText?)null)));
        Assert.That(stage.Reported.Concat(stage.Errors), Is.Empty);
    }

    [Test]
    public void WhatSleepingLandRefusesLiesDownBesideItAndDoesNotMerge()
    {
        // The second map puts dead land under the two seeds on the right. The dropped seed ends at
        // cell 2, beside them, and three seeds in a row stay three instead of turning into a p.
        using var stage = new BoardStage("s . . s s", land: ". . . 1 1");
        stage.Drag(from: (0, 0), to: (3, 0));
        stage.Run(seconds: 3);
        Assert.That(stage.Map, Is.EqualTo(". . s s s"));
    }

    [Test]
    public void AFlickCarriesAThingAllTheWay()
    {
        using var stage = new BoardStage(Meadow);
        var seed = stage[1, 1]!;

        // The finger lands, moves and lifts before the stage runs at all, so the whole path has to
        // come from these three events.
        stage.Input.FeedTouch(0, TouchPhase.Began, stage.PixelOf((1, 1)));
        stage.Input.FeedTouch(0, TouchPhase.Moved, stage.PixelOf((3, 3)));
        stage.Input.FeedTouch(0, TouchPhase.Ended, stage.PixelOf((3, 3)));
        stage.Run(seconds: 2);

        Assert.That(stage[3, 3], Is.SameAs(seed));
    }

    /// <summary>
    /// Cells 3 and 4 are sticky. A seed dropped on 3 merges with the two that lie there into one p,
    /// a seed put on the free cell 4 stays, and one that begins on 4 can't be pulled off to 1.
    /// </summary>
    [TestCase("s . . s s", 0, 3, ". . . p .")]
    [TestCase("s . . . .", 0, 4, ". . . . s")]
    [TestCase("s . . . s", 4, 1, "s . . . s")]
    public void OnStickyLandThingsMergeAndStay(string map, int from, int to, string expected)
    {
        using var stage = new BoardStage(map);
        stage.Board.GetCell(3, 0)!.IsSticky = stage.Board.GetCell(4, 0)!.IsSticky = true;
        stage.Drag(from: (from, 0), to: (to, 0));
        stage.Run(seconds: 3);
        Assert.That(stage.Map, Is.EqualTo(expected));
    }

    [Test]
    public void AThingInTheWayMovesAside()
    {
        using var stage = new BoardStage(Meadow);
        var stone = stage[3, 1]!;

        stage.Drag(from: (1, 1), to: (3, 1));
        stage.Run(seconds: 2);

        Assert.That(stage[3, 1]?.Definition.PrefabName, Is.EqualTo("Dreamflower_1"));
        Assert.That(stone.m_metaCell!.GetCellSeparationInCellRings(stage[3, 1]!.m_metaCell!), Is.LessThan(1));
        Assert.That(stone.Idle());
        Assert.That(stage.Reported.Concat(stage.Errors), Is.Empty);
    }

    [Test]
    public void AThingThatIsHeldOverDeadLandStaysThereOnceItIsAlive()
    {
        // Cell 2 is dead at first and takes no seed. Once it is healed under the held seed, that
        // seed lines up with those on 3 and 4, so the release must leave one p, wherever it lies.
        using var stage = new BoardStage("s . 1 s s");
        stage.Press(stage.PixelOf((0, 0)));
        stage.MoveFinger(stage.PixelOf((2, 0)));
        stage.Run(seconds: 2);

        stage.Board.GetCell(2, 0)!.DeathComponent!.InstantHeal(1);
        stage.Run(seconds: 1);
        stage.Release(stage.PixelOf((2, 0)));
        stage.Run(seconds: 3);

        Assert.That(stage.Map.Count(c => c == 'p'), Is.EqualTo(1));
        Assert.That(stage.Reported.Concat(stage.Errors), Is.Empty);
    }

    [Test]
    public void ASelectedThingGoesWhereThePlayerTaps()
    {
        using var stage = new BoardStage(Meadow);
        var seed = stage[1, 1]!;

        stage.Tap(stage.PixelOf((1, 1)));
        Assert.That((seed.Selected, seed.Highlighted), Is.EqualTo((true, true)));
        stage.Run(seconds: 1);
        stage.Tap(stage.PixelOf((2, 3)));
        stage.Run(seconds: 2);

        Assert.That(stage[2, 3], Is.SameAs(seed));
        Assert.That((seed.Selected, seed.Highlighted), Is.EqualTo((false, false)));
        Assert.That(stage.Reported.Concat(stage.Errors), Is.Empty);
    }

    /// <summary>
    /// (2, 0) is empty ground and (3, 1) is the stone, made undraggable below. Both drags move the
    /// view, but only the one that begins on the stone takes the selection away from the seed.
    /// </summary>
    [TestCase(2, 0, true, Description = "the ground")]
    [TestCase(3, 1, false, Description = "a thing that can't be dragged, but selected")]
    public void TheViewMovesWhereADragTakesHoldOfNothing(int x, int y, bool keepsSelection)
    {
        using var stage = new BoardStage(Meadow);
        stage[3, 1]!.Definition.Draggable = false;
        stage.Tap(stage.PixelOf((1, 1)));
        stage.Run(seconds: 1);
        var before = CameraManager.Position2D;

        stage.Drag(from: (x, y), to: (2, 3));
        stage.Run(seconds: 1);

        Assert.That(CameraManager.Position2D, Is.Not.EqualTo(before));
        Assert.That(stage[1, 1]!.Selected, Is.EqualTo(keepsSelection));
    }

    /// <summary>
    /// In the second map the house covers columns 2 and 3 of both rows, so stage[3, 0] finds it by
    /// a cell that isn't its lower left one. It is two cells wide and column 1 is a hole, so it
    /// can't lie at column 0 and both things stay.
    /// </summary>
    [TestCase("s . . p", true)]
    [TestCase("""
        p ~ + +
        s ~ H +
        """, false, Description = "the house has no room there")]
    public void TwoThingsChangePlacesWhenTappedOneAfterTheOther(string map, bool change)
    {
        using var stage = new BoardStage(map);
        var (right, left) = (stage[3, 0]!, stage[0, 0]!);
        (MasterObjectMover.AllowTapTapToSwapObjects, MasterObjectMover.MouseDownOnNewObjectAlwaysSelectsNewObject) = (true, false);

        stage.Tap(stage.PixelOf((3, 0)));
        stage.Run(seconds: 1);
        stage.Tap(stage.PixelOf((0, 0)));
        stage.Run(seconds: 2);

        Assert.That((stage[0, 0], stage[3, 0]), Is.EqualTo(change ? (right, left) : (left, right)));
        Assert.That(stage.Reported.Concat(stage.Errors), Is.Empty);
    }

    [Test]
    public void ADragonSlidesOnWhenThrownButNotOutOfSight()
    {
        using var stage = new BoardStage(Meadow);
        var dragon = DrawnObject.Create("Dragon_Crimson_1_Root")!;
        dragon.SetRootPosition(Board.MapGridToWorld(2.5f, 0.5f));
        stage.Run(seconds: 3);

        var start = stage.PixelOf((2, 0)) + new Vector2(0, 20);
        stage.Drag(start, start + new Vector2(60, 0));
        var letGo = dragon.X;
        stage.Run(seconds: 2);
        // Measured from where the dragon was let go: it has to slide on by at least 0.1, but by no
        // more than 2.
        Assert.That(dragon.X, Is.InRange(letGo + 0.1f, letGo + 2));

        for (var i = 0; i < 3; i++)
            stage.Drag(CameraManager.Camera!.WorldToScreen(dragon.Position2D) + new Vector2(0, 20),
                new Vector2(stage.Screen.Width - 1, start.Y), seconds: 0.05f);
        stage.Run(seconds: 2);
        Assert.That(stage.Board.InWideBounds_WorldSpace(new Vector3(dragon.Position2D, 0)));
    }

    /// <summary>
    /// The numbers right and up are measured from the middle of the flower. The flier's middle lies
    /// at (0.3, 0.15) on that scale, so a press at (-0.4, 0) is 0.7 to the left of a visitor's
    /// middle.
    /// </summary>
    [TestCase(0, 0, "Dreamflower_1", Description = "the middle of the flower")]
    [TestCase(0.3f, 0.15f, "Dragon_Crimson_1_Root", Description = "the middle of the dragon that covers it")]
    [TestCase(0.7f, 0.15f, "Dragon_Crimson_1_Root", Description = "its wing, beside the flower")]
    [TestCase(0.3f, 0.15f, "Dreamflower_1", MatchStateID.ReservedForMatch, Description = "nobody means a dragon that can't be taken")]
    [TestCase(0.05f, 0.02f, "FlyByShop_IAPOffer", MatchStateID.Idle, "FlyByShop_IAPOffer", Description = "a visitor waits for taps only")]
    [TestCase(-0.4f, 0, "FlyByShop_IAPOffer", MatchStateID.Idle, "FlyByShop_IAPOffer", Description = "near their rim, too")]
    [TestCase(-0.2f, 0, "Loot_Orb_1_Root", MatchStateID.Idle, "Loot_Orb_1_Root", Description = "a bubble hides what it covers, up to its rim")]
    public void WhatRestsComesBeforeWhatFliesUnlessThatIsMeant(float right, float up, string expected,
        MatchStateID flierIs = MatchStateID.Idle, string flies = "Dragon_Crimson_1_Root")
    {
        using var stage = new BoardStage(Meadow);
        var flower = stage[1, 1]!;
        var flier = DrawnObject.Create(flies)!;
        stage.Step();
        var (middle, ofFlier) = (flower.Get<Area>()!.Bounds.Centre, flier.Get<Area>()!.Bounds.Centre);
        // Shifts the flier by the distance between the two middles plus (0.3, 0.15), because the
        // middle of its area need not be its root.
        flier.MoveRootPosition(new Vector2(middle.X - ofFlier.X + 0.3f, middle.Y - ofFlier.Y + 0.15f));
        flier.SetMatchState(flierIs);

        stage.Press(CameraManager.Camera!.WorldToScreen(new Vector2(middle.X + right, middle.Y + up)));

        Assert.That(InputManager.ObjectUnderCursor?.Definition.PrefabName, Is.EqualTo(expected));
    }

    [Test]
    public void WhatStandsAroundATallThingCanBeTakenHoldOf(
        [Values("Beacon_4", "Beacon_5", "Beacon_6", "Beacon_7")] string kind, [Values] bool sleeps)
    {
        // Eight seeds surround the middle cell, which is dead if the tall thing is to sleep. That
        // thing isn't in the map: it is made from its definition at (2, 2) and initialised by
        // hand.
        using var stage = new BoardStage($"""
            . . . . .
            . s s s .
            . s {(sleeps ? '1' : '.')} s .
            . s s s .
            . . . . .
            """);
        MatchObjectDefinition.Definitions[kind]!.CreateInMetaCell(stage.Board.GetMetaCell(2, 2, 1, 1)!, isLevelLoad: true)!.MainInitialization();
        stage.Run(seconds: 1);

        foreach (var thing in DrawnObject.GetAllDrawnObjects())
        {
            var middle = thing.Get<Area>()!.Bounds.Centre;
            var pixel = CameraManager.Camera!.WorldToScreen(new Vector2(middle.X, middle.Y));
            Assert.That(Globals.GetObjectUnderScreenPoint((int)pixel.X, (int)pixel.Y), Is.SameAs(thing));
        }
    }

    [TestCase("Beacon_5")]
    [TestCase("Beacon_6")]
    [TestCase("MonsterHouse_3")]
    [TestCase("Dreamflower_8")]
    public void ADragFromTheTopOfATallThingTakesIt(string kind)
    {
        using var stage = new BoardStage("""
            . . . . . . .
            . . . . . . .
            . . . . . . .
            . . . . . . .
            . . . . . . .
            . . . . . . .
            """);
        var (place, goal) = ((X: 1, Y: 1), (X: 4, Y: 1));
        var definition = MatchObjectDefinition.Definitions[kind]!;
        var block = stage.Board.GetMetaCell(place.X, place.Y, definition.WidthInTiles, definition.HeightInTiles)!;
        var tall = definition.CreateInMetaCell(block, isLevelLoad: true)!;
        tall.MainInitialization();
        stage.Run(seconds: 1);
        var picture = tall.Get<SpriteRenderer>()!.Bounds;
        // A point 85 hundredths of the way up the picture: for one that reaches from y = 2 to y =
        // 6 that is 5.4.
        var top = CameraManager.Camera!.WorldToScreen(new Vector2(picture.Centre.X, float.Lerp(picture.Min.Y, picture.Max.Y, 0.85f)));
        var view = CameraManager.Position2D;

        // Only the pixel distance between the two cells is added, so the finger stays as far above
        // the goal as it was above the start.
        stage.Drag(top, top + stage.PixelOf(goal) - stage.PixelOf(place));
        stage.Run(seconds: 2);

        // The unchanged view is part of the proof, since a drag that takes hold of nothing moves
        // the camera instead.
        Assert.That((stage[goal.X, goal.Y], CameraManager.Position2D), Is.EqualTo((tall, view)));
    }

    [TestCase(1)]
    [TestCase(6, Description = "ten pictures a second")]
    public void APressOnADragonTakesItInFullFlightAndOverOtherThings(int stepsPerPicture)
    {
        // In seconds: the pointer reaches the dragon at 0.3 and then stays put, the button goes
        // down from 0.35 on, and the loop ends at 0.45. The dragon flies on meanwhile, so the
        // press falls on a place it held a moment before.
        const float Arrives = 0.3f, Presses = 0.35f, LetsGo = 0.45f;
        for (var row = 0; row < 4; row++)
        {
            using var stage = new BoardStage("""
                s . s . s . s . s .
                . p . p . p . p . p
                s . s . s . s . s .
                . p . p . p . p . b
                """);
            var dragon = DrawnObject.Create("Dragon_Crimson_1_Root")!.AsMonster!;
            dragon.SetRootPosition(Board.MapGridToWorld(0.5f, row + 0.5f));
            stage.Step();
            var flower = stage[9, 0]!;
            // The flower is reserved first, as the harvest is started on a reserved object. The
            // errand sends the dragon across the board, from another row in each round, and a
            // second later it is on its way.
            Assert.That(flower.TryReserveForHarvest(dragon, AutonomyLevelID.Autonomous));
            dragon.InitiateHarvestOnReservedObject(flower, AutonomyLevelID.Autonomous);
            stage.Run(seconds: 1);

            var (aim, isDown) = (Vector2.Zero, false);
            for (var time = 0f; time < LetsGo; time += stepsPerPicture * Clock.StepSeconds)
            {
                if (time < Arrives)
                    aim = PixelOf(dragon);
                stage.Input.FeedMouse(aim * Math.Min(1, time / Arrives));
                // The button is fed once, with the first picture from 0.35 on; at ten pictures a
                // second that is the one at 0.4.
                if (time >= Presses && !isDown)
                    stage.Input.FeedMouseButton(isDown = true);
                for (var step = 0; step < stepsPerPicture; step++)
                    stage.Step();
            }

            Assert.That(dragon.Selected, $"row {row}");
        }
    }

    [Test]
    public void AThingThatGoesWhileItIsDraggedLeavesTheHandEmpty()
    {
        using var stage = new BoardStage(Meadow);
        var (seed, brick) = (stage[1, 1]!, stage[3, 1]!);
        stage.Press(stage.PixelOf((1, 1)));
        stage.MoveFinger(stage.PixelOf((2, 1)));
        Assert.That(MasterObjectMover.DraggedObject, Is.EqualTo(seed));

        seed.DestroyDrawnObject();
        // The finger is still down and passes over the brick, which must not be picked up in place
        // of the thing that is gone.
        stage.MoveFinger(stage.PixelOf((3, 1)));
        stage.MoveFinger(stage.PixelOf((3, 3)));
        stage.Release(stage.PixelOf((3, 3)));
        Assert.That(stage[3, 1], Is.EqualTo(brick));

        stage.Drag((3, 1), (3, 3));
        stage.Run(seconds: 1);
        Assert.That(stage[3, 3], Is.EqualTo(brick), "the next press counts again");
    }

    private static Vector2 PixelOf(DrawnObject dragon) => CameraManager.Camera!.WorldToScreen(Globals.Vec2(dragon.Get<Area>()!.Bounds.Centre));
}
