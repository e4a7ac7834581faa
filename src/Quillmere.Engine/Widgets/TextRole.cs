namespace Quillmere.Engine.Widgets;

/// <summary>What a text is for decides its size, colour, outline and shadow.</summary>
public enum TextRole
{
    /// <summary>White letters without outline.</summary>
    Plain,

    /// <summary>On a ribbon.</summary>
    Title,

    /// <summary>On a button; the outline has the tone of its face.</summary>
    Button,

    /// <summary>On dark enamel.</summary>
    Number,

    /// <summary>Over the board or the map.</summary>
    Caption,

    /// <summary>On parchment.</summary>
    Heading,

    /// <summary>On parchment, also speech.</summary>
    Body,

    /// <summary>On parchment.</summary>
    Hint,
}
