using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace Quillmere.Engine.Widgets;

/// <summary>
/// Where one edge of a widget is anchored: a share of the way across the target, and units from there. As text "100%-24", "50%" or "48".
/// </summary>
/// <param name="Share">0 at the target's left, lower or start edge, 1 at the edge across from it.</param>
/// <param name="Units">Added to that, in the direction in which the share grows.</param>
/// <param name="Target">Another object than that of <see cref="Widget.AnchorTo"/>.</param>
public readonly record struct Edge(float Share, float Units = 0, SceneObject? Target = null) : IParsable<Edge>
{
    public static Edge Parse(string text) =>
        TryParse(text, null, out var edge) ? edge : throw new FormatException($"\"{text}\" is no edge such as 100%-24.");

    static Edge IParsable<Edge>.Parse(string s, IFormatProvider? provider) => Parse(s);

    public static bool TryParse([NotNullWhen(true)] string? s, IFormatProvider? provider, out Edge result)
    {
        result = default;
        var text = s.AsSpan().Trim();
        var percent = text.IndexOf('%');
        var share = 0f;
        if (percent == 0 || (percent > 0 && !Read(text[..percent], out share)))
            return false;

        var rest = text[(percent + 1)..].Trim();
        var units = 0f;
        if (rest.Length > 0 ? !Read(rest, out units) : percent < 0)
            return false;

        result = new Edge(share / 100, units);
        return true;

        static bool Read(ReadOnlySpan<char> number, out float value)
        {
            var isMinus = number[0] == '-';
            var read = float.TryParse(number[0] is '-' or '+' ? number[1..] : number, NumberStyles.Float,
                CultureInfo.InvariantCulture, out value);
            value = isMinus ? -value : value;
            return read;
        }
    }
}
