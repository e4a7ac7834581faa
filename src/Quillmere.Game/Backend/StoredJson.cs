using Quillmere.Engine.Storage;
using Quillmere.Saves;
using Quillmere.Services.Rest;

namespace Quillmere.Backend;

/// <summary>Records that the services keep as JSON among the small stored values.</summary>
internal static class StoredJson
{
    /// <summary>None for what is missing or can't be read.</summary>
    public static T? GetRecord<T>(this IPersistencyService store, string key) where T : class =>
        HWRESTUtils.TryParse<T>(store.GetString(key, ""));

    public static void SetRecord<T>(this IPersistencyService store, string key, T record) =>
        store.SetString(key, Json.Write(record), flush: true);
}
