/*
 * Keeps one combined delegate for each event type and calls its parts one by one on a broadcast.
 * The overloads for up to four arguments only fix the delegate type; Add, Remove and Tell do the
 * work. Listeners stay until they are removed or Reset drops them all, so whoever adds one must
 * keep the same delegate at hand to remove it.
 */
using Quillmere.Engine;

namespace Quillmere.Core;

/// <summary>Tells listeners of an event in the order in which they came. All listeners of one event take the same arguments;
/// others are an <see cref="InvalidCastException"/>.</summary>
public static class EventManager
{
    /// <summary>
    /// A null value is left behind when the last listener goes; it reads the same as a missing key.
    /// </summary>
    private static Dictionary<EventType, Delegate?> _listeners = [];

    public static void AddListener(EventType eventType, Action action) => Add(eventType, action);

    public static void AddListener<T>(EventType eventType, Action<T> action) => Add(eventType, action);

    public static void AddListener<T, U>(EventType eventType, Action<T, U> action) => Add(eventType, action);

    public static void AddListener<T, U, V>(EventType eventType, Action<T, U, V> action) => Add(eventType, action);

    public static void AddListener<T, U, V, W>(EventType eventType, Action<T, U, V, W> action) => Add(eventType, action);

    public static void RemoveListener(EventType eventType, Action action) => Remove(eventType, action);

    public static void RemoveListener<T>(EventType eventType, Action<T> action) => Remove(eventType, action);

    public static void RemoveListener<T, U>(EventType eventType, Action<T, U> action) => Remove(eventType, action);

    public static void RemoveListener<T, U, V>(EventType eventType, Action<T, U, V> action) => Remove(eventType, action);

    public static void RemoveListener<T, U, V, W>(EventType eventType, Action<T, U, V, W> action) => Remove(eventType, action);

    public static void Broadcast(EventType eventType) => Tell<Action>(eventType, static a => a());

    public static void Broadcast<T>(EventType eventType, T arg1) => Tell<Action<T>>(eventType, a => a(arg1));

    public static void Broadcast<T, U>(EventType eventType, T arg1, U arg2) => Tell<Action<T, U>>(eventType, a => a(arg1, arg2));

    public static void Broadcast<T, U, V>(EventType eventType, T arg1, U arg2, V arg3) =>
        Tell<Action<T, U, V>>(eventType, a => a(arg1, arg2, arg3));

    public static void Broadcast<T, U, V, W>(EventType eventType, T arg1, U arg2, V arg3, W arge4) =>
        Tell<Action<T, U, V, W>>(eventType, a => a(arg1, arg2, arg3, arge4));

    internal static void Reset() => _listeners = [];

    /// <summary>
    /// This cast is what rejects listeners or broadcasts with other arguments. Null passes it, so
    /// an event without listeners accepts any delegate type.
    /// </summary>
    private static TAction? ListenersOf<TAction>(EventType eventType) where TAction : Delegate =>
        (TAction?)_listeners.GetValueOrDefault(eventType);

    private static void Add<TAction>(EventType eventType, TAction action) where TAction : Delegate =>
        _listeners[eventType] = Delegate.Combine(ListenersOf<TAction>(eventType), action);

    /// <summary>
    /// Takes out the last equal entry only: after adding A, B, A, one removal leaves A, B. An
    /// action that was not added changes nothing.
    /// </summary>
    private static void Remove<TAction>(EventType eventType, TAction action) where TAction : Delegate =>
        _listeners[eventType] = Delegate.Remove(ListenersOf<TAction>(eventType), action);

    private static void Tell<TAction>(EventType eventType, Action<TAction> call) where TAction : Delegate
    {
        // Delegates are immutable, so this round runs over the list as it was at the start: a
        // listener added meanwhile waits for the next broadcast, and one removed meanwhile is
        // still called. A null list gives no rounds.
        foreach (var listener in Delegate.EnumerateInvocationList(ListenersOf<TAction>(eventType)))
        {
            // Caught for each listener, so that one failure does not keep the later ones from
            // hearing the event. A mismatch of arguments is thrown by the lookup above, outside
            // this block, and reaches the caller.
            try
            {
                call(listener);
            }
            catch (Exception exception)
            {
                Reports.Error($"A listener of {eventType} failed.", exception);
            }
        }
    }
}
