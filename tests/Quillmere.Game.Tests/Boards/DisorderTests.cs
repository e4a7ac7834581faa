/*
 * Plays a hundred random actions on one board, lets it settle, and then checks that things, cells
 * and highlights agree again. DoAnything draws its actions from _dice, which the test seeds along
 * with the stage, so changing the number or order of the draws changes what a seed plays. The test
 * has to set _stage and _dice before the first DoAnything, which reads both.
 */
using System.Linq;
using System.Numerics;
using NUnit.Framework;
using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Engine.Testing;

namespace Quillmere.Tests.Boards;

/// <summary>A player without a plan, on land that dies and heals. Whatever happens, the board has to come to rest in order.</summary>
public class DisorderTests
{
    /// <summary>
    /// Width and Height must match the map in the test, ten columns by six rows, because AnySquare
    /// draws its squares from them.
    /// </summary>
    private const int Width = 10;
    private const int Height = 6;

    private BoardStage _stage = null!;
    private Random _dice = null!;

    [Test]
    public void EverythingComesToRestInItsOwnCells([Values(1, 2, 3, 18, 27, 49)] int seed) // the last three have found a fault
    {
        using var stage = _stage = new BoardStage("""
            s s . g p p . o . s
            . + + . s . b . . 1
            . H + t . p . e e 1
            s . g . . . T . . 2
            + + . . b b . . . .
            W + . s . . . o . g
            """, levelID: seed % 2 == 0 ? "Level_Home" : "Level_Test", seed: seed);
        _dice = new Random(seed);

        for (var i = 0; i < 100; i++)
            DoAnything();
        stage.Run(seconds: 6);
        // Ends after 20 more runs, a minute of play, so a load that is never put down can't hang
        // the test.
        for (var i = 0; i < 20 && DrawnObject.GetAllDrawnObjects().Any(static obj => obj.State == MatchStateID.BeingCarried); i++)
            stage.Run(seconds: 3); // a dragon is still on its way with something

        foreach (var obj in DrawnObject.GetAllDrawnObjects().Where(static obj => obj.RequiresCellPlacement && !obj.Selected))
        {
            Assert.That(obj.Idle(), $"{obj} {obj.State}\n{stage.Map}");
            Assert.That(obj.m_metaCell!.IsFullyOccupiedBy(obj, requireSizeParity: true), $"{obj}\n{stage.Map}");
            Assert.That(Vector2.Distance(obj.Position2D, obj.m_metaCell.Center), Is.LessThan(0.1f), stage.Map);
            Assert.That(obj.Dead, Is.EqualTo(obj.OnAnyDeadCell()), stage.Map);
        }

        Assert.That(stage.Board.AllCells.Where(static cell => cell.HighlightedRed), Is.Empty);
        Assert.That(stage.Board.AllCells.Where(static cell => cell.m_occupant?.IsAlive() == false || cell.OverlapOccupied), Is.Empty);
        Assert.That(stage.Reported.Concat(stage.Errors), Is.Empty);
    }

    private void DoAnything()
    {
        var (from, to) = (AnySquare(), AnySquare());
        var cell = _stage.Board.GetCell(from.X, from.Y);
        // Rolls 5 to 7 create, 8 and 9 tap, and 10 to 17 drag. A roll of 1 on a dead or missing
        // cell fails its guard and is then caught by the case below 8, so it creates a thing
        // instead.
        switch (_dice.Next(18))
        {
            case 0: cell?.TryInstantHeal(); break;
            case 1 when cell is { Dead: false }: cell.MakeDead(1); break;
            case 2: cell?.Occupant?.DoDamage(1000); break;
            case 3: cell?.Occupant?.TrySetToSetToDying(DeathReasonID.LifeTimedOut); break;
            case 4: cell?.Occupant?.DestroyDrawnObject(DeathReasonID.Sold); break;
            case < 8:
                DrawnObject.CreateInFreeCell(BoardStage.Kinds["spbteHW"[_dice.Next(7)]], null, shakeCameraVerticalImpact: false,
                allowLootOrb: true); break;
            case < 10: _stage.Tap(_stage.PixelOf(from)); break;
            default: _stage.Drag(_stage.PixelOf(from), _stage.PixelOf(to), seconds: _dice.NextSingle() * 0.4f); break;
        }

        // Two times in three no time runs here, so the next action meets whatever this one left
        // unfinished.
        if (_dice.Next(3) == 0)
            _stage.Run(_dice.NextSingle());
    }

    /// <summary>Also one beside the board.</summary>
    private (int X, int Y) AnySquare() => (_dice.Next(-1, Width + 1), _dice.Next(-1, Height + 1));
}
