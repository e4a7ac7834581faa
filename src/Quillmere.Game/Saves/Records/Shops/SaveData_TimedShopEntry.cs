/*
 * Stores one timed offer, with its two ids, its limit and its count, in binary behind a format
 * number or in a sync tree by key. Write and Read must keep the same field order, while Export and
 * Import must agree on the keys.
 */
using Keys = Quillmere.Saves.SyncData_TimedShopEntry.Keys;

namespace Quillmere.Saves;

/// <summary>One offer of the timed shop. The shop keeps the record itself and counts in it.</summary>
public sealed class SaveData_TimedShopEntry : ISyncObject
{
    public const int Format = 1;

    /// <summary>
    /// Names the offer, not the goods: SaveData_Shop uses it as the entry's key in the sync tree.
    /// </summary>
    public string m_timedShopId = "";
    public string m_prefabId = "";

    /// <summary>How many may be bought.</summary>
    public int m_saleLimit;

    /// <summary>
    /// Kept beside the limit and not subtracted from it: a limit of 3 with 1 bought is stored as 3
    /// and 1. Nothing here holds the count below the limit.
    /// </summary>
    public int m_timesPurchased;

    public SaveData_TimedShopEntry() { }

    public SaveData_TimedShopEntry(HWBinaryReader r) => Read(r);

    public SaveData_TimedShopEntry(SyncData_TimedShopEntry data) => Import(data);

    public void Write(HWBinaryWriter w)
    {
        w.Write(Format);
        w.Write(m_timedShopId);
        w.Write(m_prefabId);
        w.Write(m_saleLimit);
        w.Write(m_timesPurchased);
    }

    public void Read(HWBinaryReader r)
    {
        // Must come first, since it moves the stream past the format number to the first id.
        r.ReadFormat(nameof(SaveData_TimedShopEntry), Format);
        m_timedShopId = r.Read<string>();
        m_prefabId = r.Read<string>();
        m_saleLimit = r.Read<int>();
        m_timesPurchased = r.Read<int>();
    }

    public HWSyncObject Export() => new SyncData_TimedShopEntry
    {
        [Keys.TimedShopId] = m_timedShopId,
        [Keys.PrefabId] = m_prefabId,
        [Keys.SaleLimit] = m_saleLimit,
        [Keys.TimesPurchased] = m_timesPurchased,
    };

    public void Import(HWSyncObject syncData)
    {
        // Both ids fall back to an empty string when the tree has none, so neither becomes null.
        m_timedShopId = syncData.GetString(Keys.TimedShopId) ?? "";
        m_prefabId = syncData.GetString(Keys.PrefabId) ?? "";
        m_saleLimit = syncData.GetInt(Keys.SaleLimit);
        m_timesPurchased = syncData.GetInt(Keys.TimesPurchased);
    }
}

public sealed class SyncData_TimedShopEntry : HWSyncObject
{
    public enum Keys { TimedShopId, PrefabId, SaleLimit, TimesPurchased }
}
