/*
 * Converts one board cell to and from a binary stream and a key tree. The binary form is compact:
 * flags say whether the dead land and the keyhole details follow. The tree form holds every entry
 * and marks missing dead land with an empty subtree.
 */
using Keys = Quillmere.Saves.SyncData_Cell.Keys;

namespace Quillmere.Saves;

/// <summary>One cell of a saved board: its dead land, and its keyhole.</summary>
public sealed class SaveData_Cell : ISyncObject
{
    /// <summary>
    /// Read accepts the keyhole flag and its details from format 2 on. A new field needs a higher
    /// number and a matching check in Read.
    /// </summary>
    public const int Format = 2;

    public int m_xIndex;
    public int m_yIndex;
    /// <summary>
    /// When true, m_deathSaveData must be set, because Write and Export use it without a check.
    /// </summary>
    public bool m_exists_deathComponent;
    public SaveData_DeathComponent? m_deathSaveData;

    /// <summary>The cell waits for a key object, or did.</summary>
    public bool m_isKeyhole;

    public bool m_isUnlocked;
    public string m_keyedFogGroupIdName = "";
    public string m_keyObjectPrefabName = "";

    public SaveData_Cell() { }

    public SaveData_Cell(HWBinaryReader r) => Read(r);

    public SaveData_Cell(SyncData_Cell data) => Import(data);

    /// <summary>Names a cell in a tree.</summary>
    public static string GetGuidForIndex(int x, int y) => $"{x}_{y}";

    public void Write(HWBinaryWriter w)
    {
        w.Write(Format);
        w.Write(m_xIndex);
        w.Write(m_yIndex);
        w.Write(m_exists_deathComponent);
        if (m_exists_deathComponent)
            m_deathSaveData!.Write(w);
        w.Write(m_isKeyhole);
        // An ordinary cell ends after the flag; Read stops at the same place.
        if (!m_isKeyhole)
            return;

        w.Write(m_isUnlocked);
        w.Write(m_keyedFogGroupIdName);
        w.Write(m_keyObjectPrefabName);
    }

    public void Read(HWBinaryReader r)
    {
        var format = r.ReadFormat(nameof(SaveData_Cell), Format);
        m_xIndex = r.Read<int>();
        m_yIndex = r.Read<int>();
        m_exists_deathComponent = r.Read<bool>();
        if (m_exists_deathComponent)
            m_deathSaveData = new SaveData_DeathComponent(r);
        // The format is tested first so that nothing is read for format 1, which has no flag here.
        // Reading one anyway would take a byte of the next record and shift all that follows.
        m_isKeyhole = format >= 2 && r.Read<bool>();
        if (!m_isKeyhole)
            return;

        m_isUnlocked = r.Read<bool>();
        m_keyedFogGroupIdName = r.Read<string>();
        m_keyObjectPrefabName = r.Read<string>();
    }

    /// <summary>
    /// Unlike Write, this stores the unlock state and both names even when the cell is no keyhole.
    /// </summary>
    public HWSyncObject Export() => new SyncData_Cell
    {
        [Keys.XIndex] = m_xIndex,
        [Keys.YIndex] = m_yIndex,
        [Keys.Death] = m_exists_deathComponent ? m_deathSaveData!.Export() : new HWSyncObject(),
        [Keys.IsKeyhole] = m_isKeyhole,
        [Keys.IsUnlocked] = m_isUnlocked,
        [Keys.FogGroupID] = m_keyedFogGroupIdName,
        [Keys.KeyPrefabName] = m_keyObjectPrefabName,
    };

    public void Import(HWSyncObject syncData)
    {
        m_xIndex = syncData.GetInt(Keys.XIndex);
        m_yIndex = syncData.GetInt(Keys.YIndex);
        var death = syncData.GetSyncObject<SyncData_DeathComponent>(Keys.Death);
        // The flag isn't stored in the tree but derived: an empty subtree, which Export writes for
        // a cell without dead land, gives false and a null record.
        m_exists_deathComponent = !death.IsEmpty();
        m_deathSaveData = m_exists_deathComponent ? new SaveData_DeathComponent(death) : null;
        m_isKeyhole = syncData.GetBool(Keys.IsKeyhole);
        m_isUnlocked = syncData.GetBool(Keys.IsUnlocked);
        // A missing name becomes an empty text, the same as the field's default.
        m_keyedFogGroupIdName = syncData.GetString(Keys.FogGroupID) ?? "";
        m_keyObjectPrefabName = syncData.GetString(Keys.KeyPrefabName) ?? "";
    }
}

public sealed class SyncData_Cell : HWSyncObject
{
    public enum Keys { XIndex, YIndex, Death, IsKeyhole, IsUnlocked, FogGroupID, KeyPrefabName }
}
