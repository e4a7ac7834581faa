/*
 * Checks how sounds begin, are counted, loop and stop through the shared AudioManager, how
 * AudioBundle chooses a clip, and how a music player fades and pauses. Start builds a stage and a
 * camera with its view and manager before each test, and End disposes the stage. A test moves time
 * by running or stepping the stage, then compares PlayingCount, the player's state or what the
 * stage has reported.
 */
using System.Linq;
using System.Numerics;
using System.Reflection;
using NUnit.Framework;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Sounds;
using Quillmere.Flow;

namespace Quillmere.Tests.Effects;

public class SoundTests
{
    private GameStage _stage = null!;

    private static AudioManager Sounds => AudioManager.Instance;

    [SetUp]
    public void Start()
    {
        _stage = new GameStage();
        var camera = new SceneObject("Camera");
        camera.Add<CameraView>();
        camera.Add<CameraManager>();
    }

    [TearDown]
    public void End() => _stage.Dispose();

    [Test]
    public void EveryNamedSoundExists()
    {
        // Reflection finds the public fields, so a sound added later is checked without a change
        // here. Null and an empty bundle both count as silent, and their names appear when the
        // assertion fails.
        var silent = typeof(AudioManager).GetFields(BindingFlags.Public | BindingFlags.Instance)
            .Where(field => field.GetValue(Sounds) is null or SoundClip[] { Length: 0 }).Select(field => field.Name);

        Assert.That(silent, Is.Empty);
        Assert.That(Sounds.SFX_Bundle_PageFlipSound, Has.Length.AtLeast(3), "the third is that of a dialog that closes");
    }

    [Test]
    public void ASoundLeavesNothingBehindOnceItIsOver()
    {
        var clip = Sounds.SFX_Unlock!;
        var player = Sounds.PlayAt(clip, null, new Vector3(3, 4, -10))!;
        // The depth of -10 is dropped: the sound is expected at z = 0 with x and y kept.
        Assert.That(player.Position, Is.EqualTo(new Vector3(3, 4, 0)));

        // Stops 0.1 s before the clip's end and then goes 0.1 s beyond it, so that the end must
        // fall between the two assertions.
        _stage.Run(clip.Length - 0.1f);
        Assert.That(player.IsAlive());
        _stage.Run(0.2f);
        Assert.That((player.IsAlive(), Sounds.PlayingCount), Is.EqualTo((false, 0)));
    }

    [Test]
    public void SoundsOnAnObjectEndWithIt()
    {
        var source = _stage.AddObject();
        Sounds.PlayAt(Sounds.SFX_AllLandHealed, source);
        var loop = Sounds.LoopAt(Sounds.SFX_EnemyChannelMagic_LOOP, source, killSoundWhenSourceDies: false);
        // Ten seconds are meant to outlast the single sound, so that the one still counted is the
        // loop.
        _stage.Run(10);
        Assert.That(Sounds.PlayingCount, Is.EqualTo(1), "the loop goes on");

        // The loop ends with its source although killSoundWhenSourceDies is false. Stopping it
        // afterwards must report nothing, as a caller may still hold its number.
        source.Destroy();
        _stage.Step();
        Assert.That(Sounds.PlayingCount, Is.Zero);
        Sounds.StopLoop(loop);
        Assert.That(_stage.Reported.Concat(_stage.Errors), Is.Empty);
    }

    [Test]
    public void ALoopAtAPlaceGoesOnUntilItIsStopped()
    {
        var loop = Sounds.LoopAt(Sounds.SFX_EnemyChannelMagic_LOOP, new Vector3(1, 2, 3), killSoundWhenSourceDies: true);
        var next = Sounds.LoopAt(Sounds.SFX_Bundle_EnemyLaugh, Vector3.Zero, killSoundWhenSourceDies: true);
        _stage.Run(1);
        // The exact numbers 2 and 3 hold only if numbering doesn't carry over between tests, since
        // another test here begins a loop too.
        Assert.That((loop, next, Sounds.PlayingCount), Is.EqualTo((2, 3, 2)));

        Sounds.StopLoop(loop);
        Sounds.StopLoop(next);
        Sounds.StopLoop(99);
        Assert.That(Sounds.PlayingCount, Is.Zero);
    }

    [Test]
    public void WithTheSoundOffNothingBegins()
    {
        Sounds.SoundToggled(isOn: false);
        Assert.That(Sounds.PlayOn(Sounds.SFX_Unlock), Is.Null);
        // -1 stands for a loop that did not begin, and StopLoop must accept it, so callers needn't
        // check.
        Assert.That(Sounds.LoopAt(Sounds.SFX_Unlock, Vector3.Zero, true), Is.EqualTo(-1));
        Sounds.StopLoop(-1);
        Assert.That(Sounds.PlayingCount, Is.Zero);
    }

    [Test]
    public void ABundlePlaysInTurnAndBeginsAnewWithTheLevel()
    {
        var clips = Sounds.SFX_Bundle_WinQualityStamps[..3];
        // Four plays of three clips wrap round to 0. Without the reset, the next two would be 1
        // and 2 instead of 0 and 1.
        Assert.That(Play(4), Is.EqualTo(new[] { 0, 1, 2, 0 }));
        AudioBundle.ResetSequentialPlayIndicesForAllBundles();
        Assert.That(Play(2), Is.EqualTo(new[] { 0, 1 }));

        int[] Play(int times) =>
        [
            .. Enumerable.Range(0, times).Select(_ => Array.IndexOf(clips, AudioBundle.GetClip(clips, BundlePlayTypeID.Sequential))),
        ];
    }

    /// <summary>
    /// Levels 0 and 11 both answer with note 1; the cases don't tell whether 11 wraps round or
    /// falls back.
    /// </summary>
    [TestCase(1, 1)]
    [TestCase(7, 7)]
    [TestCase(11, 1)]
    [TestCase(0, 1)]
    public void TheHigherAKindTheHigherItsNote(int itemLevel, int note) =>
        Assert.That(AudioBundle.GetClip(Sounds.SFX_Bundle_Match3_Object, BundlePlayTypeID.BasedOnItemLevel, itemLevel)?.Name,
            Is.EqualTo($"SFX_Bundle_Match3_Object{note}"));

    [Test]
    [Expects("SFX_Unlok")]
    public void ASheetNamesASoundOrABundleThatIsFoundOnceTheManagerStands()
    {
        var (one, several, wrong) =
            (new AudioClipBundleRef("SFX_Unlock"), new AudioClipBundleRef("SFX_Bundle_EnemyDies"), new AudioClipRef("SFX_Unlok"));
        // Nothing above may touch Sounds: the clip is expected to be null here, and to be found
        // once the next assertion has read the manager.
        Assert.That(one.AudioClip, Is.Null);

        Assert.That((Sounds.SFX_Unlock, one.AudioBundleClip), Is.EqualTo((one.AudioClip, default(SoundClip[]))));
        Assert.That((Sounds.SFX_Bundle_EnemyDies, several.AudioClip), Is.EqualTo((several.AudioBundleClip, default(SoundClip))));
        Assert.That(wrong.AudioClip, Is.Null);
        Assert.That(_stage.Reported, Has.One.EndsWith("Trying to find variable: SFX_Unlok"));
    }

    [Test]
    public void MusicStepsBackAndReturns()
    {
        var player = _stage.Templates.Create("AudioPlayer3D")!.Get<Component_PlayingAudio>()!;
        player.InitMusic(Sounds.SFX_AllLandHealed!, volume: 0.8f);

        player.FadeToSoft(1);
        player.FadeToSoft(1); // only ends the first at once
        Assert.That((player.m_source.Volume, player.AudioState), Is.EqualTo((0.2f, AudioStateID.PlayingNormally)));

        // The way from 0.2 to 0.8 takes one second, so half of it gives 0.2 + 0.6 / 2 = 0.5.
        player.FadeIn(1);
        _stage.Run(0.5f);
        Assert.That(player.m_source.Volume, Is.EqualTo(0.5f).Within(0.01));
        _stage.Run(0.6f);
        Assert.That((player.m_source.Volume, player.AudioState), Is.EqualTo((0.8f, AudioStateID.PlayingNormally)));

        player.Pause(fadeOut: true);
        _stage.Run(1.1f);
        Assert.That((player.m_source.IsPlaying, player.AudioState), Is.EqualTo((false, AudioStateID.Paused)));

        player.KillAudioManually();
        _stage.Step();
        Assert.That((player.IsAlive(), player.AudioState), Is.EqualTo((true, AudioStateID.Finished)));
    }
}
