/*
 * Gives each pair of character and weight one lasting Glyph, so that its face is sought and its
 * width measured once. Find looks in the dictionary first; on a miss, Match runs the function
 * given to the constructor. A failed search is reported and its glyph kept too, with no typeface.
 */
using SkiaSharp;

namespace Quillmere.Engine.Texts;

/// <summary>Finds the font for each character: the game's own faces, then DejaVu Sans, whose Persian forms are complete,
/// then whatever the system has.</summary>
internal sealed class FontChain(Func<int, FontWeight, SKTypeface?> match)
{
    private const string Advice = "Install the font DejaVu Sans (Debian and Ubuntu: fonts-dejavu-core), and Noto Sans CJK for Chinese, "
        + "Japanese and Korean.";

    private readonly Dictionary<int, Glyph> _glyphs = [];

    public static FontChain Shared { get; } = new((letter, weight) => OwnFaces.Match(letter, weight) ?? MatchOnSystem(letter, weight));

    public Glyph Find(int character, FontWeight weight)
    {
        // The lowest bit is the weight: 'A' (65) in bold gives 131.
        var key = (character << 1) | (int)weight;
        // Count is read before the entry is added, so numbers run from 0 without gaps; GlyphSheet
        // indexes its pictures by them.
        if (!_glyphs.TryGetValue(key, out var glyph))
            _glyphs.Add(key, glyph = new Glyph(_glyphs.Count, character, Match(character, weight)));
        return glyph;
    }

    private SKTypeface? Match(int character, FontWeight weight)
    {
        var typeface = match(character, weight);
        // If even '0' finds no face, fonts are lacking altogether, not just this character.
        if (typeface is null)
            Reports.ErrorOnce(match('0', weight) is null
                ? $"This system has no font that texts can be drawn with. {Advice}"
                : $"No font of this system has the character U+{character:X4}. {Advice}");
        return typeface;
    }

    private static SKTypeface? MatchOnSystem(int character, FontWeight weight)
    {
        var style = weight == FontWeight.Bold ? SKFontStyle.Bold : SKFontStyle.Normal;
        using var font = new SKFont(SKFontManager.Default.MatchFamily("DejaVu Sans", style));
        return font.ContainsGlyph(character) ? font.Typeface : SKFontManager.Default.MatchCharacter(null, style, null, character);
    }
}
