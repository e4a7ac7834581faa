using Quillmere.Services.Contexts;

namespace Quillmere.Services.Factories;

/// <summary>A store of made objects by key; empty and deaf until <see cref="Init"/>.</summary>
public abstract class AbstractFactory<K, V> : IFactory where K : notnull
{
    private KeyValueContainer<K, V>? _factoryDataMap;

    public virtual bool Init(bool storeAsSingleton)
    {
        _factoryDataMap = new KeyValueContainer<K, V>();
        return true;
    }

    public bool IsInitialized() => _factoryDataMap is not null;

    /// <summary>The first value of a key stays.</summary>
    public void Add(K key, V value) => _factoryDataMap?.Put(key, value, updateIfExists: false);

    public V? Get(K key) => _factoryDataMap is null ? default : _factoryDataMap.Get(key);

    public void Remove(K key) => _factoryDataMap?.Remove(key);

    public bool Contains(K? key) => _factoryDataMap?.Contains(key) == true;

    public int Count() => _factoryDataMap?.Count() ?? 0;

    public virtual bool Destroy() => true;
}
