/*
 * Checks how things find room on a board, what lies under a point, and which waiting actions
 * survive a change of scene. Most tests draw a small board as text, where a dot is a free cell and
 * the lowest line is row 0, then call a helper in Globals and compare with what stands on a cell.
 * Points on the screen are made from world places through the camera, so a stage must exist before
 * them.
 */
using System.Numerics;
using NUnit.Framework;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Levels;
using Quillmere.Tests.Boards;

namespace Quillmere.Tests.Flow;

public class FreePlaceTests
{
    [Test]
    public void ANewThingFliesToTheNearestFreeCells()
    {
        using var stage = new BoardStage("""
            . . . s
            . . . s
            s s . .
            """);
        var house = DrawnObject.Create("MonsterHouse_1")!;
        house.Root!.Position = new Vector3(Board.MapGridToWorld(1, 1), 0);
        Assert.That(Globals.SwoopDropToFreeMetaCell_OrShoveIntoOrb(house, wasObjectCreatedThisFrame: true), Is.SameAs(house));

        stage.Run(seconds: 2);
        // A house takes two by two cells. Those free are columns 0 to 1 or 1 to 2 in rows 1 and 2,
        // and both choices cover cell (1, 2).
        Assert.That(stage[1, 2], Is.SameAs(house));
    }

    [Test]
    public void AThingWithoutRoomIsWrapped()
    {
        // Half the cells are free, but no two of them side by side, so nothing larger than one
        // cell fits.
        using var stage = new BoardStage("""
            s . s .
            . s . s
            s . s .
            """);
        var house = DrawnObject.Create("MonsterHouse_1")!;
        var placed = Globals.SwoopDropToFreeMetaCell_OrShoveIntoOrb(house, wasObjectCreatedThisFrame: true);

        Assert.That(placed.SceneObject.Has<LootOrb>());
        stage.Step();
        // The house is gone after a frame, so a caller must go on with the object that was
        // returned and not with the one it passed in.
        Assert.That(house.IsAlive(), Is.False);
    }

    [Test]
    public void ThePointerFindsWhatStandsOnACellAlsoBesideItsPicture()
    {
        using var stage = new BoardStage("""
            . . .
            . s .
            . . .
            """);
        // This point lies in cell (1, 1) but near its corner, outside the picture. The first
        // lookup finds nothing there, while the second falls back on the cell.
        var corner = CameraManager.Camera!.WorldToScreen(Board.MapGridToWorld(1.9f, 1.1f));
        Assert.That(Globals.GetGameObjectUnderScreenPoint((int)corner.X, (int)corner.Y), Is.Null);
        Assert.That(Globals.GetObjectUnderScreenPoint((int)corner.X, (int)corner.Y), Is.SameAs(stage[1, 1]));
    }

    [Test]
    public void ABubbleFloatsBeforeTheHouseBelowIt()
    {
        using var stage = new BoardStage("""
            . . . .
            . + + .
            . H + .
            """);
        var bubble = DrawnObject.Create("Loot_Orb_1_Root")!;
        bubble.SetRootPosition(stage[1, 0]!.Position2D + new Vector2(0, 0.3f));
        // The depth follows from the place, so it is worked out again after the move and before
        // the order is asked for. The foremost object comes first in the list.
        bubble.UpdateZ(forceUpdate: true);

        Assert.That(
            Globals.GetObjectsUnderWorldPoint(bubble.DrawnCenter.X, bubble.DrawnCenter.Y), Is.EqualTo(new[] { bubble, stage[1, 0] }));
    }

    [Test]
    public void ThePlateBelowAFaceOfFogBelongsToIt()
    {
        using var stage = new BoardStage("s . .\n. . .\n. . .", fog: ". . .\nA A A\nA A A");
        var fog = stage.Board.m_fogMap.FogAreas[FogGroupID.A]!;
        var place = fog.TextObjectToggler!.SceneObject.Position;
        // The text plate is a place of its own in the fog area, and a hit on it must lead to the
        // area's object.
        var plate = CameraManager.Camera!.WorldToScreen(new Vector2(place.X, place.Y));

        Assert.That(Globals.GetObjectUnderScreenPoint((int)plate.X, (int)plate.Y)?.Get<Component_FogArea>(), Is.SameAs(fog));
    }

    [Test]
    public void AnIconInTheInterfaceIsNotInTheWayOfTheWorld()
    {
        using var stage = new BoardStage(". s .");
        var seed = stage[1, 0]!;
        var icon = DrawnObject.CreateIcon_ForInWorld("Stone_1_Root")!;
        // Icon and seed share one place, so only the layer can keep the icon out of the result.
        icon.Root!.SetLayer(UiRoot.UiLayer);
        icon.SetRootPosition(seed.Position2D);
        var (x, y) = (seed.DrawnCenter.X, seed.DrawnCenter.Y);

        Assert.That(Globals.GetObjectsUnderWorldPoint(x, y), Is.EqualTo(new[] { seed }));
    }

    [Test]
    public void APlaceThatCannotBeMeantIsReplacedByOneOnTheBoard()
    {
        using var stage = new BoardStage("""
            . s .
            . . .
            . . .
            """);
        var seed = MatchObjectDefinition.Definitions["Dreamflower_1"]!;
        var near = new Vector3(1, 2, 0);
        // A place on the board comes back unchanged. For the far one only being in bounds is
        // asked, not a certain cell.
        Assert.That(Globals.WideLevelBoundsCheck(seed, near), Is.EqualTo(near));

        var mended = Globals.WideLevelBoundsCheck(seed, new Vector3(5000, 0, 0));
        Assert.That(stage.Board.InBounds_WorldSpace(mended.X, mended.Y));
    }

    [Test]
    public void WhatWaitsEndsWithTheScene()
    {
        using var stage = new GameStage();
        // The Game component is switched off, as it is only needed to hold the current scene.
        var game = stage.AddObject("Game").Add<Game>(g => g.Enabled = false);
        var done = "";
        Globals.Instance.WaitThenDo(1, () => done += "dropped ");
        Globals.Instance.WaitThenDo(1, () => done += "kept", abortIfSceneChanges: false);
        // The scene changes before the second is over. By default the waiting action is dropped
        // then, and only the one that asked not to be aborted runs.
        game.m_currentScene = SceneID.Scene_Level;
        stage.Run(seconds: 1.1f);
        Assert.That(done, Is.EqualTo("kept"));
    }
}
