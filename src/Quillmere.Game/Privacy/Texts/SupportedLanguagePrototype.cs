/*
 * Links the languages of the privacy dialogs with their tables of texts. Translator asks Named for
 * the language that belongs to a system name, then CreateTranslator for its table.
 */
using System.Globalization;

namespace Quillmere.Privacy;

/// <summary>
/// The numbers aren't in the order written here, so ToIntArray, which follows the values, gives 10,
/// 14, 15, 21, 22, 23, 30, 34, 40.
/// </summary>
public enum SupportedLanguage { EN = 10, DE = 15, ES = 34, FR = 14, IT = 21, CH = 40, JP = 22, KR = 23, RU = 30 }

/// <summary>
/// In Named, "ChineseTraditional" gives EN and other names that start with "Chinese" give CH;
/// "Dutch", a known culture without a table, gives EN.
/// </summary>
public static class SupportedLanguagePrototype
{
    /// <summary>
    /// Makes a new table at each call, so texts that a server's document put into an earlier one
    /// aren't carried over. An undefined number gives null.
    /// </summary>
    public static Translator? CreateTranslator(SupportedLanguage language) => language switch
    {
        SupportedLanguage.EN => new EN(),
        SupportedLanguage.DE => new DE(),
        SupportedLanguage.ES => new ES(),
        SupportedLanguage.FR => new FR(),
        SupportedLanguage.IT => new IT(),
        SupportedLanguage.CH => new CH(),
        SupportedLanguage.JP => new JP(),
        SupportedLanguage.KR => new KR(),
        SupportedLanguage.RU => new RU(),
        _ => null,
    };

    public static int[] ToIntArray() => Array.ConvertAll(Enum.GetValues<SupportedLanguage>(), static language => (int)language);

    /// <summary>The table for a language by its English name; none when the system knows no such language.</summary>
    internal static SupportedLanguage? Named(string name) => name switch
    {
        "German" => SupportedLanguage.DE,
        "Spanish" => SupportedLanguage.ES,
        "French" => SupportedLanguage.FR,
        "Italian" => SupportedLanguage.IT,
        "Japanese" => SupportedLanguage.JP,
        "Korean" => SupportedLanguage.KR,
        "Russian" => SupportedLanguage.RU,
        "English" => SupportedLanguage.EN,
        _ when name.StartsWith("Chinese", StringComparison.Ordinal) =>
            name.Contains("Traditional", StringComparison.Ordinal) ? SupportedLanguage.EN : SupportedLanguage.CH,
        _ when Array.Exists(CultureInfo.GetCultures(CultureTypes.NeutralCultures), culture => culture.EnglishName == name) =>
            SupportedLanguage.EN,
        _ => null,
    };
}
