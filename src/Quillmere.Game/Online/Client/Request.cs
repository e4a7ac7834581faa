/*
 * Describes one call, from its address, headers and body to the response it ended with. The
 * constructor turns the body into UTF-8 JSON at once, and QueryBuilder later calls a SetResponse
 * overload, which gets the response object from the virtual Success or Failure. Request<T>
 * overrides both, so that the same path ends in a Response<T>. Ids come from a static counter
 * shared by all requests until Reset.
 */
using System.Globalization;
using System.Text;
using System.Text.Json;
using Quillmere.Engine.Storage;

namespace Quillmere.Online;

/// <summary>Names and values of a call, sent in the order in which they were added.</summary>
public sealed class Pairs : OrderedDictionary<string, object?>;

/// <summary>
/// Names are compared with their case, so "Authorization" and "authorization" are two entries.
/// </summary>
public sealed class HeaderMap : OrderedDictionary<string, string>;

/// <summary>One exchange with the server, and how it ended. Without a body it is a GET.</summary>
public class Request
{
    private const int TimedOut = 408;

    private static ulong _requestMaxId;

    public Request(string url, HeaderMap header, object? body)
    {
        (Id, Url, Header, Body) = (_requestMaxId++, url, header, body);
        // The bytes are fixed here: a later change to the body object is not sent unless
        // SerializeBody is called again.
        SerializeBody();
    }

    public ulong Id { get; }

    public string Url { get; }

    public HeaderMap Header { get; }

    public object? Body { get; }

    /// <summary>
    /// Null without a body, but also when serializing failed; Body tells the two apart.
    /// </summary>
    public byte[]? SerializedBody { get; private set; }

    /// <summary>The question is only whether somebody is there, so that any text but a page answers it.</summary>
    public bool TakesPlainWords { get; set; }

    public long ResponseStatusCode { get; private set; }

    public IResponse? Response { get; private set; }

    public static string GetSize(int byteCount) => Online.Response.GetSize(byteCount);

    /// <summary>
    /// Whatever gives no usable number counts as a timeout: missing headers, no STATUS, or a line
    /// that ParseResponseCode answers with 0.
    /// </summary>
    public static int GetResponseCode(IReadOnlyDictionary<string, string>? responseHeaders)
    {
        if (responseHeaders?.GetValueOrDefault("STATUS") is { } statusLine)
            return ParseResponseCode(statusLine) is not 0 and var code ? code : TimedOut;

        NetworkLogger.LogError(responseHeaders is null ? "no response headers." : "response headers has no STATUS.");
        return TimedOut;
    }

    /// <summary>The number in a line such as "HTTP/1.1 201 Created", else 0.</summary>
    public static int ParseResponseCode(string statusLine)
    {
        var words = statusLine.Split(' ');
        // Three words are required, so "HTTP/1.1 201 Created" gives 201 but "HTTP/1.1 201" gives
        // 0.
        if (words.Length >= 3 && int.TryParse(words[1], CultureInfo.InvariantCulture, out var code))
            return code;

        NetworkLogger.LogError(words.Length < 3 ? $"invalid response status: {statusLine}" : $"invalid response code: {words[1]}");
        return 0;
    }

    public void SerializeBody()
    {
        try
        {
            SerializedBody = Body is null ? null : JsonSerializer.SerializeToUtf8Bytes(Body, Json.Options);
        }
        catch (Exception exception) when (exception is JsonException or NotSupportedException or InvalidOperationException)
        {
            NetworkLogger.LogException(exception);
        }
    }

    /// <summary>
    /// For a Request&lt;T&gt; the code can be 200 while the response is a failure, because
    /// Response&lt;T&gt; may be unable to read the text.
    /// </summary>
    public void SetResponse(long responseCode, string? data = null) => (ResponseStatusCode, Response) = (responseCode, Success(data));

    /// <summary>
    /// The code stored is that of the error model, not the HTTP status; the text is kept in
    /// RawData.
    /// </summary>
    public void SetResponse(ErrorModel error, string? data = null) => (ResponseStatusCode, Response) = (error.Code, Failure(error, data));

    public override string ToString()
    {
        var head = $"Request-> Url:{NetworkLogger.Mask(Url)}, Headers:{NetworkLogger.Mask(Json.Write(Header))}";
        return SerializedBody is { } body
            ? $"{head}, Data<size:{GetSize(body.Length)}>:{NetworkLogger.Mask(Encoding.UTF8.GetString(body))}" : head;
    }

    internal static void Reset() => _requestMaxId = 0;

    protected virtual IResponse Success(string? text) => new Response(text);

    protected virtual IResponse Failure(ErrorModel error, string? text) => new Response(error) { RawData = text };
}

/// <summary>An exchange whose answer is read as a <typeparamref name="T"/>.</summary>
public sealed class Request<T>(string url, HeaderMap header, object? body) : Request(url, header, body)
{
    /// <summary>
    /// Hides the base property instead of overriding it, which is why the cast is needed; both
    /// overrides below make a Response&lt;T&gt;.
    /// </summary>
    public new IResponse<T>? Response => (IResponse<T>?)base.Response;

    protected override IResponse Success(string? text) => new Response<T>(text);

    protected override IResponse Failure(ErrorModel error, string? text) => new Response<T>(error) { RawData = text };
}
