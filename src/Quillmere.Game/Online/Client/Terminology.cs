/*
 * Shared names of headers and a content type, so that the modules using them spell them alike.
 */
namespace Quillmere.Online;

public static class Terminology
{
    public const string Authorization = "Authorization";
    public const string ContentType = "Content-Type";
    public const string XApiKey = "x-api-key";
    public const string AppNameKey = "appName";
    public const string AnswerKey = "Idempotency-Key";
    public const string ApplicationJson = "application/json";
}
