using Quillmere.Engine;

namespace Quillmere.Saves;

/// <summary>The dragons that the player has.</summary>
[Pending]
public sealed partial class SaveData_OwnedMonsters : IBinarySerialization
{
    public void Write(HWBinaryWriter w) { }

    public void Read(HWBinaryReader r) { }
}
