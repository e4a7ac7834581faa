namespace Quillmere.Services.Rest;

/// <summary>Meant to run requests as frame-stepped routines. It has no request operation: the services that hold it send nothing.</summary>
public sealed class HttpAdapterEngineImpl(ICoroutineController coroutineController, float timeoutSeconds) : IHttpAdapter
{
    public float timeoutValue { get; } = timeoutSeconds;

    public ICoroutineController coroutineController { get; } = coroutineController;
}
