/*
 * Two immutable records, equal by value, in which any text may be null.
 */
namespace Quillmere.Market.Receipts;

public sealed record PurchaseReceipts(string? Store, string? TransactionID, string? Payload);

public sealed record PurchaseValidationResponse(string? PurchaseId, string? ValiationState);
