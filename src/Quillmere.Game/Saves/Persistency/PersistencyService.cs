/*
 * Answers reads from the caches alone; stores are read only during a sync. A set changes the cache
 * first, then the stores, then tells the listeners, so a listener that reads the key back gets the
 * new value. Removing and emptying change caches and stores without telling listeners. Awake,
 * Destroy and a change of the list of stores run SyncDatabases, which pushes the cached values out
 * before it takes the stored ones in.
 */
using System.Linq;
using Quillmere.Services;
using Quillmere.Services.Events;

namespace Quillmere.Saves;

/// <summary>Keeps every value in memory, one cache for each kind, and writes changes through to its stores.</summary>
public sealed class PersistencyService(IDataStoreAdapter[] adapters) : AbstractService, IPersistencyService
{
    /// <summary>
    /// Distinct keeps a store that was passed twice from getting each write twice.
    /// </summary>
    private readonly List<IDataStoreAdapter> _adapters = [.. adapters.Distinct()];
    private OrderedDictionary<Type, OrderedDictionary<object, object>> _caches = NewCaches();

    public EventBroadcaster<object> Broadcaster { get; } = new();

    /// <summary>The value of the first kind that has the key.</summary>
    public object? this[object key, object? defaultValue] => FindCache(key) is { } cache ? cache[key] : defaultValue;

    public object this[object key]
    {
        set
        {
            ArgumentNullException.ThrowIfNull(value);
            // The kind comes from the value itself, so a double, say, opens a sixth cache. Null
            // has no type to ask for and is refused above.
            Store(key, value, value.GetType());
            // The indexer has no flush flag, so the value may need PersistData to last.
            foreach (var adapter in _adapters)
                adapter[key] = value;
            Broadcaster.FireListeners(key, value);
        }
    }

    public void Awake() => SyncDatabases();

    public void Start() => Logger.Info("Databases set up and ready!");

    public void Destroy() => SyncDatabases();

    public void SetFloat(object key, float valueToSet, bool flush) =>
        Set(key, valueToSet, flush, static (store, k, v, f) => store.SetFloat(k, v, f));

    public void SetLong(object key, long valueToSet, bool flush) =>
        Set(key, valueToSet, flush, static (store, k, v, f) => store.SetLong(k, v, f));

    public void SetInt(object key, int valueToSet, bool flush) =>
        Set(key, valueToSet, flush, static (store, k, v, f) => store.SetInt(k, v, f));

    public void SetString(object key, string? valueToSet, bool flush) =>
        Set(key, valueToSet, flush, static (store, k, v, f) => store.SetString(k, v, f));

    public void SetBool(object key, bool valueToSet, bool flush) =>
        Set(key, valueToSet, flush, static (store, k, v, f) => store.SetBool(k, v, f));

    public void Remove(object key)
    {
        FindCache(key)?.Remove(key);
        foreach (var adapter in _adapters)
            adapter.Remove(key);
    }

    public void DeleteAll()
    {
        // New caches also drop the kinds that were added later.
        _caches = NewCaches();
        foreach (var adapter in _adapters)
            adapter.DeleteAll();
    }

    /// <summary>A key that holds values of two kinds is listed twice.</summary>
    public object[] GetKeys() => [.. _caches.Values.SelectMany(cache => cache.Keys)];

    public void PersistData()
    {
        foreach (var adapter in _adapters)
            adapter.PersistData();
    }

    public bool HasKey(object key) => FindCache(key) is not null;

    public float GetFloat(object key, float def) => Get(key, def);

    public long GetLong(object key, long def) => Get(key, def);

    public int GetInt(object key, int def) => Get(key, def);

    public string? GetString(object key, string? def) => Get(key, def);

    public bool GetBool(object key, bool def) => Get(key, def);

    public void AddDatabase(IDataStoreAdapter adapter)
    {
        if (_adapters.Contains(adapter))
            return;

        _adapters.Add(adapter);
        // The new store receives the cached values, and what it alone holds comes into the caches
        // and the other stores.
        SyncDatabases();
    }

    public void RemoveDatabase(IDataStoreAdapter adapter)
    {
        // What came from the removed store stays cached, and the sync writes it to the stores that
        // remain.
        if (_adapters.Remove(adapter))
            SyncDatabases();
    }

    public void SyncDatabases()
    {
        Logger.Info("Syncing databases!");
        // This must come first: reading first would let an older stored value replace a newer
        // cached one.
        LocalToForeignSync(flush: true);
        ForeignToLocalSync();
    }

    /// <summary>Writes every cached value to every store.</summary>
    public void LocalToForeignSync(bool flush)
    {
        foreach (var adapter in _adapters)
        {
            // The loop runs over a copy, so a change to the cache during a store's write does not
            // break it.
            foreach (var cache in _caches.Values)
                foreach (var (key, value) in cache.ToArray())
                    adapter[key] = value;

            if (flush)
                adapter.PersistData();
        }
    }

    /// <summary>Takes over every value that a store holds.</summary>
    public void ForeignToLocalSync()
    {
        // Each value goes through the indexer, so it is also written to all stores and announced.
        // If A holds 1 and B holds 2 under an uncached key, A's 1 is written to B before B is
        // read, so the earlier store decides.
        foreach (var adapter in _adapters)
            foreach (var key in adapter.GetKeys())
                if (adapter[key, null] is { } value)
                    this[key] = value;
    }

    private static OrderedDictionary<Type, OrderedDictionary<object, object>> NewCaches() => new()
    {
        [typeof(int)] = [],
        [typeof(long)] = [],
        [typeof(float)] = [],
        [typeof(string)] = [],
        [typeof(bool)] = [],
    };

    /// <summary>
    /// Searches in the order of NewCaches, then the kinds added later. A key kept both as an int
    /// and as a string is found as the int.
    /// </summary>
    private OrderedDictionary<object, object>? FindCache(object key)
    {
        foreach (var cache in _caches.Values)
            if (cache.ContainsKey(key))
                return cache;
        return null;
    }

    /// <summary>
    /// Looks only in the cache of T and converts nothing: after SetInt with 5, GetLong gives the
    /// default, though HasKey is true.
    /// </summary>
    private T Get<T>(object key, T def) => _caches[typeof(T)].TryGetValue(key, out var value) && value is T found ? found : def;

    private void Set<T>(object key, T value, bool flush, Action<IDataStoreAdapter, object, T, bool> write)
    {
        // The kind is T and not the value's own type, so a null string still finds the string
        // cache.
        Store(key, value, typeof(T));
        foreach (var adapter in _adapters)
            write(adapter, key, value, flush);
        Broadcaster.FireListeners(key, value);
    }

    private void Store(object key, object? value, Type kind)
    {
        if (!_caches.TryGetValue(kind, out var cache))
            _caches.Add(kind, cache = []);
        // A null is never cached; it removes the key from this kind only, and later reads of that
        // kind give their default.
        if (value is null)
            cache.Remove(key);
        else
            cache[key] = value;
    }
}
