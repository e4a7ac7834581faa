/*
 * Spreads each game event over the analyzers that are ready. Initialize creates the single
 * instance, and StartAnalyzers makes one analyzer for each active type in the config, handing it
 * SetAnalyzerAsReady as the callback that puts it in _ready. An event method wraps one handler
 * call in a lambda and gives it to Tell, which runs it over _ready and then logs if the config
 * asks for logs.
 */
using System.Linq;
using Quillmere.Analytics.Vendors;
using Quillmere.Engine;

namespace Quillmere.Analytics;

/// <summary>
/// Hands each event to the vendors' back-ends, in the order in which they became ready. Nothing is kept for one that isn't
/// yet.
/// </summary>
public sealed class AnalyticsManager : IAnalyticsManager
{
    /// <summary>
    /// Its list stays empty, because StartAnalyzers runs only on the instance that Initialize
    /// makes. Callers can thus send events at any time without a null check.
    /// </summary>
    private static readonly AnalyticsManager _idle = new();

    private static AnalyticsManager? _instance;

    private readonly List<IAnalyzerHandler> _ready = [];
    private bool _logs;

    private AnalyticsManager() { }

    /// <summary>Before the start, one that tells nobody.</summary>
    public static IAnalyticsManager Instance => _instance ?? _idle;

    /// <summary>False when it has been started already.</summary>
    public static bool Initialize(string commonParameters)
    {
        // A second call changes nothing: the analyzers keep the common parameters of the first,
        // until Reset clears the instance.
        if (_instance is not null)
            return false;

        // Set before the analyzers start, so that Instance already gives this object if one of
        // them uses it while initializing. It also stays when the config is missing, so true means
        // that this was the first call, not that analyzers were found.
        _instance = new AnalyticsManager();
        if (Stage.Current.Content.Asset<AnalyticsConfig>(nameof(AnalyticsConfig)) is { } config)
            _instance.StartAnalyzers(config, commonParameters);
        else
            Reports.Error("AnalyticsConfig not found!");
        return true;
    }

    public void ChangeUserId(string currencyParameters, string? userId) => NewUserLoadEvent(currencyParameters);

    public void OpenPopupOffer(string currencyParameters, string offerName, string triggerSource) =>
        Tell(analyzer => analyzer.OpenPopupOffer(currencyParameters, offerName, triggerSource));

    public void ClosePopupOffer(string currencyParameters, string offerName) =>
        Tell(analyzer => analyzer.ClosePopupOffer(currencyParameters, offerName));

    public void OpenPopupBuyClick(string currencyParameters, string offerName) =>
        Tell(analyzer => analyzer.PopupOfferBuyClick(currencyParameters, offerName));

    public void OpenPopupIconClick(string currencyParameters, string offerName) =>
        Tell(analyzer => analyzer.PopupOfferIconClick(currencyParameters, offerName));

    public void LevelStartEvent(string currencyParameters, LevelStartParameters parameters) => Tell(
        analyzer =>
        {
            // Runs once for each ready analyzer, before its handler: with two ready, the log gets
            // two of these lines, then one from Tell and one with the parameters.
            Log($"LevelStartEvent {analyzer.Type}");
            analyzer.LevelStartEvent(currencyParameters, parameters);
        },
        parameters);

    public void LevelEndEvent(string currencyParameters, LevelEndParameters parameters) =>
        Tell(analyzer => analyzer.LevelEndEvent(currencyParameters, parameters), parameters);

    public void CampEnterEvent(string currencyParameters) => Tell(analyzer => analyzer.CampEnterEvent(currencyParameters));

    public void CampExitEvent(string currencyParameters, CampExitParameters parameters) =>
        Tell(analyzer => analyzer.CampExitEvent(currencyParameters, parameters), parameters);

    /// <summary>
    /// The name is given here because the compiler would otherwise fill in RewardedAdFinished.
    /// </summary>
    public void RewardedAdFinished() => Tell(static analyzer => analyzer.RewardedAdFinished(), name: "RewardedVideo");

    public void PaymentEvent(string currencyParameters, PaymentParameters parameters)
    {
        // Both ids are the purchase's token, which no log may hold.
        Log($"PaymentEvent=>CurrencyParameters:{currencyParameters} || PackageName:{parameters.PackageName}"
            + $"  || State:{parameters.State} || PaymentAmount:{parameters.PaymentAmount}");
        // The parameters are not passed on as the record, because Tell would write their text to
        // the log.
        Tell(analyzer => analyzer.PaymentEvent(currencyParameters, parameters), name: $"PaymentEvent {parameters.State}");
    }

    public void NewUserLoadEvent(string currencyParameters) => Tell(analyzer => analyzer.NewUserLoadEvent(currencyParameters));

    public void LoginEvent(string currencyParameters) => Tell(analyzer => analyzer.LoginEvent(currencyParameters));

    public void RegisterEvent(string currencyParameters) => Tell(analyzer => analyzer.RegisterEvent(currencyParameters));

    public void TutorialEvent(string currencyParameters, TutorialParameters parameters) =>
        Tell(analyzer => analyzer.TutorialEvent(currencyParameters, parameters));

    public void VisitShopEvent(string currencyParameters) => Tell(analyzer => analyzer.VisitShopEvent(currencyParameters));

    public void VisitScreenEvent(string currencyParameters, VisitScreenParameters parameters) =>
        Tell(analyzer => analyzer.VisitScreenEvent(currencyParameters, parameters));

    public void UIElementClickEvent(string currencyParameters, UIElementParameters parameters) =>
        Tell(analyzer => analyzer.UIElementClickEvent(currencyParameters, parameters));

    public void MergeEvent(string currencyParameters, MergeParameters parameters) =>
        Tell(analyzer => analyzer.MergeEvent(currencyParameters, parameters));

    public void EngageTheEvent(string eventName) => Tell(analyzer => analyzer.EngageTheEvent(eventName));

    public void CurrencySpendEvent(string currencyParameters, CurrencyFlowParameters parameters) =>
        Tell(analyzer => analyzer.CurrencySpendEvent(currencyParameters, parameters));

    public void CurrencyEarnedEvent(string currencyParameters, CurrencyFlowParameters parameters) =>
        Tell(analyzer => analyzer.CurrencyEarnedEvent(currencyParameters, parameters));

    public void StartEvent(string currencyParameters, EventStartParameters parameters) =>
        Tell(analyzer => analyzer.StartEvent(currencyParameters, parameters));

    /// <summary>
    /// Instance falls back to the idle object, and Initialize can run again.
    /// </summary>
    internal static void Reset() => _instance = null;

    /// <summary>
    /// Only reports. The handler gets no events, since nothing here adds it to _ready.
    /// </summary>
    private static void HandleAnalyzerInitializationFaild(IAnalyzerHandler handler, string reason) =>
        Reports.Error($"Analyzer {handler.Type} failed to initialize;/n{reason}");

    private void StartAnalyzers(AnalyticsConfig config, string commonParameters)
    {
        // Must precede the loop, as Log and each analyzer's Initialize depend on it.
        _logs = config.LogEnable;
        // Inactive entries go before duplicates do, so an inactive entry can't displace an active
        // one of its type. Of an inactive, an active and another active entry of one type, the
        // second is used.
        foreach (var entry in config.Analyzers.Where(static entry => entry.IsActive).DistinctBy(static entry => entry.Type))
        {
            Log($"Start Initializing analyzer =>{entry.Type}");
            // A type for which the factory returns null is passed over, and the others still
            // start.
            if (AnalyzerFactory.CreateAnalyzer(entry.Type) is not { } analyzer)
                continue;

            // The market is set once for the whole config, so each entry needs its copy before
            // Initialize receives it.
            entry._market = config.Market;
            analyzer.Initialize(entry, commonParameters, SetAnalyzerAsReady, HandleAnalyzerInitializationFaild, _logs);
            // Says only that Initialize has returned; events reach the analyzer once it has called
            // back and is ready.
            Log($"{entry.Type} Initialized");
        }
    }

    private void SetAnalyzerAsReady(IAnalyzerHandler handler)
    {
        // The call alone is not enough, the handler must also say that it is ready. It should call
        // once only: a second call would add it again, and it would get each event twice.
        if (handler.IsReady)
            _ready.Add(handler);
    }

    /// <summary>
    /// The compiler fills in the name of the calling method, so ChangeUserId appears in the log as
    /// NewUserLoadEvent, through which it goes.
    /// </summary>
    private void Tell(
        Action<IAnalyzerHandler> send, object? record = null, [System.Runtime.CompilerServices.CallerMemberName] string name = "")
    {
        // An exception from one handler skips those after it and reaches the game code. A handler
        // must not become ready during a send either, as ForEach throws when the list changes
        // under it.
        _ready.ForEach(send);
        if (!_logs)
            return;

        Reports.Info($"Analytics -> {name}");
        if (record is not null)
            Reports.Info($"{record}");
    }

    private void Log(string line)
    {
        if (_logs)
            Reports.Info(line);
    }
}
