/*
 * Tells ParseErrorResponse whether a request failed: any value but None yields an error.
 */
namespace Quillmere.Services.Rest;

public enum HttpError { None, Client, Timeout }
