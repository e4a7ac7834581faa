using System.Globalization;
using System.Linq;
using Quillmere.Engine;

namespace Quillmere.Saves;

/// <summary>A tree of named values: whole numbers, floats, truth values, texts and further trees. Larger numbers travel as texts.
/// Whatever is missing reads as 0, false, no text or an empty tree.</summary>
public partial class HWSyncObject
{
    private Dictionary<string, object?> _data = [];

    public HWSyncObject() { }

    /// <summary>A copy that shares nothing with the other tree.</summary>
    public HWSyncObject(HWSyncObject copyObj) => Copy(copyObj);

    public HWSyncObject(Dictionary<string, object?> copyObj) => DeepCopy(copyObj);

    public HWSyncObject(string json) => ReadFromJson(json);

    /// <summary>Setting leaves the name out when there is no value, and stores a 64-bit number as its text.</summary>
    public object? this[SyncKey key]
    {
        get => GetValue(key);
        set
        {
            if (value is HWSyncObject tree)
                SetValue(key, tree);
            else if (value is long or ulong)
                SetValue(key, Convert.ToString(value, CultureInfo.InvariantCulture));
            else if (value is not null)
                SetValue(key, value);
        }
    }

    public void Copy(HWSyncObject copyObj) => DeepCopy(copyObj._data);

    /// <summary>Becomes a copy of the map.</summary>
    public void DeepCopy(Dictionary<string, object?> source) => _data = CopyOf(source);

    public void Clear() => _data.Clear();

    public int GetCount() => _data.Count;

    public bool IsEmpty() => _data.Count == 0;

    public IReadOnlyCollection<string> GetKeys() => _data.Keys;

    public bool ContainsKey(SyncKey key) => _data.ContainsKey(key.Text);

    public bool HasKey(int key) => ContainsKey(key);

    public void SetValue(SyncKey key, object? value) => _data[key.Text] = value;

    /// <summary>What is added to the other tree later does not appear here.</summary>
    public void SetValue(SyncKey key, HWSyncObject? value) =>
        _data[key.Text] = value is null ? [] : new Dictionary<string, object?>(value._data);

    /// <exception cref="OverflowException">The key is no 32-bit number.</exception>
    public void SetValue(ulong key, HWSyncObject? value) => SetValue((SyncKey)checked((int)key), value);

    /// <summary>Stores a value deep in the tree; branches that are missing on the way are made.</summary>
    public void InsertValue(object? value, params ReadOnlySpan<int> pathToValue)
    {
        if (pathToValue.IsEmpty)
            return;

        SyncKey key = pathToValue[0];
        if (pathToValue.Length > 1)
        {
            var child = GetSyncObjectReference(key);
            child.InsertValue(value, pathToValue[1..]);
            value = child;
        }

        if (value is HWSyncObject tree)
            SetValue(key, tree);
        else
            SetValue(key, value);
    }

    /// <summary>Takes over what the patch names, branch by branch, and keeps the rest. An empty patch, or branch of it, empties.</summary>
    public void ApplyPatch(HWSyncObject patch)
    {
        if (patch.IsEmpty())
            Clear();

        foreach (var (key, value) in patch._data)
        {
            if (value is Dictionary<string, object?> branch)
            {
                var child = GetSyncObject(key);
                child.ApplyPatch(new HWSyncObject(branch));
                SetValue(key, child);
            }
            else
            {
                _data[key] = value;
            }
        }
    }

    public object? GetValue(SyncKey key) => _data.GetValueOrDefault(key.Text);

    /// <exception cref="InvalidCastException">The value is of another kind.</exception>
    public T? GetValue<T>(SyncKey key) => GetValue(key) is { } value ? (T)value : default;

    public string? GetString(SyncKey key) => GetValue(key) is { } value ? Convert.ToString(value, CultureInfo.InvariantCulture) : null;

    /// <summary>Floats are rounded.</summary>
    public int GetInt(SyncKey key) => Convert.ToInt32(GetValue(key), CultureInfo.InvariantCulture);

    public float GetFloat(SyncKey key) => Convert.ToSingle(GetValue(key), CultureInfo.InvariantCulture);

    public long GetLong(SyncKey key) => long.TryParse(GetString(key), CultureInfo.InvariantCulture, out var number) ? number : 0;

    public ulong GetULong(SyncKey key) => ulong.TryParse(GetString(key), CultureInfo.InvariantCulture, out var number) ? number : 0;

    public bool GetBool(SyncKey key) => GetValue(key) is true;

    public HWSyncObject GetSyncObject(SyncKey key) => GetSyncObject<HWSyncObject>(key);

    /// <summary>A copy of the tree under that name.</summary>
    public T GetSyncObject<T>(SyncKey key) where T : HWSyncObject, new() => new() { _data = CopyOf(GetSyncObjectReference(key)._data) };

    public bool TryGetSyncObject<T>(SyncKey key, out T obj) where T : HWSyncObject, new()
    {
        obj = GetSyncObject<T>(key);
        return ContainsKey(key);
    }

    /// <summary>The very tree under that name: changing it changes this one. One that was missing stays apart.</summary>
    public HWSyncObject GetSyncObjectReference(SyncKey key)
    {
        var value = GetValue(key);
        if (value is Dictionary<string, object?> map)
            return new HWSyncObject { _data = map };

        if (ContainsKey(key))
            ReportNoTree(key.Text, value);
        return new HWSyncObject();
    }

    public List<string?> GetStrings() => [.. _data.Keys.Select(key => GetString(key))];

    /// <summary>Copies of all trees in this one.</summary>
    public List<T> GetUnorderedList<T>() where T : HWSyncObject, new()
    {
        var trees = new List<T>();
        foreach (var (key, value) in _data)
        {
            if (value is Dictionary<string, object?> map)
                trees.Add(new T { _data = CopyOf(map) });
            else
                ReportNoTree(key, value);
        }

        return trees;
    }

    private static void ReportNoTree(string key, object? value) =>
        Reports.Error($"HWSyncObject tried to get an invalid nested object! key={key} type={value?.GetType().Name} value={value}");

    private static Dictionary<string, object?> CopyOf(Dictionary<string, object?> source)
    {
        var copy = new Dictionary<string, object?>(source.Count, source.Comparer);
        foreach (var (key, value) in source)
            copy.Add(key, value is Dictionary<string, object?> nested ? CopyOf(nested) : value);
        return copy;
    }
}
