/*
 * Carries a Request over Http and stores the outcome on it as a response. The SendRequest methods
 * build the Request and pass it to Send, which logs it, awaits WaitForResponse and returns what
 * was stored there. WaitForResponse sorts the answers: HandlerError turns failures and statuses
 * from 400 up into error models, pages and unreadable texts become a parse error, and the rest is
 * a success. When the run of the game ends during the wait, the call throws instead of giving a
 * response.
 */
using System.Text.Json;
using System.Threading.Tasks;
using Quillmere.Engine.Network;
using Quillmere.Engine.Storage;

namespace Quillmere.Online;

/// <summary>Takes a request over the wire and makes a response of whatever comes back. Nothing is tried twice.</summary>
public static class QueryBuilder
{
    public static Task<IResponse> SendRequest(string url, HeaderMap header, object? postData) => Send(new Request(url, header, postData));

    /// <summary>
    /// The cast holds because Request&lt;T&gt; makes a Response&lt;T&gt; for success and failure
    /// alike.
    /// </summary>
    public static async Task<IResponse<T>> SendRequest<T>(string url, HeaderMap header, object? postData) =>
        (IResponse<T>)await Send(new Request<T>(url, header, postData));

    public static async Task WaitForResponse(Request request)
    {
        // Taken once, before the wait. After a Reset the same property would set up a new client
        // and return its token, which nobody has cancelled.
        var ended = NetworkService.Ended;
        // A body that could not be serialized goes out as zero bytes, not as null, since a request
        // without a body is a GET.
        var exchange = new HttpRequest(request.Url)
        {
            Body = request.Body is null ? null : request.SerializedBody ?? [],
            Timeout = TimeSpan.FromSeconds(NetworkService.Config?.TimeoutSeconds ?? 30),
            Cookies = NetworkService.Cookies.Container,
        };
        foreach (var (name, value) in request.Header)
            exchange.With(name, value);

        var answer = await Http.Current.Send(exchange, ended);
        // Comes before the cookies and the response are touched, so that a late answer of a
        // finished run does not reach the client of the next.
        ended.ThrowIfCancellationRequested();
        if (answer.Headers.ContainsKey("Set-Cookie"))
            NetworkService.Cookies.Save();

        // The status is tested before the text: a 503 with an HTML page goes to HandlerError,
        // while the same page with 200 is a parse error.
        if (answer.Failure is not null || answer.Status >= 400)
            request.SetResponse(HandlerError(answer.Status, answer.Text));
        else if (IsPage(answer) || !(request.TakesPlainWords || IsEmptyOrJson(answer.Text)))
            request.SetResponse(ErrorModel.ParseDataError, answer.Text);
        else
            request.SetResponse(answer.Status, answer.Text);
        // Asked first because the text would be built and masked before Log could turn it down.
        if (NetworkLogger.IsLogging)
            NetworkLogger.Log($"Response from {NetworkLogger.Mask(request.Url)}{request.Response}");
    }

    /// <summary>A network that wants its guests to log in first answers every call with a page, or sends them to one.</summary>
    private static bool IsPage(HttpAnswer answer) =>
        answer.Status is 301 or 302 or 303 or 307 or 308 || answer.Text.AsSpan().TrimStart().StartsWith('<');

    private static bool IsEmptyOrJson(string text)
    {
        try
        {
            Json.Read<JsonElement>(text);
            return true;
        }
        catch (JsonException)
        {
            return false;
        }
    }

    /// <summary>
    /// A status below 400 comes here when the exchange itself failed; its text is then not read.
    /// </summary>
    public static ErrorModel HandlerError(long errorCode, string error)
    {
        if (errorCode >= 400)
            return errorCode >= 500 ? HandleInternalErrors(errorCode, error) : HandleConnectionError(errorCode, error);

        NetworkLogger.LogWarning($"Request Failed: {errorCode} => {ErrorModel.NotDefinedError.Message}");
        return ErrorModel.NotDefinedError;
    }

    /// <summary>
    /// A model read from the body wins over the defaults chosen by status, except for 408, which
    /// gives RequestTimeOutError whatever the body says.
    /// </summary>
    public static ErrorModel HandleConnectionError(long errorCode, string errorData)
    {
        var model = ReadError(errorCode, errorData)
            ?? (errorCode == 404 ? ErrorModel.UnknownCallError
                : ErrorModel.Denies(errorCode) ? ErrorModel.DenialError
                : ErrorModel.NotDefinedError);
        NetworkLogger.LogWarning(errorCode switch
        {
            401 => $"Client Unauthorized: {errorCode} => {model.Message}",
            408 => $"Request Failed: {errorCode} => RequestTimeout",
            _ => $"Request Failed: {errorCode} => {model.Message}",
        });
        return errorCode == 408 ? ErrorModel.RequestTimeOutError : model;
    }

    public static ExceptionModel HandleInternalErrors(long errorCode, string errorData)
    {
        try
        {
            var model = Json.Read<ExceptionModel>(errorData);
            NetworkLogger.LogWarning($"Server Exception: {errorCode} => {model?.Message}");
            return model ?? ExceptionModel.NotDefinedExpetion;
        }
        catch (JsonException exception)
        {
            NetworkLogger.LogWarning($"Exception model not define! \n{exception.Message}");
            return ExceptionModel.NotDefinedExpetion;
        }
    }

    internal static async Task<IResponse> Send(Request request)
    {
        // This picks the overload for objects, so ToString and its masking run only when logging
        // is on.
        NetworkLogger.Log(request);
        await WaitForResponse(request);
        // Not null here: WaitForResponse has either stored a response or thrown.
        return request.Response!;
    }

    private static ErrorModel? ReadError(long errorCode, string errorData)
    {
        try
        {
            var error = Json.Read<ErrorModel>(errorData);
            error?.IsRefusal = !ErrorModel.MayPass(errorCode);
            error?.IsDenial = ErrorModel.Denies(errorCode);
            error?.IsUnknownCall = errorCode == 404;
            return error;
        }
        catch (JsonException) when (errorCode == 404)
        {
            // Null lets HandleConnectionError choose UnknownCallError, as a 404 need not come with
            // an error model.
            return null;
        }
        catch (JsonException exception)
        {
            NetworkLogger.LogWarning($"Error model not define! \n{exception.Message}");
            return new ErrorModel(exception.Message, (int)errorCode) { IsDenial = ErrorModel.Denies(errorCode) };
        }
    }
}
