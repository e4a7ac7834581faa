/*
 * Maps what a text is for to a font size and a finished style. The styles of most roles are built
 * once and shared, while that of a button depends on the colour of its face and is made on first
 * use, then kept in a dictionary.
 */
using System.Numerics;
using Quillmere.Engine.Art;
using Quillmere.Engine.Texts;
using SkiaSharp;

namespace Quillmere.Engine.Widgets;

internal static class TextRoles
{
    public static readonly Colour GreenFace = Colour.Parse("#7ccb3a");

    private static readonly TextStyle _title = Raised("#fffdf2", 7, "#32145c", 7, 3, "#1f0b38", 0.63f) with { FillBottom = Colour.Parse("#ffe9a8") };
    private static readonly TextStyle _number = Raised("#ffffff", 4, "#1f0b38", 4, 2, "#1f0b38", 0.63f);
    private static readonly TextStyle _caption = Raised("#ffffff", 5, "#4a2411", 4, 2, "#2b1206", 0.63f);
    private static readonly TextStyle _heading = new() { Fill = Colour.Parse("#6b3410") };
    private static readonly TextStyle _body = new() { Fill = Colour.Parse("#7a4a24") };
    private static readonly TextStyle _hint = new() { Fill = Colour.Parse("#8a5a30") };
    /// <summary>
    /// Filled by OnButton and keyed by the exact face colour, so each new colour adds an entry that
    /// stays.
    /// </summary>
    private static readonly Dictionary<Colour, TextStyle> _buttons = [];

    /// <summary>
    /// Plain, Caption and Body share the fallback of 40.
    /// </summary>
    public static float SizeOf(TextRole role) => role switch
    {
        TextRole.Title => 76,
        TextRole.Button => 56,
        TextRole.Number => 46,
        TextRole.Heading => 50,
        TextRole.Hint => 34,
        _ => 40,
    };

    /// <param name="role">What the text is for.</param>
    /// <param name="face">The colour of the button on which it stands.</param>
    public static TextStyle StyleOf(TextRole role, Colour face) => role switch
    {
        TextRole.Title => _title,
        TextRole.Button => OnButton(face),
        TextRole.Number => _number,
        TextRole.Caption => _caption,
        TextRole.Heading => _heading,
        TextRole.Body => _body,
        TextRole.Hint => _hint,
        _ => TextStyle.Plain,
    };

    private static TextStyle OnButton(Colour face)
    {
        if (_buttons.TryGetValue(face, out var style))
            return style;

        // Colour channels run from 0 to 1 and the cast cuts off fractions: 0.5 becomes 127. The
        // alpha of the face is dropped. One tone serves as both outline and shadow.
        var line = Painter.Tone(new SKColor((byte)(face.R * 255), (byte)(face.G * 255), (byte)(face.B * 255)), "line");
        return _buttons[face] = Raised("#ffffff", 6, line, 5, 2, line, 0.69f);
    }

    /// <summary>
    /// A positive down puts the shadow below the letters, as y grows upwards; opacity sets the
    /// alpha of the shadow colour.
    /// </summary>
    private static TextStyle Raised(string fill, float outline, string line, float down, float blur, string shadow, float opacity) => new()
    {
        Fill = Colour.Parse(fill),
        Outline = outline,
        OutlineColour = Colour.Parse(line),
        ShadowOffset = new Vector2(0, -down),
        ShadowBlur = blur,
        ShadowColour = Colour.Parse(shadow).WithAlpha(opacity),
    };
}
