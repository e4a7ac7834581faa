/*
 * Reads a burst's count and time from text; ParticleSystem throws that many particles in the frame
 * whose span contains the time.
 */
using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace Quillmere.Engine.Particles;

/// <summary>Many particles at once, written as "12" for the start or "12@0.5" for half a second after it.</summary>
public readonly record struct Burst(int Count, float Time) : IParsable<Burst>
{
    public static Burst Parse(string s, IFormatProvider? provider) =>
        TryParse(s, provider, out var burst)
            ? burst
            : throw new FormatException($"\"{s}\" should be a count such as \"12\" or \"12@0.5\".");

    public static bool TryParse([NotNullWhen(true)] string? s, IFormatProvider? provider, out Burst result)
    {
        var parts = (s ?? "").Split('@');
        var time = 0f;
        // NumberStyles.None takes digits alone, so "-3" fails. Without an "@" the time stays 0.
        var isRight = int.TryParse(parts[0], NumberStyles.None, CultureInfo.InvariantCulture, out var count)
            && (parts.Length == 1
                || parts.Length == 2 && float.TryParse(parts[1], NumberStyles.Float, CultureInfo.InvariantCulture, out time));
        // Filled even on failure, so go by the returned bool: "12@x" leaves a count of 12.
        result = new Burst(count, time);
        return isRight;
    }
}
