using System.Threading.Tasks;
using Quillmere.Engine.Network;
using Quillmere.Services.Errors;

namespace Quillmere.Services.Rest;

/// <summary>
/// Requests with settings that all instances share: the time-out of the adapter made last holds for every one. A call
/// without an answer ends as an <see cref="HWException"/>; the status of an answer is the caller's business.
/// </summary>
public sealed class HttpAdapterAsyncImpl : IHttpAdapter
{
    private const float DefaultTimeout = 100;

    private static Client _client = new(TimeSpan.FromSeconds(DefaultTimeout));

    public HttpAdapterAsyncImpl(float timeoutSeconds) => _client = new Client(TimeSpan.FromSeconds(timeoutSeconds));

    /// <summary>Replaces the headers that every request carries; without a map they stay.</summary>
    public static void SetDefaultRequestHeaders(IReadOnlyDictionary<string, string>? headers)
    {
        if (headers is not null)
            _client = _client with { Headers = headers };
    }

    public Task<HttpAnswer> Get(string url) => Send("GET", url, null, null);

    public Task<HttpAnswer> Post(string url, byte[] payload, IReadOnlyDictionary<string, string>? headers) =>
        Send("POST", url, payload, headers);

    public Task<HttpAnswer> Put(string url, byte[] payload, IReadOnlyDictionary<string, string>? headers) =>
        Send("PUT", url, payload, headers);

    public async Task<HttpAnswer> Send(string method, string url, byte[]? payload, IReadOnlyDictionary<string, string>? headers)
    {
        var request = new HttpRequest(url) { Method = method, Body = payload, Timeout = _client.Timeout };
        foreach (var (name, value) in _client.Headers ?? new Dictionary<string, string>())
            request.With(name, value);
        foreach (var (name, value) in headers ?? new Dictionary<string, string>())
            request.With(name, value);

        var answer = await Http.Current.Send(request);
        return answer.Failure is null ? answer : throw HWExceptionHelper.CreateException(HWCoreErrors.GENERIC_EXCEPTION, answer.Failure);
    }

    internal static void Reset() => _client = new Client(TimeSpan.FromSeconds(DefaultTimeout));

    private sealed record Client(TimeSpan Timeout, IReadOnlyDictionary<string, string>? Headers = null);
}
