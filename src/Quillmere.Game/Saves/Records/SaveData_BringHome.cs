using Quillmere.Engine;

namespace Quillmere.Saves;

/// <summary>What the player has won and not taken out of its orb in the camp yet.</summary>
public sealed partial class SaveData_BringHome : IBinarySerialization
{
    public List<SaveData_DrawnObject>? m_drawnObjectsData;

    [Pending]
    public void Write(HWBinaryWriter w) { }

    [Pending]
    public void Read(HWBinaryReader r) { }
}
