using System.Globalization;
using System.Linq;
using Quillmere.DevTools;
using Quillmere.Devices;
using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Services.Utilities;

namespace Quillmere.Services;

/// <summary>Versions compared, names for new players, and the thanks for gems that were received.</summary>
public static class HWUtils
{
    private const int PlayerNames = 278;
    private const int MaxNameLength = 20;

    private static FPSCounterMB? _fpsCounter;

    public static void CreateFPSCounter() => _fpsCounter = new SceneObject("_harrowick_fps_counter").Add<FPSCounterMB>();

    /// <summary>Such as "59.9"; empty before the counter exists.</summary>
    public static string GetFramesPerSecond() => _fpsCounter.OrNone()?.FramePerSecond ?? "";

    /// <summary>
    /// Negative when the first version is older. A missing field is older than 0, but a single number n stands for n.0; no text at
    /// all is version 1.
    /// </summary>
    public static int CompareAppVersions(string? versionNumberA, string? versionNumberB) =>
        Read(versionNumberA).CompareTo(Read(versionNumberB));

    public static void OpenEmberfoldStorePage()
    {
        Reports.Info("Opening app store page.");
        Device.Current.Open(ServiceSettings.Current.StorePage);
    }

    /// <summary>The name of a dragon and some digits.</summary>
    public static string GenerateRandomPlayerName()
    {
        var name =
            ScriptLocalization.Get($"DragonName/Name_{Globals.RandomInt(0, PlayerNames - 1)}").Replace("\"", "", StringComparison.Ordinal);
        name += Guid.NewGuid().ToString()[..8];
        return name.Length > MaxNameLength ? name[..MaxNameLength] : name;
    }

    /// <summary>Tells the player of gems received. A pass that pays daily then opens the first day's.</summary>
    public static void ShowGemsAwardedPopup(int gemAmount, int coinAmount, int stoneAmount, bool is30DayOffer)
    {
        var body = is30DayOffer ? "Script/GemCredit_Friends_Body" : "Script/GemCredit_Body";
        PopupManager.Show(
            ModalGeneric1ButtonDefinition.Presets.Simple1Button(
                Text("Script/GemCredit_Header"), Text(body), ScriptLocalization.Get("Script/Button_Okay"), obscureScreen: true,
                modalClosedCallback: is30DayOffer ? ShowDailyGems : null, confirmCallback: null),
            PopupAdditionMode.STACK);

        string Text(string term) =>
            CPRConverter.GetNumberByLocalize(string.Format(CultureInfo.InvariantCulture, ScriptLocalization.Get(term), gemAmount));
    }

    internal static void Reset() => _fpsCounter = null;

    private static void ShowDailyGems()
    {
        if (DailyPass.Instance is null)
            return;

        var dialogs = new List<Component_View_ModalCollectDailyGems>();
        Stage.Current.FindAll(dialogs, includeInactive: true); // a closed dialog is switched off
        dialogs.FirstOrDefault()?.Show();
    }

    private static Version Read(string? number)
    {
        var text = string.IsNullOrEmpty(number) ? AppSettings.version : number;
        return Version.Parse(text.Contains('.', StringComparison.Ordinal) ? text : $"{text}.0");
    }
}
