/*
 * Talks to the test platform over REST, with one path for the three operations. Each public method
 * chooses the HTTP method, the address path and the handlers; Call then writes the request as
 * JSON, logs it and hands it to RestLines. When the reply comes, ErrorIn decides whether it is a
 * failure, and just one of the two handlers is called.
 */
using System.Text.Json.Nodes;
using Quillmere.Engine.Storage;
using Quillmere.Services;
using Quillmere.Services.Errors;
using Quillmere.Services.Logging;
using Quillmere.Services.Rest;

namespace Quillmere.Backend.AbTests;

/// <summary>Builds and logs the requests, and reads the answers. It sends nothing itself.</summary>
public sealed class HarrowickABTestAPIAdapter(float timeoutSeconds) : IABTestAPIAdapter
{
    internal const string RegisterPath = "/v2/register";

    private const string Service = ABTestConsts.ServiceName;

    private readonly LogWriter _logger = HWLogger.GetLogWriter(typeof(HarrowickABTestAPIAdapter));

    public IHttpAdapter httpAdapter { get; } = new HttpAdapterEngineImpl(new CoroutineContollerImpl(), timeoutSeconds);

    /// <summary>The body of the answer is the test itself.</summary>
    public void Register(RegisterRequest request, Action<RegisterResponse?, string?> onSuccess, Action<ErrorResponse, string?> onError) =>
        Call<ABTestInstanceData>(
            "GET", RegisterPath, request, (test, raw) => onSuccess(new() { ResponseStatus = ABTestConsts.Ok, TestData = test }, raw),
            onError);

    public void NotifyStatus(
        NotifyStatusRequest request, Action<NotifyStatusResponse?, string?> onSuccess, Action<ErrorResponse, string?> onError) =>
        Call("POST", NotifyPath(request.TestKey), request, onSuccess, onError);

    public void GetTestStatus(
        GetTestStatusRequest request, Action<GetTestStatusResponse?, string?> onSuccess, Action<ErrorResponse, string?> onError) =>
        Call("GET", TestPath(request.TestKey), request, onSuccess, onError);

    /// <summary>
    /// Escaping keeps the key within one segment of the path: "a/b" becomes "a%2Fb". A null key is
    /// treated as empty, so the path then ends in a slash.
    /// </summary>
    internal static string TestPath(string? testKey) => $"/v2/test/{Uri.EscapeDataString(testKey ?? "")}";

    internal static string NotifyPath(string? testKey) => TestPath(testKey) + "/notify-status";

    private static ErrorResponse Error(string? message) =>
        new() { ResponseStatus = "error", ErrorCode = HWCoreErrors.GENERIC_EXCEPTION, ErrorMessage = message };

    /// <summary>
    /// A reply without a transport error must still hold a JSON object, so a body such as [1]
    /// counts as INVALID_JSON. With a transport error, an empty payload gives UNKNOWN, and a
    /// payload that does not parse gives an error with the reply's text as its message.
    /// </summary>
    private static ErrorResponse? ErrorIn(RestReply reply) =>
        reply.Error == HttpError.None ? HWRESTUtils.TryParse<JsonObject>(reply.Text) is null ? Error("INVALID_JSON") : null
        : string.IsNullOrEmpty(reply.ErrorPayload) ? Error("UNKNOWN")
        : HWRESTUtils.TryParse<ErrorResponse>(reply.ErrorPayload) ?? Error(reply.Text);

    /// <summary>
    /// The request goes into the body for GET as well as for POST.
    /// </summary>
    private void Call<T>(string method, string path, object request, Action<T?, string?> onSuccess, Action<ErrorResponse, string?> onError)
        where T : class
    {
        var call = new RestCall(Service, method, HWApp.IfLive(ServiceSettings.Current.ABTestServer) + path, Json.Write(request));
        _logger.Info(HWRESTUtils.CreateCallLogString(Service, method, call.Address, call.Body, ABTestConsts.SdkVersion));
        RestLines.Offer(call, reply =>
        {
            _logger.Info(HWRESTUtils.CreateResponseLogString(Service, call.Address, reply.Text, reply.Error, reply.ErrorPayload));
            // Success can still pass null: the text is known to be a JSON object here, but it may
            // not fit T. Register then reports Ok with a null TestData, so its handler has to
            // check for that.
            if (ErrorIn(reply) is { } error)
                onError(error, reply.ErrorPayload);
            else
                onSuccess(HWRESTUtils.TryParse<T>(reply.Text), reply.Text);
        });
    }
}
