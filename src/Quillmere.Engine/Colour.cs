/*
 * Keeps a colour as four floats, reads it from hex text, and blends or multiplies it channel by
 * channel. Parse rests on TryParse and turns its false into an exception. No operation clamps, so
 * values outside 0 to 1 pass through.
 */
using System.Globalization;
using System.Text.Json.Serialization;
using Quillmere.Engine.Storage;

namespace Quillmere.Engine;

/// <summary>Red, green, blue and opacity from 0 to 1, not premultiplied.</summary>
[JsonConverter(typeof(ColourConverter))]
public readonly record struct Colour(float R, float G, float B, float A = 1)
{
    public static readonly Colour White = new(1, 1, 1);
    public static readonly Colour Black = new(0, 0, 0);
    /// <summary>
    /// White without opacity, so a blend from here to White changes only A: halfway is (1, 1, 1,
    /// 0.5).
    /// </summary>
    public static readonly Colour Clear = new(1, 1, 1, 0);

    /// <summary>Reads "#rrggbb", "#rrggbbaa" or the same without "#".</summary>
    public static bool TryParse(ReadOnlySpan<char> text, out Colour colour)
    {
        // A text that can't be read leaves White in the result.
        colour = White;
        if (text.StartsWith("#"))
            text = text[1..];
        if (text.Length is not (6 or 8) || !uint.TryParse(text, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var bits))
            return false;

        // Six digits get an opaque last byte: 7ccb3a becomes 7ccb3aff, whose top byte 7c gives R =
        // 124 / 255.
        if (text.Length == 6)
            bits = (bits << 8) | 0xff;
        colour = new Colour((bits >> 24) / 255f, ((bits >> 16) & 0xff) / 255f, ((bits >> 8) & 0xff) / 255f, (bits & 0xff) / 255f);
        return true;
    }

    public static Colour Parse(ReadOnlySpan<char> text) =>
        TryParse(text, out var colour) ? colour : throw new FormatException($"\"{text}\" is no colour such as #7ccb3a.");

    public static Colour Lerp(Colour from, Colour to, float share) => new(
        from.R + (to.R - from.R) * share,
        from.G + (to.G - from.G) * share,
        from.B + (to.B - from.B) * share,
        from.A + (to.A - from.A) * share);

    public static Colour operator *(Colour a, Colour b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    public Colour WithAlpha(float alpha) => this with { A = alpha };
}
