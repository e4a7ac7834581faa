using System.Diagnostics.CodeAnalysis;
using Quillmere.Services.Errors;
using Quillmere.Services.Rest;

namespace Quillmere.Backend.Offers;

/// <summary>Speaks to the offer platform.</summary>
public sealed class OrbiselAdapter
{
    /// <summary>Reads an answer as the expected record; otherwise says what was wrong with it.</summary>
    internal static bool tryToParseResponse<T>(
        string? responseText,
        HttpError httpError,
        string? errorPayload,
        [NotNullWhen(false)] out OrbiselErrorResponse? errorResponse,
        [NotNullWhen(true)] out T? successResponse)
        where T : class
    {
        successResponse = httpError == HttpError.None ? HWRESTUtils.TryParse<T>(responseText) : null;
        errorResponse = successResponse is not null ? null
            : httpError == HttpError.None ? Error("INVALID_JSON")
            : string.IsNullOrEmpty(errorPayload) ? Error("UNKNOWN")
            : HWRESTUtils.TryParse<OrbiselErrorResponse>(errorPayload) ?? Error(responseText);
        return successResponse is not null;
    }

    private static OrbiselErrorResponse Error(string? message) => new() { ErrorCode = HWCoreErrors.GENERIC_EXCEPTION, ErrorMessage = message };
}
