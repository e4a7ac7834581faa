/*
 * Plays the player's finger on a board with a single tree and checks when a press selects,
 * activates or asks for confirmation. SetUp plants the tree and counts Activate actions in
 * _activations, which the tests compare after they have pressed, waited and released. How much
 * stage time passes between those calls decides the outcome, so the durations are part of each
 * case. TearDown fails a test whose stage has reported anything.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Engine.Testing;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Progress;

namespace Quillmere.Tests.Boards;

public class TappingTests
{
    private BoardStage _stage = null!;
    private DrawnObject _tree = null!;
    private int _activations;

    [SetUp]
    public void PlantATreeWithTwoFruits()
    {
        _stage = new BoardStage("""
            . . . .
            . T . .
            . . . .
            """);
        _tree = _stage[1, 1]!;
        _activations = 0;
        // Other actions add 0, so the counter follows activations alone.
        GameActionHandler.OnAction += (id, _) => _activations += id == GameActionTypeID.Activate ? 1 : 0;
    }

    [TearDown]
    public void End()
    {
        _stage.Dispose();
        // The stage is disposed first, so a failure here does not leave it open.
        Assert.That(_stage.Reported.Concat(_stage.Errors), Is.Empty);
    }

    /// <summary>
    /// Both presses select the tree; only the one released after 0.1 seconds activates it as well.
    /// </summary>
    [TestCase(0.1f, 1, Description = "a tap")]
    [TestCase(0.7f, 0, Description = "held for too long")]
    public void APressSelectsAndAShortOneTapsToo(float seconds, int activations)
    {
        var place = _stage.PixelOf((1, 1));
        _stage.Press(place);
        _stage.Run(seconds);
        _stage.Release(place);

        Assert.That((_tree.Selected, _activations), Is.EqualTo((true, activations)));
    }

    /// <summary>
    /// The first tap selects and activates. A second one 0.2 seconds later activates again and
    /// deselects; after 0.8 seconds it only deselects.
    /// </summary>
    [TestCase(0.2f, 2, Description = "a double tap")]
    [TestCase(0.8f, 1, Description = "too late for one")]
    public void ASecondTapLetsGo(float pause, int activations)
    {
        // A double tap uses two taps, so the tree needs two left.
        _tree.m_tapsLeft = 2;
        _stage.Tap(_stage.PixelOf((1, 1)));
        _stage.Run(pause);
        _stage.Tap(_stage.PixelOf((1, 1)));

        Assert.That((_tree.Selected, _activations), Is.EqualTo((false, activations)));
    }

    [Test]
    public void TheArrowOverAKindIsGoneForGoodOnceThePlayerHasTappedIt()
    {
        _tree.Definition.ShowTapArrowBeforeFirstTap = true;
        Assert.That(Add().m_tapArrow.IsAlive(), Is.True);

        // The tree on the board is of the same kind as those Add makes, so tapping it settles the
        // arrow for later ones too.
        _stage.Tap(_stage.PixelOf((1, 1)));
        Assert.That(Add().m_tapArrow.IsAlive(), Is.False);
        Assert.That(MatchObjectDefinition.TapArrow_EverTappedList, Is.EqualTo(new[] { "LifeTree_2" }));

        DrawnObject Add()
        {
            var added = DrawnObject.CreateAtPointAndSwoopToFreeCell("LifeTree_2", _tree.Position2D)!;
            _stage.Run(seconds: 1);
            return added;
        }
    }

    [Test]
    public void WhatTapsItselfWaitsUntilThePlayerLetsGoAndThenGoesOn()
    {
        (_tree.m_autoTapTimer, _tree.m_tapRechargeTimer) = (new Timer(0.5f), null);
        // The tree counts as still held in this state: a full second goes by, twice the timer's
        // length, without an activation.
        _tree.SetMatchState(MatchStateID.PostSwoopStillSelected);
        _stage.Run(seconds: 1);
        Assert.That(_activations, Is.Zero);

        _tree.SetMatchState(MatchStateID.Idle);
        // The half second is already over, so the first activation follows at once; the next needs
        // another 0.5 seconds.
        _stage.Run(seconds: 0.1f);
        Assert.That(_activations, Is.EqualTo(1));
        _stage.Run(seconds: 0.5f);
        Assert.That(_activations, Is.EqualTo(2));
    }

    [Test]
    public void ThePlayerCanBeAskedFirst()
    {
        // The test turns on both the player's setting and the flag of the kind before it expects a
        // question.
        Game.TapConfirmSettingOn = _tree.Definition.ConfirmOnTap = true;

        _stage.Tap(_stage.PixelOf((1, 1)));
        _stage.Step();
        Assert.That(_activations, Is.Zero);

        _stage.Tap(_stage.Find<Component_ConfirmButton>()!);
        _stage.Step();
        Assert.That(_activations, Is.EqualTo(1));
        Assert.That(_stage.Find<Component_ConfirmButton>(), Is.Null);
    }

    [Test]
    public void WhoeverTapsSlowlyIsAskedWheneverTheThingIsPickedAgain()
    {
        Game.TapConfirmSettingOn = _tree.Definition.ConfirmOnTap = true;

        // Taps a second apart are too slow for a double tap, so they select and deselect in turn,
        // and the question comes with each selection and goes with each release.
        foreach (var isAsked in new[] { true, false, true, false })
        {
            _stage.Tap(_stage.PixelOf((1, 1)));
            _stage.Run(seconds: 1);
            Assert.That(_stage.Find<Component_ConfirmButton>() is not null, Is.EqualTo(isAsked));
        }
    }
}
