using Quillmere.Devices;
using Quillmere.Saves;

namespace Quillmere.Progress;

/// <summary>One slot for a victory chest.</summary>
public sealed class VictoryChestVO
{
    public const string k_Empty = "Empty";

    public string m_chestPrefabName = k_Empty;

    /// <summary>In UTC. Means something only while <see cref="m_hasStartedUnlocking"/> holds.</summary>
    public DateTime m_timeUnlockStarted = HWDate.UtcNow();

    public bool m_hasStartedUnlocking;

    public SaveData_VictoryChest ToSaveData() => new()
    {
        m_chestPrefabName = m_chestPrefabName,
        m_timeUnlockStarted = m_timeUnlockStarted.ToFileTimeUtc(),
        m_hasStartedUnlocking = m_hasStartedUnlocking,
    };
}
