/*
 * Checks timed changes of objects: moves, turns, scales, punches, shakes, numbers and delayed
 * calls. Each test starts them through Motions on a fresh stage with one object, lets time pass
 * with Run or Step and compares places, counts and callbacks. A started change is a handle that
 * can be stopped, paused, waited for or started again. Several tests rest on the order within a
 * frame, where a change that starts in a callback first moves in the next one.
 */
using System.Numerics;
using NUnit.Framework;
using Quillmere.Engine.Motion;
using Quillmere.Engine.Testing;

namespace Quillmere.Engine.Tests.Motion;

public class MotionTests
{
    private TestStage _stage = null!;
    private SceneObject _thing = null!;

    private Motions Motions => _stage.Motions;

    [SetUp]
    public void MakeStage()
    {
        _stage = new TestStage();
        _thing = _stage.AddObject("thing");
    }

    [TearDown]
    public void CloseStage() => _stage.Dispose();

    [Test]
    public void AMoveArrivesOnTimeAndLeavesTheKeptAxisToOthers()
    {
        _thing.LocalPosition = new Vector3(1, 1, 5);
        // A target of two numbers leaves z alone, so the 7 written halfway must survive. Halfway
        // from 1 to 3 is 2, and the end is hit exactly.
        var move = Motions.MoveTo(_thing, new Vector2(3, 2), new Pace(0.5f, Ease.Linear));

        _stage.Run(0.25f);
        Assert.That(_thing.LocalPosition.X, Is.EqualTo(2).Within(1e-4f));
        _thing.LocalPosition = _thing.LocalPosition with { Z = 7 };
        _stage.Run(0.25f);

        Assert.That(_thing.LocalPosition, Is.EqualTo(new Vector3(3, 2, 7)));
        Assert.That(move.IsFinished, Is.True);
    }

    [Test]
    public void WorldAndLocalMovesDifferBelowAParent()
    {
        _thing.LocalPosition = new Vector3(10, 0, 0);
        _thing.LocalScale = new Vector3(2);
        _thing.LocalAngles = new Vector3(0, 0, 90);
        var (inWorld, local) = (_stage.AddObject("world", _thing), _stage.AddObject("local", _thing));

        // Without Local the target is meant in the world. The parent is turned by 90 and doubled,
        // so (4, 4, 0) is (2, 3, 0) in its space. The local move ends at (3, 0, 0) there, which is
        // (10, 6, 0) in the world.
        Motions.MoveTo(inWorld, new Vector3(4, 4, 0), new Pace(0.1f));
        Motions.MoveBy(local, new Vector3(3, 0, 0), new Pace(0.1f) { Local = true });
        _stage.Run(0.1f);

        Assert.That(Vector3.Distance(inWorld.Position, new Vector3(4, 4, 0)), Is.LessThan(1e-4f));
        Assert.That(local.LocalPosition, Is.EqualTo(new Vector3(3, 0, 0)));
    }

    [Test]
    public void ATurnTakesTheShorterWayAndEndsAtTheAngleAskedFor()
    {
        _thing.LocalAngles = new Vector3(0, 0, 350);
        Motions.RotateTo(_thing, Vector3.Zero, new Pace(0.2f, Ease.Linear));
        _stage.Run(0.1f);
        // From 350 the shorter way leads up through 355, the same direction as -5; the long way
        // would be at 175. Sines are compared because either number is right. At the end the angle
        // must be 0 itself, not 360.
        Assert.That(MathF.Sin(_thing.LocalAngles.Z * MathF.PI / 180), Is.EqualTo(MathF.Sin(-5 * MathF.PI / 180)).Within(1e-4f));

        _stage.Run(0.1f);
        Assert.That(_thing.LocalAngles, Is.EqualTo(Vector3.Zero));
    }

    [Test]
    public void ANewChangeReplacesOneOfTheSameKindButNotItsTwin()
    {
        var first = Motions.ScaleTo(_thing, new Vector2(2, 2), new Pace(1) { Name = "a" });
        // An equal request returns the running change instead of starting afresh.
        Assert.That(Motions.ScaleTo(_thing, new Vector2(2, 2), new Pace(1) { Name = "a" }), Is.SameAs(first), "the same again");
        Motions.ScaleBy(_thing, new Vector3(2), new Pace(1));
        // Waits half a second, and only when it begins does it replace the first, although the
        // names differ. ScaleBy is the twin that stays, so the count goes from 3 to 2.
        var later = Motions.ScaleTo(_thing, new Vector2(3, 3), new Pace(1) { Delay = 0.5f });
        Assert.That(first.IsRunning && Motions.Count(_thing) == 3, Is.True, "one that waits counts, and replaces nothing yet");

        _stage.Run(0.6f);
        Assert.That(first.IsRunning, Is.False);
        Assert.That(later.IsRunning && Motions.Count(_thing) == 2, Is.True);
    }

    [Test]
    public void ChangesAreCountedAndStoppedByNameAndKind()
    {
        void StartAll()
        {
            Motions.MoveTo(_thing, Vector3.One, new Pace(9) { Name = "Push" });
            Motions.MoveBy(_thing, Vector3.One, new Pace(9));
            Motions.PunchPosition(_thing, Vector3.One, new Pace(9));
            Motions.PunchScale(_thing, Vector3.One, new Pace(9) { Name = "Push" });
            Motions.ScaleTo(_thing, Vector3.One, new Pace(9) { Delay = 5 });
        }

        StartAll();
        // Kinds ignore case and cover punches as well, so the punched scale and the waiting
        // ScaleTo make two. Names must match exactly.
        Assert.That(Motions.CountKind(_thing, "SCALE"), Is.EqualTo(2));
        Assert.That(Motions.CountNamed(_thing, "Push"), Is.EqualTo(2));
        Assert.That(Motions.CountNamed(_thing, "push"), Is.Zero);
        Motions.StopKind(_thing, "move");
        // Stopping "move" ends MoveTo and MoveBy but not the punched position, which leaves three.
        Assert.That(Motions.Count(_thing), Is.EqualTo(3));
        Motions.StopKind(_thing, "punch");
        Assert.That(Motions.Count(_thing), Is.EqualTo(1));

        StartAll();
        Motions.StopNamed(_thing, "Push");
        // The ScaleTo left waiting is neither reused nor replaced by the new one, as both still
        // wait: 1 + 5 - 2 = 4.
        Assert.That(Motions.Count(_thing), Is.EqualTo(4));
        Motions.Stop(_thing);
        Assert.That(Motions.Count(_thing), Is.Zero);
    }

    [Test]
    public void APunchOnASwayingThingEndsWithTheSwayUndisturbed()
    {
        var undisturbed = _stage.AddObject();
        // Both objects sway alike, so the second shows where the first would be without the punch.
        foreach (var thing in new[] { _thing, undisturbed })
            Motions.MoveBy(thing, new Vector3(0, 0.4f, 0), new Pace(0.7f, Ease.InOutQuad) { Repeat = Repeat.PingPong, Local = true });
        _stage.Run(0.2f);
        Motions.PunchPosition(_thing, new Vector3(1, 0.3f, 0), new Pace(0.5f) { Local = true });

        _stage.Run(0.1f);
        Assert.That(Vector3.Distance(_thing.LocalPosition, undisturbed.LocalPosition), Is.GreaterThan(0.05f));
        _stage.Run(0.4f);
        // Compared without tolerance: the punch may only lie on top of the sway and must leave no
        // rounding behind.
        Assert.That(_thing.LocalPosition, Is.EqualTo(undisturbed.LocalPosition));
    }

    [Test]
    public void AScaleThatStartsDuringAPunchStartsFromTheRestingScale()
    {
        Motions.PunchScale(_thing, new Vector3(0.5f, 0.5f, 0), new Pace(1));
        _stage.Run(0.1f);
        // ScaleBy multiplies, so from the resting scale 1 it ends at 1.2. Were the punched scale
        // taken as the start, the swing of that moment would stay in the result for good.
        Motions.ScaleBy(_thing, new Vector3(1.2f), new Pace(0.3f));
        _stage.Run(1);

        Assert.That(_thing.LocalScale.X, Is.EqualTo(1.2f).Within(1e-6f));
    }

    [Test]
    public void AShakenCameraStillFollows()
    {
        Motions.ShakePosition(_thing, new Vector3(0.5f, 0.5f, 0), new Pace(0.5f));
        var farthest = 0f;
        for (var i = 1; i <= 30; i++)
        {
            // Reads the place and writes it back, as a follower would. An offset of the shake that
            // is still in it must not add up from frame to frame; the loop index is where the
            // object would be unshaken.
            _thing.Position += new Vector3(1, 0, 0);
            _stage.Step();
            farthest = Math.Max(farthest, Math.Abs(_thing.Position.X - i));
        }

        // The lower bound shows that it shakes at all, the upper that the offset stays within the
        // strength given.
        Assert.That(farthest, Is.InRange(0.1f, 0.5f));
        Assert.That(_thing.Position.X, Is.EqualTo(30).Within(1e-4f));
    }

    [Test]
    public void EveryPassIsToldWithTheNameAlsoWhenAFrameIsLong()
    {
        var told = new List<string>();
        var ended = 0;
        var swing = Motions.RotateBy(_thing, new Vector3(0, 0, 45),
            new Pace(0.35f) { Name = "Harvest", Repeat = Repeat.PingPong, OnNamedPass = told.Add });
        swing.Finished = () => ended++;

        // Stops just short of the 0.35 that one pass takes, so that the next step completes it.
        _stage.Run(0.34f);
        Assert.That(told, Is.Empty);
        _stage.Step();
        Assert.That(told, Is.EqualTo(new[] { "Harvest" }));
        Assert.That(_thing.LocalAngles.Z, Is.EqualTo(45).Within(1e-3f));
        // One long frame holds two more passes, 0.70 of the 0.71, and each is told. Finished stays
        // silent, since a repeating change doesn't end.
        _stage.Step(0.71f);
        Assert.That(told, Has.Count.EqualTo(3));
        Assert.That(ended, Is.Zero);
    }

    [Test]
    public void ACallbackMayStartStopAndReplace()
    {
        var log = new List<string>();
        var other = Motions.MoveTo(_thing, Vector3.One, new Pace(1));
        var first = Motions.ScaleTo(_thing, new Vector3(2),
            new Pace(0.1f, Ease.Linear) { OnPass = () => log.Add($"pass {Motions.Count(_thing)}") });
        first.Finished = () => throw new InvalidOperationException("replaced in time");
        // Finished holds one callback, so this assignment drops the one above, which would throw.
        first.Finished = () =>
        {
            other.Stop();
            Motions.ScaleTo(_thing, new Vector3(4), new Pace(0.1f, Ease.Linear)).Finished = () => log.Add("second");
        };

        _stage.Run(0.1f);
        // The scale to 4 was started during this frame and has not touched the object yet.
        Assert.That(_thing.LocalScale.X, Is.EqualTo(2), "the next one begins with the next frame");
        _stage.Run(0.1f);

        Assert.That(log, Is.EqualTo(new[] { "pass 1", "second" }));
        // A stopped change is not running, but doesn't count as finished either.
        Assert.That(other.IsRunning || other.IsFinished, Is.False);
    }

    [Test]
    public void AnEndedChangeCanBeStartedAgain()
    {
        var step = Motions.MoveBy(_thing, Vector3.UnitX, new Pace(0.1f));
        _stage.Run(0.1f);
        Assert.That((step.IsFinished, _thing.Position.X), Is.EqualTo((true, 1)));

        step.Finished = () =>
        {
            // Cleared before the restart, or the change would start itself again for ever.
            step.Finished = null;
            Motions.Start(step);
        };
        Motions.Start(step);
        _stage.Run(0.1f);
        // Each start takes the current place as its origin, so the same step leads from 1 to 2 and
        // then to 3. The second restart has come from the callback and is counted.
        Assert.That((step.IsRunning, _thing.Position.X, Motions.Count(_thing)), Is.EqualTo((true, 2, 1)));
        _stage.Run(0.5f);
        Assert.That((step.IsFinished, _thing.Position.X, Motions.Count(_thing)), Is.EqualTo((true, 3, 0)));
    }

    [Test]
    public void NothingIsToldAfterTheObjectIsGone()
    {
        var told = 0;
        Motions.MoveTo(_thing, Vector3.One, new Pace(0.1f) { OnPass = () => told++ }).Finished = () => told++;
        Motions.Call(_thing, 0.1f, () => told++);
        // The object goes before the first frame, so neither the move nor the delayed call may
        // report.
        _thing.Destroy();
        _stage.Run(0.5f);

        Assert.That(told, Is.Zero);
        // Starting on a lost object still returns a handle, only one that doesn't run.
        Assert.That(Motions.MoveTo(_thing, Vector3.One, new Pace(1)).IsRunning, Is.False, "nor does anything start");
    }

    [Test]
    public void AFailingCallbackEndsNothingElse()
    {
        Motions.MoveTo(_thing, Vector3.One, new Pace(0.1f) { OnPass = () => throw new InvalidOperationException("no") });
        var other = Motions.ScaleTo(_thing, new Vector3(2), new Pace(0.2f));
        _stage.Run(0.2f);

        Assert.That(other.IsFinished, Is.True);
        Assert.That(_stage.Errors, Has.Count.EqualTo(1));
    }

    [Test]
    public void ANumberIsPausedByIdAndWaitedFor()
    {
        var value = 0f;
        var id = Motions.Change(_thing, 1, 3, new Pace(0.2f, Ease.Linear), v => value = v).Id;
        _stage.Run(0.1f);
        // Paused halfway from 1 to 3, the number stays at 2 however long the stage runs.
        Motions.Find(id)!.IsPaused = true;
        _stage.Run(1);
        Assert.That(value, Is.EqualTo(2).Within(1e-4f));

        var routine = _thing.Add<Waiter>().StartRoutine(Follow(Motions.Find(id)!));
        Motions.Find(id)!.IsPaused = false;
        _stage.Run(0.1f);
        // The number arrives in this frame, but the waiting routine notices only in the next, so
        // one more step is needed.
        Assert.That((value, routine.IsRunning), Is.EqualTo((3f, true)));
        _stage.Step();
        Assert.That(routine.IsFinished, Is.True);

        static IEnumerator<Wait> Follow(Glide glide)
        {
            yield return Wait.Glide(glide);
        }
    }

    [Test]
    public void OnlyUnscaledChangesRunWhileTimeStandsStill()
    {
        var stopped = Motions.MoveTo(_thing, Vector3.One, new Pace(0.1f));
        var running = Motions.ScaleTo(_thing, Vector3.One, new Pace(0.1f) { Unscaled = true });
        // Frames go on with a scale of 0; only the time that scaled changes see stands still.
        _stage.Clock.Scale = 0;
        _stage.Run(0.2f);

        Assert.That((stopped.IsRunning, running.IsFinished), Is.EqualTo((true, true)));
    }

    [Test]
    public void AFlightPointsAlongItsCurve()
    {
        var path = new Bezier(Vector3.Zero, new Vector3(0, 2, 0), new Vector3(4, 2, 0), new Vector3(4, 0, 0));
        Motions.MoveAlong(_thing, path, turns: true, new Pace(1, Ease.Linear));

        _stage.Run(0.5f);
        // In the middle the outer points weigh 1/8 and the inner ones 3/8: x = (3 * 4 + 4) / 8 =
        // 2, y = (3 * 2 + 3 * 2) / 8 = 1.5. The curve runs level there, hence the angle 0, and at
        // the end it drops from (4, 2) to (4, 0), hence -90.
        Assert.That(Vector3.Distance(_thing.Position, new Vector3(2, 1.5f, 0)), Is.LessThan(1e-3f));
        Assert.That(_thing.Angles.Z, Is.EqualTo(0).Within(0.1f));
        _stage.Run(0.5f);
        Assert.That(_thing.Angles.Z, Is.EqualTo(-90).Within(0.1f));
    }

    [Test]
    public void RunningChangesAllocateNothing()
    {
        for (var i = 0; i < 50; i++)
        {
            var thing = _stage.AddObject(parent: _thing);
            Motions.MoveBy(thing, Vector3.One, new Pace(0.3f) { Repeat = Repeat.PingPong });
            Motions.RotateBy(thing, Vector3.One, new Pace(0.3f) { Repeat = Repeat.Loop, OnNamedPass = static _ => { } });
            Motions.PunchScale(thing, Vector3.One, new Pace(0.3f) { Repeat = Repeat.Loop });
        }

        // Lets each change get through its first pass of 0.3 before measuring. The second that is
        // measured then holds at least three more passes, so turning round, looping and telling
        // the name must be free of allocation too.
        _stage.Run(0.5f);
        var before = GC.GetAllocatedBytesForCurrentThread();
        _stage.Run(1);
        Assert.That(GC.GetAllocatedBytesForCurrentThread() - before, Is.Zero);
    }

    /// <summary>
    /// Gives a routine an owner; it does nothing itself.
    /// </summary>
    private sealed class Waiter : Component;
}
