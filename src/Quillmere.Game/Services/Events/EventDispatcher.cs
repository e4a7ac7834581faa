using Quillmere.Engine;

namespace Quillmere.Services.Events;

/// <summary>Named events of the services. A dispatch calls its listeners at once, the one added last first.</summary>
public static class EventDispatcher
{
    private static Dictionary<string, List<EventLisenerData>> _listeners = [];

    /// <summary>Returns the reference that removes this listener; none when the name or the callback is missing.</summary>
    public static string? AddEventListener(string? eventType, EventDispatchAction? callback, bool dispatchOnce)
    {
        if (string.IsNullOrEmpty(eventType) || callback is null)
            return null;

        var listener = new EventLisenerData(eventType, callback, dispatchOnce);
        if (!_listeners.TryGetValue(eventType, out var listeners))
            _listeners[eventType] = listeners = [];
        listeners.Add(listener);
        return listener.ListenerRef;
    }

    /// <summary>Removes the oldest listener with that callback.</summary>
    public static void RemoveEventListener(string? eventType, EventDispatchAction? callback) =>
        Remove(eventType, listener => listener.DispatchCallback == callback);

    public static void RemoveEventListener(string? eventType, string? listenerRef) =>
        Remove(eventType, listener => listener.ListenerRef == listenerRef);

    /// <summary>
    /// Listeners may add and remove listeners meanwhile: a new one waits for the next dispatch, a removed one is not
    /// called any more. One that fails is reported and the others are still called.
    /// </summary>
    public static void DispatchEvent(string? eventType, Dictionary<string, object>? payload = null)
    {
        if (Find(eventType) is not { } listeners)
            return;

        var waiting = listeners.ToArray();
        for (var i = waiting.Length - 1; i >= 0; i--)
        {
            var listener = waiting[i];
            if (!listeners.Contains(listener))
                continue;

            try
            {
                listener.DispatchCallback(listener.EventType, payload);
            }
            catch (Exception exception)
            {
                Reports.Error($"A listener of the event \"{eventType}\" failed.", exception);
            }

            if (listener.DispatchOnce)
                listeners.Remove(listener);
        }
    }

    public static int EventListenerCountByType(string? eventType) => Find(eventType)?.Count ?? 0;

    internal static void Reset() => _listeners = [];

    private static void Remove(string? eventType, Predicate<EventLisenerData> wanted)
    {
        var place = Find(eventType)?.FindIndex(wanted) ?? -1;
        if (place >= 0)
            _listeners[eventType!].RemoveAt(place);
    }

    private static List<EventLisenerData>? Find(string? eventType) =>
        string.IsNullOrEmpty(eventType) ? null : _listeners.GetValueOrDefault(eventType);
}
