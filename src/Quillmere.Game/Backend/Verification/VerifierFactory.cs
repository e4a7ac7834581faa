using Quillmere.Services.Rest;

namespace Quillmere.Backend.Verification;

/// <summary>Makes the verifier of a platform's receipts; this game has the same on all.</summary>
public static class VerifierFactory
{
    private const float Timeout = 5;

    public static IVerifier create(string platform, ICoroutineController coroutineController) =>
        create(platform, new HttpAdapterEngineImpl(coroutineController, Timeout));

    public static IVerifier create(string platform, IHttpAdapter httpAdapter) => new GooglePlayVerifier(httpAdapter);
}
