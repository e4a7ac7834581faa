using Quillmere.Services;
using Quillmere.Services.Events;

namespace Quillmere.Saves;

/// <summary>Small values by key. A value is readable at once; it is sure to survive a crash only after a write with flush,
/// or <see cref="PersistData"/>.</summary>
public interface IPersistencyService : IService, IListenable<object>
{
    void SetFloat(object key, float valueToSet, bool flush);

    void SetLong(object key, long valueToSet, bool flush);

    void SetInt(object key, int valueToSet, bool flush);

    /// <summary>No text at all makes the key read as missing.</summary>
    void SetString(object key, string? valueToSet, bool flush);

    void SetBool(object key, bool valueToSet, bool flush);

    void Remove(object key);

    /// <summary>Empties the whole preference store, entries of other code included.</summary>
    void DeleteAll();

    object[] GetKeys();

    void PersistData();

    bool HasKey(object key);

    float GetFloat(object key, float def);

    long GetLong(object key, long def);

    int GetInt(object key, int def);

    string? GetString(object key, string? def);

    bool GetBool(object key, bool def);
}
