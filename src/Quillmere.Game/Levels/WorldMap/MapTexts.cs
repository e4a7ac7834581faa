using Quillmere.Languages;

namespace Quillmere.Levels;

/// <summary>Filled-in texts of the world map.</summary>
internal static class MapTexts
{
    public static string Fill(string term, string placeholder, string value) =>
        ScriptLocalization.Get(term).Replace(placeholder, value, StringComparison.Ordinal);
}
