using System.Diagnostics.CodeAnalysis;

namespace Quillmere.Services.Contexts;

/// <summary>A named bag of entries that shrugs at missing keys.</summary>
public class KeyValueContainer<K, V>(K? containerKey = default) where K : notnull
{
    private readonly Dictionary<K, V> _dataMap = [];

    public K? ContainerKey { get; set; } = containerKey;

    /// <summary>The entry's value; the default when there is none.</summary>
    public V? Get(K? key) => Contains(key) ? _dataMap[key] : default;

    public void Put(K? key, V value, bool updateIfExists)
    {
        if (key is not null && (updateIfExists || !Contains(key)))
            _dataMap[key] = value;
    }

    public void Remove(K? key)
    {
        if (key is not null)
            _dataMap.Remove(key);
    }

    public bool Contains([NotNullWhen(true)] K? key) => key is not null && _dataMap.ContainsKey(key);

    public void Clear() => _dataMap.Clear();

    public int Count() => _dataMap.Count;
}
