namespace Quillmere.Saves;

/// <summary>The reading half of a store. A default is returned for a key that the store lacks.</summary>
public interface IRDataStore
{
    object? this[object key, object? defaultValue] { get; }

    bool HasKey(object key);

    float GetFloat(object key, float def);

    long GetLong(object key, long def);

    int GetInt(object key, int def);

    string? GetString(object key, string? def);

    bool GetBool(object key, bool def);
}
