using System.Numerics;
using Quillmere.Engine.Content;

namespace Quillmere.Engine.Texts;

/// <summary>How letters are painted; lengths are in the text's own units. Those with a name stand in the settings "TextStyles".</summary>
public sealed record TextStyle : INamedContent<TextStyle>
{
    internal const string SettingsName = "TextStyles";

    private const float TopOfLetters = 0.82f;
    private const float FootOfLetters = -0.1f;

    public static TextStyle Plain { get; } = new();

    /// <summary>The size that suits the style; 0 leaves it to the text.</summary>
    public float FontSize { get; init; }

    /// <summary>For long texts: the letters are not bold, unless markup asks for it.</summary>
    public bool IsLight { get; init; }

    public Colour Fill { get; init; } = Colour.White;

    /// <summary>The colour at the foot of each line, when the fill runs from top to bottom.</summary>
    public Colour? FillBottom { get; init; }

    /// <summary>How far the outline reaches beyond the letters' edges; 0 is none.</summary>
    public float Outline { get; init; }

    public Colour OutlineColour { get; init; } = Colour.Black;

    /// <summary>How far the shadow of the outlined letters is moved; y points up.</summary>
    public Vector2 ShadowOffset { get; init; }

    public float ShadowBlur { get; init; }

    /// <summary>Without opacity there is no shadow.</summary>
    public Colour ShadowColour { get; init; } = Colour.Clear;

    public static bool Exists(ContentFolder content, string name) => Named(content)?.ContainsKey(name) ?? false;

    public static TextStyle Get(ContentFolder content, string name)
    {
        if (Named(content)?.GetValueOrDefault(name) is { } style)
            return style;

        Reports.ErrorOnce($"There is no text style \"{name}\".");
        return Plain;
    }

    /// <summary>The fill's colour at a height over the baseline, as a part of the font size.</summary>
    internal Colour FillAt(float height) =>
        FillBottom is { } bottom ? Colour.Lerp(bottom, Fill, (height - FootOfLetters) / (TopOfLetters - FootOfLetters)) : Fill;

    private static Dictionary<string, TextStyle>? Named(ContentFolder content) =>
        content.Asset<Dictionary<string, TextStyle>>(SettingsName);
}
