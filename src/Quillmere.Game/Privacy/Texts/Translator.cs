using System.Globalization;
using System.Linq;
using System.Text.Json.Nodes;
using Quillmere.Devices;
using Quillmere.Engine;
using Quillmere.Engine.Storage;
using Quillmere.Services.Logging;

namespace Quillmere.Privacy;

/// <summary>
/// The texts of the data-policy dialogs in one language, apart from those of the game: they follow the system's language.
/// A table reads its texts from "Phrases_" and the name of its class.
/// </summary>
public abstract class Translator
{
    protected readonly Dictionary<string, string> phraseMap;

    private static Translator? _instance;

    protected Translator(SupportedLanguage language, bool needsCustomFont = false)
    {
        (Language, NeedsCustomFont) = (language, needsCustomFont);
        phraseMap = Json.Read<Dictionary<string, string>>(Stage.Current.Content.Text($"Phrases_{GetType().Name}")) ?? [];
    }

    public static Translator Instance => _instance ??= new EN();

    public SupportedLanguage Language { get; }

    /// <summary>The game's own type faces lack its script; labels find it in those of the system.</summary>
    public bool NeedsCustomFont { get; }

    private static LogWriter Log => HWLogger.GetLogWriter(typeof(Translator));

    public static void SwitchTranslationViaSystemLanguage() => SwitchTranslationViaSystemLanguageString(Device.Current.LanguageName);

    /// <summary>A language without a table gets English; a name that is no language's changes nothing.</summary>
    public static void SwitchTranslationViaSystemLanguageString(string name)
    {
        if (SupportedLanguagePrototype.Named(name) is { } language)
            SwitchTranslation(language);
    }

    public static void SwitchTranslation(SupportedLanguage language)
    {
        if (_instance?.Language == language)
            return;

        _instance = SupportedLanguagePrototype.CreateTranslator(language);
        Log.Debug($"Switching to language: {language}");
    }

    /// <summary>A missing key shows itself in braces.</summary>
    public string GetPhrase(string key, params object[] parameters)
    {
        if (!phraseMap.TryGetValue(key, out var text))
            return parameters.Length == 0 ? $"{{{key}}}" : $"{{{key} with ARGS {string.Join(", ", parameters)}}}";
        return parameters.Length == 0 ? text : string.Format(CultureInfo.InvariantCulture, text, parameters);
    }

    /// <summary>Takes the texts of a server's document into this table, even where the document makes another one the shared one.</summary>
    public void SetTranslationsFromJSON(string jsonText)
    {
        var texts = Json.Read<Dictionary<string, string>>(JsonNode.Parse(jsonText)?["languageText"]?.ToString()) ?? [];
        if (texts.Remove("language", out var name) && SupportedLanguagePrototype.Named(name) != Language)
            SwitchTranslationViaSystemLanguageString(name);
        foreach (var key in texts.Keys.Where(key => !phraseMap.ContainsKey(key)))
            Log.Warning($"Key is not exists in translation: {key}");
        foreach (var key in texts.Keys.Where(phraseMap.ContainsKey))
            phraseMap[key] = texts[key];
    }

    internal static void Reset() => _instance = null;
}

public sealed class EN() : Translator(SupportedLanguage.EN);

public sealed class DE() : Translator(SupportedLanguage.DE);

public sealed class ES() : Translator(SupportedLanguage.ES);

public sealed class FR() : Translator(SupportedLanguage.FR);

public sealed class IT() : Translator(SupportedLanguage.IT);

public sealed class JP() : Translator(SupportedLanguage.JP, needsCustomFont: true);

public sealed class KR() : Translator(SupportedLanguage.KR, needsCustomFont: true);

public sealed class RU() : Translator(SupportedLanguage.RU, needsCustomFont: true);

public sealed class CH() : Translator(SupportedLanguage.CH, needsCustomFont: true);

/// <summary>No system language leads here.</summary>
public sealed class CH_TW() : Translator(SupportedLanguage.CH, needsCustomFont: true);
