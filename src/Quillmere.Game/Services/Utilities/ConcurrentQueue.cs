using System.Threading;

namespace Quillmere.Services.Utilities;

/// <summary>A queue that several threads may use; each operation holds its lock from beginning to end.</summary>
public sealed class ConcurrentQueue<T>
{
    private readonly Lock _syncLock = new();
    private readonly Queue<T> _queue = [];

    public int Count
    {
        get
        {
            lock (_syncLock)
                return _queue.Count;
        }
    }

    /// <summary>A missing sequence gives an empty queue.</summary>
    public static ConcurrentQueue<T> InitFromArray(IEnumerable<T>? initValues)
    {
        var queue = new ConcurrentQueue<T>();
        foreach (var value in initValues ?? [])
            queue._queue.Enqueue(value);
        return queue;
    }

    /// <summary>The oldest element, which stays; an error when there is none.</summary>
    public T Peek()
    {
        lock (_syncLock)
            return _queue.Peek();
    }

    public T Dequeue()
    {
        lock (_syncLock)
            return _queue.Dequeue();
    }

    public void Enqueue(T obj)
    {
        lock (_syncLock)
            _queue.Enqueue(obj);
    }

    public void Clear()
    {
        lock (_syncLock)
            _queue.Clear();
    }

    /// <summary>All elements, oldest first; they stay.</summary>
    public T[] CopyToArray()
    {
        lock (_syncLock)
            return _queue.ToArray();
    }
}
