using Quillmere.Engine;
using Quillmere.Services;

namespace Quillmere.Backend.Verification;

/// <summary>Makes the verifier of a platform's receipts.</summary>
public static class VerifierFactory
{
    [Pending]
    public static IVerifier? create(string platform, ICoroutineController coroutineController) => null;
}
