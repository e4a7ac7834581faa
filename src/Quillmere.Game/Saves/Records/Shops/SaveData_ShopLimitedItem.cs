/*
 * Pairs a prefab id with the number bought, and stores the pair in binary behind a format number
 * or in a sync tree by key.
 */
using Keys = Quillmere.Saves.SyncData_ShopLimitedItem.Keys;

namespace Quillmere.Saves;

/// <summary>How many the player has bought of something that the shop sells only a few times.</summary>
public sealed class SaveData_ShopLimitedItem : ISyncObject
{
    public const int Format = 1;

    /// <summary>
    /// SaveData_Shop files the record under this id in its sync tree, so two items in one list
    /// shouldn't share it.
    /// </summary>
    public string m_prefabId = "";
    public int m_totalPurchased;

    public SaveData_ShopLimitedItem() { }

    public SaveData_ShopLimitedItem(HWBinaryReader r) => Read(r);

    public SaveData_ShopLimitedItem(SyncData_ShopLimitedItem data) => Import(data);

    public void Write(HWBinaryWriter w)
    {
        w.Write(Format);
        w.Write(m_prefabId);
        w.Write(m_totalPurchased);
    }

    public void Read(HWBinaryReader r)
    {
        // The call takes the format number off the stream; its result isn't needed, as there is
        // only one layout.
        r.ReadFormat(nameof(SaveData_ShopLimitedItem), Format);
        m_prefabId = r.Read<string>();
        m_totalPurchased = r.Read<int>();
    }

    public HWSyncObject Export() => new SyncData_ShopLimitedItem
    {
        [Keys.PrefabId] = m_prefabId,
        [Keys.TotalPurchased] = m_totalPurchased,
    };

    public void Import(HWSyncObject syncData)
    {
        // A missing id becomes an empty string, which keeps the field from being null.
        m_prefabId = syncData.GetString(Keys.PrefabId) ?? "";
        m_totalPurchased = syncData.GetInt(Keys.TotalPurchased);
    }
}

public sealed class SyncData_ShopLimitedItem : HWSyncObject
{
    public enum Keys { PrefabId, TotalPurchased }
}
