namespace Quillmere.Market.Receipts;

/// <summary>The steps of an order, as a store counts them.</summary>
public enum PurchaseState { None, Started, Verified, Purchased, Consumed, Canceled, Failed, Done }

public interface IPurchaseLogData
{
    string? ProductId { get; }

    string? OrderId { get; }

    string? PurchaseToken { get; }

    string? Payload { get; }

    string? Error { get; }

    PurchaseState PurchaseState { get; }

    MarketType MarketType { get; }
}

/// <summary>What a store knows of an order. Entries about the same order are equal.</summary>
public sealed record PurchaseLogData(
    string? ProductId, string? OrderId, string? PurchaseToken, string? Payload, string? Error, PurchaseState PurchaseState,
    MarketType MarketType) : IPurchaseLogData
{
    public bool Equals(PurchaseLogData? other) => other is not null && other.OrderId == OrderId;

    public override int GetHashCode() => HashCode.Combine(OrderId);
}
