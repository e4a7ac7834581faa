using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace Quillmere.Engine.Motion;

/// <summary>
/// A line through values at certain times, written as "0 1@0.2 0": from 0 to 1 at 0.2, then to 0 at the end.
/// Without a time the first value lies at 0, the last at 1 and all others evenly between their neighbours.
/// </summary>
public sealed class Curve : IParsable<Curve>
{
    public static readonly Curve One = new(new Keys<float>((0, 1)));

    private readonly Keys<float> _keys;

    private Curve(Keys<float> keys) => _keys = keys;

    public float End => _keys.End;

    public float At(float time)
    {
        var (from, to, share) = _keys.Around(time);
        return from + (to - from) * share;
    }

    public static Curve Parse(string s, IFormatProvider? provider) =>
        TryParse(s, provider, out var curve) ? curve : throw new FormatException($"\"{s}\" is no line of values such as \"0 1@0.2 0\".");

    public static bool TryParse([NotNullWhen(true)] string? s, IFormatProvider? provider, [MaybeNullWhen(false)] out Curve result)
    {
        var keys = Keys<float>.Read(s,
            static (text, out value) => float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out value));
        result = keys is null ? null : new Curve(keys);
        return result is not null;
    }
}
