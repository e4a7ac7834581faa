using Quillmere.Engine;

namespace Quillmere.Services.Events;

/// <summary>Callbacks by key, for one object that others listen to.</summary>
public sealed class EventBroadcaster<T> where T : notnull
{
    private readonly Dictionary<T, List<Action<T, object?>>> _listeners = [];

    /// <summary>A callback that is there already isn't added again.</summary>
    public void AddListener(T key, Action<T, object?> callback)
    {
        if (!_listeners.TryGetValue(key, out var callbacks))
            _listeners[key] = callbacks = [];
        if (!callbacks.Contains(callback))
            callbacks.Add(callback);
    }

    public void RemoveListener(T key, Action<T, object?> callback) => _listeners.GetValueOrDefault(key)?.Remove(callback);

    /// <summary>
    /// Calls the listeners that the key has now, in the order in which they were added. One that fails is reported and the others
    /// are still called.
    /// </summary>
    public void FireListeners(T key, object? data)
    {
        if (!_listeners.TryGetValue(key, out var callbacks) || callbacks.Count == 0)
            return;

        foreach (var callback in callbacks.ToArray())
        {
            try
            {
                callback(key, data);
            }
            catch (Exception exception)
            {
                Reports.Error($"A listener of \"{key}\" failed.", exception);
            }
        }
    }

    public void ResetListeners() => _listeners.Clear();
}
