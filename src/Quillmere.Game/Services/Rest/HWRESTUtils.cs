/*
 * Turns failed or unreadable answers into error objects and builds log texts, which it returns
 * without logging them. ParseErrorResponse tries the error payload first and falls back to a
 * generic error, so a failed request yields an object even when its payload is no JSON.
 * HWRESTAdapterHelper uses the same generic error for answers that it can't parse or prove.
 */
using System.Text.Json;
using Quillmere.Engine.Storage;
using Quillmere.Services.Errors;
using Quillmere.Services.Logging;

namespace Quillmere.Services.Rest;

/// <summary>Reads error answers and writes the log lines of requests and answers.</summary>
public static class HWRESTUtils
{
    /// <summary>None when there was no error.</summary>
    public static HWRESTErrorResponse? ParseErrorResponse(string? responseText, HttpError httpError, string? errorPayload) =>
        httpError == HttpError.None ? null : TryParse<HWRESTErrorResponse>(errorPayload) ?? CreateGenericResponseParseError(responseText);

    /// <summary>
    /// The raw answer becomes the message, and a fixed text replaces an empty one, so the message
    /// is never empty.
    /// </summary>
    public static HWRESTErrorResponse CreateGenericResponseParseError(string? responseText) => new()
    {
        Status = "error",
        ErrorCode = HWCoreErrors.GENERIC_EXCEPTION,
        ErrorMessage = string.IsNullOrEmpty(responseText) ? "Cannot parse error response" : responseText,
    };

    /// <summary>
    /// Null arguments show as empty text, so a call can be described before all its parts are
    /// known.
    /// </summary>
    public static string CreateCallLogString(
        string? serviceName, string? httpMethod, string? endpointURL, string? requestData, string? sdkVersion) =>
        $"<color={HWLogger.COLOR__ORANGE}>Calling {serviceName} service [{httpMethod}] \"{endpointURL}\"</color> "
        + $"\n\t--EndpointURL: {endpointURL}\n\t--RequestData: {requestData}\n\t--SDKVersion: {sdkVersion}";

    public static string CreateResponseLogString(
        string? serviceName, string? endpointURL, string? responseData, HttpError httpError, string? errorPayload) =>
        $"<color={HWLogger.COLOR__ORANGE}>Response to {serviceName} service \"{endpointURL}\"</color> "
        + $"\n\t--EndpointURL: {endpointURL}\n\t--ResponseData: {responseData}"
        + $"\n\t--HTTPError: {httpError}\n\t--ErrorPayload: {errorPayload}";

    /// <summary>None when the text is empty or isn't such a record.</summary>
    internal static T? TryParse<T>(string? json) where T : class
    {
        try
        {
            return Json.Read<T>(json);
        }
        catch (JsonException)
        {
            // Malformed JSON becomes null, which lets callers choose a fallback with ?? or a
            // pattern; other exceptions pass through.
            return null;
        }
    }
}
