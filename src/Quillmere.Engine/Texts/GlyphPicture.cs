using Quillmere.Engine.Drawing;
using SkiaSharp;

namespace Quillmere.Engine.Texts;

/// <summary>A painted glyph.</summary>
/// <param name="area">The pixels that it covers, measured from its place on the baseline with y downwards.</param>
internal sealed class GlyphPicture(SKRectI area)
{
    /// <summary>For a space.</summary>
    public static GlyphPicture None { get; } = new(SKRectI.Empty);

    public SKRectI Area => area;

    /// <summary>Where it lies on the atlas.</summary>
    public Region Region { get; set; }
}
