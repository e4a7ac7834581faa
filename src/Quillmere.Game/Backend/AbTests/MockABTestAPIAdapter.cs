/*
 * Takes the place of the test platform without using the network. The three operations end in
 * Fail, which writes the method, path and JSON body to the log and then calls onError, so
 * onSuccess is never reached and callers go down their error path. The paths come from
 * HarrowickABTestAPIAdapter, which keeps the logged ones equal to those of real calls.
 */
using Quillmere.Engine.Storage;
using Quillmere.Services.Logging;

namespace Quillmere.Backend.AbTests;

/// <summary>Logs each request and fails it at once.</summary>
public sealed class MockABTestAPIAdapter : IABTestAPIAdapter
{
    public void Register(RegisterRequest request, Action<RegisterResponse?, string?> onSuccess, Action<ErrorResponse, string?> onError) =>
        Fail("GET", "register", HarrowickABTestAPIAdapter.RegisterPath, request, onError);

    public void NotifyStatus(
        NotifyStatusRequest request, Action<NotifyStatusResponse?, string?> onSuccess, Action<ErrorResponse, string?> onError) =>
        Fail("POST", "notify-status", HarrowickABTestAPIAdapter.NotifyPath(request.TestKey), request, onError);

    public void GetTestStatus(
        GetTestStatusRequest request, Action<GetTestStatusResponse?, string?> onSuccess, Action<ErrorResponse, string?> onError) =>
        Fail("GET", "get-test-status", HarrowickABTestAPIAdapter.TestPath(request.TestKey), request, onError);

    private static void Fail(string method, string operation, string path, object request, Action<ErrorResponse, string?> onError)
    {
        HWLogger.GetLogWriter(typeof(MockABTestAPIAdapter)).Log(
            LogLevel.Custom,
            $"[MOCK] Calling ABTest service <{method}> \"{operation}\"\n\t--EndpointURL: mock://abtest{path}"
            + $"\n\t--RequestData: {Json.Write(request)}",
            HWLogger.DEFAULT_MOCK_LOG_COLOR);
        // Runs before the caller's own call returns, so anything that the handler reads must be
        // set beforehand. The error carries no code or message from here.
        onError(new ErrorResponse(), "");
    }
}
