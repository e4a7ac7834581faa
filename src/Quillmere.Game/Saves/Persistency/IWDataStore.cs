/*
 * Declares the writes that PersistencyService passes on to its stores: typed sets carry the
 * caller's flush flag, the indexer carries none, and PersistData covers that.
 */
namespace Quillmere.Saves;

/// <summary>The writing half of a store.</summary>
public interface IWDataStore
{
    object this[object key] { set; }

    void SetFloat(object key, float valueToSet, bool flush);

    void SetLong(object key, long valueToSet, bool flush);

    void SetInt(object key, int valueToSet, bool flush);

    void SetString(object key, string? valueToSet, bool flush);

    void SetBool(object key, bool valueToSet, bool flush);

    void Remove(object key);

    void DeleteAll();

    object[] GetKeys();

    void PersistData();
}
