/*
 * Carries one purchase from a store's dictionary, through createReceiptFromDictionary, to Verify
 * in VerifierAbstract, which copies every property but the signature into the request and refuses
 * the receipt while one of those is null or empty.
 */
namespace Quillmere.Backend.Verification;

/// <summary>What a store gives as proof of a purchase, and who made it.</summary>
public interface IReceipt
{
    string appId { get; set; }
    string userId { get; set; }
    string bundleId { get; set; }
    string appVersion { get; set; }
    string productId { get; set; }
    string receipt { get; set; }
    string signature { get; set; }
}

public sealed class Receipt : IReceipt
{
    public string appId { get; set; } = "";
    public string bundleId { get; set; } = "";
    public string appVersion { get; set; } = "";
    public string userId { get; set; } = "";
    public string productId { get; set; } = "";
    public string receipt { get; set; } = "";
    public string signature { get; set; } = "";
}
