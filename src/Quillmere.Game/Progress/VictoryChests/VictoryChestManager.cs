/*
 * Holds the slots of won chests and takes each from locked through unlocking to collected.
 * AddNewChestToInventory fills the first empty slot, StartUnlocking stamps the start and
 * CollectChest empties the slot; that a chest is ready is not stored but follows from its start
 * and the clock. These three raise UpdatedChests, on which views read chestsInventory again.
 * OnSave and OnLoad carry the slots to and from the player's record by position.
 */
using System.Linq;
using Quillmere.Backend.RemoteConfig;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Devices;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Languages;
using Quillmere.Levels;
using Quillmere.Saves;

namespace Quillmere.Progress;

/// <summary>The chests that the player has won and not opened yet: three slots, of which one unlocks at a time.</summary>
public static class VictoryChestManager
{
    public const int chestCount = 3;

    private static State _state = new();

    public static event Action? UpdatedChests { add => _state.Updated += value; remove => _state.Updated -= value; }

    /// <summary>With more living cells in the camp than these, levels give the next better chests.</summary>
    public static IReadOnlyList<int> CHEST_THRESHOLDS { get; } = [199, 374];

    /// <summary>
    /// The live array. Collecting and loading put new objects into it, so read a slot anew instead
    /// of keeping its VictoryChestVO.
    /// </summary>
    public static VictoryChestVO[] chestsInventory => _state.Slots;

    public static bool FeatureIsActive() => EmberfoldAppConfig.RETENTION_CHESTS_ENABLED;

    public static int GetCurrentTierIndex()
    {
        // The count is 0 without a saved camp. A threshold has to be exceeded, not just reached:
        // 199 cells give tier 0, 200 give 1 and 375 give 2.
        var healed = LevelDataManager.LevelData.TryGetValue(Globals.k_homeLevelID, out var camp) ? camp.HomeStats?.m_healedLand ?? 0 : 0;
        return CHEST_THRESHOLDS.Count(threshold => healed > threshold);
    }

    public static MatchObjectDefinition? GetChestInSlot(int slot) => chestsInventory[slot].Definition;

    public static bool IsThereFreeSpace() => NumberOfOccupiedSlots() < chestCount;

    public static int NumberOfOccupiedSlots() => chestsInventory.Count(static chest => chest.IsNotEmpty);

    public static VictoryChestVO? GetChestCurrentlyUnlocking() =>
        Array.Find(chestsInventory, static chest => chest.GetState() == VictoryChestState.Unlocking);

    public static bool IsUnlockingInProgress() => GetChestCurrentlyUnlocking() is not null;

    /// <summary>
    /// A chest whose time is over is Ready, not Unlocking, so it doesn't hold up the next one while
    /// it waits to be collected.
    /// </summary>
    public static bool CanStartUnlocking() => !IsUnlockingInProgress();

    /// <summary>It is saved with the player's next record.</summary>
    public static void AddNewChestToInventory(string prefabName)
    {
        // FindIndex gives -1 when no slot is empty, which fails the pattern; otherwise slot holds
        // the index.
        if (Array.FindIndex(chestsInventory, static chest => !chest.IsNotEmpty) is not (>= 0 and var slot))
        {
            ErrorSink.Report("Tried to add victory chest to inventory but it's full.");
            return;
        }

        chestsInventory[slot] = new VictoryChestVO { m_chestPrefabName = prefabName };
        _state.Updated?.Invoke();
        Reports.Info("[HARROWICK] Victory Chest: Added chest");
    }

    /// <summary>Whether it may is for the caller to ask.</summary>
    public static void StartUnlocking(int slot)
    {
        (chestsInventory[slot].m_hasStartedUnlocking, chestsInventory[slot].m_timeUnlockStarted) = (true, HWDate.UtcNow());
        SaveAndTell();
    }

    /// <summary>Empties the slot; the chest itself is the caller's to make.</summary>
    public static void CollectChest(int slot)
    {
        chestsInventory[slot] = new VictoryChestVO();
        SaveAndTell();
    }

    /// <summary>Of a chest that has just been added.</summary>
    public static void TakeBack(string prefabName) =>
        CollectChest(Array.FindLastIndex(chestsInventory,
            chest => chest.m_chestPrefabName == prefabName && !chest.m_hasStartedUnlocking));

    public static void ChestIsNowReady() => _state.Updated?.Invoke();

    public static void DeleteChestsInventory()
    {
        for (var slot = 0; slot < chestCount; slot++)
            chestsInventory[slot] = new VictoryChestVO();
    }

    public static void Debug_ReduceUnlockTimeInUnlockingChest()
    {
        // Moves the start so that 30 seconds are left: a chest of 3600 seconds gets a start 3570
        // seconds ago.
        foreach (var chest in chestsInventory.Where(static chest => chest.IsUnlocking))
            chest.m_timeUnlockStarted = HWDate.UtcNow() - chest.UnlockDuration + TimeSpan.FromSeconds(30);
    }

    /// <summary>
    /// Writes empty slots too, since the position in the list is the slot. The list has to be empty
    /// before, as OnLoad reads from index 0.
    /// </summary>
    public static void OnSave(SaveData_PlayerData record) =>
        record.victoryChestsInventory.AddRange(chestsInventory.Select(static chest => chest.ToSaveData()));

    public static void OnLoad(SaveData_PlayerData record)
    {
        // A record with a single entry fills slot 0 and leaves the others empty; entries beyond
        // the third are ignored.
        for (var slot = 0; slot < chestCount; slot++)
            chestsInventory[slot] = record.victoryChestsInventory.ElementAtOrDefault(slot)?.ToVictoryChestVO() ?? new VictoryChestVO();
    }

    /// <summary>Always hours, minutes and seconds, until the time is over.</summary>
    public static string FormatTimeSpanWithUnits(TimeSpan time) => ShortTime.Format(time, units: time > TimeSpan.Zero ? 3 : 1);

    public static string FormatHours(TimeSpan time) => ShortTime.FormatHours(time);

    internal static void Reset() => _state = new State();

    private static void SaveAndTell()
    {
        HWSaveLoad.SaveSoon();
        _state.Updated?.Invoke();
    }

    private sealed class State
    {
        /// <summary>
        /// Has to have chestCount entries, as the loops run to that constant.
        /// </summary>
        public readonly VictoryChestVO[] Slots = [new(), new(), new()];
        public Action? Updated;
    }
}
