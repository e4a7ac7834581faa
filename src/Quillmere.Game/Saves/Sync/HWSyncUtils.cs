namespace Quillmere.Saves;

/// <summary>Lists as trees: their elements are named "0", "1", "2" and so on.</summary>
public static class HWSyncUtils
{
    public static HWSyncObject SerializeArray<T>(T[]? array) => SerializeList(array);

    public static HWSyncObject SerializeList<T>(IReadOnlyList<T>? list)
    {
        var tree = new HWSyncObject();
        for (var i = 0; i < list?.Count; i++)
        {
            tree.SetValue(i, (object?)null); // an element that is none keeps its place
            tree[i] = list[i];
        }

        return tree;
    }

    public static HWSyncObject SerializeSyncObjectList<T>(List<T>? list) where T : ISyncObject
    {
        var tree = new HWSyncObject();
        for (var i = 0; i < list?.Count; i++)
            tree[i] = list[i].Export();
        return tree;
    }

    /// <summary>Empty when there is no such list.</summary>
    public static List<T> TryDeserializeList<T>(HWSyncObject? syncData, SyncKey key)
    {
        var child = syncData?.GetSyncObject(key) ?? new HWSyncObject();
        var list = new List<T>();
        for (var i = 0; i < child.GetCount(); i++)
            list.Add(child.GetValue<T>(i)!);
        return list;
    }

    public static List<T> TryDeserializeSyncObjectList<T>(HWSyncObject? syncData, SyncKey key) where T : HWSyncObject, new()
    {
        var child = syncData?.GetSyncObject(key) ?? new HWSyncObject();
        var list = new List<T>();
        for (var i = 0; i < child.GetCount(); i++)
            list.Add(child.GetSyncObject<T>(i));
        return list;
    }

    public static T[] TryDeserializeArray<T>(HWSyncObject? syncData, SyncKey key) => [.. TryDeserializeList<T>(syncData, key)];

    /// <summary>Records under names of their own instead of their places; none for an empty list.</summary>
    public static HWSyncObject? SerializeByName<T>(List<T>? records, Func<T, string> nameOf) where T : ISyncObject
    {
        if (records is not { Count: > 0 })
            return null;

        var tree = new HWSyncObject();
        foreach (var record in records)
            tree[nameOf(record)] = record.Export();
        return tree;
    }

    /// <summary>The record under that name; none when there is no such name.</summary>
    public static T? ImportRecord<T>(this HWSyncObject syncData, SyncKey key) where T : class, ISyncObject, new() =>
        syncData.ContainsKey(key) ? Imported<T>(syncData.GetSyncObject(key)) : null;

    /// <summary>All records of the tree under that name, whatever they are named.</summary>
    public static List<T> ImportRecords<T>(this HWSyncObject syncData, SyncKey key) where T : ISyncObject, new() =>
        syncData.GetSyncObject(key).GetUnorderedList<HWSyncObject>().ConvertAll(Imported<T>);

    /// <summary>A time on the player's wall clock in UTC.</summary>
    public static DateTime LocalToUtc(DateTime local) => DateTime.SpecifyKind(local, DateTimeKind.Local).ToUniversalTime();

    private static T Imported<T>(HWSyncObject tree) where T : ISyncObject, new()
    {
        var record = new T();
        record.Import(tree);
        return record;
    }
}
