/*
 * Sends a request over HTTP and turns network and server errors into a failed HttpAnswer instead
 * of an exception. Send sets the time limit and translates errors; Follow makes one exchange per
 * pass, handling cookies and redirects itself, and gives the final response to Read, which
 * collects the body up to the request's limit. Two static clients are shared by all requests. The
 * request is also written to, since its Progress changes while the body arrives.
 */
using System.IO;
using System.Net;
using System.Net.Http;
using System.Threading;
using System.Threading.Tasks;

namespace Quillmere.Engine.Network;

/// <summary>
/// The way to all servers. Whoever awaits an answer on the main thread goes on there; a test puts its own answers in <see cref="Current"/>.
/// </summary>
public class Http
{
    private const int MostRedirects = 5;

    // Redirects and cookies are each request's own choice, so the client does neither.
    private static readonly HttpClient _client = new(new SocketsHttpHandler { AllowAutoRedirect = false, UseCookies = false })
    {
        // Send limits the time by token; the client's default of 100 seconds would otherwise cut
        // short a request that allows more.
        Timeout = Timeout.InfiniteTimeSpan,
    };

    private static readonly HttpClient _clientForStrangers = new(new SocketsHttpHandler
    {
        AllowAutoRedirect = false,
        UseCookies = false,
        UseProxy = false, // it would open the line, and know nothing of this
        ConnectCallback = PublicNetwork.Connect,
    })
    {
        Timeout = Timeout.InfiniteTimeSpan,
    };

    public static Http Current { get; set; } = new();

    /// <summary>Never throws for what the network or the server does, nor for an address or a header that can't be sent.</summary>
    /// <exception cref="OperationCanceledException">The caller cancelled.</exception>
    public virtual async Task<HttpAnswer> Send(HttpRequest request, CancellationToken cancelled = default)
    {
        using var limit = CancellationTokenSource.CreateLinkedTokenSource(cancelled);
        // One limit covers the whole chain, redirects and body included, and not each exchange
        // anew.
        if (request.Timeout is { } timeout)
            limit.CancelAfter(timeout);

        try
        {
            // Awaited here, because a task merely returned would fail outside these catch clauses
            // and after the token source was disposed.
            return await Follow(request, limit.Token).ConfigureAwait(false);
        }
        catch (OperationCanceledException) when (!cancelled.IsCancellationRequested)
        {
            return HttpAnswer.Failed("No answer in time.");
        }
        catch (Exception exception) when (exception is HttpRequestException or IOException or FormatException or InvalidOperationException)
        {
            // UriFormatException is a FormatException, so a malformed address ends here, as does a
            // header refused by AddHeaders.
            return HttpAnswer.Failed(exception.Message);
        }
    }

    private static async Task<HttpAnswer> Follow(HttpRequest request, CancellationToken cancelled)
    {
        var first = new Uri(request.Address);
        var (address, method, body) = (first, request.Method, request.Body);
        for (var redirects = 0; ; redirects++)
        {
            if (address.Scheme != Uri.UriSchemeHttps && address.Scheme != Uri.UriSchemeHttp)
                return HttpAnswer.Failed($"\"{address.Scheme}\" is neither http nor https.");

            // A message can't be sent twice, so every pass builds its own.
            using var message = new HttpRequestMessage(new HttpMethod(method), address);
            if (body is not null)
                message.Content = new ByteArrayContent(body);
            // Compared with the first address, not the previous one, so a chain that returns to
            // the first server gets the headers again.
            if (IsSameServer(address, first))
                AddHeaders(message, request.Headers); // they may hold keys
            if (request.Cookies?.GetCookieHeader(address) is { Length: > 0 } cookies)
                message.Headers.TryAddWithoutValidation("Cookie", cookies);

            // Returns once the headers are in, which lets Read report progress and stop a body
            // that is too long.
            using var answer = await (request.StaysPublic ? _clientForStrangers : _client)
                .SendAsync(message, HttpCompletionOption.ResponseHeadersRead, cancelled).ConfigureAwait(false);
            // Done before the redirect is judged, so that cookies set by a redirecting answer are
            // in the jar for the next pass.
            KeepCookies(answer, address, request.Cookies);
            if (!request.FollowsRedirects || (int)answer.StatusCode is not (301 or 302 or 303 or 307 or 308)
                || answer.Headers.Location is not { } next)
                return await Read(answer, request, cancelled).ConfigureAwait(false);

            // Location may be relative: "/b" keeps the current scheme and host.
            next = new Uri(address, next);
            // The count starts at 0, so five redirects are followed and a sixth fails.
            if (redirects == MostRedirects || (address.Scheme == Uri.UriSchemeHttps && next.Scheme != Uri.UriSchemeHttps))
                return HttpAnswer.Failed("The server's redirects lead nowhere safe.");
            // After 301, 302 or 303 the next request is a GET without body; 307 and 308 keep both,
            // but only towards the first server. A dropped body stays dropped for the rest of the
            // chain.
            if ((int)answer.StatusCode < 307 || !IsSameServer(next, first))
                (method, body) = ("GET", null);
            address = next;
        }
    }

    private static bool IsSameServer(Uri one, Uri other) => one.Scheme == other.Scheme && one.Authority == other.Authority;

    private static void AddHeaders(HttpRequestMessage message, List<(string Name, string Value)> headers)
    {
        foreach (var (name, value) in headers)
        {
            // The calls below skip validation, so line breaks and NUL are refused here.
            if (value.AsSpan().ContainsAny("\r\n\0"))
                throw new FormatException($"The header \"{name}\" has more than one line.");
            // Refuses headers that belong to the content, such as Content-Type; those are added
            // there instead.
            if (message.Headers.TryAddWithoutValidation(name, value))
                continue;

            message.Content ??= new ByteArrayContent([]); // some servers ask a GET for its content type
            message.Content.Headers.TryAddWithoutValidation(name, value);
        }
    }

    private static void KeepCookies(HttpResponseMessage answer, Uri address, CookieContainer? jar)
    {
        if (jar is null || !answer.Headers.TryGetValues("Set-Cookie", out var cookies))
            return;

        foreach (var cookie in cookies)
        {
            try
            {
                // Caught one by one, so that a malformed cookie doesn't cost the others.
                jar.SetCookies(address, cookie);
            }
            catch (CookieException)
            {
                Reports.Warning($"A cookie of {address.Host} makes no sense and is dropped.");
            }
        }
    }

    private static async Task<HttpAnswer> Read(HttpResponseMessage answer, HttpRequest request, CancellationToken cancelled)
    {
        var length = answer.Content.Headers.ContentLength;
        using var body = new MemoryStream();
        using var stream = await answer.Content.ReadAsStreamAsync(cancelled).ConfigureAwait(false);
        var buffer = new byte[16 * 1024];
        for (var count = -1; count != 0;)
        {
            // Checked before every read: a length announced as too long fails before any body is
            // read, an unannounced one at most one buffer past the limit. Exactly MostBytes is
            // still allowed.
            if (Math.Max(length ?? 0, body.Length) > request.MostBytes)
                return HttpAnswer.Failed($"The answer is longer than {request.MostBytes} bytes.");

            count = await stream.ReadAsync(buffer, cancelled).ConfigureAwait(false);
            body.Write(buffer, 0, count);
            // With 3000 of 12000 bytes read this is 0.25; the empty read at the end sets 1 even
            // when the length is unknown.
            request.Progress = count == 0 ? 1 : length > 0 ? (float)body.Length / length.Value : 0;
        }

        var headers = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        foreach (var (name, values) in answer.Headers.NonValidated)
            headers[name] = values.ToString();
        // The library keeps content headers such as Content-Type apart, so both sets are merged.
        foreach (var (name, values) in answer.Content.Headers.NonValidated)
            headers[name] = values.ToString();
        return new HttpAnswer((int)answer.StatusCode, body.ToArray()) { Headers = headers };
    }
}
