namespace Quillmere.Engine.Texts;

/// <summary>One character of a text with what its markup says, the tags themselves taken out.</summary>
internal struct Letter
{
    public int Character;
    public Glyph Glyph;

    /// <summary>Where the character stands in the text.</summary>
    public int Source;

    /// <summary>The step to the next letter, letter spacing included.</summary>
    public float Width;

    /// <summary>From the left edge of the block.</summary>
    public float Left;

    /// <summary>The colour given by a tag, in place of the style's.</summary>
    public Colour? Colour;

    public string? Link;

    public readonly bool IsSpace => Character == ' ';

    public readonly bool IsLineEnd => Character == '\n';

    /// <summary>Letters of the Arabic script; digits stand as high as Latin ones and don't count.</summary>
    public readonly bool IsPersian =>
        Character is (>= 0x620 and < 0x660) or (>= 0x66E and < 0x6F0) or (>= 0xFB50 and < 0xFE00) or (>= 0xFE70 and < 0xFEFF);

    /// <summary>Chinese and Japanese have no spaces: a line may break at every such character.</summary>
    public readonly bool IsIdeograph => Character is >= 0x3040 and < 0xA000 or >= 0xF900 and < 0xFB00 or >= 0x20000 and < 0x32000;
}
