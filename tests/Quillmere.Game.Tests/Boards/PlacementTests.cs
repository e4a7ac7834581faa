/*
 * Covers how things get a place on the board when they are aimed at a cell, pushed aside, created,
 * bought or loaded, and what happens when they find none. In many tests
 * UpdateDragOrClickTargetCell takes the part of the player's drag; the seed then flies while the
 * stage runs, so positions are read after a wait. What finds no cell is expected in a loot orb,
 * which has to stay within reach. The last test watches memory on a board at rest.
 */
using System.Linq;
using System.Numerics;
using NUnit.Framework;
using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Levels;

namespace Quillmere.Tests.Boards;

public class PlacementTests
{
    [Test]
    public void WhatLiesInTheWayMovesAside()
    {
        using var stage = new BoardStage("""
            s . .
            . g s
            """);
        var stone = stage[1, 0]!;
        // Dropping the reports from setting up the board leaves only those of the move for the
        // check at the end.
        stage.Reported.Clear();

        stage.Drag((2, 0), (1, 0));
        stage.Run(seconds: 1.5f);

        Assert.That(stage[1, 0]!.Definition.PrefabName, Is.EqualTo("Dreamflower_1"));
        Assert.That(stone.m_metaCell!.Center, Is.EqualTo(stone.Position2D).Using<Vector2>(Near));
        // The local position is an offset on top of the root, used while a thing leans aside; at
        // rest it has to be zero again.
        Assert.That((stone.Idle(), stone.m_localPositionAnimTarget!.LocalPosition), Is.EqualTo((true, Vector3.Zero)));
        Assert.That(stage.Reported.Concat(stage.Errors), Is.Empty);
    }

    [TestCase("moves on")]
    [TestCase("is sent home")]
    [TestCase("is gone")]
    public void WhoLeansAsideStraightensWhenTheOther(string end)
    {
        using var stage = new BoardStage("s . g");
        var (seed, stone) = (stage[0, 0]!, stage[2, 0]!);
        // Aiming the seed at the stone's block makes the stone lean to the left, which shows as a
        // negative local X after 0.05 seconds. Each of the three endings below gives up that aim
        // and has to bring the offset back to zero.
        seed.UpdateDragOrClickTargetCell(stone.m_metaCell);
        stage.Run(seconds: 0.05f);
        Assert.That(stone.m_localPositionAnimTarget!.LocalPosition.X, Is.Negative);

        if (end == "moves on")
            seed.UpdateDragOrClickTargetCell(new MetaCell(stage.Board.GetCell(1, 0)!));
        else if (end == "is sent home")
            seed.InvalidPlacementDrop();
        else
            seed.DestroyDrawnObject(DeathReasonID.LifeTimedOut);
        stage.Run(seconds: 1);

        Assert.That(stone.m_localPositionAnimTarget.LocalPosition, Is.EqualTo(Vector3.Zero));
    }

    /// <summary>
    /// Either way the red has to go: healed land lets the seed in, so the map ends with s in cell
    /// 2, while without a seed the land stays dead and loses only its colour.
    /// </summary>
    [TestCase(true, ". . s")]
    [TestCase(false, ". . 1")]
    public void RedLandIsNoLongerRedOnceItIsTakenOrNobodyWantsIt(bool heals, string expected)
    {
        using var stage = new BoardStage("s . 1");
        var (seed, dead) = (stage[0, 0]!, stage.Board.GetCell(2, 0)!);
        seed.UpdateDragOrClickTargetCell(new MetaCell(dead));

        if (heals)
            dead.TryInstantHeal();
        else
            seed.DestroyDrawnObject(DeathReasonID.LifeTimedOut);
        stage.Run(seconds: 1.5f);

        Assert.That((stage.Map, dead.HighlightedRed), Is.EqualTo((expected, false)));
    }

    [Test]
    public void AnObjectDiesWithTheLandToWhichItFliesAndLivesAgainOnceItIsPulledOff()
    {
        using var stage = new BoardStage("s . .");
        var seed = stage[0, 0]!;
        seed.UpdateDragOrClickTargetCell(new MetaCell(stage.Board.GetCell(2, 0)!));
        // No time has run since the seed was aimed, so the land dies while the seed is still on
        // its way. The seed arrives all the same and is dead there.
        seed.m_metaCell!.Anchor!.MakeDead(1);
        stage.Run(seconds: 2);
        Assert.That((stage.Map, seed.Idle(), seed.Dead), Is.EqualTo((". . s", true, true)));

        seed.UpdateDragOrClickTargetCell(new MetaCell(stage.Board.GetCell(1, 0)!));
        stage.Run(seconds: 2);
        Assert.That((stage.Map, seed.Idle(), seed.Dead), Is.EqualTo((". s .", true, false)));
    }

    [Test]
    public void LandThatTakesNothingTurnsRedAndTheObjectGoesBack()
    {
        using var stage = new BoardStage("s . 1");
        var (seed, dead) = (stage[0, 0]!, stage.Board.GetCell(2, 0)!);

        seed.UpdateDragOrClickTargetCell(new MetaCell(dead));
        // Red is read before the stage runs, as it lasts only until the seed has turned back.
        Assert.That(dead.HighlightedRed, Is.True);

        stage.Run(seconds: 1.5f);
        Assert.That(dead.HighlightedRed, Is.False);
        Assert.That((stage.Map, seed.Idle()), Is.EqualTo(("s . 1", true)));
    }

    [Test]
    public void ANewObjectSwoopsToTheNearestFreeCellAndComesInAnOrbWhenThereIsNone()
    {
        using var stage = new BoardStage("""
            s g s g .
            g . . s .
            """);
        stage.Reported.Clear();

        DrawnObject.CreateAtPointAndSwoopToFreeCell("Dreamflower_2", stage[0, 0]!.Position2D);
        stage.Run(seconds: 1.5f);
        Assert.That(stage.Map, Is.EqualTo("s g s g .\ng p . s ."));

        // Three cells are still free here. Once this object takes one, two are left, and yet the
        // next object comes in an orb; that doesn't wait for the very last cell to be filled.
        DrawnObject.CreateAtPointAndSwoopToFreeCell("Dreamflower_3", stage[0, 0]!.Position2D);
        var orb = DrawnObject.CreateAtPointAndSwoopToFreeCell("Dreamflower_4", stage[0, 0]!.Position2D)!;
        Assert.That(orb.HasCategory(CategoryID.LootOrbs), Is.True);
        Assert.That(orb.CustomLootBundle.PrefabLoot, Is.EqualTo(new[] { "Dreamflower_4" }));
        Assert.That(stage.Reported.Concat(stage.Errors), Is.Empty);
    }

    /// <summary>
    /// The board is empty in each case, so the flags alone decide: forceLootOrb brings an orb, but
    /// without allowLootOrb nothing is made at all.
    /// </summary>
    [TestCase(true, false, "Dreamflower_1")]
    [TestCase(true, true, "Loot_Orb_1_Root")]
    [TestCase(false, true, null)]
    public void ABoughtObjectAppearsInTheMiddleOfTheScreen(bool allowLootOrb, bool forceLootOrb, string? expected)
    {
        using var stage = new BoardStage("""
            . . . .
            . . . .
            . . . .
            """);

        var bought = DrawnObject.CreateInFreeCell("Dreamflower_1", null, shakeCameraVerticalImpact: false, allowLootOrb,
            forceLootOrb: forceLootOrb);
        stage.Run(seconds: 1.5f);

        Assert.That(bought?.Definition.PrefabName, Is.EqualTo(expected));
        if (bought is not null)
            Assert.That(Vector2.Distance(bought.Position2D, CameraManager.Instance!.ScreenCenterWorldCoords), Is.LessThan(2));
    }

    [Test]
    public void WhatAnEventHasInsteadOfAnObjectFindsCellsOfItsOwnSize()
    {
        using var stage = new BoardStage("""
            . . . .
            . . . .
            """);
        stage.Level.Data.EventType = EventTypeID.Type1_ResourceCollection;
        // With this category the house gives way to something else while the level is an event,
        // and cells have to be sought by the size of that thing. The test asks for no report and
        // no error, not for a certain object.
        MatchObjectDefinition.Definitions["MonsterHouse_1"]!.Categories = [CategoryID.NotInEvents];

        for (var i = 0; i < 4; i++)
            DrawnObject.CreateInFreeCell("MonsterHouse_1", null, shakeCameraVerticalImpact: false, allowLootOrb: true);
        stage.Step();

        Assert.That(stage.Reported.Concat(stage.Errors), Is.Empty);
    }

    [TestCase(DeathReasonID.HarvestedAway, ". . . .\n. g . .")]
    [TestCase(DeathReasonID.Sold, ". . . .\n. . . .")]
    public void WhatIsUsedUpLeavesSomethingBehind(DeathReasonID reason, string expected)
    {
        using var stage = new BoardStage(". . . .\n. . . .");
        var stone = DrawnObject.Create("LivingStone_1")!;
        stone.OccupyMetaCell(new MetaCell(stage.Board.GetCell(1, 0)!));
        stone.SetRootPosition(stone.m_metaCell!.Center);
        stage.Step();

        stone.TrySetToSetToDying(reason);
        stage.Run(seconds: 0.4f);
        Assert.That(stone.IsAlive(), Is.True, "it shrinks for half a second");
        stage.Run(seconds: 1);

        Assert.That(stage.Map, Is.EqualTo(expected));
    }

    [Test]
    [Expects("already occupied")]
    public void OfTwoObjectsSavedOnOneBlockTheSecondComesInAnOrb()
    {
        using var stage = new BoardStage("s . . .");
        // With loading unfinished again, the stone is treated like one from a save. It looks for
        // its block where it stands, and the step finds the seed there already, which gives the
        // error that the attribute expects.
        stage.Level.LoadComplete = false;
        var second = DrawnObject.Create("Stone_1_Root")!;
        second.SetRootPosition(stage[0, 0]!.Position2D);
        stage.Step();

        Assert.That(second.IsAlive(), Is.False);
        Assert.That(DrawnObject.CategoryObjects[CategoryID.LootOrbs], Has.Count.EqualTo(1));
    }

    [Test]
    public void AnObjectWithoutRoomComesInAnOrbThatThePlayerCanReach()
    {
        using var stage = new BoardStage("s g");
        var (seed, place) = (stage[0, 0]!, stage[0, 0]!.m_metaCell!);
        seed.SetRootPosition(100, 100); // the player has thrown it there
        seed.VacateMetaCell();
        // A stone takes the old place, so the seed can't simply return to it. Its orb must appear
        // near the board and not at (100, 100).
        DrawnObject.Create("Stone_1_Root")!.OccupyMetaCell(place);

        seed.ForcePushHomelessObjectToNewLocationOrOrb(place);
        stage.Run(seconds: 3);

        var orb = DrawnObject.CategoryObjects[CategoryID.LootOrbs]!.Single();
        Assert.That(stage.Board.InWideBounds_WorldSpace(orb.m_root!.Position), Is.True);

        orb.SetRootPosition(100, 100);
        Globals.SwoopDropToFreeMetaCell(orb);
        stage.Run(seconds: 3);
        Assert.That(stage.Board.InWideBounds_WorldSpace(orb.m_root!.Position), Is.True);
    }

    [Test]
    [Expects("Forgotten_Thing")]
    public void APlaceholderStandsForWhatCantBeMade()
    {
        using var stage = new BoardStage(". . . .");

        var placeholder = DrawnObject.CreateTemporaryObject("Forgotten_Thing", 2, 1, originalDef: null)!;

        Assert.That((placeholder.PrefabName, placeholder.Definition.WidthInTiles, placeholder.IsTemporary),
            Is.EqualTo(("Forgotten_Thing", 2, true)));
    }

    /// <summary>
    /// The power needed is 100: 99 still gives other goods, exactly 100 gives the first chest, and
    /// 200 adds the second. In the other level the egg stays an egg.
    /// </summary>
    [TestCase("Level_Test", 0, "Dragon_Crimson_0")]
    [TestCase("Level_Home", 99, "Magic_Coin_2_Root,Dreamflower_2,LifeTree_1")]
    [TestCase("Level_Home", 100, "Treasure_Chest")]
    [TestCase("Level_Home", 200, "Treasure_Chest,Treasure_Chest_2")]
    public void InTheCampTheEggOfALevelIsAChestForThoseWhoAreStrongEnough(string level, int dragonPower, string expected)
    {
        using var stage = new BoardStage("e . . .", levelID: level);
        var egg = MatchObjectDefinition.Definitions["Dragon_Crimson_0"]!;
        (egg.LEVEL_EGG_HomeProxy, egg.LEVEL_EGG_HomeProxy_Tier2, egg.LEVEL_EGG_Proxy_MinDragonPower) =
            ("Treasure_Chest", "Treasure_Chest_2", 100);
        DrawnObject.TotalDragonPower = dragonPower;

        // What is made can differ from call to call, so sixty are drawn and their distinct names
        // compared; a missing name fails as well as an extra one.
        var made = Enumerable.Range(0, 60).Select(_ => DrawnObject.Create(Globals.k_LEVEL_EGG)!.Definition.PrefabName).Distinct();

        Assert.That(made, Is.EquivalentTo(expected.Split(',')));
    }

    [Test]
    public void ABoardAtRestAllocatesNothing()
    {
        using var stage = new BoardStage("""
            s p b w t T . g . s p b w
            . c o . . + + . 1 1 2 s g
            . s p b . H + . 1 t 2 s g
            """);
        // The first five seconds let the board settle and allocate what it needs once. After them
        // a single byte allocated on this thread fails the test.
        stage.Run(seconds: 5);

        var before = GC.GetAllocatedBytesForCurrentThread();
        stage.Run(seconds: 5);

        Assert.That(GC.GetAllocatedBytesForCurrentThread() - before, Is.Zero);
    }

    private static bool Near(Vector2 a, Vector2 b) => Vector2.Distance(a, b) < 0.001f;
}
