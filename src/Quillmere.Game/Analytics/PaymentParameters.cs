namespace Quillmere.Analytics;

/// <summary>How far a purchase has come; the digit in a name is its place in the funnel.</summary>
public enum PaymentState { ShopOpen_1, ItemClick_2, MarketCall_3, Successfull_4, Fail_4, Validation_5, ValidateOk_6, Cheet_6 }

/// <summary>One step of a purchase.</summary>
public sealed record PaymentParameters
{
    public string? PackageName;
    public string? PackageId;
    public PaymentState State;
    public string? PurchaseId;
    public int PaymentAmount;
    public string? Store;
    public string? TriggerSource;
}
