using Quillmere.Analytics.Vendors;
using Quillmere.Backend.RemoteConfig;
using Quillmere.Behaviours;
using Quillmere.Core;
using Quillmere.Effects;
using Quillmere.Saves;

namespace Quillmere.Interface;

/// <summary>A few words for the player, on one or more pages. The class also knows all tips, and which of them have been read.</summary>
public sealed partial class TomeTip
{
    public string ID = "UNSET";

    /// <summary>The world map shows the tip after this level has been won.</summary>
    public string m_showInWorldMapAfterLevel = "";

    /// <summary>Follows the pages; one without a header of its own keeps the last.</summary>
    public string m_locKey_header = "";

    public string m_cinematicsID = "";
    public int NumSteps = 1;

    /// <summary>Whoever reads it to the end has won the level.</summary>
    public bool AutoWin;

    public bool OnlyOnce;

    /// <summary>What tells the tip stops all other input until the player has heard it.</summary>
    public bool LockInput;

    /// <summary>What tells the tip goes afterwards.</summary>
    public bool DeleteOnDone;

    public bool ForceEvenIfTutorialIsOff;

    /// <summary>The player has read all of it, now or in a saved game.</summary>
    public bool EverViewed;

    public TomeTipStep CurrentStep = new();

    /// <summary>None for a single page.</summary>
    public List<TomeTipStep>? Steps;

    /// <summary>The player has closed the last page.</summary>
    public bool DialogComplete;

    private static Registry _registry = new();

    public static UberDictionary<string, TomeTip> tipsRegular => _registry.Regular;

    public static UberDictionary<string, TomeTip> tipsTarnwell => _registry.Tarnwell;

    /// <summary>Those of the map that the player has.</summary>
    public static UberDictionary<string, TomeTip> Tips => EmberfoldAppConfig.TARNWELL_ENABLED ? tipsTarnwell : tipsRegular;

    /// <summary>The tips that have been read to the end, in that order. Saved with the player.</summary>
    public static List<string> TipsShownBefore => _registry.ShownBefore;

    /// <summary>The thing on the board that told the last tip, if any.</summary>
    public static Component_TomeTipObj? s_mostRecentTomeTipObjectComponent
    {
        get => _registry.Teller;
        private set => _registry.Teller = value;
    }

    public bool HasMultiplePages => Steps is not null;

    public int NumPages => Steps?.Count ?? 1;

    public bool OnLastPage => CurrentStep.PageNumber == NumPages;

    /// <summary>Reports a tip that is missing.</summary>
    public static TomeTip? GetTip(GameTipTypeID id)
    {
        if (Tips.TryGetValue(id.ToString(), out var tip))
            return tip;

        ErrorSink.Report($"Trying to show gameTip that isn't in the Tips Dictionary: {id}");
        return null;
    }

    public static bool EverShown(GameTipTypeID id) => GetTip(id) is not null && TipsShownBefore.Contains(id.ToString());

    /// <summary>Every tip can be told again.</summary>
    public static void ResetAllProgress()
    {
        TipsShownBefore.Clear();
        foreach (var tip in tipsRegular.Values)
            tip.ClearProgress();
        foreach (var tip in tipsTarnwell.Values)
            tip.ClearProgress();
    }

    public static SaveData_Tutorial GetSaveDataObject() => new() { m_tipsShownBefore = TipsShownBefore };

    public static void InitFromSaveData(SaveData_Tutorial record)
    {
        _registry.ShownBefore = record.m_tipsShownBefore;
        foreach (var id in TipsShownBefore)
        {
            if (tipsRegular.TryGetValue(id, out var tip))
                tip.EverViewed = true;
            if (tipsTarnwell.TryGetValue(id, out tip))
                tip.EverViewed = true;
        }
    }

    public void AddStep(string speakerPrefab, string focalObjectPrefab, HelpArrowTypeID arrowID, string headerKey, string bodyKey)
    {
        Steps ??= [CurrentStep];
        Steps.Add(new TomeTipStep
        {
            SpeakerPrefab = speakerPrefab,
            FocalObjectPrefab = focalObjectPrefab,
            ArrowID = arrowID,
            m_locKey_header = headerKey,
            m_locKey_body = bodyKey,
            PageNumber = ++NumSteps,
        });
    }

    public void SaveCompletedState()
    {
        if (!TipsShownBefore.Contains(ID))
            TipsShownBefore.Add(ID);
        Track.TutorialStepComplete(ID);
    }

    public void ClearProgress() => EverViewed = false;

    internal static void Reset() => _registry = new();

    private sealed partial class Registry
    {
        public readonly UberDictionary<string, TomeTip> Regular = new("Tips", nameof(TomeTip));
        public readonly UberDictionary<string, TomeTip> Tarnwell = new("Tips", nameof(TomeTip));
        public List<string> ShownBefore = [];
        public Component_TomeTipObj? Teller;
    }
}
