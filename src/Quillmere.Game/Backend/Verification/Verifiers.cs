/*
 * Provides the two concrete verifiers, which leave checking, sending and reading the answer to
 * VerifierAbstract. They differ only in how a receipt is made from a dictionary:
 * GooglePlayVerifier lets the base fill its fields and then adds the signature, while
 * AppStoreVerifier takes the base's receipt as it is.
 */
using Quillmere.Services.Rest;

namespace Quillmere.Backend.Verification;

/// <summary>Its receipts come with a signature.</summary>
public sealed class GooglePlayVerifier : VerifierAbstract
{
    public GooglePlayVerifier(IHttpAdapter httpAdapter) : base(httpAdapter) { }

    public GooglePlayVerifier(ICoroutineController coroutineController) : base(coroutineController) { }

    public override IReceipt createReceiptFromDictionary(IReadOnlyDictionary<string, string> values)
    {
        var receipt = base.createReceiptFromDictionary(values);
        receipt.signature = GetReceiptValue(values, "signature");
        return receipt;
    }
}

public sealed class AppStoreVerifier : VerifierAbstract
{
    public AppStoreVerifier(IHttpAdapter httpAdapter) : base(httpAdapter) { }

    public AppStoreVerifier(ICoroutineController coroutineController) : base(coroutineController) { }
}
