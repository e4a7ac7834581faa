/*
 * Gives a language's own name for display; NONE, EN and any value without an arm of its own fall
 * through to "English".
 */
namespace Quillmere.Services.Utilities;

public static class LanguageExtensions
{
    /// <summary>What the language calls itself.</summary>
    public static string GetName(this Language lang) => lang switch
    {
        Language.DE => "Deutsch",
        Language.ES => "Español",
        Language.FR => "Français",
        Language.IT => "Italiano",
        Language.PT_BR => "Português (BR)",
        Language.RU => "русский язык",
        Language.TR => "Türkçe",
        _ => "English",
    };
}
