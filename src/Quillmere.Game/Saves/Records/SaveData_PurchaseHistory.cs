using Quillmere.Engine;

namespace Quillmere.Saves;

/// <summary>What was bought how often. Reading restores the counts.</summary>
[Pending]
public sealed partial class SaveData_PurchaseHistory : IBinarySerialization
{
    public static SaveData_PurchaseHistory? GetSaveDataObject() => null;

    public void Write(HWBinaryWriter w) { }

    public void Read(HWBinaryReader r) { }
}
