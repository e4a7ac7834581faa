using Quillmere.Engine;

namespace Quillmere.Saves;

/// <summary>The eggs in the bank. Reading fills the bank.</summary>
[Pending]
public sealed partial class SaveData_EggBank : IBinarySerialization
{
    public static SaveData_EggBank? GetSaveDataObject() => null;

    public void Write(HWBinaryWriter w) { }

    public void Read(HWBinaryReader r) { }
}
