using Quillmere.Economy;
using Keys = Quillmere.Saves.SyncData_PurchaseHistroy.Keys;

namespace Quillmere.Saves;

/// <summary>What was bought how often, without a format. It holds nothing itself: reading restores the counts.</summary>
public sealed class SaveData_PurchaseHistory : IBinarySerialization, ISyncObject
{
    public SaveData_PurchaseHistory() { }

    public SaveData_PurchaseHistory(HWBinaryReader r) => Read(r);

    public SaveData_PurchaseHistory(SyncData_PurchaseHistroy data) => Import(data);

    public static SaveData_PurchaseHistory GetSaveDataObject() => new();

    public void Write(HWBinaryWriter w) => w.WriteCounted(PurchaseHistoryManager.GetPurchasedItemsNames(), name =>
    {
        w.Write(name);
        w.Write(PurchaseHistoryManager.GetPurchaseCount(name));
    });

    public void Read(HWBinaryReader r)
    {
        var purchases = r.ReadRecords(static r => (r.Read<string>(), r.Read<int>()));
        r.ExpectEnd(); // before anything of a damaged file is counted
        foreach (var (name, count) in purchases)
            PurchaseHistoryManager.SetPurchaseCount(name, count);
    }

    public HWSyncObject Export()
    {
        var counts = new HWSyncObject();
        foreach (var name in PurchaseHistoryManager.GetPurchasedItemsNames())
            counts[name] = PurchaseHistoryManager.GetPurchaseCount(name);
        return new SyncData_PurchaseHistroy { [Keys.PurchasedItems] = counts.IsEmpty() ? null : counts };
    }

    public void Import(HWSyncObject syncData)
    {
        var counts = syncData.GetSyncObject(Keys.PurchasedItems);
        foreach (var name in counts.GetKeys())
            PurchaseHistoryManager.SetPurchaseCount(name, counts.GetInt(name));
    }
}

public sealed class SyncData_PurchaseHistroy : HWSyncObject
{
    public enum Keys { PurchasedItems }
}
