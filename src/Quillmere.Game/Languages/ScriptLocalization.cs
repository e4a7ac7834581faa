using Quillmere.Engine;
using Quillmere.Engine.Content;

namespace Quillmere.Languages;

/// <summary>Every shown text by its term.</summary>
public static class ScriptLocalization
{
    /// <summary>The text in the current language. A term that the table lacks is reported and leaves an empty text.</summary>
    public static string Get([Names(ContentKind.Texts)] string? term)
    {
        if (string.IsNullOrEmpty(term))
            return "";
        if (Find(term) is { } text)
            return text;

        Reports.ErrorOnce($"There is no text \"{term}\".");
        return "";
    }

    /// <summary>Not shaped for a label: for what leaves the game.</summary>
    public static string GetTyped([Names(ContentKind.Texts)] string term) =>
        Stage.Current.Content.Texts.FindTyped(term, LanguageSource.languageIndex) ?? "";

    /// <summary>The text with a value in place of "{0}".</summary>
    public static string Fill([Names(ContentKind.Texts)] string term, string value) =>
        Get(term).Replace("{0}", value, StringComparison.Ordinal);

    /// <summary>The same where a name may be a term or the text itself: none when it is no term.</summary>
    public static string? Find(string term) => Stage.Current.Content.Texts.Find(term, LanguageSource.languageIndex);
}
