using System.Threading.Tasks;
using Quillmere.Engine;

namespace Quillmere.Analytics.Vendors;

/// <summary>Sends every event with its shared set, and a payment that succeeded as revenue too.</summary>
public sealed class FlurryAnalyzer() : Analyzer(AnalyzerType.flurry)
{
    private readonly IFlurrySdk _sdk = VendorSdks.Current.Flurry;

    public override void PaymentEvent(string currency, PaymentParameters payment)
    {
        base.PaymentEvent(currency, payment);
        if (payment.State != PaymentState.Successfull_4)
            return;

        Send("Revenue", Set(
            currency, ("PackageName", payment.PackageName), ("PackageId", payment.PackageId), ("PurchaseId", payment.PurchaseId),
            ("PaymentAmount", payment.PaymentAmount)));
        _sdk.LogPayment(payment.PackageName, payment.PackageId, quantity: 1, payment.PaymentAmount, "USD");
    }

    protected override Task<string?> StartSdk(AanalyzerConfig config)
    {
        _sdk.Build(config.ApiKey, new FlurryOptions(ReportsCrashes: true, Logs: true, LogLevel: "Verbose", HasMessaging: true));
        _sdk.SetReportLocation(true);
        return Task.FromResult<string?>(null);
    }

    protected override void Send(string eventName, OrderedDictionary<string, string?>? parameters)
    {
        _sdk.LogEvent(eventName, parameters);
        if (IsLogEnabled)
            Reports.Info($"Flurry -> {eventName}");
    }
}
