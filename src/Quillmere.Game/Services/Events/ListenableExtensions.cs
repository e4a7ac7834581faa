/*
 * Lets an IListenable be used as if it had the listener methods itself; each call goes straight to
 * its Broadcaster, which holds the callbacks.
 */
namespace Quillmere.Services.Events;

public static class ListenableExtensions
{
    public static void AddListener<T>(this IListenable<T> listenable, T key, Action<T, object?> callback) where T : notnull =>
        listenable.Broadcaster.AddListener(key, callback);

    public static void RemoveListener<T>(this IListenable<T> listenable, T key, Action<T, object?> callback) where T : notnull =>
        listenable.Broadcaster.RemoveListener(key, callback);

    /// <summary>
    /// A listener's exception is reported by the broadcaster and doesn't reach the caller.
    /// </summary>
    public static void FireListeners<T>(this IListenable<T> listenable, T key, object? data) where T : notnull =>
        listenable.Broadcaster.FireListeners(key, data);

    /// <summary>
    /// Drops the callbacks of every key, whoever added them.
    /// </summary>
    public static void ResetListeners<T>(this IListenable<T> listenable) where T : notnull => listenable.Broadcaster.ResetListeners();
}
