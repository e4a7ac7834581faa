/*
 * Checks how recipe texts become sound: the messages for mistakes, the pitch of notes, the seam of
 * loops and the loudness of the game's own clips. The first tests write small recipes into an
 * empty stage, while the last two load the real content folder. Samples lie in pairs, one for each
 * channel, which is why loops go in steps of two and lengths carry a factor of 2. Mistakes are
 * collected in the stage's Errors and not thrown.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Engine.Content;
using Quillmere.Engine.Sounds;
using Quillmere.Engine.Testing;

namespace Quillmere.Engine.Tests.Sounds;

public class RecipeTests
{
    private const string Pipe = "instrument pipe\n  sine\n    volume 0 1@0.01 1@0.09 0@0.1\n";

    [TestCase("sound x\n  horn : c4", "sounds/test:5: There is no instrument \"horn\".")]
    [TestCase("sound x\n  pipe : c4 h4", "sounds/test:5: \"h4\" is no note")]
    [TestCase("sound x\n  pipe loud 3 : c4", "sounds/test:5: A part knows no \"loud\".")]
    [TestCase("sound x\n  room much\n  pipe : c4", "sounds/test:5: \"much\" should be a number.")]
    [TestCase("sound x\n  tempo 60\n  step 1\n  chords C F\n  pipe : c4 c4 c4", "sounds/test:8: 3 steps don't fill 2 bars.")]
    [TestCase("sound x\n  pipe : {c4 e4", "sounds/test:5: A brace is not closed.")]
    [TestCase("instrument bad\n  ring 1 1\nsound x\n  bad : c4", "sounds/test:5: \"ring\" needs more values.")]
    public void AMistakeIsNamedWithItsLine(string text, string expected)
    {
        using var stage = new TestStage();
        stage.Content.Add(ContentKind.Sounds, "test", Pipe + text);
        // Asking for the clip brings the mistake to light, and Single demands that it is the only
        // one.
        stage.Content.Sounds.Get("x");
        Assert.That(stage.Errors.Single(), Does.StartWith(expected));
    }

    [Test]
    public void NotesSoundAtTheirPitchAlsoAsDegreesOfAChord()
    {
        using var stage = new TestStage();
        // The braces give a bundle of two clips, the first with a4 and the second with a5. In the
        // other sound a bar lasts one second: F fills the first, Am and C share the second by
        // halves, and the four half steps pick degrees 3 8 1 3 of whichever chord holds at that
        // time.
        stage.Content.Add(ContentKind.Sounds, "test", Pipe + """
            sound tune{1 2}
              pipe : {a4 a5}
            sound accompaniment
              tempo 60
              beats 1
              step 1
              chords F Am,C
              pipe octave 4 step 1/2: 3 8 1 3
            """);

        // The tolerance of 15 is the step in which PitchAt can count.
        Assert.That(stage.Content.Sounds.GetBundle("tune").Select(clip => PitchAt(clip, 0)), Is.EqualTo(new[] { 440, 880 }).Within(15));
        var chords = stage.Content.Sounds.Get("accompaniment");
        Assert.That(new[] { 0, 0.5f, 1, 1.5f }.Select(at => PitchAt(chords, at)), Is.EqualTo(new[] { 440, 698, 220, 330 }).Within(15),
            "a4 f5 a3 e4");
    }

    [Test]
    public void ALoopRunsOnOverItsSeam()
    {
        using var stage = new TestStage();
        stage.Content.Add(ContentKind.Sounds, "test", """
            instrument pipe
              ring 1 1 2
            sound bells
              tempo 60
              step 1/2
              room 0.3
              loop
              pipe : a4 e5 c5 a4
            """);
        var samples = stage.Content.Sounds.Get("bells").Samples.Span;
        var steepest = 0;
        // Compares neighbours of the same channel to find the steepest step inside the loop, the
        // measure for the seam.
        for (var i = 2; i < samples.Length; i += 2)
            steepest = Math.Max(steepest, Math.Abs(samples[i] - samples[i - 2]));

        // Four half steps at tempo 60 are two seconds, with two channels. What rings on past the
        // end must not make the loop longer.
        Assert.That(samples.Length, Is.EqualTo(2 * 2 * SoundClip.Rate));
        // The jump from the last pair back to the first may be no steeper than the wave itself, or
        // it would be heard as a click.
        Assert.That(Math.Abs(samples[0] - samples[^2]), Is.LessThanOrEqualTo(steepest));
        // Silence at the end would make the seam easy. Two places are added up, as the wave may
        // just be passing zero at one of them.
        Assert.That(Math.Abs((int)samples[^2]) + Math.Abs((int)samples[^200]), Is.GreaterThan(100), "something still rings there");
    }

    [Test]
    public void EverySoundOfTheGameIsCleanAndBalanced()
    {
        using var stage = new TestStage(content: new ContentFolder(ContentFolder.Locate()));
        // One clip may come up under several names and is checked once.
        var clips = stage.Content.Sounds.Names.Select(stage.Content.Sounds.Get).Distinct().ToArray();
        Assert.That(stage.Errors, Is.Empty);

        // Of each bundle only the first, and no music: that takes too long.
        var faults = clips.Where(clip => clip.Length < 20 && (!char.IsAsciiDigit(clip.Name[^1]) || clip.Name[^1] == '1')).AsParallel()
            .Select(clip =>
        {
            var samples = clip.Samples.Span;
            // A loop runs on into its beginning, so it needs no quiet edges; other clips must
            // begin and end near zero.
            var (peak, edge) = (0, clip.IsLoop ? 0 : Math.Max(Math.Abs((int)samples[0]), Math.Abs((int)samples[^1])));
            foreach (var sample in samples)
                peak = Math.Max(peak, Math.Abs((int)sample));
            // Sound clips give an empty text, which is filtered out, so a failure lists all faulty
            // clips at once.
            return peak is < 1500 or > 30000 || edge > 300 ? $"{clip.Name}: peak {peak}, edge {edge}" : "";
        }).Where(fault => fault.Length > 0).ToArray();
        Assert.That(faults, Is.Empty);
    }

    [Test]
    public void TheMoreItMattersTheLouderItSounds()
    {
        using var stage = new TestStage(content: new ContentFolder(ContentFolder.Locate()));
        string[] names =
        [
            "SFX_Bundle_HarvestSwoop1", "SFX_Bundle_BuildSwoop1", "SFX_ReviveDeadLand", "SFX_Bundle_Match3_Object1", "SFX_LevelComplete_1",
        ];
        // The names stand from the least to the most important, and Unique rules out equals, so
        // the strength must rise with each one.
        Assert.That(names.Select(name => LoudestMoment(stage.Content.Sounds.Get(name))), Is.Ordered.And.Unique);
    }

    /// <summary>The mean strength of the eighth of a second that has the most.</summary>
    private static double LoudestMoment(SoundClip clip) =>
        clip.Samples.ToArray().Chunk(SoundClip.Rate / 4).Max(static moment => moment.Average(static sample => Math.Abs((double)sample)));

    /// <summary>Counts how often the wave rises through nothing in the middle of a note of a tenth of a second.</summary>
    private static int PitchAt(SoundClip clip, float seconds)
    {
        // Starts 0.02 s into the note, after its attack, and covers a fifteenth of a second, so it
        // ends before the fade at 0.09 s. Doubling after the cast keeps the index even and thus on
        // the same channel.
        var samples = clip.Samples.Span.Slice(2 * (int)((seconds + 0.02f) * SoundClip.Rate), 2 * SoundClip.Rate / 15);
        var crossings = 0;
        for (var i = 2; i < samples.Length; i += 2)
            if (samples[i - 2] < 0 && samples[i] >= 0)
                crossings++;
        // Rises in a fifteenth of a second times 15 give hertz: a4 makes 29 or 30 of them, so 435
        // or 450.
        return crossings * 15;
    }
}
