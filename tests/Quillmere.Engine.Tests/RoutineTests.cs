/*
 * Runs routines on an empty Host component and checks in which frame and in which order their
 * steps happen. Say plays the script: it writes strings to the shared _log and yields Wait values,
 * so the log shows how far a routine has come. SetUp empties the log and makes a new stage and
 * host for each test. Time then passes as the test calls Step or Run.
 */
using System.Threading.Tasks;
using NUnit.Framework;
using Quillmere.Engine.Testing;

namespace Quillmere.Engine.Tests;

public class RoutineTests
{
    private readonly List<string> _log = [];
    private TestStage _stage = null!;
    private Host _host = null!;

    [SetUp]
    public void MakeAHost()
    {
        _log.Clear();
        _stage = new TestStage();
        _host = _stage.AddObject().Add<Host>();
    }

    [TearDown]
    public void End() => _stage.Dispose();

    [Test]
    public void TheFirstStepRunsInsideTheCallAndSecondsAreCountedInScaledFrames()
    {
        var routine = _host.StartRoutine(Say("first", Wait.Seconds(1), "second"));
        Assert.That(_log, Is.EqualTo(new[] { "first" }));

        _stage.Clock.Scale = 0;
        // At scale 0 these two seconds of frames add nothing to the one second waited for.
        _stage.Run(2);
        Assert.That(_log, Has.Count.EqualTo(1), "time stands still");

        _stage.Clock.Scale = 1;
        // At 60 frames a second, 59 frames are one short, and the next Step completes the second.
        _stage.Run(59f / 60);
        Assert.That(routine.IsRunning, Is.True);
        _stage.Step();
        Assert.That(routine.IsFinished, Is.True);
    }

    [Test]
    public void ANestedRoutineThatNeverWaitsFinishesInTheSameFrame()
    {
        // Nothing in either script has to wait for a frame, so "c" is in the log before
        // StartRoutine returns, without a Step.
        _host.StartRoutine(Say("a", Wait.Routine(Say("b")), "c"));
        Assert.That(_log, Is.EqualTo(new[] { "a", "b", "c" }));
    }

    [Test]
    public void TheEndOfTheFrameComesOnceAFrameBeginningWithThisOne()
    {
        _host.StartRoutine(Say("0", Wait.EndOfFrame, "1", Wait.EndOfFrame, "2"));
        _stage.Step();
        // "0" came with the start and "1" with the end of this frame. The second wait must not be
        // met by that same end, or "2" would be here too.
        Assert.That(_log, Has.Count.EqualTo(2));
        _stage.Step();
        Assert.That(_log, Has.Count.EqualTo(3));
    }

    [Test]
    public void AConditionATaskAndAnotherRoutineAreWaitedFor()
    {
        var open = false;
        var task = new TaskCompletionSource();
        var first = _host.StartRoutine(Say(Wait.Until(() => open), "open", Wait.Task(task.Task), "done"));
        _host.StartRoutine(Say(Wait.Routine(first), "after"));

        _stage.Run(0.1f);
        Assert.That(_log, Is.Empty);
        open = true;
        _stage.Step();
        // A task that fails still ends the wait, so "done" follows.
        task.SetException(new InvalidOperationException());
        // Two frames leave room for the end of the task to reach the first routine and then the
        // one that waits for it.
        _stage.Step();
        _stage.Step();
        Assert.That(_log, Is.EqualTo(new[] { "open", "done", "after" }));
        // Reading the exception marks it as observed, so it is not raised later as an unobserved
        // task error.
        _ = task.Task.Exception;
    }

    [Test]
    public void ATaskThatWaitsForAStoppedRoutineIsCancelled()
    {
        var byHandle = _host.StartRoutine(Say(Wait.Seconds(9)));
        var byDestruction = _host.StartRoutine(Say(Wait.Seconds(9)));
        // Both tasks are taken while the routines still run, as a waiting caller would hold them.
        var (first, second) = (byHandle.Completion, byDestruction.Completion);

        byHandle.Stop();
        _host.SceneObject.DestroyNow();

        Assert.That(first.IsCanceled && second.IsCanceled, Is.True);
    }

    [Test]
    public void AwaitContinuesInTheFrameOnTheMainThread()
    {
        var thread = Environment.CurrentManagedThreadId;
        var continuedOn = 0;
        // Work runs on this thread up to its await; what follows is carried out by a later Step,
        // which is why the wait below has to keep stepping.
        var pool = Work();

        System.Threading.SpinWait.SpinUntil(
            () =>
            {
                _stage.Step();
                return pool.IsCompleted;
            },
            millisecondsTimeout: 10_000);

        // If the ten seconds run out first, this is still 0 and the test fails.
        Assert.That(continuedOn, Is.EqualTo(thread));

        async Task Work()
        {
            await Task.Run(static () => { });
            continuedOn = Environment.CurrentManagedThreadId;
        }
    }

    [Test]
    public void AnErrorEndsTheRoutineAndIsReported()
    {
        // The first step runs inside this call, so the error is caught and reported before any
        // frame.
        var routine = _host.StartRoutine(Throw());
        Assert.That(routine.IsStopped, Is.True);
        Assert.That(_stage.Errors, Has.Count.EqualTo(1));

        static IEnumerator<Wait> Throw()
        {
            // The condition is always true. The yield below it makes this an iterator, so the
            // throw happens when the routine is stepped and not when Throw is called.
            if (DateTime.MinValue.Year == 1)
                throw new InvalidOperationException("on purpose");
            yield break;
        }
    }

    private IEnumerator<Wait> Say(params object[] steps)
    {
        foreach (var step in steps)
        {
            if (step is Wait wait)
                yield return wait;
            else
                _log.Add((string)step);
        }
    }

    private sealed class Host : Component;
}
