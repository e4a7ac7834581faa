namespace Quillmere.Engine.Sounds.Recipes;

/// <summary>Measures as the ear does: deep tones count less, bright ones more, and a short sound by its loudest moment.</summary>
internal static class Loudness
{
    private const int Rate = SoundClip.Rate;

    /// <summary>The factor that brings a sound to the loudness that all have in common.</summary>
    public static float GainFor(ReadOnlySpan<float> left, ReadOnlySpan<float> right, bool isMusic)
    {
        const float Common = 0.18f;
        const int Moment = Rate / 8;
        var (deep, bright) = (0f, 0f);
        var (sum, loudest) = (0.0, 0.0);
        Span<float> powers = new float[left.Length / Moment + 1];
        for (var i = 0; i < left.Length; i++)
        {
            var sample = (left[i] + right[i]) / 2;
            deep += (sample - deep) * 0.015f; // below about 100 Hz
            bright += (sample - bright) * 0.2f; // above about 1500 Hz
            var heard = sample - deep + (sample - bright) * 0.6f;
            powers[i / Moment] += heard * heard / Moment;
        }

        foreach (var power in powers)
        {
            sum += power;
            loudest = Math.Max(loudest, power);
        }

        var counts = isMusic ? sum / powers.Length : loudest;
        return Common / MathF.Sqrt((float)Math.Max(counts, 1e-12));
    }
}
