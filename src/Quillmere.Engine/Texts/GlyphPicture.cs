using Quillmere.Engine.Drawing;

namespace Quillmere.Engine.Texts;

/// <summary>A painted glyph and its edges, measured from its place on the baseline as parts of the font size; y points up.</summary>
internal sealed record GlyphPicture(Region Region, float Left, float Bottom, float Right, float Top);
