/*
 * Stores one chest slot: the prefab name, the time at which unlocking began and whether it has
 * begun. Write and Read handle the binary form in a fixed order, and Export and Import the keyed
 * one. ToVictoryChestVO turns the stored values into the object used outside the save, and only
 * there is the raw time converted to a date.
 */
using Quillmere.Core;
using Quillmere.Devices;
using Quillmere.Progress;
using Keys = Quillmere.Saves.SyncData_VictoryChest.Keys;

namespace Quillmere.Saves;

/// <summary>One slot for a victory chest, filled or not.</summary>
public sealed class SaveData_VictoryChest : ISyncObject
{
    public const int Format = 1;

    public string m_chestPrefabName = "";

    /// <summary>A file time in UTC.</summary>
    public long m_timeUnlockStarted;

    public bool m_hasStartedUnlocking;

    public SaveData_VictoryChest() { }

    public SaveData_VictoryChest(HWBinaryReader r) => Read(r);

    public SaveData_VictoryChest(SyncData_VictoryChest data) => Import(data);

    /// <summary>
    /// If the stored number yields no date, the current time is used, so the chest object has a
    /// start time in either case. Whether unlocking has really begun is told by the flag and not by
    /// the time.
    /// </summary>
    public VictoryChestVO ToVictoryChestVO() => new()
    {
        m_chestPrefabName = m_chestPrefabName,
        m_timeUnlockStarted = StoredTime.FromFileTime(m_timeUnlockStarted) ?? HWDate.UtcNow(),
        m_hasStartedUnlocking = m_hasStartedUnlocking,
    };

    public void Write(HWBinaryWriter w)
    {
        w.Write(Format);
        w.Write(m_chestPrefabName);
        // Written as the raw number, so loading and saving again does not alter it, even if it
        // yields no date.
        w.Write(m_timeUnlockStarted);
        w.Write(m_hasStartedUnlocking);
    }

    public void Read(HWBinaryReader r)
    {
        r.ReadFormat(nameof(SaveData_VictoryChest), Format);
        m_chestPrefabName = r.Read<string>();
        m_timeUnlockStarted = r.Read<long>();
        m_hasStartedUnlocking = r.Read<bool>();
    }

    public HWSyncObject Export() => new SyncData_VictoryChest
    {
        [Keys.ChestPrefabName] = m_chestPrefabName,
        [Keys.TimeUnlockStarted] = m_timeUnlockStarted,
        [Keys.HasStartedUnlocking] = m_hasStartedUnlocking,
    };

    public void Import(HWSyncObject syncData)
    {
        // A null name becomes the empty string, the same value as in a new slot.
        m_chestPrefabName = syncData.GetString(Keys.ChestPrefabName) ?? "";
        m_timeUnlockStarted = syncData.GetLong(Keys.TimeUnlockStarted);
        m_hasStartedUnlocking = syncData.GetBool(Keys.HasStartedUnlocking);
    }
}

public sealed class SyncData_VictoryChest : HWSyncObject
{
    public enum Keys { ChestPrefabName, TimeUnlockStarted, HasStartedUnlocking }
}
