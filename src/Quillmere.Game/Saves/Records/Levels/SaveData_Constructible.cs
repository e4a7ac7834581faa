/*
 * Saves a building site, meaning its target, the time left and the price of finishing early, to a
 * binary stream or a key tree, and loads it from either. The remaining time is delegated to
 * SaveData_Timer, which writes itself in the middle of the record.
 */
using Keys = Quillmere.Saves.SyncData_Constructible.Keys;

namespace Quillmere.Saves;

/// <summary>A building site in a save file.</summary>
public sealed class SaveData_Constructible : ISyncObject
{
    public const int Format = 1;

    /// <summary>What is being built.</summary>
    public string m_targetPrefabName = "";

    /// <summary>
    /// Starts as a fresh timer and not as null, since Write and Export use it unconditionally; no
    /// flag tells whether it is there.
    /// </summary>
    public SaveData_Timer m_timeLeft = new();

    /// <summary>In gems.</summary>
    public int m_speedUpCost;

    public SaveData_Constructible() { }

    public SaveData_Constructible(HWBinaryReader r) => Read(r);

    public SaveData_Constructible(SyncData_Constructible data) => Import(data);

    public void Write(HWBinaryWriter w)
    {
        w.Write(Format);
        w.Write(m_targetPrefabName);
        m_timeLeft.Write(w);
        w.Write(m_speedUpCost);
    }

    public void Read(HWBinaryReader r)
    {
        // Takes the values in the order of Write. The timer consumes its own bytes, so the cost
        // can only be read after it.
        r.ReadFormat(nameof(SaveData_Constructible), Format);
        m_targetPrefabName = r.Read<string>();
        m_timeLeft = new SaveData_Timer(r);
        m_speedUpCost = r.Read<int>();
    }

    public HWSyncObject Export() => new SyncData_Constructible
    {
        [Keys.TargetPrefabName] = m_targetPrefabName,
        [Keys.TimeLeft] = m_timeLeft.Export(),
        [Keys.SpeedUpCost] = m_speedUpCost,
    };

    public void Import(HWSyncObject syncData)
    {
        // A tree without the name gives an empty text, which keeps the field from being null.
        m_targetPrefabName = syncData.GetString(Keys.TargetPrefabName) ?? "";
        m_timeLeft = new SaveData_Timer(syncData.GetSyncObject<SyncData_Timer>(Keys.TimeLeft));
        m_speedUpCost = syncData.GetInt(Keys.SpeedUpCost);
    }
}

public sealed class SyncData_Constructible : HWSyncObject
{
    public enum Keys { TargetPrefabName, TimeLeft, SpeedUpCost }
}
