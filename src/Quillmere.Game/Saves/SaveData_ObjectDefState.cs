using Quillmere.Engine;

namespace Quillmere.Saves;

/// <summary>Which kinds of things the player has discovered and tapped.</summary>
public sealed partial class SaveData_ObjectDefState
{
    [Pending]
    public void InitObjectDefStateFromSaveData() { }
}
