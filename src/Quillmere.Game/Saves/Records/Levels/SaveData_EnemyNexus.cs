/*
 * Keeps the prefab name of an enemy and whether it has spawned, as two values that Write and Read
 * pass through a stream in fixed order and Export and Import through a tree by key.
 */
using Keys = Quillmere.Saves.SyncData_EnemyNexus.Keys;

namespace Quillmere.Saves;

/// <summary>A place from which an enemy comes, in a save file.</summary>
public sealed class SaveData_EnemyNexus : ISyncObject
{
    public const int Format = 1;

    public string m_enemyPrefabName = "";

    /// <summary>The enemy is out already.</summary>
    public bool m_spawned;

    public SaveData_EnemyNexus() { }

    public SaveData_EnemyNexus(HWBinaryReader r) => Read(r);

    public SaveData_EnemyNexus(SyncData_EnemyNexus data) => Import(data);

    /// <summary>
    /// The format goes first because Read checks it before it touches the rest; name and flag
    /// follow in the order in which Read takes them.
    /// </summary>
    public void Write(HWBinaryWriter w)
    {
        w.Write(Format);
        w.Write(m_enemyPrefabName);
        w.Write(m_spawned);
    }

    public void Read(HWBinaryReader r)
    {
        r.ReadFormat(nameof(SaveData_EnemyNexus), Format);
        m_enemyPrefabName = r.Read<string>();
        m_spawned = r.Read<bool>();
    }

    public HWSyncObject Export() => new SyncData_EnemyNexus { [Keys.EnemyPrefabName] = m_enemyPrefabName, [Keys.IsSpawned] = m_spawned };

    public void Import(HWSyncObject syncData)
    {
        // A null name becomes an empty one, which keeps the non-nullable field fit for Write.
        m_enemyPrefabName = syncData.GetString(Keys.EnemyPrefabName) ?? "";
        m_spawned = syncData.GetBool(Keys.IsSpawned);
    }
}

public sealed class SyncData_EnemyNexus : HWSyncObject
{
    public enum Keys { EnemyPrefabName, IsSpawned }
}
