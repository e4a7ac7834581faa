/*
 * Takes the error that HandleAnswer found, with the raw answer, which may be null.
 */
namespace Quillmere.Services.Rest;

public delegate void InternalAPIErrorHandler(HWRESTErrorResponse response, string? rawResponse);
