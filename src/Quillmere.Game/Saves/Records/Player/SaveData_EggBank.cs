using System.Linq;
using Quillmere.Progress;
using Keys = Quillmere.Saves.SyncData_EggBank.Keys;

namespace Quillmere.Saves;

/// <summary>The eggs in the bank: a count and their names, without a format. It holds nothing itself: reading fills the bank.</summary>
public sealed class SaveData_EggBank : IBinarySerialization, ISyncObject
{
    public SaveData_EggBank() { }

    public SaveData_EggBank(HWBinaryReader r) => Read(r);

    public SaveData_EggBank(SyncData_EggBank data) => Import(data);

    private static List<string> EggNames =>
        [.. Enumerable.Range(0, HWEggBankManager.GetCollectedEggsCount()).Select(static i => HWEggBankManager.GetEggAt(i)!.Name)];

    public static SaveData_EggBank GetSaveDataObject() => new();

    public void Write(HWBinaryWriter w) => w.WriteCounted(EggNames, w.Write);

    public void Read(HWBinaryReader r)
    {
        var names = r.ReadListOnly<string>();
        r.ExpectEnd(); // before anything of a damaged file reaches the bank
        HWEggBankManager.LoadEggsFromSaveData(names);
    }

    public HWSyncObject Export() => new SyncData_EggBank { [Keys.CollectedEggs] = HWSyncUtils.SerializeList(EggNames) };

    public void Import(HWSyncObject syncData)
    {
        HWEggBankManager.CollectedEggs.Clear();
        foreach (var name in HWSyncUtils.TryDeserializeList<string>(syncData, Keys.CollectedEggs))
            HWEggBankManager.CollectedEggs.Add(new HWEggBankItemDefinition(name));
    }
}

public sealed class SyncData_EggBank : HWSyncObject
{
    public enum Keys { CollectedEggs }
}
