/*
 * Steps particle systems through a TestStage and compares their counts, flags and bounds with
 * numbers that can be worked out by hand. Each test gets a new stage, and time moves on by its
 * calls of Step and Run.
 */
using System.Numerics;
using NUnit.Framework;
using Quillmere.Engine.Particles;
using Quillmere.Engine.Testing;

namespace Quillmere.Engine.Tests.Particles;

public class ParticleSystemTests
{
    private TestStage _stage = null!;

    [SetUp]
    public void MakeStage() => _stage = new TestStage();

    [TearDown]
    public void CloseStage() => _stage.Dispose();

    [Test]
    public void AnEffectLivesUntilItsLastParticleIsGone()
    {
        var top = _stage.AddObject();
        // Emission ends at 0.5 s and the last particle is gone by about 0.7 s.
        var first = top.Add<ParticleSystem>(p => (p.Rate, p.Duration, p.Life) = (20, 0.5f, 0.2f));
        // Each burst is a number and a time: five at once, seven more at 0.4 s.
        var below = _stage.AddObject(parent: top)
            .Add<ParticleSystem>(p => (p.Bursts, p.Life, p.Duration) = ([new(5, 0), new(7, 0.4f)], 1, 0.5f));

        _stage.Step();
        Assert.That(below.Count, Is.EqualTo(5));
        _stage.Run(0.45f);
        // At 20 a second and a life of 0.2 s, four are out at any moment; below, 5 + 7 have come
        // and none is a second old yet.
        Assert.That((first.Count, below.Count), Is.EqualTo((4, 12)));

        _stage.Run(0.4f);
        // At about 0.87 s the upper system is empty, but the burst of 0.4 s lives until 1.4 s and
        // keeps the parent alive.
        Assert.That((first.Count, first.IsPlaying, first.IsAlive), Is.EqualTo((0, false, true)), "the one below is still seen");
        _stage.Run(0.7f);
        Assert.That(first.IsAlive, Is.False);
    }

    [Test]
    public void ALoopIsStoppedClearedAndPlayedAgain()
    {
        var smoke = _stage.AddObject().Add<ParticleSystem>(p => (p.Rate, p.Loop, p.Life, p.Bursts) = (10, true, 1, [new(1, 0)]));
        _stage.Run(3);
        // 10 a second with a life of one second keep about ten out.
        Assert.That(smoke.Count, Is.InRange(10, 12));

        smoke.Stop();
        _stage.Run(0.5f);
        Assert.That(smoke.Count, Is.InRange(4, 7), "what is out lives on");
        smoke.Clear();
        Assert.That(smoke.IsAlive, Is.False);

        smoke.Play();
        smoke.Emit(3);
        _stage.Step();
        // Three by hand and one from the burst at time 0, which Play brings round again.
        Assert.That(smoke.Count, Is.EqualTo(4));
    }

    [TestCase(false, 5f)]
    [TestCase(true, 0f)]
    [Expects("There is no picture")]
    public void ParticlesInTheWorldStayBehind(bool isInWorld, float shownAt)
    {
        var carrier = _stage.AddObject();
        // With no speed the particle stays where it was born, so only the carrier can move it.
        var trail =
            carrier.Add<ParticleSystem>(p => (p.IsInWorld, p.Speed, p.Size, p.Bursts, p.Life) = (isInWorld, 0, 0.5f, [new(1, 0)], 9));
        trail.Pictures.Add(_stage.Content.Pictures.Get("anything"));
        _stage.Step();
        carrier.LocalScale = new Vector3(2);
        carrier.Position = new Vector3(5, 0, 0);
        _stage.Step();

        // A particle tied to the carrier follows it to 5 and doubles from 0.5 to 1; one in the
        // world keeps its place and its size.
        Assert.That(trail.Bounds.Centre.X, Is.EqualTo(shownAt).Within(1e-4f));
        Assert.That(trail.Bounds.Size.X, Is.EqualTo(isInWorld ? 0.5f : 1).Within(1e-4f));
    }

    [Test]
    [Expects("There is no picture")]
    public void ARunningEffectAllocatesNothing()
    {
        var sparks = _stage.AddObject().Add<ParticleSystem>(p => (p.Rate, p.Loop) = (50, true));
        sparks.Pictures.Add(_stage.Content.Pictures.Get("anything"));
        // The five seconds let buffers grow to their full size before the measuring begins. The
        // counter covers this thread only.
        _stage.Run(5);
        var before = GC.GetAllocatedBytesForCurrentThread();
        _stage.Run(2);

        Assert.That(GC.GetAllocatedBytesForCurrentThread() - before, Is.Zero);
    }
}
