/*
 * Carries the progress of an enemy director between plain fields, a binary stream and a tree of
 * keyed values. Write and Read are one pair and agree by order alone; Export and Import are the
 * other and agree by key. The two pairs store the states differently, by name in the stream and by
 * number in the tree, so renaming an enum member touches the one and renumbering it the other. The
 * time range and the timers are records of their own, which are written, read and exported in
 * their turn.
 */
using Quillmere.Behaviours;
using Quillmere.Flow;
using Keys = Quillmere.Saves.SyncData_EnemyDirector.Keys;

namespace Quillmere.Saves;

/// <summary>How far the enemies of a level have come. States are stored by name.</summary>
public sealed class SaveData_EnemyDirector : ISyncObject
{
    /// <summary>
    /// Leads the record in the stream. Read hands it to ReadFormat but does not branch on the
    /// result, so a new layout needs a new number here and a branch there.
    /// </summary>
    public const int Format = 1;

    public EnemyDirectorSpawnStateID m_spawnState;
    public OnslaughtStateID m_onslaughtState;
    public float m_normalSpawnIntervalSeconds;
    public int m_numToSpawnThisInterval;
    public int m_totalSpawned_Normal;
    public int m_numSpawned_thisOnslaught;
    public int m_numSpawnedThisInterval;
    public int m_onslaughtWave;
    public int m_numToSpawnThisOnslaught;

    /// <summary>Seconds between onslaughts.</summary>
    public SaveData_RangeF m_onslaughtTimeRange = new();

    /// <summary>
    /// Created up front, like the range and the other timers, so that Write and Export find no null
    /// in a record that nobody has filled yet.
    /// </summary>
    public SaveData_Timer m_spawnTimer = new();
    public SaveData_Timer m_onslaughtTimer = new();

    /// <summary>Between the enemies of one wave.</summary>
    public SaveData_Timer m_onslaughtRapidSpawnTimer = new();

    public int m_initialSpawnPointItemLevelTotal;

    public SaveData_EnemyDirector() { }

    public SaveData_EnemyDirector(HWBinaryReader r) => Read(r);

    public SaveData_EnemyDirector(SyncData_EnemyDirector data) => Import(data);

    /// <summary>
    /// The stream holds no field names, so the order has to match Read step for step. Two ints
    /// swapped on one side only would still read without an error and exchange their values.
    /// </summary>
    public void Write(HWBinaryWriter w)
    {
        w.Write(Format);
        w.Write(m_spawnState.ToString());
        w.Write(m_onslaughtState.ToString());
        w.Write(m_normalSpawnIntervalSeconds);
        w.Write(m_numToSpawnThisInterval);
        w.Write(m_totalSpawned_Normal);
        w.Write(m_numSpawned_thisOnslaught);
        w.Write(m_numSpawnedThisInterval);
        w.Write(m_onslaughtWave);
        w.Write(m_numToSpawnThisOnslaught);
        m_onslaughtTimeRange.Write(w);
        m_spawnTimer.Write(w);
        m_onslaughtTimer.Write(w);
        m_onslaughtRapidSpawnTimer.Write(w);
        w.Write(m_initialSpawnPointItemLevelTotal);
    }

    public void Read(HWBinaryReader r)
    {
        r.ReadFormat(nameof(SaveData_EnemyDirector), Format);
        // The state is looked up by the name that Write got from ToString, so members of the enum
        // can be reordered, but not renamed, without losing touch with existing files.
        m_spawnState = Globals.GetEnumValue<EnemyDirectorSpawnStateID>(r.Read<string>());
        m_onslaughtState = Globals.GetEnumValue<OnslaughtStateID>(r.Read<string>());
        m_normalSpawnIntervalSeconds = r.Read<float>();
        m_numToSpawnThisInterval = r.Read<int>();
        m_totalSpawned_Normal = r.Read<int>();
        m_numSpawned_thisOnslaught = r.Read<int>();
        m_numSpawnedThisInterval = r.Read<int>();
        m_onslaughtWave = r.Read<int>();
        m_numToSpawnThisOnslaught = r.Read<int>();
        // The nested records are replaced, not refilled: a reference taken before the call still
        // points to the old ones.
        m_onslaughtTimeRange = new SaveData_RangeF(r);
        m_spawnTimer = new SaveData_Timer(r);
        m_onslaughtTimer = new SaveData_Timer(r);
        m_onslaughtRapidSpawnTimer = new SaveData_Timer(r);
        m_initialSpawnPointItemLevelTotal = r.Read<int>();
    }

    /// <summary>
    /// Builds a new tree at each call, with the nested records exported into trees of their own
    /// under a single key each.
    /// </summary>
    public HWSyncObject Export() => new SyncData_EnemyDirector
    {
        [Keys.SpawnState] = (int)m_spawnState,
        [Keys.OnslaughtState] = (int)m_onslaughtState,
        [Keys.SpawnInterval] = m_normalSpawnIntervalSeconds,
        [Keys.NumToSpawnThisInterval] = m_numToSpawnThisInterval,
        [Keys.TotalSpawned] = m_totalSpawned_Normal,
        [Keys.NumSpawnedThisOnslaught] = m_numSpawned_thisOnslaught,
        [Keys.NumSpawnedThisInterval] = m_numSpawnedThisInterval,
        [Keys.OnslaughtWave] = m_onslaughtWave,
        [Keys.NumToSpawnThisOnslaught] = m_numToSpawnThisOnslaught,
        [Keys.OnslaughtTimeRange] = m_onslaughtTimeRange.Export(),
        [Keys.SpawnTimer] = m_spawnTimer.Export(),
        [Keys.OnslaughtTimer] = m_onslaughtTimer.Export(),
        [Keys.OnslaughtRapidSpawnTimer] = m_onslaughtRapidSpawnTimer.Export(),
        [Keys.InitialSpawnPointItemLevelTotal] = m_initialSpawnPointItemLevelTotal,
    };

    public void Import(HWSyncObject syncData)
    {
        // The cast also accepts a number that has no member. Such a state stays in the field, and
        // Write would then put down its digits in place of a name.
        m_spawnState = (EnemyDirectorSpawnStateID)syncData.GetInt(Keys.SpawnState);
        m_onslaughtState = (OnslaughtStateID)syncData.GetInt(Keys.OnslaughtState);
        m_normalSpawnIntervalSeconds = syncData.GetFloat(Keys.SpawnInterval);
        m_numToSpawnThisInterval = syncData.GetInt(Keys.NumToSpawnThisInterval);
        m_totalSpawned_Normal = syncData.GetInt(Keys.TotalSpawned);
        m_numSpawned_thisOnslaught = syncData.GetInt(Keys.NumSpawnedThisOnslaught);
        m_numSpawnedThisInterval = syncData.GetInt(Keys.NumSpawnedThisInterval);
        m_onslaughtWave = syncData.GetInt(Keys.OnslaughtWave);
        m_numToSpawnThisOnslaught = syncData.GetInt(Keys.NumToSpawnThisOnslaught);
        m_onslaughtTimeRange = new SaveData_RangeF(syncData.GetSyncObject<SyncData_RangeF>(Keys.OnslaughtTimeRange));
        m_spawnTimer = new SaveData_Timer(syncData.GetSyncObject<SyncData_Timer>(Keys.SpawnTimer));
        m_onslaughtTimer = new SaveData_Timer(syncData.GetSyncObject<SyncData_Timer>(Keys.OnslaughtTimer));
        m_onslaughtRapidSpawnTimer = new SaveData_Timer(syncData.GetSyncObject<SyncData_Timer>(Keys.OnslaughtRapidSpawnTimer));
        m_initialSpawnPointItemLevelTotal = syncData.GetInt(Keys.InitialSpawnPointItemLevelTotal);
    }
}

public sealed class SyncData_EnemyDirector : HWSyncObject
{
    /// <summary>
    /// Without explicit values the members count from 0 to 13 in this order, so one inserted in the
    /// middle shifts the numbers of those after it.
    /// </summary>
    public enum Keys
    {
        SpawnState,
        OnslaughtState,
        SpawnInterval,
        NumToSpawnThisInterval,
        TotalSpawned,
        NumSpawnedThisOnslaught,
        NumSpawnedThisInterval,
        OnslaughtWave,
        NumToSpawnThisOnslaught,
        OnslaughtTimeRange,
        SpawnTimer,
        OnslaughtTimer,
        OnslaughtRapidSpawnTimer,
        InitialSpawnPointItemLevelTotal,
    }
}
