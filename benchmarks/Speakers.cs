using Quillmere.Engine.Content;
using Quillmere.Engine.Testing;

namespace Quillmere.Benchmarks;

/// <summary>As many sounds at once as are ever heard, mixed for a hundredth of a second.</summary>
internal static class Speakers
{
    public static double Milliseconds()
    {
        using var stage = new TestStage();
        stage.Content.Add(ContentKind.Sounds, "tones", "instrument tone\n  sine\n    volume 1 1@9\nsound tone{1 2 3 4 5 6 7 8 9 10 11 12 "
            + "13 14 15 16 17 18 19 20 21 22 23 24}\n  tone : {a3 a4}\n");
        var buffer = new float[2 * 480];
        stage.Sounds.Read(buffer, 48000);
        foreach (var clip in stage.Content.Sounds.GetBundle("tone"))
        {
            _ = clip.Samples;
            stage.Sounds.Play(clip);
        }

        stage.Step();
        return Timing.Fastest(() => stage.Sounds.Read(buffer, 48000), rounds: 500); // before they end
    }
}
