using System.Linq;
using System.Threading.Tasks;
using Quillmere.Analytics.GameEvents;
using Quillmere.Engine;

namespace Quillmere.Analytics.Vendors;

/// <summary>Where Firebase has an event of its own for something, that one is sent instead of the shared set.</summary>
public sealed class FirebaseAnalyzer() : Analyzer(AnalyzerType.firebase)
{
    private const string SignInMethod = "email address";

    private readonly IFirebaseSdk _sdk = VendorSdks.Current.Firebase;

    public override void LevelStartEvent(string currency, LevelStartParameters level) =>
        Log("level_start", ("level_name", level.LevelNumber));

    /// <summary>Every end counts as a success.</summary>
    public override void LevelEndEvent(string currency, LevelEndParameters level) =>
        Log("level_end", ("level_name", level.LevelNumber), ("success", "true"));

    public override void PaymentEvent(string currency, PaymentParameters payment)
    {
        base.PaymentEvent(currency, payment);
        (string, object?)[] item = [("item_id", payment.PackageName), ("value", payment.PaymentAmount), ("currency", "USD")];
        (string, object?)[] details =
        [
            ("affiliation", payment.Store), ("item_category", "In App Purchase"), ("item_category2", payment.PackageName),
            ("price", payment.PaymentAmount),
        ];
        switch (payment.State)
        {
            case PaymentState.ItemClick_2: Log("add_to_cart", [.. item, .. details]); break;
            case PaymentState.MarketCall_3: Log("begin_checkout", [.. item, .. details]); break;
            case PaymentState.Successfull_4: Log("purchase", [.. item, ("transaction_id", payment.PurchaseId), .. details]); break;
            case PaymentState.ValidateOk_6: Log("ecommerce_purchase", item); break;
        }
    }

    public override void LoginEvent(string currency) => Log("login", ("method", SignInMethod));

    public override void RegisterEvent(string currency) => Log("sign_up", ("sign_up_method", SignInMethod));

    public override void TutorialEvent(string currency, TutorialParameters tutorial) => Log("tutorial_complete");

    public override void CurrencyEarnedEvent(string currency, CurrencyFlowParameters flow) => Log("earn_virtual_currency", Amount(flow));

    public override void CurrencySpendEvent(string currency, CurrencyFlowParameters flow) =>
        Log("spend_virtual_currency", string.IsNullOrEmpty(flow.itemName) ? Amount(flow) : [.. Amount(flow), ("item_name", flow.itemName)]);

    protected override async Task<string?> StartSdk(AanalyzerConfig config)
    {
        if (await _sdk.CheckAndFixDependencies() is not DependencyStatus.Available and var status)
        {
            var failure = $"Could not resolve all Firebase dependencies: {status}";
            Reports.Error(failure);
            return failure;
        }

        _sdk.Start(
            IsLogEnabled,
            onToken: static _ => Reports.Info("Received Registration Token"),
            onMessage: static sender => Reports.Info("Received a new message from: " + sender));
        return null;
    }

    protected override void Send(string eventName, OrderedDictionary<string, string?>? parameters) =>
        Log(eventName, [.. (parameters ?? []).Select(static entry => (entry.Key, (object?)entry.Value))]);

    private static (string, object?)[] Amount(CurrencyFlowParameters flow) =>
        [("virtual_currency_name", flow.Currency.ToString()), ("value", EventFields.TextOf(flow.Amount))];

    private void Log(string eventName, params (string, object?)[] parameters)
    {
        _sdk.LogEvent(eventName, parameters);
        if (IsLogEnabled)
            Reports.Info($"<color=orange>Firebase -> {eventName}</color>");
    }
}
