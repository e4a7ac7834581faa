/*
 * Checks spawners that drop coins around their owner in timed pulses, and the wind that carries a
 * present across the board. AddSpawner gives a thing on the board a pulse of one second and a
 * radius of 5, and the tests then count the coins, which the stage's map shows as o, and the
 * charges left. The wind tests create a present, hand it to the wind component and follow its
 * horizontal position.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Engine.Testing;
using Quillmere.Flow;
using Quillmere.Tests.Boards;

namespace Quillmere.Tests.Behaviours;

public class SpawnerTests
{
    [Test]
    public void ASpawnerDropsSoManyThingsInEachPulseAndThenStops()
    {
        using var stage = new BoardStage("""
            . . . . .
            . . l . .
            . . . . .
            """);
        var spawner = AddSpawner(stage[2, 1]!, "Loot Spawn Count Range=3,3; Loot Spawn Cycle Charges=2");

        // One and a half seconds hold a single pulse, hence 3 coins. The next five would hold
        // more, but with two charges the total stops at 6.
        stage.Run(seconds: 1.5f);
        Assert.That(stage.Map.Count(c => c == 'o'), Is.EqualTo(3));
        stage.Run(seconds: 5);
        Assert.That((stage.Map.Count(c => c == 'o'), stage[2, 1]!.m_spawnChargesLeft, spawner.Enabled), Is.EqualTo((6, 0, false)));
        Assert.That(stage.Reported.Concat(stage.Errors), Is.Empty);
    }

    /// <summary>
    /// The six squares are full at first, so the pulses of three seconds find no place and must
    /// leave the charge untouched. Once squares are free, the same charge yields one coin.
    /// </summary>
    [Test]
    public void APulseForWhichThereIsNoRoomCostsNothing()
    {
        using var stage = new BoardStage("""
            s p s
            p l p
            """);
        AddSpawner(stage[1, 0]!, "Loot Spawn Count Range=1,1; Loot Spawn Cycle Charges=1");

        stage.Run(seconds: 3);
        Assert.That(stage[1, 0]!.m_spawnChargesLeft, Is.EqualTo(1));

        stage[0, 0]!.DestroyDrawnObject(DeathReasonID.Sold);
        stage[2, 0]!.DestroyDrawnObject(DeathReasonID.Sold);
        stage[0, 1]!.DestroyDrawnObject(DeathReasonID.Sold);
        stage.Run(seconds: 2);
        Assert.That((stage.Map.Count(c => c == 'o'), stage[1, 0]!.m_spawnChargesLeft), Is.EqualTo((1, 0)));
    }

    [Test]
    public void OnDeadLandTimeStandsStill()
    {
        using var stage = new BoardStage(". l . . .", land: ". 1 . . .");
        AddSpawner(stage[1, 0]!, "Loot Spawn Count Range=1,1; Loot Spawn Cycle Charges=1");

        stage.Run(seconds: 3);
        Assert.That(stage.Map, Does.Not.Contain("o"));
        // Healing the cell under the spawner starts its time. The 1.5 seconds after it are longer
        // than one pulse, whereas the three before it brought nothing.
        stage.Board.GetCell(1, 0)!.TryInstantHeal();
        stage.Run(seconds: 1.5f);
        Assert.That(stage.Map, Does.Contain("o"));
    }

    [Test]
    public void TheWindCarriesAPresentInFromTheLeftAndAwayOnTheRight()
    {
        using var stage = new BoardStage(". . . .");
        var present = DrawnObject.Create("Loot_Orb_1_Root")!;
        present.SceneObject.Add<Component_WindCarried>().Init(speed: 4);
        // The test sets no position, so it is Init that places the present left of the board.
        Assert.That(present.X, Is.LessThan(stage.Board.m_bounds.Min.X));

        stage.RunUntil(() => present.X > stage.Board.m_bounds.Max.X);
        Assert.That(present.IsAlive());
        // Passing the right edge does not remove the present at once. It goes within the following
        // second.
        stage.Run(seconds: 1);
        Assert.That(present.IsAlive(), Is.False);
    }

    [Test]
    public void TheWindLeavesWhatThePlayerHoldsWhereItIs()
    {
        using var stage = new BoardStage(". . . . . . . .");
        var present = DrawnObject.Create("Loot_Orb_1_Root")!;
        present.SceneObject.Add<Component_WindCarried>().Init(speed: 0.6f);
        // This must come after Init, which would otherwise put the present back outside the board.
        // At a speed of 0.6 it then stays well within the eight squares.
        present.SetRootPosition(stage.Board.GetCell(1, 0)!.Center);
        stage.Run(seconds: 0.1f);

        // The pixel is worked out from the present position, because the wind has already moved
        // the thing from the centre of its cell.
        stage.Press(CameraManager.Camera!.WorldToScreen(present.Position2D));
        Assert.That(present.Selected);
        var held = present.X;
        stage.Run(seconds: 1);
        Assert.That(present.X, Is.EqualTo(held));

        present.Deselect(moveCenterForce: false);
        stage.Run(seconds: 1);
        Assert.That(present.X, Is.GreaterThan(held));
    }

    private static Component_Spawner AddSpawner(DrawnObject owner, string cells)
    {
        owner.Definition.SpawnDefinition = new SpawnBehaviorDefinition(SheetRow.Of(
            $"Loot Spawn Nearby=Magic_Coin_1_Root; Loot Spawn Pulse Time Range=1,1; Loot Spawn Radius=5; Loot Spawn Suppress "
                + $"Swoop=x; {cells}"));
        // The owner was created before it had this spawn definition, so its charges are filled
        // here. Definition and charges are both in place before Init runs.
        owner.m_spawnChargesLeft = owner.Definition.SpawnDefinition.SpawnCycleCharges;
        var spawner = owner.SceneObject.Add<Component_Spawner>();
        spawner.Init(owner);
        return spawner;
    }
}
