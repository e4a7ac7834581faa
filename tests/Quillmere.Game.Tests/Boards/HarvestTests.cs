/*
 * Checks harvesting and carrying on small boards: a stone's charges and rests, a fruit that
 * follows its dragon, and the limit on dragons that harvest one thing. Things are created
 * directly, and the tests step the stage before using them. Time is then run only where a rest or
 * a movement has to finish, so the other checks show what takes effect at once.
 */
using System.Linq;
using System.Numerics;
using NUnit.Framework;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Progress;

namespace Quillmere.Tests.Boards;

public class HarvestTests
{
    [Test]
    public void AStoneCanBeHarvestedUntilItIsWornOut()
    {
        using var stage = new BoardStage("""
            . . . .
            . . . .
            """);
        var stone = DrawnObject.CreateInFreeCell("LivingStone_1", null, false, false)!;
        stage.Step();
        var harvests = 0;
        // Subscribed before the first harvest, so that the count can be compared with the charges
        // at the end.
        GameActionHandler.OnAction += (id, _) => harvests += id == GameActionTypeID.HarvestFrom ? 1 : 0;

        // With three charges this makes three harvests and two rests. The last round doesn't wait,
        // because the stone is then dying and has nothing to rest for.
        for (var left = stone.Definition.HarvestCharges; left > 0; left--)
        {
            Assert.That(stone.Harvest_IsAvailable(AutonomyLevelID.UserDirected), Is.True);
            Assert.That(stone.Harvest(), Is.Not.Null);
            Assert.That(stone.Harvest_IsAvailable(AutonomyLevelID.UserDirected), Is.False, "it rests");
            if (left > 1)
                stage.Run(stone.Definition.HarvestTimeoutSeconds + 0.1f);
        }

        Assert.That((stone.IsDying(), stone.m_deathReason, harvests),
            Is.EqualTo((true, DeathReasonID.HarvestedAway, stone.Definition.HarvestCharges)));
    }

    [Test]
    public void WhatADragonCarriesHangsOverItUntilItIsPutDown()
    {
        using var stage = new BoardStage("""
            . . . .
            . . . .
            """);
        var dragon = (Monster)DrawnObject.CreateInFreeCell("Dragon_Crimson_1_Root", null, false, false)!;
        var fruit = DrawnObject.Create("Magic_Coin_1_Root")!;
        stage.Step();

        // The dragon is moved after it has taken the fruit and no time runs before the check, so
        // the fruit has to follow within the move itself.
        fruit.YouAreBeingCarried(dragon);
        dragon.SetRootPosition(dragon.Position2D + new Vector2(1, 0));
        Assert.That((fruit.X, fruit.Y > dragon.Y, fruit.State), Is.EqualTo((dragon.X, true, MatchStateID.BeingCarried)));

        // The cell and the idle state are taken over at once, while position and size get two
        // seconds to arrive. That is why they are checked in two steps.
        fruit.BeDroppedFromCarry(stage.Board.GetMetaCell(0, 0, 1, 1)!);
        Assert.That((stage[0, 0], fruit.Idle()), Is.EqualTo((fruit, true)));
        stage.Run(seconds: 2);
        Assert.That(Vector2.Distance(fruit.Position2D, stage.Board.GetCell(0, 0)!.Center), Is.LessThan(0.01f));
        Assert.That(fruit.AtOriginalLocalTransform, Is.True, "it has its own size again");
        Assert.That(stage.Reported.Concat(stage.Errors), Is.Empty);
    }

    [Test]
    public void OnlySoManyDragonsHarvestAThingAtATime()
    {
        using var stage = new BoardStage(". p . . . .");
        var flower = stage[1, 0]!;
        var (first, second) = (Hatch(), Hatch());

        Assert.That(flower.TryReserveForHarvest(first, AutonomyLevelID.Autonomous), Is.True);
        // The first dragon fills the only autonomous place, yet a user-directed harvest still
        // finds one: the limit depends on who asks.
        Assert.That(flower.TryReserveForHarvest(second, AutonomyLevelID.Autonomous), Is.False);
        Assert.That(flower.HarvestSlotsAvailable(AutonomyLevelID.UserDirected), Is.True, "the player goes first");

        flower.ReleaseFromHarvestReservation(first);
        // The tuple is evaluated from left to right, so HasUsers is read after the release and
        // before the second dragon reserves.
        Assert.That((flower.HasUsers, flower.TryReserveForHarvest(second, AutonomyLevelID.Autonomous)), Is.EqualTo((false, true)));

        Monster Hatch()
        {
            var dragon = (Monster)DrawnObject.CreateInFreeCell("Dragon_Crimson_1_Root", null, false, false)!;
            stage.Step();
            return dragon;
        }
    }
}
