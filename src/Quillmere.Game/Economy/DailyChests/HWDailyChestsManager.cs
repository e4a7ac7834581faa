using Quillmere.Engine;
using Quillmere.Saves;

namespace Quillmere.Economy;

/// <summary>Gives the player a chest every day.</summary>
public static partial class HWDailyChestsManager
{
    [Pending]
    public static int GetTotalChestsCollected() => 0;

    [Pending]
    public static bool IsDailyChestUnlocked() => false;

    /// <summary>Negative when it has been waiting for the player.</summary>
    [Pending]
    public static TimeSpan GetTimeUntilDailyChestUnlocked() => TimeSpan.Zero;

    /// <summary>Of the time that has passed, despite the name.</summary>
    [Pending]
    public static float GetFractionOfTimeLeft() => 0;

    [Pending]
    public static void OnSave(SaveData_PlayerData data) { }

    [Pending]
    public static void OnLoad(SaveData_PlayerData data) { }
}
