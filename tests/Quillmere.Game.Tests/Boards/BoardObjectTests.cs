/*
 * Checks single board objects apart from any drawn map: how they are registered and destroyed,
 * their ids, when they sleep, how they move, what their state permits, and their scale and power.
 * SetUp opens a new ObjectStage before each test case and TearDown disposes of it, since kinds,
 * lists, ids and totals are reached through static members of DrawnObject. A test first defines
 * its kinds, then creates objects and steps frames, because an object enters the lists only with
 * its first frame. Later checks read either the object or those static registries.
 */
using System.Linq;
using System.Numerics;
using NUnit.Framework;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Engine;

namespace Quillmere.Tests.Boards;

public class BoardObjectTests
{
    /// <summary>
    /// Replaced for each case by Start, so no test may keep it or anything made on it for another.
    /// </summary>
    private ObjectStage _stage = null!;

    [SetUp]
    public void Start() => _stage = new ObjectStage();

    [TearDown]
    public void End() => _stage.Dispose();

    [Test]
    public void AnObjectIsFoundByKindCategoryAndIdUntilItIsDestroyed()
    {
        var kind = ObjectStage.Define("Egg", k => k.Categories = [CategoryID.Dragons, CategoryID.Eggs]);
        var (first, second) = (DrawnObject.Create("Egg")!, DrawnObject.Create("Egg")!);
        Assert.That(DrawnObject.GetObjectCountOfType(kind), Is.Zero, "before its first frame an object is nowhere");
        _stage.Step();

        // Ids are handed out in the order of creation, one apart.
        Assert.That(second.m_guid, Is.EqualTo(first.m_guid + 1));
        Assert.That(DrawnObject.GuidMap[second.m_guid], Is.SameAs(second));
        Assert.That(DrawnObject.DrawnObjectLists[kind], Is.EqualTo(new[] { first, second }));
        Assert.That(DrawnObject.OffGridObjects, Is.EqualTo(new[] { first, second }));

        var destroyed = new List<DrawnObject>();
        DrawnObject.OnObjectDestroy += destroyed.Add;
        // An ordinary destruction raises OnObjectDestroy and switches the root off at once, while
        // the registries are checked only after a further frame. The immediate form used on the
        // second object raises no event, which is why only the first is in the list.
        first.DestroyDrawnObject(DeathReasonID.Sold);
        Assert.That(first.Root!.Active, Is.False);
        _stage.Step();
        second.DestroyDrawnObject_Immediate();
        _stage.Step();

        Assert.That(destroyed, Is.EqualTo(new[] { first }));
        // The categories stay as keys with empty lists after their last object has gone, so a
        // count of 0 is expected and not a missing key.
        Assert.That(DrawnObject.CategoryObjects.Keys.Select(c => (c, DrawnObject.CategoryObjects[c]!.Count)),
            Is.EqualTo(new[] { (CategoryID.Dragons, 0), (CategoryID.Eggs, 0) }));
        Assert.That(DrawnObject.GuidMap, Is.Empty);
        Assert.That(first.IsAlive(), Is.False);
        Assert.That(_stage.Reported.Concat(_stage.Errors), Is.Empty);
    }

    [Test]
    [Expects("dupe GUID", "New GUID")]
    public void ALoadedObjectKeepsItsIdAndNewOnesCountOnFromThere()
    {
        ObjectStage.Define("Egg");
        // Both records claim id 57. The first to reach the map keeps it and the second gets
        // another, so both can still be found by id.
        var loaded = Load(57);
        var twin = Load(57);
        _stage.Step();

        Assert.That(loaded.m_guid, Is.EqualTo(57));
        Assert.That(twin.m_guid, Is.Not.EqualTo(57), "an id that is taken is given anew");
        Assert.That(DrawnObject.GuidMap, Has.Count.EqualTo(2));
        // A loaded id moves the counter along: after 57 the next object created gets 58.
        Assert.That(_stage.Create("Egg").m_guid, Is.EqualTo(58));

        static DrawnObject Load(ulong id)
        {
            // The flag and the id must be set before AddToGuidMap, which reads them to decide
            // whether the id can be kept.
            var created = DrawnObject.Create("Egg")!;
            (created.LoadedFromSave, created.m_guid) = (true, id);
            created.AddToGuidMap();
            return created;
        }
    }

    [Test]
    public void WhatNobodyWaitsForSleepsUntilItsStateIsSet()
    {
        ObjectStage.Define("Egg");
        ObjectStage.Define("Lamp", k => k.LifetimeRange = new RangeF(1, 1));
        var (egg, lamp) = (_stage.Create("Egg"), _stage.Create("Lamp"));
        _stage.Step();

        // The egg has nothing to count down and is switched off; the lamp has a lifetime of one
        // second and must go on receiving frames.
        Assert.That((egg.Enabled, lamp.Enabled), Is.EqualTo((false, true)));

        // A swoop sets a new state, and that wakes the egg again without a frame in between.
        egg.SwoopOffGridTo(0.5f, 0, showGreenArrow: false, userDirected: false);
        Assert.That(egg.Enabled, Is.True);

        // After 1.1 seconds the lifetime of 1 is over and the lamp is dying, but it lives on until
        // the dying itself has run its course. Meanwhile the egg has arrived and gone back to
        // sleep.
        _stage.Run(seconds: 1.1f);
        Assert.That(lamp.State, Is.EqualTo(MatchStateID.Dying));
        _stage.Run(seconds: 0.6f);
        Assert.That(lamp.IsAlive(), Is.False);
        Assert.That((egg.State, egg.Enabled), Is.EqualTo((MatchStateID.Idle, false)));
    }

    [Test]
    public void ASwoopCoversAnEighthOfItsWayInEachFrameAndSetsTheDepth()
    {
        ObjectStage.Define("Egg", k => k.ZPush = 0.5f);
        var egg = _stage.Create("Egg");

        egg.SwoopOffGridTo(8, -4, showGreenArrow: false, userDirected: false);
        _stage.Step();
        // One frame covers an eighth of the way: 8 / 8 = 1 across and -4 / 8 = -0.5 down. The
        // depth is still 0 at this point.
        Assert.That(egg.Root!.Position, Is.EqualTo(new Vector3(1, -0.5f, 0)).Using<Vector3>(Near));

        _stage.Run(seconds: 1);
        // On arrival the depth is -3.5, which is the target's height of -4 plus the kind's ZPush
        // of 0.5.
        Assert.That(egg.Root!.Position, Is.EqualTo(new Vector3(8, -4, -3.5f)).Using<Vector3>(Near));
        Assert.That(egg.Idle(), Is.True);
    }

    // Columns: select, tap, sell, kill, die, lose lifetime, spawn, save, bring home, be attacked.
    [TestCase(MatchStateID.Idle, "yes yes yes yes yes yes yes yes yes yes")]
    [TestCase(MatchStateID.BeingCarried, "no no no no no no no no yes no")]
    [TestCase(MatchStateID.SwoopingToCell, "yes yes yes yes yes yes yes yes yes yes")]
    [TestCase(MatchStateID.SwoopingToOffGridLocation, "yes yes yes yes yes yes yes yes yes yes")]
    [TestCase(MatchStateID.PostSwoopStillSelected, "yes yes yes yes yes yes yes yes yes yes")]
    [TestCase(MatchStateID.ReservedForMatch, "no yes no no no yes no yes yes no")]
    [TestCase(MatchStateID.ReservedForMatchRecheck, "yes yes yes yes yes yes yes yes yes no")]
    [TestCase(MatchStateID.ReservedByEnemy, "no yes yes yes no yes no yes yes no")]
    [TestCase(MatchStateID.Matching, "no yes no no no no no yes yes no")]
    [TestCase(MatchStateID.FlyingToUI, "no no yes yes yes no no yes yes no")]
    [TestCase(MatchStateID.Dying, "no no no yes no no no no no no")]
    [TestCase(MatchStateID.Death, "no no no no no no no no no no")]
    [TestCase(MatchStateID.Icon, "no no no no no no no no no no")]
    [TestCase(MatchStateID.Keyhole, "yes yes yes yes no no no yes yes no")]
    [TestCase(MatchStateID.DrawOnly, "no no no no no no no no no no")]
    public void TheStateDecidesWhatMayBeDoneToAnObject(MatchStateID state, string expected)
    {
        // CanTakeHome is switched on, and ignoreSellable is passed below, so that the answers
        // depend on the state and not on what the kind forbids.
        ObjectStage.Define("Egg", k => k.CanTakeHome = true);
        var egg = _stage.Create("Egg");
        egg.SetMatchState(state);

        // The entries must stay in the order of the columns above, since they are compared by
        // position. No frame runs after the state is set, so it cannot move on before it is read.
        // A dying egg, for example, answers yes only to the fourth question: it may still be
        // killed.
        bool[] allowed =
        [
            egg.IsInASelectableState(), egg.InTappableState(), egg.IsInASellableState(ignoreSellable: true), egg.IsInAKillableState(),
            egg.CanDieFromTimeoutRightNow(), egg.CanLoseLifetimeRightNow(), egg.CanSpawnObjectsRightNow(), egg.ShouldSave(),
            egg.CanBringHome(), egg.BeingIsAttackable(),
        ];

        Assert.That(string.Join(' ', allowed.Select(a => a ? "yes" : "no")), Is.EqualTo(expected));
    }

    [Test]
    public void AnObjectShrinksAsItIsTappedAndHarvested()
    {
        ObjectStage.Define("Lamp", k => (k.HarvestCharges, k.ShrinkWithHarvest) = (4, true));
        var lamp = _stage.Create("Lamp");
        Assert.That(lamp.m_restingScale, Is.EqualTo(Vector3.One));

        lamp.m_harvestChargesLeft = 1;
        lamp.RefreshShrinkScaleFromTapOrHarvest();
        // One charge of four is left, and 0.5 + 0.5 * 1/4 = 0.625. Only width and height shrink;
        // the depth scale stays 1.
        Assert.That(lamp.m_restingScale, Is.EqualTo(new Vector3(0.625f, 0.625f, 1)));

        _stage.Run(seconds: 0.3f);
        // The resting scale changes at once, whereas the visible scale takes some frames to reach
        // it.
        Assert.That(lamp.SceneObject.LocalScale, Is.EqualTo(lamp.m_restingScale).Using<Vector3>(Near));
    }

    [Test]
    public void DragonPowerIsTheSumOfWhatLives()
    {
        ObjectStage.Define("Egg", k => k.DragonPower = 3);
        ObjectStage.Define("Lamp", k => k.DragonPower = 5);
        var egg = _stage.Create("Egg");
        _stage.Create("Lamp");
        // Neither a lamp that is only drawn nor one destroyed before its first frame may count, so
        // the total is 3 + 5 = 8.
        DrawnObject.Create("Lamp")!.InitAsDrawOnly();
        var diesAtBirth = DrawnObject.Create("Lamp")!;
        diesAtBirth.DestroyDrawnObject_Immediate();
        _stage.Step();
        Assert.That(DrawnObject.TotalDragonPower, Is.EqualTo(8));

        egg.DestroyDrawnObject(DeathReasonID.Sold);
        // The egg's 3 points are gone as soon as it is destroyed, without waiting for a frame.
        Assert.That(DrawnObject.TotalDragonPower, Is.EqualTo(5));
    }

    /// <summary>
    /// Movement and scaling end in rounded floats, so positions and scales are compared by distance
    /// instead of exactly.
    /// </summary>
    private static bool Near(Vector3 a, Vector3 b) => Vector3.Distance(a, b) < 0.001f;
}
