using Quillmere.Engine;

namespace Quillmere.Analytics;

/// <summary>Tells the publisher what players do.</summary>
public sealed partial class AnalyticsManager
{
    public static AnalyticsManager Instance { get; } = new();

    [Pending]
    public void TutorialEvent(string currencyParameters, TutorialParameters parameters) { }

    [Pending]
    public void LevelEndEvent(string currencyParameters, LevelEndParameters parameters) { }

    [Pending]
    public void CampEnterEvent(string currencyParameters) { }

    [Pending]
    public void CampExitEvent(string currencyParameters, CampExitParameters parameters) { }

    [Pending]
    public void CurrencyEarnedEvent(string currencyParameters, CurrencyFlowParameters parameters) { }

    [Pending]
    public void CurrencySpendEvent(string currencyParameters, CurrencyFlowParameters parameters) { }

    [Pending]
    public void LevelStartEvent(string currencyParameters, LevelStartParameters parameters) { }

    [Pending]
    public void ChangeUserId(string currencyParameters, string userId) { }

    [Pending]
    public void LoginEvent(string currencyParameters) { }

    [Pending]
    public void RegisterEvent(string currencyParameters) { }

    [Pending]
    public void PaymentEvent(string currencyParameters, PaymentParameters parameters) { }
}
