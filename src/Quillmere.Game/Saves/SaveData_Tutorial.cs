using Quillmere.Engine;

namespace Quillmere.Saves;

/// <summary>Which tips have been told.</summary>
[Pending]
public sealed partial class SaveData_Tutorial : IBinarySerialization
{
    public void Write(HWBinaryWriter w) { }

    public void Read(HWBinaryReader r) { }
}
