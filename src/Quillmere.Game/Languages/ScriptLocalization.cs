using Quillmere.Engine;

namespace Quillmere.Languages;

/// <summary>Every shown text by its term.</summary>
public static class ScriptLocalization
{
    /// <summary>The text in the current language. A term that the table lacks is reported and shown itself.</summary>
    public static string Get(string term)
    {
        if (Stage.Current.Content.Texts.Find(term, LanguageSource.languageIndex) is { } text)
            return text;

        Reports.ErrorOnce($"There is no text \"{term}\".");
        return term;
    }
}
