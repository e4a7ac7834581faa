/*
 * Bundles what a plug-in may report into one message, where a null field means that nothing was
 * given for it. The records beside it compare by value, unlike the message itself.
 */
namespace Quillmere.Market.Vendors;

/// <summary>What a store's plug-in sends to the game.</summary>
public sealed class BacktoryMessage
{
    public string? listener;
    public IapResult? result;
    public Purchase? purchase;
    public string? sku;
    public string? purchaseToken;
    public string? continuationToken;
    public string[]? ownedSkus;
    public SkuDetail[]? skuDetailsList;
}

public sealed record IapResult(int requestCode, int resultCode, string? message)
{
    public const int SUCCESS = 0, FAILED = 1, SERVICE_NOT_BOUND = 2, REMOTE_EXCEPTION = 3, SEND_INTENT_EXCEPTION = 4,
        SIGNATURE_VERIFICATION_FAILED = 5, USER_CANCELED = 6, VERIFICATION_ERROR = 7, NOT_VERIFIED = 8;
}

public sealed record SkuDetail(string? productId, string? title, string? description, string? price, string? type)
{
    public SkuDetail() : this(null, null, null, null, null) { }

    /// <summary>
    /// Leaves title, description and type empty but not null, whereas the constructor without
    /// parameters leaves all five null.
    /// </summary>
    public SkuDetail(string productId, string price) : this(productId, "", "", price, "") { }
}
