using Quillmere.Engine.Drawing;
using SkiaSharp;

namespace Quillmere.Engine.Texts;

/// <summary>White pictures of glyphs, all of one size and one part of a style: the fill, the outlined shape or its shadow.
/// Each is painted when it is first needed.</summary>
internal sealed class GlyphSheet
{
    private static readonly Dictionary<(int Pixels, float Outline, float Blur), GlyphSheet> _sheets = [];

    private readonly int _pixels;
    private readonly float _outline;
    private readonly float _blur;
    private readonly List<GlyphPicture?> _pictures = [];
    private readonly List<bool> _painted = [];

    private GlyphSheet(int pixels, float outline, float blur) => (_pixels, _outline, _blur) = (pixels, outline, blur);

    /// <param name="pixels">The font size on the screen.</param>
    /// <param name="outline">The width of the line along the edges, as a part of the font size.</param>
    /// <param name="blur">As a part of the font size.</param>
    public static GlyphSheet Find(float pixels, float outline = 0, float blur = 0)
    {
        var key = (Math.Clamp((int)MathF.Round(pixels), 4, 512), outline, blur);
        if (!_sheets.TryGetValue(key, out var sheet))
            _sheets.Add(key, sheet = new GlyphSheet(key.Item1, outline, blur));
        return sheet;
    }

    /// <summary>None for a space.</summary>
    public GlyphPicture? Find(Glyph glyph)
    {
        while (_pictures.Count <= glyph.Number)
        {
            _pictures.Add(null);
            _painted.Add(false);
        }

        if (!_painted[glyph.Number])
        {
            _painted[glyph.Number] = true;
            _pictures[glyph.Number] = Paint(glyph);
        }

        return _pictures[glyph.Number];
    }

    private GlyphPicture? Paint(Glyph glyph)
    {
        using var path = glyph.MakePath(_pixels);
        if (path is null || path.IsEmpty)
            return null;

        // A free pixel all around, since the screen mixes neighbouring pixels.
        var edge = _outline * _pixels / 2 + _blur * _pixels * 3 + 1;
        var box = path.Bounds;
        box.Inflate(edge, edge);
        var area = SKRectI.Ceiling(box, outwards: true);

        using SKBitmap pixels = new(area.Width, area.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        using SKCanvas canvas = new(pixels);
        using SKPaint paint = new() { Color = SKColors.White, IsAntialias = true, StrokeJoin = SKStrokeJoin.Round };
        if (_outline > 0)
        {
            paint.Style = SKPaintStyle.StrokeAndFill;
            paint.StrokeWidth = _outline * _pixels;
        }

        if (_blur > 0)
            paint.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, _blur * _pixels);

        canvas.Clear();
        canvas.Translate(-area.Left, -area.Top);
        canvas.DrawPath(path, paint);
        canvas.Flush();

        var size = (float)_pixels;
        return new GlyphPicture(Atlas.Shared.Add(pixels), area.Left / size, -area.Bottom / size, area.Right / size, -area.Top / size);
    }
}
