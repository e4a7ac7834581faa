using Quillmere.Boards;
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

    [Pending]
    public static bool FeatureIsActive() => false;

    [Pending]
    public static int GetCurrentTierIndex() => 0;

    [Pending]
    public static bool IsThereFreeSpace() => false;

    [Pending]
    public static void AddNewChestToInventory(string prefabName) { }

    [Pending]
    public static string FormatHours(TimeSpan time) => "";

    [Pending]
    public static MatchObjectDefinition? GetChestInSlot(int slot) => null;

    [Pending]
    public static string FormatTimeSpanWithUnits(TimeSpan time) => "";
}
