namespace Quillmere.Analytics.Vendors;

/// <summary>The events as a back-end gets them; all but two begin with what the player owns, as JSON.</summary>
public interface IAnalyzer
{
    void OpenPopupOffer(string currency, string offerName, string triggerSource);
    void ClosePopupOffer(string currency, string offerName);
    void PopupOfferBuyClick(string currency, string offerName);
    void PopupOfferIconClick(string currency, string offerName);
    void LevelStartEvent(string currency, LevelStartParameters level);
    void LevelEndEvent(string currency, LevelEndParameters level);
    void CampEnterEvent(string currency);
    void CampExitEvent(string currency, CampExitParameters visit);
    void RewardedAdFinished();
    void PaymentEvent(string currency, PaymentParameters payment);
    void NewUserLoadEvent(string currency);
    void LoginEvent(string currency);
    void RegisterEvent(string currency);
    void TutorialEvent(string currency, TutorialParameters tutorial);
    void VisitShopEvent(string currency);
    void VisitScreenEvent(string currency, VisitScreenParameters screen);
    void UIElementClickEvent(string currency, UIElementParameters element);
    void MergeEvent(string currency, MergeParameters merge);
    void EngageTheEvent(string eventName);
    void CurrencySpendEvent(string currency, CurrencyFlowParameters flow);
    void CurrencyEarnedEvent(string currency, CurrencyFlowParameters flow);
    void StartEvent(string currency, EventStartParameters liveEvent);
}

public interface IAnalyzerHandler : IAnalyzer
{
    bool IsReady { get; }

    AnalyzerType Type { get; }

    /// <summary>Calls one of the two back, at once or later, and always on the main thread.</summary>
    void Initialize(
        AanalyzerConfig config, string commonParameters,
        Action<IAnalyzerHandler>? onInitialized, Action<IAnalyzerHandler, string>? onInitializationFaild, bool isLogEnabled);
}
