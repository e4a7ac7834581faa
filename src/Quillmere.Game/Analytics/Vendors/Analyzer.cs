/*
 * Turns each kind of game event into a name and an ordered set of texts, and leaves the sending to
 * a subclass. Initialize keeps the common parameters and begins StartSdk without waiting for it;
 * the outcome sets IsReady and then reaches the caller through one of two callbacks. Event methods
 * build their sets with Set or Add and pass them to Send. None of them looks at IsReady, so a
 * caller has to wait for the callback or leave early events to the subclass.
 */
using System.Threading.Tasks;
using Quillmere.Analytics.GameEvents;
using Quillmere.Engine.Storage;

namespace Quillmere.Analytics.Vendors;

using Parameters = System.Collections.Generic.OrderedDictionary<string, string?>;
/// <summary>
/// Gives each event its name and its set of parameters, which all vendors share. A back-end says how a set is sent, and
/// overrides the events that its vendor wants in another form.
/// </summary>
public abstract class Analyzer(AnalyzerType type) : IAnalyzerHandler
{
    /// <summary>
    /// Null until Initialize has run; Set puts it into every set that it builds.
    /// </summary>
    private string? _commonParameters;

    /// <summary>
    /// Becomes true only when StartSdk ends without a failure text. False can mean not started,
    /// still starting or failed; only the failure callback tells these apart.
    /// </summary>
    public bool IsReady { get; private set; }

    public AnalyzerType Type => type;

    protected bool IsLogEnabled { get; private set; }

    public void Initialize(
        AanalyzerConfig config, string commonParameters,
        Action<IAnalyzerHandler>? onInitialized, Action<IAnalyzerHandler, string>? onInitializationFaild, bool isLogEnabled)
    {
        (_commonParameters, IsLogEnabled) = (commonParameters, isLogEnabled);
        // Not awaited, so Initialize returns as soon as StartSdk really has to wait. A start that
        // finishes at once calls back before Initialize returns, which is why the fields are set
        // first.
        _ = Begin(config, onInitialized, onInitializationFaild);
    }

    /// <summary>
    /// Spells the offer's key just as OfferSet does. If only one of them changed, the opening of an
    /// offer would carry another key than its closing and its clicks.
    /// </summary>
    public void OpenPopupOffer(string currency, string offerName, string triggerSource) =>
        Send("OpenPopupOffer", Set(currency, ("SpecialOferName", offerName), ("TriggerSource", triggerSource)));

    public void ClosePopupOffer(string currency, string offerName) => Send("ClosePopupOffer", OfferSet(currency, offerName));

    public void PopupOfferBuyClick(string currency, string offerName) => Send("PopupOfferBuyClick", OfferSet(currency, offerName));

    public void PopupOfferIconClick(string currency, string offerName) => Send("PopupOfferIconClick", OfferSet(currency, offerName));

    public virtual void LevelStartEvent(string currency, LevelStartParameters level) => Send("Level_Start", Set(
        currency, ("LevelNumber", level.LevelNumber), ("PlayCount", level.PlayCount), ("GameType", level.GameType),
        ("StartType", level.StartType)));

    public virtual void LevelEndEvent(string currency, LevelEndParameters level)
    {
        // Built with Add on an empty set, so the common and currency entries aren't repeated
        // inside. The result travels as one JSON text under LevelDetails. Rewards a and b become
        // "a,b", and a null list becomes an empty text.
        var details = Add(
            [], ("MergesCount", level.MergesCount), ("MovesCount", level.MovesCount),
            ("SelectedRewards", string.Join(',', level.SelectedRewards ?? [])), ("Score", level.Score));
        Send("Level_End", Set(
            currency, ("LevelDetails", Json.Write(details)), ("GameType", level.GameType), ("LevelNumber", level.LevelNumber),
            ("PlayCount", level.PlayCount), ("Duration", level.Duration), ("CoinsEarned", level.CoinsEarned),
            ("GemsEarned", level.GemsEarned), ("StonesEarned", level.StonesEarned), ("Result", level.Result)));
    }

    public void CampEnterEvent(string currency) => Send("Camp_Enter", Set(currency));

    public void CampExitEvent(string currency, CampExitParameters visit) => Send("Camp_Exit", Set(
        currency, ("Duration", visit.Duration), ("Score", visit.Score), ("MergesCount", visit.MergesCount),
        ("MovesCount", visit.MovesCount),
        ("CoinsEarned", visit.CoinsEarned), ("GemsEarned", visit.GemsEarned), ("CoinsSpend", visit.CoinsSpend),
        ("GemsSpend", visit.GemsSpend), ("StonesEarned", visit.StonesEarned), ("StonesSpend", visit.StonesSpend)));

    /// <summary>
    /// Passes null and not an empty set, so every Send has to cope with null parameters.
    /// </summary>
    public void RewardedAdFinished() => Send("RewardedVideo", null);

    /// <summary>
    /// Store and TriggerSource are not in the shared form; an override that wants them has to add
    /// them itself.
    /// </summary>
    public virtual void PaymentEvent(string currency, PaymentParameters payment) => Send("Payment", Set(
        currency, ("PackageName", payment.PackageName), ("PackageId", payment.PackageId), ("State", payment.State),
        ("PurchaseId", payment.PurchaseId), ("PaymentAmount", payment.PaymentAmount)));

    public void NewUserLoadEvent(string currency) => Send("NewUserLoad", Set(currency));

    public virtual void LoginEvent(string currency) => Send("Login", Set(currency));

    public virtual void RegisterEvent(string currency) => Send("Register", Set(currency));

    public virtual void TutorialEvent(string currency, TutorialParameters tutorial) => Send("Tutorial", Set(
        currency, ("StepName", tutorial.StepName), ("StepIndex", tutorial.StepIndex), ("SubstepCompletion", tutorial.SubstepCompletion),
        ("Level", tutorial.Level), ("GameType", tutorial.GameType)));

    public void VisitShopEvent(string currency) => Send("VisitShop", Set(currency));

    public void VisitScreenEvent(string currency, VisitScreenParameters screen) =>
        Send("VisitScreen", Set(currency, ("ScreenName", screen.ScreenName)));

    public void UIElementClickEvent(string currency, UIElementParameters element) =>
        Send("UIElementClick", Set(currency, ("ScreenName", element.ScreenName), ("ElementName", element.ElementName)));

    public void MergeEvent(string currency, MergeParameters merge) =>
        Send("Merge", Set(currency, ("GameType", merge.GameType), ("MergeCount", merge.MergeCount)));

    /// <summary>
    /// Starts from an empty set, so this event carries its name but neither the common parameters
    /// nor the currencies.
    /// </summary>
    public void EngageTheEvent(string eventName) => Send("Event_Engage", Add([], ("EventName", eventName)));

    public virtual void CurrencySpendEvent(string currency, CurrencyFlowParameters flow) => Send("CurrencySpend", FlowSet(currency, flow));

    public virtual void CurrencyEarnedEvent(string currency, CurrencyFlowParameters flow) =>
        Send("CurrencyEarned", FlowSet(currency, flow));

    public void StartEvent(string currency, EventStartParameters liveEvent) =>
        Send("EventStart", Set(currency, ("EventName", liveEvent.EventName)));

    /// <summary>Readies the vendor's library; answers why it can't be used, or none.</summary>
    protected abstract Task<string?> StartSdk(AanalyzerConfig config);

    protected abstract void Send(string eventName, Parameters? parameters);

    /// <summary>Who plays and what they own, then the values as texts, in this order.</summary>
    protected Parameters Set(string currency, params ReadOnlySpan<(string Key, object? Value)> values) =>
        Add(new() { ["Common_Parameters"] = _commonParameters, ["Currency_parameters"] = currency }, values);

    /// <summary>
    /// Fills the set it is given and returns that same object, so that a call can stand as an
    /// argument. Writing by key means that a repeated key replaces the earlier value and keeps its
    /// place in the order, where adding would throw.
    /// </summary>
    private static Parameters Add(Parameters set, params ReadOnlySpan<(string Key, object? Value)> values)
    {
        foreach (var (key, value) in values)
            set[key] = EventFields.TextOf(value);
        return set;
    }

    private Parameters OfferSet(string currency, string offerName) => Set(currency, ("SpecialOferName", offerName));

    /// <summary>
    /// The amount is passed on as it comes; only the event's name tells spending from earning.
    /// </summary>
    private Parameters FlowSet(string currency, CurrencyFlowParameters flow) =>
        Set(currency, ("Currency", flow.Currency), ("Amount", flow.Amount), ("GameType", flow.GameType));

    private async Task Begin(AanalyzerConfig config, Action<IAnalyzerHandler>? onReady, Action<IAnalyzerHandler, string>? onFailure)
    {
        string? failure;
        try
        {
            // Awaited inside the try, so that an exception thrown by the call itself and one
            // carried by its task both end up as a failure text.
            failure = await StartSdk(config);
        }
        catch (Exception exception) // whatever is wrong with one vendor, the others must start
        {
            failure = exception.Message;
        }

        // Set before the callbacks, so a handler that reads IsReady sees the outcome. The
        // callbacks stand outside the try, so an exception in one of them isn't mistaken for a
        // failed start.
        IsReady = failure is null;
        if (failure is null)
            onReady?.Invoke(this);
        else
            onFailure?.Invoke(this, failure);
    }
}
