/*
 * Sends a GET or POST and turns its outcome, including the usual failures, into a RequestResult,
 * so callers test Success instead of catching exceptions. The public methods only prepare headers
 * and body; Exchange builds and signs the request, Read sends it and takes the text, and the catch
 * blocks choose a status for what went wrong. All calls share one client, which keeps no cookies.
 */
using System.IO;
using System.Linq;
using System.Net;
using System.Net.Http;
using System.Reflection;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization.Metadata;
using Quillmere.Engine.Storage;

namespace Quillmere.Online;

/// <summary>The text of an answer with status 200, else a description of what went wrong.</summary>
public readonly record struct RequestResult(string ResultString, HttpStatusCode ResultCode)
{
    /// <summary>
    /// Only 200 counts: a 201 or 204 is no success here, and its text is not read.
    /// </summary>
    public bool Success => ResultCode == HttpStatusCode.OK;
}

/// <summary>One exchange of texts that blocks its thread until it is over: for tools and workers, never for a frame.</summary>
public static class HttpUtility
{
#pragma warning disable RS0030 // Http.Current can't be waited for, and doesn't tell one lost connection from another
    /// <summary>
    /// Redirects aren't followed, so a 302 comes back to the caller as a result with that status.
    /// </summary>
    private static readonly HttpClient _client = new(new SocketsHttpHandler { UseCookies = false, AllowAutoRedirect = false })
    {
        // That is 4,194,304 bytes. A longer answer raises an HttpRequestException and so ends as a
        // failure.
        MaxResponseContentBufferSize = 4 << 20,
    };
#pragma warning restore RS0030

    private static readonly JsonSerializerOptions _fieldsOnly = new(Json.Options)
    {
        TypeInfoResolver = Json.Options.TypeInfoResolver!.WithAddedModifier(DropProperties),
    };

    public static RequestResult GetHttp(string url, KeyValuePair<string, string>[]? headers = null) => Exchange(url, headers, null, null);

    /// <summary>With a <paramref name="hashCode"/> the body is signed with that key.</summary>
    public static RequestResult PostHttpText(string url, string data, byte[]? hashCode = null, Encoding? encoding = null) =>
        Exchange(url, null, ((encoding ?? Encoding.UTF8).GetBytes(data), "text/plain"), hashCode);

    /// <summary>A text is posted as it is; of anything else the fields are, and no properties.</summary>
    public static RequestResult PostHttpJson<T>(
        string url, T data, byte[]? hashCode = null, Encoding? encoding = null, KeyValuePair<string, string>[]? headers = null)
    {
        // A string would otherwise be serialized into a quoted JSON text.
        var text = data as string ?? JsonSerializer.Serialize(data, _fieldsOnly);
        return Exchange(url, headers, ((encoding ?? Encoding.UTF8).GetBytes(text), Terminology.ApplicationJson), hashCode);
    }

    /// <summary>
    /// Keeps the server's status if there was one, such as 500. Without one, a connection that
    /// couldn't be made gives 503, and other causes, such as a host name that can't be resolved,
    /// give 404.
    /// </summary>
    public static RequestResult HandleWebException(HttpRequestException exception) => new(
        exception.Message,
        exception.StatusCode
        ?? (exception.HttpRequestError == HttpRequestError.ConnectionError ? HttpStatusCode.ServiceUnavailable : HttpStatusCode.NotFound));

    private static RequestResult Exchange(
        string url, KeyValuePair<string, string>[]? headers, (byte[] Bytes, string Type)? body, byte[]? key)
    {
        try
        {
            using var request = new HttpRequestMessage(body is null ? HttpMethod.Get : HttpMethod.Post, url);
            foreach (var (name, value) in headers ?? [])
                request.Headers.Add(name, value);
            if (body is var (bytes, type))
            {
                request.Content = new ByteArrayContent(bytes) { Headers = { { Terminology.ContentType, type } } };
                // The signature is an HMAC-SHA256 over the encoded bytes, so the receiver must
                // check the body as it arrived, before decoding it. It is sent as bare Base64
                // without a scheme, which the validating Add may reject.
                if (key is not null)
                    request.Headers.TryAddWithoutValidation(
                        Terminology.Authorization, Convert.ToBase64String(HMACSHA256.HashData(key, bytes)));
            }

            return Read(request);
        }
        catch (HttpRequestException exception)
        {
            return HandleWebException(exception);
        }
        catch (OperationCanceledException exception)
        {
            // The client's time limit ends an exchange this way.
            return new RequestResult(exception.Message, HttpStatusCode.NotFound);
        }
        catch (Exception exception) when (exception is IOException or FormatException or InvalidOperationException or NotSupportedException)
        {
            return new RequestResult(exception.ToString(), HttpStatusCode.ExpectationFailed);
        }
    }

    private static RequestResult Read(HttpRequestMessage request)
    {
#pragma warning disable RS0030 // see the client
        using var answer = _client.Send(request);
#pragma warning restore RS0030
        // Throws with the status inside, so that from 400 up the result is made by
        // HandleWebException.
        if (answer.StatusCode >= HttpStatusCode.BadRequest)
            answer.EnsureSuccessStatusCode();
        if (answer.StatusCode != HttpStatusCode.OK)
            return new RequestResult(answer.ReasonPhrase ?? "", answer.StatusCode);

        using var reader = new StreamReader(answer.Content.ReadAsStream());
        return new RequestResult(reader.ReadToEnd(), answer.StatusCode);
    }

    private static void DropProperties(JsonTypeInfo type)
    {
        if (type.Kind != JsonTypeInfoKind.Object)
            return;

        // Runs for nested types too. For a field the attribute provider is a FieldInfo, so it
        // passes the filter and is still written.
        foreach (var member in type.Properties.Where(static member => member.AttributeProvider is PropertyInfo))
            member.ShouldSerialize = static (_, _) => false;
    }
}
