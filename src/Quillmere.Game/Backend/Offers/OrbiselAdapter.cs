/*
 * Turns a request for assignments into a signed-in call to the offer server, and its reply into
 * one of two callbacks. GetAssignments fills in who is asking, hands the call to RestLines and
 * leaves the reply to tryToParseResponse, which yields either the expected record or an error. The
 * caller's id isn't put into the call; it is held by the callback and given back with the result,
 * so that answers can be matched to requests.
 */
using System.Diagnostics.CodeAnalysis;
using Quillmere.Backend.Crm;
using Quillmere.Backend.Identity;
using Quillmere.Engine.Storage;
using Quillmere.Services;
using Quillmere.Services.Contexts;
using Quillmere.Services.Errors;
using Quillmere.Services.Logging;
using Quillmere.Services.Rest;

namespace Quillmere.Backend.Offers;

/// <summary>Builds and logs the requests to the offer platform, and reads its answers. It sends nothing itself.</summary>
public sealed class OrbiselAdapter(string appId, string clientId, float timeoutSeconds) : IOrbiselAdapter
{
    public const string ServiceName = nameof(OrbiselAdapter);

    private readonly LogWriter _logger = HWLogger.GetLogWriter(ServiceName);

    public string AppId => appId;

    public string ClientId => clientId;

    public IHttpAdapter httpAdapter { get; } = new HttpAdapterEngineImpl(new CoroutineContollerImpl(), timeoutSeconds);

    /// <summary>
    /// The app id is empty if the context has none or holds something other than a string.
    /// </summary>
    public static OrbiselAdapter ForThisGame() => new(
        Context.GetInstance().GetData(CRMServiceConsts.Context, "tellurantappid") as string ?? "",
        TellurantCRMConstants.ClientId,
        TellurantCRMConstants.HttpTimeout);

    /// <summary>
    /// Changes the caller's request: its app, client, player and environment fields are
    /// overwritten, and the player's id is used for both PlayerId and TellurantId.
    /// </summary>
    public void GetAssignments(
        string id,
        string tid,
        OrbiselGetAssignmetsRequest request,
        Action<string, OrbiselGetAssignmentsResponse, string?> onSuccess,
        Action<string, OrbiselErrorResponse, string?> onError)
    {
        (request.AppID, request.ClientId, request.TellurantId, request.PlayerId) = (appId, clientId, tid, tid);
        // This and the line before it must come before the body is written below, or the server
        // wouldn't see the values.
        request.Environment = OrbiselUtils.GetDefaultEnvironment();
        var settings = ServiceSettings.Current;
        var call = new RestCall(ServiceName, "POST", settings.OfferServer + "/optimize/v3/assignments", Json.Write(request))
        {
            Headers = TellurantToken.CreateHeaders(tid, appId, settings.OfferKeyPair),
        };
        _logger.Info(HWRESTUtils.CreateCallLogString(ServiceName, call.Method, call.Address, call.Body, "0"));
        // Runs when the reply is there. The raw text goes along with either result: the reply's
        // text on success, the error payload otherwise.
        RestLines.Offer(call, reply =>
        {
            _logger.Info(HWRESTUtils.CreateResponseLogString(ServiceName, call.Address, reply.Text, reply.Error, reply.ErrorPayload));
            if (tryToParseResponse<OrbiselGetAssignmentsResponse>(
                reply.Text, reply.Error, reply.ErrorPayload, out var error, out var answer))
                onSuccess(id, answer, reply.Text);
            else
                onError(id, error, reply.ErrorPayload);
        });
    }

    /// <summary>Reads an answer as the expected record; otherwise says what was wrong with it.</summary>
    internal static bool tryToParseResponse<T>(
        string? responseText,
        HttpError httpError,
        string? errorPayload,
        [NotNullWhen(false)] out OrbiselErrorResponse? errorResponse,
        [NotNullWhen(true)] out T? successResponse)
        where T : class
    {
        // The text is read only if the call itself went well. Just one of the two results is set,
        // as the attributes on the parameters promise.
        successResponse = httpError == HttpError.None ? HWRESTUtils.TryParse<T>(responseText) : null;
        // Four cases in order: a record was read, so no error; the call went well but the text
        // doesn't parse, INVALID_JSON; the call failed without a payload, UNKNOWN; it failed with
        // one, which is read as the platform's own error if it parses.
        errorResponse = successResponse is not null ? null
            : httpError == HttpError.None ? Error("INVALID_JSON")
            : string.IsNullOrEmpty(errorPayload) ? Error("UNKNOWN")
            : HWRESTUtils.TryParse<OrbiselErrorResponse>(errorPayload) ?? Error(responseText);
        return successResponse is not null;
    }

    /// <summary>
    /// For errors made on this side, which share one generic code and differ in the message.
    /// </summary>
    private static OrbiselErrorResponse Error(string? message) =>
        new() { ErrorCode = HWCoreErrors.GENERIC_EXCEPTION, ErrorMessage = message };
}
