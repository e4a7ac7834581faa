using System.Threading;
using System.Threading.Tasks;
using Quillmere.Engine.Network;

namespace Quillmere.Engine.Testing;

/// <summary>Stands for the network: keeps what was asked and answers what the test says. By itself it is a dead line.</summary>
public sealed class TestHttp : Http
{
    public List<HttpRequest> Requests { get; } = [];

    public Func<HttpRequest, HttpAnswer> Answer { get; set; } = static _ => new HttpAnswer(0, [], "There is no network in tests.");

    /// <summary>The answer comes in a later frame, as it does in play.</summary>
    public override async Task<HttpAnswer> Send(HttpRequest request, CancellationToken cancelled = default)
    {
        Requests.Add(request);
        await Task.Yield();
        cancelled.ThrowIfCancellationRequested();
        return Answer(request);
    }
}
