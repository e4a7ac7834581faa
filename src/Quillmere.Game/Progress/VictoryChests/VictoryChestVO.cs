using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Devices;
using Quillmere.Saves;

namespace Quillmere.Progress;

public enum VictoryChestState { Empty, Locked, Unlocking, Ready }

/// <summary>
/// One slot for a victory chest. Its time is worked out from the clock at every question, so it passes while the game is closed.
/// </summary>
public sealed class VictoryChestVO
{
    public const string k_Empty = "Empty";

    public string m_chestPrefabName = k_Empty;

    /// <summary>In UTC. Means something only while <see cref="m_hasStartedUnlocking"/> holds.</summary>
    public DateTime m_timeUnlockStarted { get => field = StoredTime.Past(field, HWDate.UtcNow()); set; } = HWDate.UtcNow();

    public bool m_hasStartedUnlocking;

    /// <summary>None in an empty slot, and for a kind that is gone from the game; that opens at once and holds nothing.</summary>
    public MatchObjectDefinition? Definition =>
        MatchObjectDefinition.Definitions.TryGetValue(m_chestPrefabName, out var kind) ? kind : null;

    public TimeSpan UnlockDuration => TimeSpan.FromSeconds(Definition?.TimedUnlockSeconds ?? 0);

    public bool IsNotEmpty => m_chestPrefabName != k_Empty;

    /// <summary>Stays true when the chest is ready.</summary>
    public bool IsUnlocking => IsNotEmpty && m_hasStartedUnlocking;

    public bool IsReady => TimeLeft <= TimeSpan.Zero;

    public int TimeToUnlockInSeconds => Math.Max(0, (int)TimeLeft.TotalSeconds);

    private TimeSpan TimeLeft => UnlockDuration - (HWDate.UtcNow() - m_timeUnlockStarted);

    public VictoryChestState GetState() =>
        !IsNotEmpty ? VictoryChestState.Empty
        : !m_hasStartedUnlocking ? VictoryChestState.Locked
        : IsReady ? VictoryChestState.Ready
        : VictoryChestState.Unlocking;

    /// <summary>The share of the time that has passed: it rises from 0, and on beyond 1.</summary>
    public double GetRemainingTimePercentage() => 1 - TimeLeft / UnlockDuration;

    public string GetFormattedTimeRemaining() => VictoryChestManager.FormatTimeSpanWithUnits(TimeLeft);

    public SaveData_VictoryChest ToSaveData() => new()
    {
        m_chestPrefabName = m_chestPrefabName,
        m_timeUnlockStarted = m_timeUnlockStarted.ToFileTimeUtc(),
        m_hasStartedUnlocking = m_hasStartedUnlocking,
    };
}
