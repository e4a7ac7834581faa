using System.Globalization;
using Quillmere.Engine;
using Quillmere.Engine.Content;
using Quillmere.Market;

namespace Quillmere.Languages;

/// <summary>Every shown text by its term.</summary>
public static class ScriptLocalization
{
    /// <summary>
    /// The text in the current language; a developer may see the term instead. A term that the table lacks is reported and
    /// leaves an empty text.
    /// </summary>
    public static string Get([Names(ContentKind.Texts)] string? term)
    {
        if (string.IsNullOrEmpty(term))
            return "";
        if (Find(term) is { } text)
            return ShopsManager.BuildSettings.ShowLocalizeName ? term : text;

        Reports.ErrorOnce($"There is no text \"{term}\".");
        return "";
    }

    /// <summary>Not shaped for a label: for what leaves the game.</summary>
    public static string GetTyped([Names(ContentKind.Texts)] string term) =>
        Stage.Current.Content.Texts.FindTyped(term, LanguageSource.languageIndex) ?? "";

    /// <summary>The text with the values, as they are, in place of {0}, {1} and so on.</summary>
    public static string Fill([Names(ContentKind.Texts)] string term, params ReadOnlySpan<string> values)
    {
        var text = Get(term);
        for (var i = 0; i < values.Length; i++)
            text = text.Replace($"{{{i}}}", values[i], StringComparison.Ordinal);
        return text;
    }

    /// <summary>The same with all digits of the values as the player writes them.</summary>
    public static string Format([Names(ContentKind.Texts)] string term, params object[] values) => Fill(term, Array.ConvertAll(values,
        static value => CPRConverter.GetNumberByLocalize(Convert.ToString(value, CultureInfo.InvariantCulture) ?? "")));

    /// <summary>The same where a name may be a term or the text itself: none when it is no term.</summary>
    public static string? Find(string term) => Stage.Current.Content.Texts.Find(term, LanguageSource.languageIndex);
}
