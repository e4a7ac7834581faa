using Quillmere.Engine;
using Quillmere.Saves;

namespace Quillmere.Economy;

/// <summary>Gems a day for a number of days.</summary>
public sealed class DailyPass
{
    /// <summary>None while the player has no pass.</summary>
    [Pending]
    public static DailyPass? Instance => null;

    [Pending]
    public bool HasGemsToCollectToday => false;

    [Pending]
    public void ShowDailyGemsCollectedDialogAndTryGiveGems() { }

    [Pending]
    public static SaveData_DailyPass? GetSaveDataObject() => null;

    [Pending]
    public static void InitFromSaveData(SaveData_DailyPass data) { }

    [Pending]
    public static void Debug_ClearDailyPass() { }

    [Pending]
    public static void CRM_CreditDailyGemPack() { }
}
