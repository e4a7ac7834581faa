using System.Numerics;
using Quillmere.Engine.Drawing;

namespace Quillmere.Engine.Texts;

/// <summary>Shadows lie below all outlines, and outlines below all letters, so that no letter covers its neighbour.</summary>
public sealed partial class TextBlock
{
    /// <summary>Adds the text to what a renderer draws.</summary>
    /// <param name="quads">Where to add it.</param>
    /// <param name="corner">The place of the block's upper left corner, in units of the text.</param>
    /// <param name="pixels">How many pixels of the screen one unit of the text takes: letters are painted for that size.</param>
    /// <param name="scale">How many units of the renderer one unit of the text takes.</param>
    /// <param name="place">Where the renderer's object lies on the screen, in pixels: only letters on whole pixels are quite sharp.</param>
    public void Draw(Quads quads, Vector2 corner, float pixels = 1, float scale = 1, Vector2 place = default)
    {
        var size = FontSize * Fit * pixels;
        var outline = Style.Outline / FontSize;
        var target = new Target(quads, corner, pixels, scale / pixels, place);
        if (Style.ShadowColour.A > 0)
            DrawPart(target with { Corner = corner + Style.ShadowOffset * _fit },
                GlyphSheet.Find(size, outline, Style.ShadowBlur / FontSize), Style.ShadowColour);
        if (outline > 0)
            DrawPart(target, GlyphSheet.Find(size, outline), Style.OutlineColour);
        DrawPart(target, GlyphSheet.Find(size), colour: null);
    }

    private void DrawPart(in Target target, GlyphSheet sheet, Colour? colour)
    {
        var heightOfPixel = 1 / (target.Pixels * FontSize * _fit);
        foreach (ref readonly var line in Lines)
        {
            var baseline = MathF.Round((target.Corner.Y + line.Baseline) * target.Pixels + target.Place.Y) - target.Place.Y;
            foreach (ref var letter in LettersOf(line))
            {
                var picture = sheet.Find(letter.Glyph, (target.Corner.X + letter.Left) * target.Pixels + target.Place.X, out var pixel);
                if (picture.Area.IsEmpty)
                    continue;

                var area = picture.Area;
                var x = pixel - target.Place.X;
                var (left, right) = ((x + area.Left) * target.Unit, (x + area.Right) * target.Unit);
                var (top, bottom) = ((baseline - area.Top) * target.Unit, (baseline - area.Bottom) * target.Unit);
                var own = colour ?? letter.Colour * Tint;
                target.Quads.Add(new Quad(
                    picture.Region,
                    new Vector2(left, top),
                    new Vector2(right, top),
                    new Vector2(right, bottom),
                    new Vector2(left, bottom),
                    own ?? Style.FillAt(-area.Top * heightOfPixel) * Tint,
                    own ?? Style.FillAt(-area.Bottom * heightOfPixel) * Tint));
            }
        }
    }

    /// <param name="Quads">What the renderer draws.</param>
    /// <param name="Corner">The upper left corner of the block, in units of the text.</param>
    /// <param name="Pixels">Pixels to a unit of the text.</param>
    /// <param name="Unit">The size of a pixel in the renderer's units.</param>
    /// <param name="Place">The renderer's object on the screen, in pixels.</param>
    private readonly record struct Target(Quads Quads, Vector2 Corner, float Pixels, float Unit, Vector2 Place);
}
