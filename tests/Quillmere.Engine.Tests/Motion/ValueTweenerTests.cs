/*
 * Drives tweeners through the frames of a TestStage and checks the values and handler calls that
 * come out, with a stage of its own for each test.
 */
using System.Numerics;
using NUnit.Framework;
using Quillmere.Engine.Motion;
using Quillmere.Engine.Testing;

namespace Quillmere.Engine.Tests.Motion;

public class ValueTweenerTests
{
    [Test]
    public void AFinishHandlerMayReplaceTheHandlersAndPlayInReverse()
    {
        using var stage = new TestStage();
        var log = new List<string>();
        var tweener = stage.AddObject().Add<ScaleTweener>(t => (t.To, t.Seconds, t.Enabled) = (new Vector3(2), 0.2f, false));
        tweener.Finished.Add(() =>
        {
            log.Add($"large {tweener.SceneObject.LocalScale.X}");
            // Without this the reverse run would end in the same handler, log "large" again and
            // start yet another run.
            tweener.Finished.Clear();
            tweener.Finished.Add(() => log.Add($"small {tweener.SceneObject.LocalScale.X}"));
            tweener.PlayReverse();
        });

        stage.Run(1);
        Assert.That(log, Is.Empty, "it waits to be played");
        tweener.PlayForward();
        // One second holds both runs of 0.2 s, from 1 up to 2 and back.
        stage.Run(1);

        Assert.That(log, Is.EqualTo(new[] { "large 2", "small 1" }));
        Assert.That(tweener.Enabled, Is.False);
    }

    [Test]
    public void BeginningAgainUsesTheTweenerThatIsThere()
    {
        using var stage = new TestStage();
        var thing = stage.AddObject();
        ValueTweener.Begin<PositionTweener>(thing, 1).To = new Vector3(4, 0, 0);
        stage.Run(0.5f);
        Assert.That(thing.LocalPosition.X, Is.EqualTo(2).Within(0.1f));

        // Zero seconds let a single frame reach the end, and the count of one component shows that
        // no second tweener was added.
        var again = ValueTweener.Begin<PositionTweener>(thing, 0);
        again.SetStartToCurrentValue();
        again.To = new Vector3(9, 0, 0);
        stage.Step();

        Assert.That(thing.LocalPosition.X, Is.EqualTo(9));
        Assert.That(thing.Components, Has.Count.EqualTo(1));
    }
}
