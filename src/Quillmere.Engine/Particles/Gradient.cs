/*
 * Turns a particle's age, given as a share of its life, into a colour by blending the two keys
 * around it. ParticleSystem multiplies the result with the colour that the particle drew at its
 * start.
 */
using System.Diagnostics.CodeAnalysis;
using Quillmere.Engine.Motion;

namespace Quillmere.Engine.Particles;

/// <summary>Colours that run into each other, written like a <see cref="Curve"/>: "#ffffff00 #ffffff@0.1 #ffe06600".</summary>
public sealed class Gradient : IParsable<Gradient>
{
    /// <summary>
    /// The default of ColourOverLife, so many systems share this one instance.
    /// </summary>
    public static readonly Gradient White = new(new Keys<Colour>((0, Colour.White)));

    private readonly Keys<Colour> _keys;

    private Gradient(Keys<Colour> keys) => _keys = keys;

    public Colour At(float time)
    {
        var (from, to, share) = _keys.Around(time);
        return Colour.Lerp(from, to, share);
    }

    public static Gradient Parse(string s, IFormatProvider? provider) =>
        TryParse(s, provider, out var gradient)
            ? gradient
            : throw new FormatException($"\"{s}\" are no colours such as \"#ffffff #ffe06600\".");

    public static bool TryParse([NotNullWhen(true)] string? s, IFormatProvider? provider, [MaybeNullWhen(false)] out Gradient result)
    {
        // A null from Read means that the text was refused: it becomes false here and a
        // FormatException in Parse.
        var keys = Keys<Colour>.Read(s, static (text, out value) => Colour.TryParse(text, out value));
        result = keys is null ? null : new Gradient(keys);
        return result is not null;
    }
}
