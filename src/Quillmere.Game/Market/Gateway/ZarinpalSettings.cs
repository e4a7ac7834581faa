using Quillmere.Engine;
using Quillmere.Market.Stores;

namespace Quillmere.Market.Gateway;

/// <summary>The way to the payment gateway; a configuration asset of this name, which is in no repository.</summary>
public sealed class ZarinpalSettings
{
    public string MerchantID = "";

    /// <summary>The page on which the player pays; {0} is the payment's authority.</summary>
    public string PayUrl = "";

    public string PaymentRequest = "";
    public string PaymentVerification = "";
    public string Description = "";
    public int MinCostValid;
    public string Scheme = "";
    public string AppPackageName = "";
    public string _callbackUrlDebug = "";

    /// <summary>Where the page leads afterwards: {0} a random number, {1} scheme, {2} package, {3} product, {4} its rewards.</summary>
    public string _callbackUrlRelease = "";

    public string CallbackURL => _callbackUrlRelease;

    /// <summary>Without the real one, the example with its made-up values.</summary>
    public static ZarinpalSettings Load()
    {
        var content = Stage.Current.Content;
        return content.Asset<ZarinpalSettings>("ZarinpalSettings") ?? content.Asset<ZarinpalSettings>("ZarinpalSettings.example") ?? new();
    }
}

/// <summary>What the gateway's codes mean; a configuration asset of this name.</summary>
public sealed class ZarinpalErrors
{
    public const int NotPaid = -51;

    public List<Entry> Errors = [];

    /// <summary>The gateway will never say anything else about this payment.</summary>
    public bool IsFinal(int errorCode) => Errors.Exists(entry => entry.Code == errorCode && entry.IsFinal);

    public string GetErrorReason(int errorCode)
    {
        if (Errors.Find(entry => entry.Code == errorCode) is { } found)
            return found.Reason;

        Logger.LogError($"There is no error reason with error code = {errorCode} : please check Zarinpal's documents");
        return "";
    }

    public sealed record Entry(int Code, string Reason, bool IsFinal = false);
}
