using System.IO;
using System.Linq;
using SkiaSharp;

namespace Quillmere.Engine.Texts;

/// <summary>The type faces that the build puts beside the program. A build without npm has none.</summary>
public static class OwnFaces
{
    private static readonly SKFont[] _regular = Load(FontWeight.Regular);
    private static readonly SKFont[] _bold = Load(FontWeight.Bold);

    /// <summary>The first of them that has the character, or none.</summary>
    public static SKTypeface? Match(int character, FontWeight weight) =>
        (weight == FontWeight.Bold ? _bold : _regular).FirstOrDefault(font => font.ContainsGlyph(character))?.Typeface;

    private static SKFont[] Load(FontWeight weight) =>
    [
        .. new[] { $"Latin-{weight}.ttf", $"Persian-{weight}.ttf" }
            .Select(file => SKTypeface.FromFile(Path.Combine(AppContext.BaseDirectory, "fonts", file)))
            .OfType<SKTypeface>()
            .Select(typeface => new SKFont(typeface)),
    ];
}
