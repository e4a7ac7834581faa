/*
 * Holds the range from which a ParticleSystem draws values such as life and speed. TryParse does
 * the reading and Parse turns its false into an exception, while a plain float converts to a range
 * with equal ends.
 */
using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace Quillmere.Engine.Particles;

/// <summary>A number that is drawn anew for each particle, written as "2" or "1 to 3".</summary>
public readonly record struct Between(float Low, float High) : IParsable<Between>
{
    public static implicit operator Between(float value) => new(value, value);

    public static Between operator *(Between range, float factor) => new(range.Low * factor, range.High * factor);

    /// <summary>
    /// NextSingle stays below 1: for "1 to 3", a 0.25 gives 1 + 2 * 0.25 = 1.5.
    /// </summary>
    public float Draw(Random random) => Low + (High - Low) * random.NextSingle();

    public static Between Parse(string s, IFormatProvider? provider) =>
        TryParse(s, provider, out var range) ? range : throw new FormatException($"\"{s}\" should be a number or \"1 to 3\".");

    public static bool TryParse([NotNullWhen(true)] string? s, IFormatProvider? provider, out Between result)
    {
        // A lone "2" gives one part, which is both parts[0] and parts[^1], so both ends become 2.
        var parts = (s ?? "").Split(" to ");
        result = default;
        if (parts.Length > 2 || !TryRead(parts[0], out var low) || !TryRead(parts[^1], out var high))
            return false;

        result = new Between(low, high);
        return true;

        static bool TryRead(string text, out float value) =>
            float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out value);
    }
}
