using Quillmere.Engine.Drawing;
using SkiaSharp;

namespace Quillmere.Engine.Texts;

/// <summary>A painted glyph.</summary>
/// <param name="Region">Where it lies on the atlas.</param>
/// <param name="Area">The pixels that it covers, measured from its place on the baseline with y downwards.</param>
internal sealed record GlyphPicture(Region Region, SKRectI Area)
{
    /// <summary>For a space.</summary>
    public static GlyphPicture None { get; } = new(default, SKRectI.Empty);
}
