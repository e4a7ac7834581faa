using System.Collections.Concurrent;
using System.Threading;

namespace Quillmere.Engine;

/// <summary>Brings what tasks have to say back to the frame: continuations wait here until the frame runs them.</summary>
internal sealed class MainThread : SynchronizationContext
{
    private readonly ConcurrentQueue<(SendOrPostCallback Callback, object? State)> _waiting = new();
    private readonly int _thread = Environment.CurrentManagedThreadId;

    public bool IsCurrent => Environment.CurrentManagedThreadId == _thread;

    public override void Post(SendOrPostCallback d, object? state) => _waiting.Enqueue((d, state));

    public override void Send(SendOrPostCallback d, object? state)
    {
        if (IsCurrent)
            d(state);
        else
            throw new NotSupportedException("Nobody may block on the frame: use Post.");
    }

    public override SynchronizationContext CreateCopy() => this;

    /// <summary>
    /// Runs what has been posted, and what that posts in turn; a task that posts for ever gets the rest of its turns next frame.
    /// </summary>
    public void Run()
    {
        const int MostInOneFrame = 10_000;
        for (var i = 0; i < MostInOneFrame && _waiting.TryDequeue(out var next); i++)
        {
            try
            {
                next.Callback(next.State);
            }
            catch (Exception exception)
            {
                Reports.Error("A task continued with an error.", exception);
            }
        }
    }
}
