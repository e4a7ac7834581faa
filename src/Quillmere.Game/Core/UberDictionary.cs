using System.Collections;
using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace Quillmere.Core;

/// <summary>A dictionary that gives the default for a missing key and keeps the first of two values added under one key.
/// Pairs come in the order of addition; one added after removals takes the place that was freed last.</summary>
/// <param name="nameOfDictionaryForDebugging">Names the collection in reports.</param>
/// <param name="locationOfDictionaryForDebugging">The class that declares it.</param>
public sealed class UberDictionary<K, V>(string? nameOfDictionaryForDebugging, string? locationOfDictionaryForDebugging) : IDictionary<K, V>
    where K : notnull
{
    private readonly Dictionary<K, V> _pairs = [];

    public int Count => _pairs.Count;

    public bool IsReadOnly => false;

    public Dictionary<K, V>.KeyCollection Keys => _pairs.Keys;

    public Dictionary<K, V>.ValueCollection Values => _pairs.Values;

    ICollection<K> IDictionary<K, V>.Keys => Keys;

    ICollection<V> IDictionary<K, V>.Values => Values;

    private ICollection<KeyValuePair<K, V>> Pairs => _pairs;

    /// <summary>The value, or the default of its type when the key is missing. Setting replaces.</summary>
    [MaybeNull]
    public V this[K key]
    {
        get
        {
            if (!_pairs.TryGetValue(key, out var value) && DEBUG.CheckForMissingOrDupedKeys)
                ErrorSink.Report($"*** Key Not Found: {TextOf(key)}\n--> In "
                    + $"dictionary: {locationOfDictionaryForDebugging}::{nameOfDictionaryForDebugging}[{TextOf(key)}]");
            return value;
        }
        set => _pairs[key] = value;
    }

    V IDictionary<K, V>.this[K key]
    {
        get => this[key]!;
        set => this[key] = value;
    }

    /// <summary>Does nothing when the key is there already.</summary>
    public void Add(K key, V value)
    {
        if (!_pairs.TryAdd(key, value) && DEBUG.CheckForMissingOrDupedKeys)
            ErrorSink.Report($"*** Trying to add Duplicate Key: {TextOf(key)}\n--> In "
                + $"dictionary: {nameOfDictionaryForDebugging}[{locationOfDictionaryForDebugging}]");
    }

    /// <summary>Unlike the other form, throws when the key is there already.</summary>
    public void Add(KeyValuePair<K, V> item) => _pairs.Add(item.Key, item.Value);

    public bool Remove(K key) => _pairs.Remove(key);

    /// <summary>Removes the key only while it holds that very value.</summary>
    public bool Remove(KeyValuePair<K, V> item) => Pairs.Remove(item);

    public bool ContainsKey(K key) => _pairs.ContainsKey(key);

    public bool Contains(KeyValuePair<K, V> item) => Pairs.Contains(item);

    public bool TryGetValue(K key, [MaybeNullWhen(false)] out V value) => _pairs.TryGetValue(key, out value);

    public void Clear() => _pairs.Clear();

    public void CopyTo(KeyValuePair<K, V>[] array, int arrayIndex) => Pairs.CopyTo(array, arrayIndex);

    public string[] GetKeysAsStrings()
    {
        var texts = new string[Count];
        var i = 0;
        foreach (var key in _pairs.Keys)
            texts[i++] = TextOf(key);
        return texts;
    }

    public Dictionary<K, V>.Enumerator GetEnumerator() => _pairs.GetEnumerator();

    IEnumerator<KeyValuePair<K, V>> IEnumerable<KeyValuePair<K, V>>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private static string TextOf(K key) => Convert.ToString(key, CultureInfo.InvariantCulture) ?? "";
}
