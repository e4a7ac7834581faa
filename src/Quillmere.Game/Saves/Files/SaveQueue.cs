using System.Collections.Concurrent;
using System.IO;
using System.Threading;
using Quillmere.Engine;
using Quillmere.Engine.Storage;

namespace Quillmere.Saves;

/// <summary>
/// Writes files while the game goes on, for a disk may take longer than a frame. Whoever needs the files next writes what is left.
/// </summary>
internal sealed class SaveQueue
{
    private readonly ConcurrentQueue<Action> _left = new();
    private readonly Lock _writing = new();
    private volatile int _unfinished;

    /// <summary>Something is still to be written.</summary>
    public bool IsBusy => _unfinished > 0;

    /// <summary>At once, or after what is still being written: so nobody has to wait for that.</summary>
    public void Do(Action change)
    {
        if (IsBusy)
            Add(change);
        else
            change();
    }

    public void Add(Action write)
    {
        Interlocked.Increment(ref _unfinished);
        _left.Enqueue(write);
        _ = Background.Run(Finish);
    }

    public void Finish()
    {
        lock (_writing)
        {
            while (_left.TryDequeue(out var write))
            {
                try
                {
                    Run(write);
                }
                finally
                {
                    Interlocked.Decrement(ref _unfinished); // or nothing would be saved any more
                }
            }
        }
    }

    private static void Run(Action write)
    {
        using var patience = new Patience();
        try
        {
            write();
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Reports.Error("A save could not be written.", exception);
        }
    }
}
