using Quillmere.Flow;
using Quillmere.Languages;

namespace Quillmere.Levels;

/// <summary>Scores and filled-in texts of the world map.</summary>
internal static class MapTexts
{
    public static string Grouped(int number) => CPRConverter.GetNumberByLocalize(Globals.FormatWithCommas(number));

    public static string Fill(string term, string placeholder, string value) =>
        ScriptLocalization.Get(term).Replace(placeholder, value, StringComparison.Ordinal);
}
