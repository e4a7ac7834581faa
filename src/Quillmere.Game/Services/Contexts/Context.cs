namespace Quillmere.Services.Contexts;

/// <summary>
/// The configuration of all services: named contexts of entries. Missing names, contexts and keys are never an error.
/// Whoever writes defaults lets existing entries stand, so the first writer wins.
/// </summary>
public sealed class Context
{
    private static Context? _instance;

    private readonly Dictionary<string, KeyValueContainer<string, object?>> _contextMap = [];

    private Context() { }

    public static Context GetInstance() => _instance ??= new Context();

    /// <summary>Forgets everything; the next user begins with an empty store.</summary>
    public static void Destroy() => _instance = null;

    /// <summary>Makes an empty context; one that exists is replaced only by force.</summary>
    public bool CreateContext(string? contextKey, bool forceOverrideFlag = false)
    {
        if (!string.IsNullOrEmpty(contextKey) && (forceOverrideFlag || !HasContext(contextKey)))
            _contextMap[contextKey] = new KeyValueContainer<string, object?>(contextKey);
        return true;
    }

    public bool HasContext(string? contextKey) => Find(contextKey) is not null;

    /// <summary>
    /// The value as it was put; none when there is none. Ask <see cref="ContainsData"/> first to tell a default from a stored none.
    /// </summary>
    public object? GetData(string? contextKey, string? dataKey) => Find(contextKey)?.Get(dataKey);

    /// <summary>Writes into a context that exists; it never makes one.</summary>
    public void PutData(string? contextKey, string? dataKey, object? dataValue, bool updateIfExists)
    {
        if (!string.IsNullOrEmpty(dataKey))
            Find(contextKey)?.Put(dataKey, dataValue, updateIfExists);
    }

    public void RemoveData(string? contextKey, string? dataKey) => Find(contextKey)?.Remove(dataKey);

    public bool ContainsData(string? contextKey, string? dataKey) => Find(contextKey)?.Contains(dataKey) == true;

    internal static void Reset() => Destroy();

    private KeyValueContainer<string, object?>? Find(string? contextKey) =>
        contextKey is null ? null : _contextMap.GetValueOrDefault(contextKey);
}
