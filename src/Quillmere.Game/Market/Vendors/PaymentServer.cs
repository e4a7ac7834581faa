using Quillmere.Services;

namespace Quillmere.Market.Vendors;

/// <summary>The gateway of the older way to sell, and what is kept of its payments.</summary>
public static class PaymentServer
{
    public static string SERVER_ADDRESS => ServiceSettings.Current.VendorPaymentServer;
}

public readonly record struct PaymentItem(string auth, string itemId, int price);

public readonly record struct PaymentVerification(long amount, string merchantID, string authority);

public readonly record struct UnconsumeItem(string itemId, string token);

public readonly record struct UnconsumePayments(UnconsumeItem[]? items)
{
    public int Length => items?.Length ?? 0;
}
