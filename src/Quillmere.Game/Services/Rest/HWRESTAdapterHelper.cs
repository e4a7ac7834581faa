using System.Diagnostics.CodeAnalysis;
using System.Text;
using Quillmere.Engine.Storage;
using Quillmere.Services.Errors;
using Quillmere.Services.Utilities;

namespace Quillmere.Services.Rest;

/// <summary>Prepares requests to our servers and reads their answers. This build has no transport between the two.</summary>
public static class HWRESTAdapterHelper
{
    /// <summary>Prepares a POST and returns it unsent: neither handler is called.</summary>
    public static RestPost DoRESTPost<TRequest, TResponse>(
        AdapterConfig? adapterConfig,
        string endpoint,
        TRequest? request,
        Action<TResponse, string?>? successResponseHandler,
        InternalAPIErrorHandler? errorResponseHandler)
        where TRequest : HWRESTBaseRequest
        where TResponse : HWRESTBaseResponse
    {
        if (adapterConfig?.Validate() != true || request is null || successResponseHandler is null || errorResponseHandler is null)
            throw HWExceptionHelper.CreateException(HWCoreErrors.PARAMETERS_CANNOT_BE_VALIDATED, typeof(HWRESTAdapterHelper), ["none"]);

        return new RestPost(adapterConfig.URL + endpoint, Encoding.UTF8.GetBytes(Json.Write(request)));
    }

    /// <summary>Hands an answer to one of the two handlers. One that isn't proved genuine counts as an error.</summary>
    public static void HandleAnswer<TResponse>(
        string? responseText,
        HttpError httpError,
        string? errorPayload,
        string sharedS,
        Action<TResponse, string?> successResponseHandler,
        InternalAPIErrorHandler errorResponseHandler)
        where TResponse : HWRESTBaseResponse
    {
        if (HWRESTUtils.ParseErrorResponse(responseText, httpError, errorPayload) is { } error)
            errorResponseHandler(error, responseText);
        else if (HWRESTUtils.TryParse<TResponse>(responseText) is { } response && validateAPIResponse(response, sharedS))
            successResponseHandler(response, responseText);
        else
            errorResponseHandler(HWRESTUtils.CreateGenericResponseParseError(responseText), responseText);
    }

    /// <summary>Whether the answer is complete and its header is the Base64 form of the hash that only the server can make.</summary>
    public static bool validateAPIResponse([NotNullWhen(true)] HWRESTBaseResponse? successResponse, string? sharedS)
    {
        if (successResponse?.Validate() != true || string.IsNullOrEmpty(successResponse.Header))
            return false;

        return successResponse.CreateValidationString(sharedS) is { Length: > 0 } proof
            && Convert.ToBase64String(Encoding.UTF8.GetBytes(MD5Tool.CalculateMD5Hash(proof))) == successResponse.Header;
    }
}
