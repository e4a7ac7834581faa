/*
 * Plays clips from a small recipe text without a sound device: the tests step the frames and read
 * the mixer's output themselves. Play and Listen do both and answer the highest absolute value, so
 * loudness and silence can be compared as numbers. SetUp gives each test a new stage and a source
 * that holds the beep but does not play yet. Frame time and speaker time are separate here, and a
 * test may let one run without the other.
 */
using System.Linq;
using System.Threading.Tasks;
using NUnit.Framework;
using Quillmere.Engine.Content;
using Quillmere.Engine.Sounds;
using Quillmere.Engine.Testing;

namespace Quillmere.Engine.Tests.Sounds;

public class MixerTests
{
    /// <summary>
    /// The pipe holds volume 1 from 0.01 s to 0.99 s, so peaks taken at different moments of a beep
    /// can be compared. It fades to nothing at 1 s, which is the length the tests count with.
    /// </summary>
    private const string Beep = """
        instrument pipe
          sine
            volume 0 1@0.01 1@0.99 0@1
        sound beep
          pipe : a4
        sound endless
          tempo 60
          step 1
          loop
          pipe : a4
        instrument bell
          ring 1 1 3
        sound ringing
          tempo 60
          step 1
          loop
          bell : b4
        """;

    private TestStage _stage = null!;
    private SoundSource _source = null!;

    [SetUp]
    public void MakeStage()
    {
        _stage = new TestStage();
        _stage.Content.Add(ContentKind.Sounds, "test", Beep);
        _source = _stage.AddObject().Add<SoundSource>(s => s.Clip = Clip("beep"));
    }

    [TearDown]
    public void CloseStage() => _stage.Dispose();

    [Test]
    public void AClipEndsAfterItsLengthWithoutASoundDevice()
    {
        Assert.That(_source.Clip!.Length, Is.EqualTo(1).Within(1e-5f));
        // Half a second of delay and one of sound end at 1.5 s, between the checks at 1.4 s and
        // 1.6 s.
        _source.PlayAfter(0.5f);
        _stage.Run(1.4f);
        Assert.That(_source.IsPlaying, Is.True);
        _stage.Run(0.2f);
        Assert.That(_source.IsPlaying, Is.False);
    }

    [Test]
    public void APausedClipGoesOnWhereItWas()
    {
        _source.Play();
        _stage.Run(0.4f);
        _source.Pause();
        // Three seconds are longer than the clip, so it would have run out if the pause did not
        // hold its place.
        _stage.Run(3);
        Assert.That((_source.IsPlaying, Listen()), Is.EqualTo((false, 0f)));

        _source.Play();
        Assert.That(_source.Time, Is.EqualTo(0.4f).Within(0.001f));
        _source.Time = 0.9f;
        // This leads to 0.95 s, just before the end; the next tenth goes past it.
        _stage.Run(0.05f);
        Assert.That(_source.IsPlaying, Is.True);
        _stage.Run(0.1f);
        Assert.That(_source.IsPlaying, Is.False);
    }

    [Test]
    public void WhatIsHeardWaitsWhileTheWindowIsMinimised()
    {
        _source.Play();
        Play(seconds: 0.6f);

        _stage.Pause(true);
        // This tenth is not checked: it lets the speakers play out what was already on its way
        // before silence is demanded.
        Play(seconds: 0.1f, steps: false);
        Assert.That(Play(seconds: 1, steps: false), Is.Zero);

        _stage.Pause(false);
        // 0.6 s and 0.3 s make 0.9 s, still inside the beep. The next 0.2 s pass its end, while a
        // clip begun anew would still sound afterwards.
        Assert.That(Play(seconds: 0.3f), Is.GreaterThan(0.1f));
        Play(seconds: 0.2f);
        Assert.That(Play(seconds: 0.1f), Is.Zero, "it did not begin anew");
    }

    [Test]
    public void ALoopEndsWithItsObjectAndAClickRingsOut()
    {
        _source.Play();
        var loop = _stage.AddObject().Add<SoundSource>(s => (s.Clip, s.Loop, s.PlaysAtOnce) = (Clip("endless"), true, true));
        _stage.Run(5);
        Assert.That(loop.IsPlaying, Is.True);
        Assert.That(Listen(), Is.GreaterThan(0.1f));

        // The first beep ended long before the five seconds were over, so it has to be played
        // again to be cut off from its object.
        _source.Play();
        loop.SceneObject.DestroyNow();
        _source.SceneObject.DestroyNow();
        Assert.That(Listen(), Is.GreaterThan(0.1f), "the click");
        // Two seconds outlast the beep, so silence shows that neither the click nor the loop is
        // left.
        _stage.Run(2);
        Assert.That(Listen(), Is.Zero);
    }

    [Test]
    public void ALoopBeginsWithoutATickThoughItsEndStillRings()
    {
        var clip = Clip("ringing");
        // The loop's own first sample is far from zero, so starting it bare would make a tick.
        Assert.That(Math.Abs((int)clip.Samples.Span[0]), Is.GreaterThan(500));
        (_source.Clip, _source.Loop) = (clip, true);

        // One frame of sound: two channels at Rate samples a second, divided by 60.
        var buffer = new float[2 * SoundClip.Rate / 60];
        _stage.Sounds.Read(buffer, SoundClip.Rate);
        _source.Play();
        _stage.Step();
        _stage.Sounds.Read(buffer, SoundClip.Rate);
        // The first value is 0 although the clip's is not, so the start is eased in; the peak
        // shows that it is heard within the same frame.
        Assert.That((buffer[0], buffer.Max() > 0.1f), Is.EqualTo((0f, true)));
    }

    [Test]
    public void AClipThatWasGivenBackSoundsTheSameAgain()
    {
        var clip = Clip("ringing");
        // The copy must be made before GiveBack, or there would be nothing independent to compare
        // with.
        var samples = clip.Samples.ToArray();
        clip.GiveBack();
        Assert.That(clip.IsReady, Is.False);

        clip.Prepare();
        clip.GiveBack(); // most likely while it is being worked out
        Assert.That(clip.Samples.ToArray(), Is.EqualTo(samples));
    }

    [Test]
    public void VolumesCountTogether()
    {
        _source.Play();
        var full = Listen();
        _source.Volume = 0.5f;
        _stage.Sounds.SoundVolume = 0.5f;
        // The reading right after a change is thrown away, as it may still hold the old volume or
        // the passage to the new one.
        Listen();
        // The two halves multiply: 0.5 × 0.5 is a quarter.
        Assert.That(Listen(), Is.EqualTo(full / 4).Within(0.01f));

        // SoundVolume does not touch the music group, so only the source's own half remains.
        _source.Group = SoundGroup.Music;
        Listen();
        Assert.That(Listen(), Is.EqualTo(full / 2).Within(0.01f));
        _source.Mute = true;
        Listen();
        Assert.That((Listen(), _source.IsPlaying), Is.EqualTo((0f, true)));
    }

    [Test]
    public void ASoundStartedEveryFrameStaysPleasant()
    {
        _stage.Sounds.Play(Clip("beep"));
        var one = Listen();
        // A beep lasts about 60 frames, so some 120 of them overlap. At 0.05 each their plain sum
        // could reach 6 times a full beep, yet less than twice is allowed.
        for (var i = 0; i < 130; i++)
        {
            _stage.Sounds.Play(Clip("beep"), volume: 0.05f);
            _stage.Sounds.Play(Clip("beep"), volume: 0.05f);
            Assert.That(Listen(), Is.LessThan(2 * one).And.LessThanOrEqualTo(1));
        }
    }

    [Test]
    public void TheSpeakersMayReadWhileTheFrameGoesOn()
    {
        // Working the samples out first makes sure that both threads deal with real sound from the
        // beginning.
        _ = Clip("beep").Samples;
        var speakers = Task.Run(() =>
        {
            var buffer = new float[512];
            for (var i = 0; i < 2000; i++)
                _stage.Sounds.Read(buffer, 48000);
        });
        while (!speakers.IsCompleted)
        {
            _stage.Sounds.Play(Clip("beep"));
            _source.Play();
            _stage.Step();
        }

        // An error on the reading thread shows only in the state of its task.
        Assert.That(speakers.IsCompletedSuccessfully, Is.True);
    }

    [Test]
    public void AMissingSoundIsReportedOnceAndSilent()
    {
        // Get answers with a clip even for an unknown name. Asking twice must not report twice.
        _source.Clip = Clip("nothing");
        Clip("nothing");
        _source.Play();
        _stage.Step();

        Assert.That(_source.IsPlaying, Is.False);
        Assert.That(_stage.Errors, Has.Count.EqualTo(1));
    }

    private SoundClip Clip(string name) => _stage.Content.Sounds.Get(name);

    /// <summary>Lets frames and speakers run side by side and answers the highest peak.</summary>
    private float Play(float seconds, bool steps = true)
    {
        _ = Clip("beep").Samples;
        var peak = 0f;
        var buffer = new float[2 * SoundClip.Rate / 60];
        // Each turn is one frame, so 0.1 s makes about six. Without steps the speakers run on
        // while the game stands still.
        for (; seconds > 0; seconds -= Clock.StepSeconds)
        {
            if (steps)
                _stage.Step();
            _stage.Sounds.Read(buffer, SoundClip.Rate);
            peak = Math.Max(peak, buffer.Max(MathF.Abs));
        }

        return peak;
    }

    /// <summary>Does a frame and answers the highest peak that the speakers get next.</summary>
    private float Listen()
    {
        _ = (Clip("beep").Samples, Clip("endless").Samples);
        var buffer = new float[2 * SoundClip.Rate / 60];
        // This reading is overwritten: it takes what was due before the frame, so that the peak
        // comes from after the Step.
        _stage.Sounds.Read(buffer, SoundClip.Rate);
        _stage.Step();
        _stage.Sounds.Read(buffer, SoundClip.Rate);
        return buffer.Max(MathF.Abs);
    }
}
