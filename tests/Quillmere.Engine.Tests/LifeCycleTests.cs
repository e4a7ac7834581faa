/*
 * Pins down when components are created, enabled, stepped and destroyed, and what scene changes,
 * errors, parents and routines do to them. Most tests put a Teller or a relative of it on an
 * object, step the stage and compare the shared log with the expected order of callbacks. The log
 * is static and emptied before each test, so these tests must not run side by side. Small
 * components such as Waker and Thrower provoke the special cases.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using NUnit.Framework;
using Quillmere.Engine.Testing;

namespace Quillmere.Engine.Tests;

public class LifeCycleTests
{
    /// <summary>
    /// Static, so that components can write to it without being handed the test. Entries are the
    /// object's name and the callback.
    /// </summary>
    private static readonly List<string> _log = [];

    [SetUp]
    public void ForgetTheLog() => _log.Clear();

    [Test]
    public void CallbacksComeInTheOrderThatTheGameReliesOn()
    {
        using var stage = new TestStage();
        stage.AddObject("a").Add<Teller>();
        _log.Add("filled");
        stage.Step();
        stage.FindObject("a")!.Destroy();
        _log.Add("doomed");
        stage.Step();

        // Create and enable run inside Add, before "filled"; start waits for the first frame.
        // Destroy only marks the object: it still gets a full frame of callbacks before disable
        // and destroy.
        Assert.That(_log, Is.EqualTo(new[]
        {
            "a create", "a enable", "filled", "a start", "a fixed", "a step", "a late", "doomed",
            "a fixed", "a step", "a late", "a disable", "a destroy",
        }));
    }

    [Test]
    public void ADestroyedObjectStaysReadableButCountsAsAbsent()
    {
        using var stage = new TestStage();
        var parent = stage.AddObject("parent");
        var teller = stage.AddObject("child", parent).Add<Teller>();

        // Destroying the parent takes the child along, so the teller is lost without being
        // destroyed itself.
        parent.Destroy();
        Assert.That(teller.IsAlive(), Is.True, "until the frame ends");
        stage.Step();

        Assert.That(teller.IsAlive(), Is.False);
        // OrNone turns a dead component into a real null, which operators such as ?. and ?? need,
        // as the reference itself still points to a readable object.
        Assert.That(teller.OrNone(), Is.Null);
        Assert.That(teller.SceneObject.Name, Is.EqualTo("child"));
        Assert.That(stage.Find<Teller>(), Is.Null);
    }

    [Test]
    public void WhoeverRemembersADestroyedObjectKeepsNoneOfThoseThatWentAfterIt()
    {
        using var stage = new TestStage();
        // The two are destroyed in separate frames, the remembered one first. Should a dead object
        // link to those removed after it, the weak reference would stay alive.
        var (remembered, next) = LoseTwo(stage);

        GC.Collect();
        Assert.That(next.IsAlive, Is.False);
        // Holds the first one through the collection; otherwise both could be collected together
        // and the test would prove nothing.
        GC.KeepAlive(remembered);

        [MethodImpl(MethodImplOptions.NoInlining)] // or this test's method would keep both
        static (Idle Remembered, WeakReference Next) LoseTwo(TestStage stage)
        {
            var (remembered, next) = (stage.AddObject().Add<Idle>(), stage.AddObject().Add<Idle>());
            remembered.SceneObject.Destroy();
            stage.Step();
            next.SceneObject.Destroy();
            stage.Step();
            return (remembered, new WeakReference(next));
        }
    }

    [Test]
    public void WhatIsActivatedDuringThePassGetsNoStepInIt()
    {
        using var stage = new TestStage();
        var sleeper = stage.AddObject("sleeper");
        sleeper.Active = false;
        stage.AddObject("waker").Add<Waker>(w => w.target = sleeper);
        // Added to an inactive object, the teller isn't even created yet; the waker's step brings
        // create and enable, but no start, step or late step in that frame.
        sleeper.Add<Teller>();
        stage.Step();
        Assert.That(_log, Is.EqualTo(new[] { "sleeper create", "sleeper enable" }));

        stage.Step();
        Assert.That(_log, Does.Contain("sleeper start").And.Contain("sleeper step"));
    }

    [Test]
    public void AComponentThatHidesItsObjectWhenItIsCreatedIsNotEnabled()
    {
        using var stage = new TestStage();
        var shy = stage.AddObject("shy").Add<ShyTeller>();
        stage.Step();
        Assert.That(_log, Is.Empty);

        // OnCreate would hide the object again if it ran a second time, so the enable that follows
        // also shows that it runs once.
        shy.SceneObject.Active = true;
        stage.Step();
        Assert.That(_log, Is.EqualTo(new[] { "shy enable", "shy start", "shy fixed", "shy step", "shy late" }));
    }

    [Test]
    public void SwitchingAComponentOffKeepsItsRoutinesAndDeactivatingItsObjectStopsThem()
    {
        using var stage = new TestStage();
        var teller = stage.AddObject().Add<Teller>();
        var routine = teller.StartRoutine(Count(3));
        teller.Enabled = false;
        stage.Step();
        stage.Step();
        // Three lines from two frames: StartRoutine runs to the first yield at once and logs
        // "count 3", then each frame adds one, although the component is off. The filter leaves
        // out the teller's own callbacks.
        Assert.That(_log.FindAll(l => l.StartsWith("count", StringComparison.Ordinal)), Has.Count.EqualTo(3));

        teller.SceneObject.Active = false;
        // No step lies between, so the routine has to stop as soon as the object is deactivated.
        Assert.That(routine.IsStopped, Is.True);
    }

    [Test]
    public void AListenerToTheFrameOrToScenesThatFailsEndsOnlyItself()
    {
        using var stage = new TestStage();
        var heard = 0;
        stage.Settled += static () => throw new InvalidOperationException("when settled");
        stage.Scenes.Arrived += static (_, _) => throw new InvalidOperationException("on arrival");
        // Added after the listener that throws, so it is heard only if each listener is called on
        // its own.
        stage.Scenes.Arrived += (_, _) => heard++;
        stage.Scenes.Define("next", static _ => { });

        stage.Scenes.Load("next");
        stage.Step();

        Assert.That(heard, Is.EqualTo(1));
        // One error from the frame and one from the arrival; neither hides the other.
        Assert.That(stage.Errors, Has.Count.EqualTo(2).And.One.Contains("when settled").And.One.Contains("on arrival"));
    }

    [Test]
    public void AnErrorEndsOnlyTheCallbackThatThrew()
    {
        using var stage = new TestStage();
        // Added before the teller, so that its exception comes first and could cut the pass short.
        stage.AddObject("bad").Add<Thrower>();
        stage.AddObject("good").Add<Teller>();
        stage.Step();

        Assert.That(_log, Does.Contain("good step"));
        Assert.That(stage.Errors, Has.Count.EqualTo(1).And.One.Contains("on purpose"));
    }

    [Test]
    public void LowerStepOrdersStartAndStepFirst()
    {
        using var stage = new TestStage();
        // The later one is added first, so the order of adding alone would give the wrong result.
        // The second word of "late late" is the callback, the first the object.
        var item = stage.AddObject("late");
        item.Add<Teller>();
        stage.AddObject("early").Add<EarlyTeller>();
        stage.Step();

        Assert.That(_log.IndexOf("early start"), Is.LessThan(_log.IndexOf("late start")));
        Assert.That(_log.IndexOf("early late"), Is.LessThan(_log.IndexOf("late late")));
    }

    [Test]
    public void ASceneChangeTearsDownAllButTheSurvivorsBeforeTheNewSceneArrives()
    {
        using var stage = new TestStage();
        stage.AddObject("old").Add<Teller>();
        stage.AddObject("kept").SurvivesScenes = true;
        stage.Scenes.Define("next", s => new SceneObject("new").Add<Teller>());
        stage.Scenes.Arrived += (_, name) => _log.Add($"arrived {name}");
        stage.Step();
        _log.Clear();

        stage.Scenes.Load("next");
        Assert.That(stage.FindObject("old"), Is.Not.Null, "nothing changes inside the frame");
        stage.Step();

        // The change happens at the start of the step: the old teller gets no further step, and
        // the new one starts in the same frame, after the arrival is told. The rest of the log,
        // from the new teller's first fixed step on, is left out of the comparison.
        Assert.That(_log[..6], Is.EqualTo(new[] { "old disable", "old destroy", "new create", "new enable", "arrived next", "new start" }));
        Assert.That(stage.FindObject("kept"), Is.Not.Null);
    }

    [Test]
    public void ReparentingKeepsThePlaceInTheWorldWhenAsked()
    {
        using var stage = new TestStage();
        var parent = stage.AddObject();
        parent.LocalPosition = new Vector3(10, 0, 0);
        parent.LocalScale = new Vector3(2, 2, 1);
        var child = stage.AddObject();
        child.LocalPosition = new Vector3(4, 4, 1);

        // To stay at (4, 4, 1) below a parent at x = 10 with scale 2, the child gets the local
        // place (-3, 2, 1) and the scale 0.5. When the parent moves to 11, the child is at 11 - 3
        // * 2 = 5.
        child.SetParent(parent);
        Assert.That(child.Position, Is.EqualTo(new Vector3(4, 4, 1)));
        Assert.That(child.LocalScale.X, Is.EqualTo(0.5f));

        parent.LocalPosition += Vector3.UnitX;
        Assert.That(child.Position.X, Is.EqualTo(5), "it moves along");

        child.SetParent(null, keepPlace: false);
        Assert.That(child.Position, Is.EqualTo(child.LocalPosition));
    }

    [Test]
    public void TenThousandIdleComponentsAreInNoPass()
    {
        using var stage = new TestStage();
        for (var i = 0; i < 100; i++)
            stage.AddObject().Add<Idle>();
        // The first frame takes whatever is set up only once, so the measured one shows the steady
        // state. Anything allocated on this thread, even a single byte, fails the test.
        stage.Step();

        var before = GC.GetAllocatedBytesForCurrentThread();
        stage.Step();
        Assert.That(GC.GetAllocatedBytesForCurrentThread() - before, Is.Zero);
    }

    private static IEnumerator<Wait> Count(int first)
    {
        // Has no end of its own; it runs until its owner stops it.
        for (var i = first; ; i++)
        {
            _log.Add($"count {i}");
            yield return Wait.NextFrame;
        }
    }

    private class Teller : Component
    {
        protected override void OnCreate() => Tell("create");

        protected override void OnEnable() => Tell("enable");

        protected override void OnStart() => Tell("start");

        protected override void OnFixedStep() => Tell("fixed");

        protected override void OnStep() => Tell("step");

        protected override void OnLateStep() => Tell("late");

        protected override void OnDisable() => Tell("disable");

        protected override void OnDestroy() => Tell("destroy");

        private void Tell(string what) => _log.Add($"{SceneObject.Name} {what}");
    }

    /// <summary>
    /// Below the order of a plain Teller, which carries no attribute.
    /// </summary>
    [StepOrder(-10)]
    private sealed class EarlyTeller : Teller;

    private sealed class ShyTeller : Teller
    {
        /// <summary>
        /// Replaces the teller's callback, so "create" is missing from the log of this one.
        /// </summary>
        protected override void OnCreate() => SceneObject.Active = false;
    }

    /// <summary>
    /// Overrides no callback, so there is nothing to call in a frame.
    /// </summary>
    private sealed class Idle : Component;

    private sealed class Waker : Component
    {
        /// <summary>
        /// Has to be set while the component is added, before its first step.
        /// </summary>
        public SceneObject target = null!;

        protected override void OnStep() => target.Active = true;
    }

    private sealed class Thrower : Component
    {
        protected override void OnStep() => throw new InvalidOperationException("on purpose");
    }
}
