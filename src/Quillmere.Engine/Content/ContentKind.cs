namespace Quillmere.Engine.Content;

/// <summary>The top folders of the content folder; a kind has the name of its folder.</summary>
public enum ContentKind
{
    /// <summary>Objects and screens (XML).</summary>
    Templates,

    /// <summary>Drawings (SVG).</summary>
    Pictures,

    /// <summary>Recipes of sounds and music.</summary>
    Sounds,

    /// <summary>Configuration assets (JSON).</summary>
    Settings,

    /// <summary>Design data (CSV), read as text resources of the same name.</summary>
    Sheets,

    /// <summary>Maps and tile sets of the Tiled editor, read as text resources "Levels/" + name.</summary>
    Levels,

    /// <summary>Tables of the shown texts (CSV), one for each area of the game.</summary>
    Texts,

    /// <summary>Every other text resource, taken as it is.</summary>
    Data,
}
