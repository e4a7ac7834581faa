namespace Quillmere.Backend.Verification;

public delegate void VerificationHandler(bool verified, VerificationError? error);

/// <summary>Asks a server whether a receipt is genuine.</summary>
public interface IVerifier
{
    void Verify(IReceipt receipt, VerificationHandler? callback, string? serverRevenueEvent);

    IReceipt createReceiptFromDictionary(IReadOnlyDictionary<string, string> values);

    string GetApiUrl();
}
