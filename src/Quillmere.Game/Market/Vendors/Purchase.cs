namespace Quillmere.Market.Vendors;

/// <summary>A purchase as a store's plug-in reports it.</summary>
public sealed class Purchase
{
    public string? orderId;
    public string? productId;
    public long purchaseTime;
    public int purchaseState;
    public string? developerPayload;
    public string? purchaseToken;

    public Purchase() { }

    public Purchase(string id, long time, int state, string payload, string token) =>
        (productId, purchaseTime, purchaseState, developerPayload, purchaseToken) = (id, time, state, payload, token);

    public Purchase(string id, long time, string orderId, string payload, string token) : this(id, time, state: 0, payload, token) =>
        this.orderId = orderId;

    /// <summary>The time is not kept.</summary>
    public Purchase(string sku, long time, string token) : this(sku, time: 0, state: 0, "None", token) => _ = time;

    /// <summary>Plug-ins put it where the order's id belongs.</summary>
    public string? Price => orderId;
}
