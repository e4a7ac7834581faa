using System.Net.Http;
using System.Threading;
using System.Threading.Tasks;

namespace Quillmere.Engine.Network;

/// <summary>The way to all servers. Whoever awaits an answer on the main thread goes on there; a test puts its own answers in <see cref="Current"/>.</summary>
public class Http
{
    private static readonly HttpClient _client = new() { Timeout = System.Threading.Timeout.InfiniteTimeSpan };

    public static Http Current { get; set; } = new();

    /// <summary>Never throws for what the network or the server does.</summary>
    /// <exception cref="OperationCanceledException">The caller cancelled.</exception>
    public virtual async Task<HttpAnswer> Send(HttpRequest request, CancellationToken cancelled = default)
    {
        using var limit = CancellationTokenSource.CreateLinkedTokenSource(cancelled);
        if (request.Timeout is { } timeout)
            limit.CancelAfter(timeout);

        try
        {
            using var message = Message(request);
            using var answer = await _client.SendAsync(message, limit.Token).ConfigureAwait(false);
            return new HttpAnswer((int)answer.StatusCode, await answer.Content.ReadAsByteArrayAsync(limit.Token).ConfigureAwait(false));
        }
        catch (OperationCanceledException) when (!cancelled.IsCancellationRequested)
        {
            return new HttpAnswer(0, [], "No answer in time.");
        }
        catch (Exception exception) when (exception is HttpRequestException or UriFormatException or InvalidOperationException or FormatException)
        {
            return new HttpAnswer(0, [], exception.Message);
        }
    }

    private static HttpRequestMessage Message(HttpRequest request)
    {
        var message = new HttpRequestMessage(new HttpMethod(request.Method), request.Address);
        if (request.Body is not null)
            message.Content = new ByteArrayContent(request.Body);
        foreach (var (name, value) in request.Headers)
        {
            if (message.Headers.TryAddWithoutValidation(name, value))
                continue;

            message.Content ??= new ByteArrayContent([]); // some servers ask a GET for its content type
            message.Content.Headers.TryAddWithoutValidation(name, value);
        }

        return message;
    }
}
