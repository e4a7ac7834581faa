using Quillmere.Engine;
using Quillmere.Languages;

namespace Quillmere.Interface;

/// <summary>Lets the player pick a language.</summary>
public sealed partial class Modal_LanguageSelector : Localized
{
    /// <summary>The codes by which servers know the language slots.</summary>
    public static IReadOnlyDictionary<int, string> LocalizedLanguageIndexToCode { get; } = new Dictionary<int, string>
    {
        [2] = "en",
        [16] = "frs",
        [6] = "es",
        [5] = "de",
        [14] = "nl",
        [4] = "frc",
        [11] = "it",
        [9] = "pt-BR",
        [10] = "ru",
        [15] = "tr",
        [12] = "zh-CN",
        [13] = "zh-TW",
        [7] = "ja",
        [8] = "ko",
        [17] = "Ar",
    };

    [Pending]
    public void Event_LanguageSelected(LanguageSelectorItem row) => _ = row;
}
