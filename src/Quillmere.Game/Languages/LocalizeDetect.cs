namespace Quillmere.Languages;

/// <summary>What follows from the player's language and region.</summary>
public sealed class LocalizeDetect
{
    /// <summary>Whether the current language is written from right to left.</summary>
    public static bool IsRight2Left => LanguageSource.languageIndex is LanguageSource.Persian or LanguageSource.Arabic;
}
