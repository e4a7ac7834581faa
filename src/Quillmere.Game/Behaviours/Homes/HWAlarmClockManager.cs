using Quillmere.Engine;
using Quillmere.Saves;

namespace Quillmere.Behaviours;

/// <summary>Hands out the clocks that wake dragons early.</summary>
public static partial class HWAlarmClockManager
{
    [Pending]
    public static void OnEnterHome() { }

    [Pending]
    public static void OnSave(SaveData_PlayerData data) { }

    [Pending]
    public static void OnLoad(SaveData_PlayerData data) { }
}
