namespace Quillmere.Languages;

public interface ILocalizeDetect
{
    event Action? Onlocalize;

    /// <summary>The English name of the current language.</summary>
    string LanguageId { get; }

    string GetTermTranslation(string term);

    string GetTermTranslationNoneToPR(string term);

    string GetTermTranslationToPRDetectColor(string term);
}
