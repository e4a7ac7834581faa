using Quillmere.Engine;

namespace Quillmere.Saves;

/// <summary>What is counted about the player.</summary>
[Pending]
public sealed partial class SaveData_InnerMetrics : IBinarySerialization
{
    public void Write(HWBinaryWriter w) { }

    public void Read(HWBinaryReader r) { }
}
