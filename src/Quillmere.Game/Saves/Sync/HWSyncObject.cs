using System.Globalization;
using Quillmere.Engine;

namespace Quillmere.Saves;

/// <summary>A tree of named values: whole numbers, floats, truth values, texts and further trees. Larger numbers travel as texts.
/// Whatever is missing reads as 0, false, no text or an empty tree.</summary>
public class HWSyncObject
{
    private Dictionary<string, object?> _data = [];

    public HWSyncObject() { }

    /// <summary>A copy that shares nothing with the other tree.</summary>
    public HWSyncObject(HWSyncObject copyObj) => Copy(copyObj);

    /// <summary>Setting leaves the name out when there is no value.</summary>
    public object? this[SyncKey key]
    {
        get => GetValue(key);
        set
        {
            if (value is HWSyncObject tree)
                SetValue(key, tree);
            else if (value is not null)
                SetValue(key, value);
        }
    }

    public void Copy(HWSyncObject copyObj) => _data = DeepCopy(copyObj._data);

    public int GetCount() => _data.Count;

    public bool IsEmpty() => _data.Count == 0;

    public IReadOnlyCollection<string> GetKeys() => _data.Keys;

    public bool ContainsKey(SyncKey key) => _data.ContainsKey(key.Text);

    public void SetValue(SyncKey key, object? value) => _data[key.Text] = value;

    /// <summary>What is added to the other tree later does not appear here.</summary>
    public void SetValue(SyncKey key, HWSyncObject? value) => _data[key.Text] = value is null ? [] : new Dictionary<string, object?>(value._data);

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
    public T GetSyncObject<T>(SyncKey key) where T : HWSyncObject, new()
    {
        var value = GetValue(key);
        if (value is Dictionary<string, object?> map)
            return new T { _data = DeepCopy(map) };

        if (ContainsKey(key))
            ReportNoTree(key.Text, value);
        return new T();
    }

    /// <summary>Copies of all trees in this one.</summary>
    public List<T> GetUnorderedList<T>() where T : HWSyncObject, new()
    {
        var trees = new List<T>();
        foreach (var (key, value) in _data)
        {
            if (value is Dictionary<string, object?> map)
                trees.Add(new T { _data = DeepCopy(map) });
            else
                ReportNoTree(key, value);
        }

        return trees;
    }

    private static void ReportNoTree(string key, object? value) =>
        Reports.Error($"HWSyncObject tried to get an invalid nested object! key={key} type={value?.GetType().Name} value={value}");

    private static Dictionary<string, object?> DeepCopy(Dictionary<string, object?> source)
    {
        var copy = new Dictionary<string, object?>(source.Count, source.Comparer);
        foreach (var (key, value) in source)
            copy.Add(key, value is Dictionary<string, object?> nested ? DeepCopy(nested) : value);
        return copy;
    }
}
