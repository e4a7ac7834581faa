using System.Text.Json.Serialization;

namespace Quillmere.Market.Stores;

public enum ErrorCode
{
    Unknown = 0,
    NonceNotMatch = -10,
    NoShop = -20,
    NoProduct = -30,
    NoInternet = -40,
    NoConsume = -60,

    /// <summary>It may have been paid, and the goods then come by themselves.</summary>
    StillOpen = -70,
}

/// <summary>How far a purchase that was paid has come. In the first state its goods are still owed.</summary>
public enum PurchaseState { None, RewardReceived, Consumed, Validated }

public interface IPurchaseResult
{
    string? PurchaseId { get; }

    string? ProductId { get; }

    string? PurchaseToken { get; }

    string? Payload { get; }

    DateTime PurchaseDate { get; }

    string? Version { get; }

    string? Authority { get; }

    Dictionary<string, int>? PlayerDataBefore { get; }

    Dictionary<string, int>? PlayerDataAfter { get; }

    PurchaseState PurchaseState { get; set; }

    bool IsSuccess { get; }

    string? Error { get; }

    ErrorCode ErrorCode { get; }
}

/// <summary>A store's answer, and the record that is kept of a payment. The server reads its JSON.</summary>
public sealed class PurchaseResult : IPurchaseResult
{
    public static PurchaseResult NonceNotMatch => Failure("Nonce not match", ErrorCode.NonceNotMatch);

    public static PurchaseResult MarketNotAvailable => Failure("Market is not available", ErrorCode.NoShop);

    public static PurchaseResult ProductNotAvailable => Failure("Product is not available", ErrorCode.NoProduct);

    [JsonIgnore]
    public bool IsSuccess { get; set; }

    [JsonIgnore]
    public string? Error { get; set; }

    [JsonIgnore]
    public ErrorCode ErrorCode { get; set; }

    public string? PurchaseId { get; set; }

    public string? ProductId { get; set; }

    /// <summary>The store's reference of the payment: records with the same one are the same.</summary>
    public string? PurchaseToken { get; set; }

    /// <summary>What the store was given with the order, and has handed back.</summary>
    public string? Payload { get; set; }

    public DateTime PurchaseDate { get; set; }

    public string? Version { get; set; }

    public string? Authority { get; set; }

    public Dictionary<string, int>? PlayerDataBefore { get; set; }

    public Dictionary<string, int>? PlayerDataAfter { get; set; }

    public PurchaseState PurchaseState { get; set; }

    public static PurchaseResult Failure(string? error, ErrorCode code = ErrorCode.Unknown, string? productId = null) =>
        new() { Error = error, ErrorCode = code, ProductId = productId };
}
