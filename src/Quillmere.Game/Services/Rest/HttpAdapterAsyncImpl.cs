using System.Net.Http;
using System.Threading.Tasks;
using Quillmere.Services.Errors;

namespace Quillmere.Services.Rest;

/// <summary>
/// Requests over one client that all instances share: the time-out of the adapter made last holds for every one.
/// A failed call ends as an <see cref="HWException"/>; the status of an answer is the caller's business.
/// </summary>
public sealed class HttpAdapterAsyncImpl : IHttpAdapter
{
    private static HttpClient _client = new();

    /// <summary>Replaces the shared client. The old one isn't closed, since calls may still be under way.</summary>
    public HttpAdapterAsyncImpl(float timeoutSeconds) => _client = new HttpClient { Timeout = TimeSpan.FromSeconds(timeoutSeconds) };

    /// <summary>Replaces the headers that every request carries; without a map they stay.</summary>
    public static void SetDefaultRequestHeaders(IReadOnlyDictionary<string, string>? headers)
    {
        if (headers is null)
            return;

        _client.DefaultRequestHeaders.Clear();
        foreach (var (name, value) in headers)
            _client.DefaultRequestHeaders.Add(name, value);
    }

    public Task<HttpResponseMessage> Get(string url) => Guarded(() => _client.GetAsync(url));

    /// <summary>The headers become those of the body.</summary>
    public async Task<HttpResponseMessage> Post(string url, byte[] payload, IReadOnlyDictionary<string, string>? headers)
    {
        using var body = BodyOf(payload, headers);
        return await Guarded(() => _client.PostAsync(url, body));
    }

    /// <summary>The headers become those of the body.</summary>
    public async Task<HttpResponseMessage> Put(string url, byte[] payload, IReadOnlyDictionary<string, string>? headers)
    {
        using var body = BodyOf(payload, headers);
        return await Guarded(() => _client.PutAsync(url, body));
    }

    /// <summary>The headers become those of the request; without a payload it has no body.</summary>
    public async Task<HttpResponseMessage> Send(HttpMethod method, string url, byte[]? payload, IReadOnlyDictionary<string, string>? headers)
    {
        using var request = new HttpRequestMessage(method, url);
        if (payload is not null)
            request.Content = new ByteArrayContent(payload);
        foreach (var (name, value) in headers ?? new Dictionary<string, string>())
            request.Headers.Add(name, value);
        return await Guarded(() => _client.SendAsync(request));
    }

    private static ByteArrayContent BodyOf(byte[] payload, IReadOnlyDictionary<string, string>? headers)
    {
        var body = new ByteArrayContent(payload);
        foreach (var (name, value) in headers ?? new Dictionary<string, string>())
            body.Headers.Add(name, value);
        return body;
    }

    private static async Task<HttpResponseMessage> Guarded(Func<Task<HttpResponseMessage>> call)
    {
        try
        {
            return await call();
        }
        catch (Exception exception)
        {
            const int Code = HWCoreErrors.GENERIC_EXCEPTION;
            throw new HWException(Code, HWExceptionHelper.CreateErrorMessage(Code, exception.Message), exception);
        }
    }
}
