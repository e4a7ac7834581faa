using System.Threading.Tasks;
using Quillmere.Services;

namespace Quillmere.Analytics.Vendors;

/// <summary>Metrix knows events by the ids of the account; those that the settings have no id for are not sent.</summary>
public sealed class metrixAnalyzer() : Analyzer(AnalyzerType.matrix)
{
    private readonly IMetrixSdk _sdk = VendorSdks.Current.Metrix;
    private readonly Dictionary<string, string> _ids = ServiceSettings.Current.MetrixEventIds;

    public override void PaymentEvent(string currency, PaymentParameters payment)
    {
        base.PaymentEvent(currency, payment with
        {
            PackageName = payment.PackageName ?? "",
            PackageId = payment.PackageId ?? "",
            PurchaseId = payment.PurchaseId ?? "",
        });
        if (payment.State == PaymentState.Successfull_4 && _ids.TryGetValue("Revenue", out var id))
            _sdk.NewRevenue(id, payment.PaymentAmount, MetrixCurrency.IRR, payment.PackageName);
    }

    /// <summary>Its library starts by itself.</summary>
    protected override Task<string?> StartSdk(AanalyzerConfig config) => Task.FromResult<string?>(null);

    protected override void Send(string eventName, OrderedDictionary<string, string?>? parameters)
    {
        if (_ids.TryGetValue(eventName, out var id))
            _sdk.NewEvent(id, parameters);
    }
}
