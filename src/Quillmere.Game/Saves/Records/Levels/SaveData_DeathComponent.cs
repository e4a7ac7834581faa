/*
 * Saves the state of dead land, its level, hit points and revival values, as plain numbers in a
 * binary stream or a key tree. SaveData_Cell owns the record and decides whether there is one at
 * all, so no value here is optional.
 */
using Keys = Quillmere.Saves.SyncData_DeathComponent.Keys;

namespace Quillmere.Saves;

/// <summary>Dead land in a save file.</summary>
public sealed class SaveData_DeathComponent : ISyncObject
{
    public const int Format = 1;

    public int m_deadLevel;

    /// <summary>What is left once the healing under way is done.</summary>
    public int m_HP_Target;

    public int m_maxHP;
    public int m_revivalPoints;
    public float m_revivalPointsMultiplier;

    public SaveData_DeathComponent() { }

    public SaveData_DeathComponent(HWBinaryReader r) => Read(r);

    public SaveData_DeathComponent(SyncData_DeathComponent data) => Import(data);

    public void Write(HWBinaryWriter w)
    {
        // Five ints, the format included, and one float make 24 bytes. Read depends on this order,
        // as swapping two ints would go unnoticed and merely exchange their values.
        w.Write(Format);
        w.Write(m_deadLevel);
        w.Write(m_HP_Target);
        w.Write(m_maxHP);
        w.Write(m_revivalPoints);
        w.Write(m_revivalPointsMultiplier);
    }

    public void Read(HWBinaryReader r)
    {
        r.ReadFormat(nameof(SaveData_DeathComponent), Format);
        m_deadLevel = r.Read<int>();
        m_HP_Target = r.Read<int>();
        m_maxHP = r.Read<int>();
        m_revivalPoints = r.Read<int>();
        m_revivalPointsMultiplier = r.Read<float>();
    }

    /// <summary>
    /// Fills in all entries even when the numbers are zero. SaveData_Cell relies on that, because
    /// it takes an empty subtree to mean that the cell has no dead land.
    /// </summary>
    public HWSyncObject Export() => new SyncData_DeathComponent
    {
        [Keys.DeadLevel] = m_deadLevel,
        [Keys.HpTarget] = m_HP_Target,
        [Keys.HpMax] = m_maxHP,
        [Keys.RevivalPoints] = m_revivalPoints,
        [Keys.RevivalMultiplier] = m_revivalPointsMultiplier,
    };

    /// <summary>
    /// Overwrites every field, so nothing of an earlier state remains.
    /// </summary>
    public void Import(HWSyncObject syncData)
    {
        m_deadLevel = syncData.GetInt(Keys.DeadLevel);
        m_HP_Target = syncData.GetInt(Keys.HpTarget);
        m_maxHP = syncData.GetInt(Keys.HpMax);
        m_revivalPoints = syncData.GetInt(Keys.RevivalPoints);
        m_revivalPointsMultiplier = syncData.GetFloat(Keys.RevivalMultiplier);
    }
}

public sealed class SyncData_DeathComponent : HWSyncObject
{
    public enum Keys { DeadLevel, HpTarget, HpMax, RevivalPoints, RevivalMultiplier }
}
