using Quillmere.Engine;
using Quillmere.Saves;

namespace Quillmere.Progress;

/// <summary>The chests that the player has won and not opened yet.</summary>
public static partial class VictoryChestManager
{
    [Pending]
    public static void OnSave(SaveData_PlayerData record) { }

    [Pending]
    public static void OnLoad(SaveData_PlayerData record) { }
}
