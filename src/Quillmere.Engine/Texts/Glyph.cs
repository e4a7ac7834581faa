using SkiaSharp;

namespace Quillmere.Engine.Texts;

/// <summary>A character as the first font that has it draws it; without a font, an empty box.</summary>
internal sealed class Glyph
{
    private const float MeasuringSize = 1000;

    private readonly SKTypeface? _typeface;
    private readonly ushort _index;

    public Glyph(int number, int character, SKTypeface? typeface)
    {
        Number = number;
        _typeface = typeface;
        if (typeface is null)
        {
            Advance = 0.6f;
            return;
        }

        using var font = MakeFont(MeasuringSize);
        _index = font.GetGlyph(character);
        Advance = font.GetGlyphWidths([_index])[0] / MeasuringSize;
    }

    /// <summary>Counts the glyphs in use, from 0.</summary>
    public int Number { get; }

    /// <summary>The step to the next letter, as a part of the font size.</summary>
    public float Advance { get; }

    /// <summary>The shape with y downwards from the baseline, or none for a space.</summary>
    public SKPath? MakePath(float size)
    {
        if (_typeface is not null)
        {
            using var font = MakeFont(size);
            return font.GetGlyphPath(_index);
        }

        using var box = new SKPathBuilder { FillType = SKPathFillType.EvenOdd };
        box.AddRect(new SKRect(0.05f * size, -0.73f * size, 0.55f * size, 0));
        box.AddRect(new SKRect(0.12f * size, -0.66f * size, 0.48f * size, -0.07f * size));
        return box.Detach();
    }

    private SKFont MakeFont(float size) => new(_typeface, size) { Hinting = SKFontHinting.None, Subpixel = true, LinearMetrics = true };
}
