/*
 * Checks that SceneAttachment runs coroutines and calls update and pause listeners independently
 * of the loaded scene. It is static and works through one object named "_SceneAttachment" in the
 * stage. The tests register with it, step the stage and look at what was called.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Engine;
using Quillmere.Services;

namespace Quillmere.Tests.Services;

public class SceneAttachmentTests
{
    private GameStage _stage = null!;

    [SetUp]
    public void Begin() => _stage = new GameStage();

    [TearDown]
    public void End() => _stage.Dispose();

    [Test]
    public void ItsRoutinesOutliveTheScene()
    {
        var routine = SceneAttachment.AttachCoroutine(Sleep());
        // A second routine must share the object of the first, as one root is expected below.
        SceneAttachment.AttachCoroutine(Sleep());
        _stage.Scenes.Define("next", _ => { });

        // The new scene is empty, so whatever is left among the roots has survived the change.
        _stage.Scenes.Load("next");
        _stage.Run(seconds: 0.5f);

        Assert.That(_stage.Roots.Select(o => o.Name), Is.EqualTo(new[] { "_SceneAttachment" }));
        Assert.That(routine.IsRunning, Is.True);
        // The routine waits one second: it still runs after the first half and ends with the
        // second.
        _stage.Run(seconds: 0.5f);
        Assert.That(routine.IsFinished, Is.True);

        static IEnumerator<Wait> Sleep()
        {
            yield return Wait.Seconds(1);
        }
    }

    [Test]
    public void UpdateListenersAreCalledOnceAFrameAndMayRemoveThemselves()
    {
        var calls = new List<string>();
        void Once()
        {
            calls.Add("once");
            // Leaves the list while it is being called. The listener behind it must not be skipped
            // in that frame.
            SceneAttachment.RemoveUpdateListener(Once);
        }

        void Always() => calls.Add("always");
        SceneAttachment.AddUpdateListener(Once);
        SceneAttachment.AddUpdateListener(Always);
        // Added twice but called once a frame, so two frames give once, always, always.
        SceneAttachment.AddUpdateListener(Always);

        _stage.Step();
        _stage.Step();

        Assert.That(calls, Is.EqualTo(new[] { "once", "always", "always" }));
    }

    [Test]
    public void PauseListenersHearPauseAndResume()
    {
        var heard = new List<bool>();
        SceneAttachment.AddPauseListener(heard.Add);

        _stage.Pause(true);
        // A frame runs between the changes, so that pause and resume are each heard.
        _stage.Step();
        _stage.Pause(false);
        _stage.Step();

        Assert.That(heard, Is.EqualTo(new[] { true, false }));
    }
}
