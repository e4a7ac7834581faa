using System.Linq;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Engine.Content;
using Quillmere.Engine.Storage;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;

namespace Quillmere.Languages;

/// <summary>Switches the game to the language that the player picks, and remembers it.</summary>
public static class LanguageManager
{
    public const string k_defaultLanguageShownInDropdown = "...";
    private const string CodeKey = "CurrentLangaugeCode";
    private const string SlotKey = "IndexLanguageCurrent";

    /// <summary>Each language under its own name, in the form that labels draw.</summary>
    public static OrderedDictionary<string, string> LocalizedLanguageNameToCode { get; } = new()
    {
        ["English"] = "en",
        ["Español"] = "es",
        ["Deutsch"] = "de",
        ["Dutch"] = "nl",
        ["Français"] = "fr",
        ["Italiano"] = "it",
        ["Português"] = "pt-BR",
        ["Русский"] = "ru",
        ["Türkçe"] = "tr",
        ["中文"] = "zh-CN",
        ["繁體中文"] = "zh-TW",
        ["日本語"] = "ja",
        ["한국어"] = "ko",
        ["\uFBFD\uFEB3\uFEAD\uFE8E\uFED3"] = "frs",
        ["\uFE94\uFBFF\uFE91\uFEAE\uFECC\uFEDF\uFE8D"] = "Ar",
    };

    public static IReadOnlyList<string> LanguageCodesThatSupportRichLabel { get; } = ["en", "de", "fr", "es", "it", "pt-BR"];

    /// <summary>Setting a code that no language has is reported and changes nothing.</summary>
    public static string CurrentLangaugeCode
    {
        get => Language.All[LanguageSource.languageIndex].Code;
        set
        {
            if (SlotOf(value) is >= 0 and var slot)
                LanguageSource.languageIndex = slot;
            else
                ErrorSink.Report($"There is no language with the code {value}.");
        }
    }

    public static bool CurrentLanguageIsEnglish => LanguageSource.languageIndex == Language.English;

    public static bool CurrentLanguageSupportsRichLabel() => LanguageSupportsRichLabel(CurrentLangaugeCode);

    public static bool LanguageSupportsRichLabel(string languageCode) => LanguageCodesThatSupportRichLabel.Contains(languageCode);

    /// <summary>The language's own name for itself; its code when the player can't choose it.</summary>
    public static string GetCurrentLanguageName()
    {
        var code = CurrentLangaugeCode;
        foreach (var (name, itsCode) in LocalizedLanguageNameToCode)
            if (itsCode == code)
                return name;

        ErrorSink.Report($"Could not find current language in LocalizedLanguageNameToCode dictionary for language code: {code}");
        return code;
    }

    /// <summary>The slot of the language of that English name, or -1.</summary>
    public static int GetLanguageIndex(string language) => Language.SlotOf(language);

    /// <summary>Begins in the language of the last time, the first time in Persian. Comes before the first text is shown.</summary>
    public static void Initialize()
    {
        Stage.Current.Widgets.Shape = PlayerText.Shape;
        var stored = Preferences.Current.GetInt(SlotKey, Language.Persian);
        LanguageSource.languageIndex = stored >= 0 && stored < Language.All.Count ? stored : Language.Persian;
        Remember();
        Preferences.Current.Save();
    }

    /// <summary>The English text of a term, which names breeds and chains whatever language is shown.</summary>
    public static string GetEnglish(string? localizationKey)
    {
        if (string.IsNullOrEmpty(localizationKey))
            return "";
        if (Stage.Current.Content.Texts.Find(localizationKey, Language.English) is { } text)
            return text;

        ErrorSink.Report($"Localization KEY NOT FOUND: {localizationKey}");
        return "KEY NOT FOUND";
    }

    /// <summary>Takes a name of <see cref="LocalizedLanguageNameToCode"/>; every live text changes at once.</summary>
    public static void PlayerSelectedNewLanguage(string chosenLanguageWithLocalizedName)
    {
        if (chosenLanguageWithLocalizedName == k_defaultLanguageShownInDropdown)
            return;

        var name = chosenLanguageWithLocalizedName.Replace("\r", "", StringComparison.Ordinal); // lists made from lines of text deliver it
        if (!LocalizedLanguageNameToCode.TryGetValue(name, out var code))
        {
            ErrorSink.Report($"Player was able to choose language: {name} but it isn't in the LocalizedLanguageNameToCode "
                + "dictionary in LanguageManager.");
            return;
        }

        if (code == CurrentLangaugeCode && code == Preferences.Current.GetText(CodeKey)) // it may be spoken for this run only
            return;

        Reports.Info($"____text={code}   chosenLanguageWithLocalizedName={name}");
        CurrentLangaugeCode = code;
        Remember();
        Preferences.Current.Save();
        ChangeDigits();
        LocalizeAll();
        Globals.LogEngineMessage($"Language changed to: {name} ({code})");
    }

    private static void Remember()
    {
        Preferences.Current.SetText(CodeKey, CurrentLangaugeCode);
        Preferences.Current.SetInt(SlotKey, LanguageSource.languageIndex);
    }

    private static int SlotOf(string code) => Language.All.Select(language => language.Code).ToList().LastIndexOf(code);

    /// <summary>Counts and prices are written once and stand until they change, also on what is hidden.</summary>
    private static void ChangeDigits()
    {
        var labels = new List<Label>();
        Stage.Current.FindAll(labels, includeInactive: true);
        foreach (var label in labels.Where(static label => label.HasMarkup && !label.Text.Any(char.IsLetter)))
            label.Text = CPRConverter.GetDetectNumberByLocalize(label.Text);
    }

    private static void LocalizeAll()
    {
        var texts = new List<ILocalized>();
        Stage.Current.FindAll(texts);
        foreach (var text in texts)
        {
            try
            {
                text.OnLocalize(Force: true);
            }
            catch (Exception exception)
            {
                Reports.Error($"{text} could not change its language.", exception);
            }
        }
    }
}
