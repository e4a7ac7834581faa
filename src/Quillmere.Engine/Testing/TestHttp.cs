using System.Threading;
using System.Threading.Tasks;
using Quillmere.Engine.Network;

namespace Quillmere.Engine.Testing;

/// <summary>Stands for the network: keeps what was asked and answers what the test says. By itself it is a dead line.</summary>
public sealed class TestHttp : Http
{
    private TaskCompletionSource? _held;
    private int _onTheirWay;

    public List<HttpRequest> Requests { get; } = [];

    public Func<HttpRequest, HttpAnswer> Answer { get; set; } = static _ => HttpAnswer.Failed("There is no network in tests.");

    /// <summary>Lets requests to this machine really go out, to a server that the test has started.</summary>
    public bool ReachesLoopback { get; set; }

    /// <summary>Requests to the loopback address that wait for their answer.</summary>
    public int OnTheirWay => Volatile.Read(ref _onTheirWay);

    /// <summary>Requests of any kind whose answer the game has not been given yet.</summary>
    public int Unanswered { get; private set; }

    /// <summary>Requests to the loopback address go out one by one, and the frame waits for each, however busy the machine is.</summary>
    internal bool HoldsTheFrame { get; set; }

    /// <summary>No answer comes until <see cref="LetGo"/>.</summary>
    public void HoldBack() => _held ??= new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);

    public void LetGo()
    {
        _held?.SetResult();
        _held = null;
    }

    /// <summary>The answer comes in a later frame, as it does in play.</summary>
    public override async Task<HttpAnswer> Send(HttpRequest request, CancellationToken cancelled = default)
    {
        Requests.Add(request);
        Unanswered++;
        try
        {
            return await AnswerLater(request, cancelled);
        }
        finally
        {
            Unanswered--;
        }
    }

    private async Task<HttpAnswer> AnswerLater(HttpRequest request, CancellationToken cancelled)
    {
        await Task.Yield();
        if (_held is { } held)
            await held.Task.WaitAsync(cancelled);
        cancelled.ThrowIfCancellationRequested();
        if (!ReachesLoopback || !Uri.TryCreate(request.Address, UriKind.Absolute, out var address) || !address.IsLoopback)
            return Answer(request);
        return HoldsTheFrame ? SendAndWait(request) : await SendReally(request, cancelled);
    }

    private HttpAnswer SendAndWait(HttpRequest request)
    {
        request.Timeout = TimeSpan.FromMinutes(2);
#pragma warning disable RS0030 // the request needs nothing of this thread
        return Task.Run(() => SendReally(request, CancellationToken.None)).Result;
#pragma warning restore RS0030
    }

    private async Task<HttpAnswer> SendReally(HttpRequest request, CancellationToken cancelled)
    {
        Interlocked.Increment(ref _onTheirWay);
        try
        {
            return await base.Send(request, cancelled).ConfigureAwait(false);
        }
        finally
        {
            Interlocked.Decrement(ref _onTheirWay);
        }
    }
}
