using System.Linq;
using Quillmere.Engine;

namespace Quillmere.Services.Rest;

/// <summary>A request as an adapter has built it.</summary>
/// <param name="Service">The name under which the adapter logs it.</param>
/// <param name="Method">"GET" or "POST".</param>
/// <param name="Address">With the path.</param>
/// <param name="Body">JSON.</param>
public sealed record RestCall(string Service, string Method, string Address, string Body)
{
    public IReadOnlyDictionary<string, string>? Headers { get; init; }
}

/// <summary>What a server, or the way to it, has answered.</summary>
public sealed record RestReply(string? Text, HttpError Error = HttpError.None, string? ErrorPayload = null);

/// <summary>
/// Where the requests of the service adapters end. The game has no line, so they go nowhere and are never answered;
/// stand-ins and tests add lines that answer.
/// </summary>
public static class RestLines
{
    private static List<Func<RestCall, RestReply?>> _lines = [];

    /// <summary>Whether anything that is asked may be answered.</summary>
    public static bool IsThere => _lines.Count > 0;

    /// <param name="line">Gives none for a request that is not its business.</param>
    public static void Add(Func<RestCall, RestReply?> line) => _lines.Add(line);

    /// <summary>The reply of the first line that has one comes with the next frame.</summary>
    public static void Offer(RestCall call, Action<RestReply> onReply)
    {
        if (_lines.Select(line => line(call)).FirstOrDefault(static reply => reply is not null) is { } reply)
            SceneAttachment.AttachCoroutine(Deliver(reply, onReply));
    }

    internal static void Reset() => _lines = [];

    private static IEnumerator<Wait> Deliver(RestReply reply, Action<RestReply> onReply)
    {
        yield return Wait.NextFrame;
        onReply(reply);
    }
}
