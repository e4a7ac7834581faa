using Quillmere.Engine;

namespace Quillmere.Privacy;

/// <summary>The texts of the data-policy dialogs, apart from those of the game.</summary>
public static class Translator
{
    [Pending]
    public static void SwitchTranslationViaSystemLanguage() { }
}
