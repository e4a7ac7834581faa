using Quillmere.Engine.Drawing;
using SkiaSharp;

namespace Quillmere.Engine.Texts;

/// <summary>White pictures of glyphs, all of one size and one part of a style: the fill, the outlined shape or its shadow.
/// Each is painted when it is first needed.</summary>
internal sealed class GlyphSheet
{
    private static readonly Dictionary<(int Quarters, float Outline, float Blur), GlyphSheet> _sheets = [];

    private readonly float _size;
    private readonly float _outline;
    private readonly float _blur;
    private GlyphPicture?[] _pictures = new GlyphPicture[64];

    private GlyphSheet(float size, float outline, float blur) => (_size, _outline, _blur) = (size, outline * size, blur * size);

    /// <param name="size">The font size in pixels of the screen; quarters of them count.</param>
    /// <param name="outline">How far it reaches beyond the edges, as a part of the font size.</param>
    /// <param name="blur">As a part of the font size.</param>
    public static GlyphSheet Find(float size, float outline = 0, float blur = 0)
    {
        var key = (Math.Clamp((int)MathF.Round(size * 4), 16, 2048), outline, blur);
        if (!_sheets.TryGetValue(key, out var sheet))
            _sheets.Add(key, sheet = new GlyphSheet(key.Item1 / 4f, outline, blur));
        return sheet;
    }

    /// <summary>For another size of the screen nearly every text is painted anew.</summary>
    public static void ForgetAll()
    {
        Forget(static _ => true);
        _sheets.Clear();
        Atlas.Shared.TellChange();
    }

    /// <summary>Frees the room of some glyphs on the atlas. What is still shown is painted again once the atlas tells of a change.</summary>
    public static void Forget(Predicate<GlyphPicture> which)
    {
        foreach (var sheet in _sheets.Values)
        {
            foreach (ref var picture in sheet._pictures.AsSpan())
            {
                if (picture is null || picture.Area.IsEmpty || !which(picture))
                    continue;

                Atlas.Shared.Free(picture.Region);
                picture = null;
            }
        }
    }

    /// <summary>The picture of a glyph for a place on the screen, which need not be a whole pixel: there are pictures for each
    /// quarter, so that letters keep their distances and sharp edges. A blurred shape can do without.</summary>
    /// <param name="glyph">What to show.</param>
    /// <param name="x">Where it begins, in pixels.</param>
    /// <param name="pixel">The whole pixel from which the picture's area is measured.</param>
    public GlyphPicture Find(Glyph glyph, float x, out int pixel)
    {
        var quarters = _blur > 0 ? (int)MathF.Round(x) * 4 : (int)MathF.Round(x * 4);
        pixel = quarters >> 2;
        var index = glyph.Number * 4 + (quarters & 3);
        if (index >= _pictures.Length)
            Array.Resize(ref _pictures, Math.Max(index + 1, _pictures.Length * 2));
        return _pictures[index] ??= Paint(glyph, (quarters & 3) / 4f);
    }

    private GlyphPicture Paint(Glyph glyph, float shift)
    {
        using var path = glyph.MakePath(_size);
        if (path is null || path.IsEmpty)
            return GlyphPicture.None;

        // A free pixel all around, since the screen mixes neighbouring pixels.
        var edge = _outline + 3 * _blur + 1;
        var box = path.Bounds;
        box.Offset(shift, 0);
        box.Inflate(edge, edge);
        var area = SKRectI.Ceiling(box, outwards: true);

        using SKBitmap pixels = new(area.Width, area.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        using SKCanvas canvas = new(pixels);
        using SKPaint paint = new() { Color = SKColors.White, IsAntialias = true, StrokeJoin = SKStrokeJoin.Round };
        if (_outline > 0)
        {
            paint.Style = SKPaintStyle.StrokeAndFill;
            paint.StrokeWidth = 2 * _outline;
        }

        if (_blur > 0)
            paint.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, _blur);

        canvas.Clear();
        canvas.Translate(shift - area.Left, -area.Top);
        canvas.DrawPath(path, paint);
        canvas.Flush();

        var picture = new GlyphPicture(area);
        picture.Region = Atlas.Shared.Add(pixels, picture);
        return picture;
    }
}
