using System.Collections.Concurrent;
using System.IO;
using System.Threading;
using Quillmere.Engine;

namespace Quillmere.Saves;

/// <summary>
/// Writes files while the game goes on, for a disk may take longer than a frame. Whoever needs the files next writes what is left.
/// </summary>
internal sealed class SaveQueue
{
    private readonly ConcurrentQueue<Action> _left = new();
    private readonly Lock _writing = new();

    public void Add(Action write)
    {
        _left.Enqueue(write);
        _ = Background.Run(Finish);
    }

    public void Finish()
    {
        lock (_writing)
            while (_left.TryDequeue(out var write))
                Run(write);
    }

    private static void Run(Action write)
    {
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
