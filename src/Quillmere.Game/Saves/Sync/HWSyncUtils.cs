namespace Quillmere.Saves;

/// <summary>Lists as trees: their elements are named "0", "1", "2" and so on.</summary>
public static class HWSyncUtils
{
    public static HWSyncObject SerializeList<T>(List<T>? list)
    {
        var tree = new HWSyncObject();
        for (var i = 0; i < list?.Count; i++)
            tree[i] = list[i];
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
    public static List<T> TryDeserializeList<T>(HWSyncObject syncData, SyncKey key)
    {
        var child = syncData.GetSyncObject(key);
        var list = new List<T>();
        for (var i = 0; i < child.GetCount(); i++)
            list.Add(child.GetValue<T>(i)!);
        return list;
    }

    public static List<T> TryDeserializeSyncObjectList<T>(HWSyncObject syncData, SyncKey key) where T : HWSyncObject, new()
    {
        var child = syncData.GetSyncObject(key);
        var list = new List<T>();
        for (var i = 0; i < child.GetCount(); i++)
            list.Add(child.GetSyncObject<T>(i));
        return list;
    }
}
