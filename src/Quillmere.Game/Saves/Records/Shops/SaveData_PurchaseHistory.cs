/*
 * Copies the purchase counts out of PurchaseHistoryManager and carries them in two forms: a
 * counted binary list of name and count, and a sync tree with one entry per name.
 * GetSaveDataObject only takes the copy; Read and Import replace the list in the record and leave
 * the manager as it is.
 */
using System.Linq;
using Quillmere.Economy;
using Keys = Quillmere.Saves.SyncData_PurchaseHistroy.Keys;

namespace Quillmere.Saves;

/// <summary>What was bought how often, without a format.</summary>
public sealed class SaveData_PurchaseHistory : IBinarySerialization, ISyncObject
{
    public List<(string Name, int Count)> m_purchases = [];

    public SaveData_PurchaseHistory() { }

    public SaveData_PurchaseHistory(HWBinaryReader r) => Read(r);

    public SaveData_PurchaseHistory(SyncData_PurchaseHistroy data) => Import(data);

    public static SaveData_PurchaseHistory GetSaveDataObject() => new()
    {
        m_purchases = [.. PurchaseHistoryManager.PurchaseHistory.Select(static purchase => (purchase.Key, purchase.Value))],
    };

    /// <summary>
    /// No format number precedes the list, so Read has to take name and then count exactly as they
    /// are written here.
    /// </summary>
    public void Write(HWBinaryWriter w) => w.WriteCounted(m_purchases, purchase =>
    {
        w.Write(purchase.Name);
        w.Write(purchase.Count);
    });

    public void Read(HWBinaryReader r) => m_purchases = r.ReadRecords(static r => (r.Read<string>(), r.Read<int>()));

    public HWSyncObject Export()
    {
        var counts = new HWSyncObject();
        foreach (var (name, count) in m_purchases)
            counts[name] = count;
        // An empty history is exported as null, not as an empty tree.
        return new SyncData_PurchaseHistroy { [Keys.PurchasedItems] = counts.IsEmpty() ? null : counts };
    }

    public void Import(HWSyncObject syncData)
    {
        var counts = syncData.GetSyncObject(Keys.PurchasedItems);
        m_purchases = [.. counts.GetKeys().Select(name => (name, counts.GetInt(name)))];
    }
}

public sealed class SyncData_PurchaseHistroy : HWSyncObject
{
    public enum Keys { PurchasedItems }
}
