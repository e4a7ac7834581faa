using Quillmere.Devices;
using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Engine.Storage;
using Quillmere.Interface;
using Quillmere.Market;

namespace Quillmere.Languages;

/// <summary>What follows from the player's language and region: direction, prices, and the ways to pay.</summary>
public sealed class LocalizeDetect : ILocalizeDetect
{
    public const string LANGUAGE_CACH_ID = "LCID";

    private static LocalizeDetect? _instance;

    private LocalizeDetect() { }

    public event Action? Onlocalize;

    public static LocalizeDetect Instance => _instance ??= new LocalizeDetect();

    /// <summary>Whether the current language is written from right to left.</summary>
    public static bool IsRight2Left => LanguageSource.IsRightToLeft(LanguageSource.languageIndex);

    /// <summary>Whether the build shows the prices that all stores share.</summary>
    public static bool IsPR =>
        BuildSettings?.MarketType is not (MarketType.Zarinpal_Web or MarketType.Telegram or MarketType.Zarinpal_Android);

    /// <summary>Whether the player's clock runs on Iranian time, which some ways to pay ask for.</summary>
    public static bool IsMyTimeZone => Device.Current.TimeZoneName is "+0330" or "Iran Standard Time" or "IRST";

    /// <summary>The code by which servers know the current language; English for one that the player can't choose.</summary>
    public static string Language =>
        Modal_LanguageSelector.LocalizedLanguageIndexToCode.GetValueOrDefault(LanguageSource.languageIndex, "en");

    /// <summary>The build's factor on local prices.</summary>
    public static float GetMultiCost => BuildSettings?.GetCostLocalize() ?? 1;

    public int languageIndex => LanguageSource.languageIndex;

    public string LanguageId => Engine.Content.Language.All[languageIndex].Name;

    public string CachLanguage
    {
        get => Preferences.Current.GetText(LANGUAGE_CACH_ID, "FR")!;
        set => Preferences.Current.SetText(LANGUAGE_CACH_ID, value);
    }

    private static CVLBuildManager? BuildSettings => GetAssete<CVLBuildManager>("CVLBuildManager");

    /// <summary>The price of a pack in the currency of the build's store; 0 when it has none.</summary>
    public static float GetCostLocalize(PremiumCurrencyPackDefinition pack) => BuildSettings?.GetInAppPurchaseAttrib(pack)?.ZaribCost ?? 0;

    public static T? GetAssete<T>(string value) where T : class => Stage.Current.Content.Asset<T>(value);

    public void Initialization() => Onlocalize?.Invoke();

    public string GetCurrentLangaugeCode(int index) => Engine.Content.Language.All[index].Code;

    public string GetTermTranslation(string term) => ScriptLocalization.Get(term);

    public string GetTermTranslationNoneToPR(string term) => "";

    public string GetTermTranslationToPRDetectColor(string term) => "";

    internal static void Reset() => _instance = null;
}
