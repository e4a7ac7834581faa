/*
 * Checks the callbacks, timers and task bridges of MethodHelper against a stage whose frames and
 * clock the test moves itself. Most tests pass Count as the callback and compare _calls after some
 * steps, so the numbers tell both whether and how often a call came. Some calls follow game time,
 * which Clock.Scale can halt, others the wall clock; loading a scene ends delayed calls and
 * routines that are still waiting.
 */
using System.Threading.Tasks;
using NUnit.Framework;
using Quillmere.Core;
using Quillmere.Engine;

namespace Quillmere.Tests.Core;

public class MethodHelperTests
{
    private GameStage _stage = null!;
    private int _calls;

    [SetUp]
    public void Start()
    {
        _stage = new GameStage();
        // The fixture is shared between tests, so the count has to start again.
        _calls = 0;
    }

    [TearDown]
    public void End() => _stage.Dispose();

    [Test]
    public void ACallbackAddedTwiceRunsTwiceAndIsRemovedOnceAtATime()
    {
        MethodHelper.CallPerFrame(Count);
        MethodHelper.CallPerFrame(Count);
        _stage.Step();
        Assert.That(_calls, Is.EqualTo(2));

        // Stopping removes one of the two entries, so the next frame adds 1 to the 2.
        MethodHelper.StopPerFrame(Count);
        _stage.Step();
        Assert.That(_calls, Is.EqualTo(3));
    }

    [Test]
    public void CallbacksMayFailAddAndRemoveWhileTheyRun()
    {
        // The failing callback comes first, so the others run only if its exception is contained.
        MethodHelper.CallPerFrame(static () => throw new InvalidOperationException("on purpose"));
        MethodHelper.CallPerFrame(Once);
        MethodHelper.CallPerFrame(Count);

        _stage.Step();
        Assert.That(_calls, Is.EqualTo(1), "the added one waits for the next frame");
        _stage.Step();
        // In the first frame the old Count runs once; in the second the added one joins it, 1 + 2
        // = 3. The thrower fails in both frames, hence two errors.
        Assert.That(_calls, Is.EqualTo(3));
        Assert.That(_stage.Errors, Has.Count.EqualTo(2));

        void Once()
        {
            MethodHelper.StopPerFrame(Once);
            MethodHelper.CallPerFrame(Count);
        }
    }

    [Test]
    public void TheSecondsAreThoseOfTheWallClock()
    {
        // With game time halted, only the wall clock can bring the calls.
        _stage.Clock.Scale = 0;
        MethodHelper.CallPerSecond(Count);
        _stage.Run(seconds: 0.9f);
        Assert.That(_calls, Is.EqualTo(1), "at once");
        _stage.Run(seconds: 0.2f);
        Assert.That(_calls, Is.EqualTo(2));

        // The second step after the jump would reveal calls being caught up one per frame.
        _stage.Clock.SetUtcNow(_stage.Clock.UtcNow.AddHours(1));
        _stage.Step();
        _stage.Step();
        Assert.That(_calls, Is.EqualTo(3), "an hour's sleep is one call");
    }

    [Test]
    public void ADelayedCallCanBeStoppedAndEndsWithItsScene()
    {
        var stopped = MethodHelper.Call(Count, 2);
        MethodHelper.Call(Count, 2);
        _stage.Run(seconds: 1);
        // Stopped after 1 of its 2 seconds; the other call, made the same way, still comes.
        MethodHelper.Stop(stopped);
        _stage.Run(seconds: 1.1f);
        Assert.That(_calls, Is.EqualTo(1));

        // Still pending when the new scene loads, so its half second never ends in a call.
        MethodHelper.Call(Count, 0.5f);
        _stage.Scenes.Define("next", static _ => { });
        _stage.Scenes.Load("next");
        _stage.Run(seconds: 1);
        Assert.That(_calls, Is.EqualTo(1));
    }

    [Test]
    public void ARepeatedCallRunsAtTheEndOfEachFrameUntilItSaysNo()
    {
        // Answers true at 1 and 2 and false at 3, which ends the repetition. Nothing runs before
        // the first step.
        MethodHelper.RepeatCall(() => ++_calls < 3);
        Assert.That(_calls, Is.Zero);
        _stage.Step();
        Assert.That(_calls, Is.EqualTo(1));
        _stage.Run(seconds: 0.2f);
        Assert.That(_calls, Is.EqualTo(3));
    }

    [Test]
    public void AnIntervalRunsUntilItsCallbackIsStopped()
    {
        MethodHelper.CallInterval(Count, interval: 1, firstDelay: 0.5f);
        _stage.Run(seconds: 2.6f);
        // Calls come at 0.5, 1.5 and 2.5 seconds, so three fit into 2.6.
        Assert.That(_calls, Is.EqualTo(3));
        MethodHelper.StopInterval(Count);
        _stage.Run(seconds: 2);
        Assert.That(_calls, Is.EqualTo(3));
    }

    [Test]
    public void PauseAndQuitReachTheirCallbacks()
    {
        var heard = new List<object>();
        MethodHelper.CallOnPause(p => heard.Add(p));
        MethodHelper.CallOnQuite(() => heard.Add("quit"));
        _stage.Pause(true);
        _stage.Pause(false);
        _stage.Step();
        _stage.Quit();
        Assert.That(heard, Is.EqualTo(new object[] { true, false, "quit" }));
    }

    [Test]
    public void ATaskWaitsForARoutineInGameTime()
    {
        var task = MethodHelper.WaitForTask(Wait.Seconds(1));
        // Two seconds at scale 0 do not count towards the wait; it ends only after time runs
        // again.
        _stage.Clock.Scale = 0;
        _stage.Run(seconds: 2);
        Assert.That(task.IsCompleted, Is.False);
        _stage.Clock.Scale = 1;
        _stage.Run(seconds: 1.1f);
        Assert.That(task.IsCompletedSuccessfully, Is.True);
    }

    [Test]
    public void ATaskEndsCancelledWhenTheSceneTakesItsRoutine()
    {
        // Nine seconds are far from over after two steps, so only the change of scene can end the
        // tasks. They must end cancelled, or whoever awaits them would wait on.
        var byScheduler = MethodHelper.WaitForTask(Steps());
        var byAgent = FCoroutineAgent.Instance.CoroutineToTaskAsync(Wait.Seconds(9));
        _stage.Scenes.Define("next", static _ => { });
        _stage.Scenes.Load("next");
        _stage.Step();
        _stage.Step();
        Assert.That((byScheduler.IsCanceled, byAgent.IsCanceled), Is.EqualTo((true, true)));

        static IEnumerator<Wait> Steps()
        {
            yield return Wait.Seconds(9);
        }
    }

    [Test]
    public void ARoutineWaitsForATaskThatFails()
    {
        // The source lets the test decide when and how the task ends.
        var source = new TaskCompletionSource();
        FCoroutineAgent.Instance.StartRoutine(MethodHelper.CoroutineWithCallback(MethodHelper.WaitForTask(source.Task), Count));
        _stage.Run(seconds: 0.1f);
        Assert.That(_calls, Is.Zero);

        source.SetException(new InvalidOperationException("on purpose"));
        _stage.Run(seconds: 0.1f);
        // A failed task counts as finished: the waiting routine goes on to its callback.
        Assert.That(_calls, Is.EqualTo(1));
        // Reading Exception also marks it as observed, so it is not raised later as an unobserved
        // one.
        Assert.That(source.Task.Exception, Is.Not.Null);
    }

    private void Count() => _calls++;
}
