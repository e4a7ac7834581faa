namespace Quillmere.Analytics;

/// <summary>The vendors' events. All but two begin with <see cref="AnalyticeInitializing.GetCurrencyParameters"/>.</summary>
public interface IAnalyticsManager
{
    /// <summary>The back-ends go on with the id that they were started with.</summary>
    void ChangeUserId(string currencyParameters, string? userId);

    void OpenPopupOffer(string currencyParameters, string offerName, string triggerSource);
    void ClosePopupOffer(string currencyParameters, string offerName);
    void OpenPopupBuyClick(string currencyParameters, string offerName);
    void OpenPopupIconClick(string currencyParameters, string offerName);
    void LevelStartEvent(string currencyParameters, LevelStartParameters parameters);
    void LevelEndEvent(string currencyParameters, LevelEndParameters parameters);
    void CampEnterEvent(string currencyParameters);
    void CampExitEvent(string currencyParameters, CampExitParameters parameters);
    void RewardedAdFinished();
    void PaymentEvent(string currencyParameters, PaymentParameters parameters);
    void NewUserLoadEvent(string currencyParameters);
    void LoginEvent(string currencyParameters);
    void RegisterEvent(string currencyParameters);
    void TutorialEvent(string currencyParameters, TutorialParameters parameters);
    void VisitShopEvent(string currencyParameters);
    void VisitScreenEvent(string currencyParameters, VisitScreenParameters parameters);
    void UIElementClickEvent(string currencyParameters, UIElementParameters parameters);
    void MergeEvent(string currencyParameters, MergeParameters parameters);
    void EngageTheEvent(string eventName);
    void CurrencySpendEvent(string currencyParameters, CurrencyFlowParameters parameters);
    void CurrencyEarnedEvent(string currencyParameters, CurrencyFlowParameters parameters);
    void StartEvent(string currencyParameters, EventStartParameters parameters);
}
