/*
 * Turns a board object's record into a key tree and back. Export writes null for whatever the
 * m_exists_ flags switch off, and Import derives those flags again, from the presence of a key for
 * plain values and from a non-empty subtree for nested records. The id is kept as text and checked
 * by ValidateDrawnObjectGuid, which lets an empty tree pass. Import also looks up the object's
 * definition through FindDefinition in the other half of the class.
 */
using System.Globalization;
using Quillmere.Engine;
using Quillmere.Flow;
using Keys = Quillmere.Saves.SyncData_DrawnObject.Keys;

namespace Quillmere.Saves;

// The same record as a tree.
public sealed partial class SaveData_DrawnObject
{
    /// <summary>False for a tree whose object has lost its id.</summary>
    public static bool ValidateDrawnObjectGuid(HWSyncObject tree) =>
        tree.IsEmpty() || ulong.TryParse(tree.GetString(Keys.Guid), CultureInfo.InvariantCulture, out _);

    /// <summary>
    /// Numbers that become text use the invariant culture, so the result doesn't depend on the
    /// player's language settings. Nested records go through ?. and yield null if a flag is set
    /// without its record, where the binary Write would throw. The position is checked for infinity
    /// and NaN on its way out, but the field itself stays unchanged.
    /// </summary>
    public HWSyncObject Export() => new SyncData_DrawnObject
    {
        [Keys.Guid] = m_guid.ToString(CultureInfo.InvariantCulture),
        [Keys.PrefabName] = m_prefabName,
        [Keys.Position] = m_exists_position ? SyncData_Vector3.Migrate(Globals.InfinityAndNaNCheck(m_position)) : null,
        [Keys.TapsLeft] = m_exists_tapsLeft ? m_tapsLeft : null,
        [Keys.StartingTaps] = m_exists_tapsLeft ? m_startingTaps : null,
        [Keys.TapCostPaid] = m_onTapCostPaid,
        [Keys.TapRechargeTimer] = m_exists_tapRechargeTimer ? m_tapRechargeTimer?.Export() : null,
        [Keys.HarvestChargesLeft] = m_exists_harvestCharges ? m_harvestChargesLeft : null,
        [Keys.StartingHarvestCharges] = m_exists_harvestCharges ? m_startingHarvestCharges : null,
        [Keys.DeathTimer] = m_exists_deathTimer ? m_deathTimerData?.Export() : null,
        [Keys.ConstructibleData] = m_exists_constructible ? m_constructibleData?.Export() : null,
        [Keys.CustomLootData] = m_exists_customLootBundle ? m_customLootData?.Export() : null,
        [Keys.SpawnChargesLeft] = m_exists_spawnChargesLeft ? m_spawnChargesLeft : null,
        [Keys.DynamicStrength] = m_exists_dynamicStrength ? m_dynamicStrength : null,
        [Keys.ObjectLabel] = m_exists_objectLabelComponent ? m_objectLabelComponent?.Export() : null,
        [Keys.MonsterData] = m_exists_monsterData ? m_monsterData?.Export() : null,
        [Keys.EnemyNexus] = m_exists_enemyNexus ? m_enemyNexus?.Export() : null,
        [Keys.MonsterHome] = m_exists_monsterHome ? m_monsterHomeComponent?.Export() : null,
        [Keys.Hitpoints] = m_hp,
        [Keys.IsBeingCarried] = m_isBeingCarried,
        [Keys.WasDeadWhenSaved] = m_wasDeadWhenSaved,
        [Keys.AlarmBonusID] = m_exists_alarmBonus ? m_alarmBonusId : null,
        [Keys.AlarmBonusStartTime] = m_exists_alarmBonus ? m_alarmBonusStartingTime.ToString(CultureInfo.InvariantCulture) : null,
        [Keys.WidthInTiles] = m_widthInTiles,
        [Keys.HeightInTiles] = m_heightInTiles,
        [Keys.RequiresCellPlacement] = m_requiresCellPlacement,
        [Keys.IsOriginalObjectInitialized] = m_isOriginalObjectInitialized,
        [Keys.Version] = Format,
    };

    public void Import(HWSyncObject syncData)
    {
        // A bad id is reported, and the import still goes on with the remaining fields.
        if (!ValidateDrawnObjectGuid(syncData))
            Reports.Error($"Failed to import DrawnObject guid: '{syncData.GetString(Keys.Guid)}' -- user data is probably corrupted!");
        m_guid = syncData.GetULong(Keys.Guid);
        m_prefabName = syncData.GetString(Keys.PrefabName) ?? "";
        // Needs m_prefabName, so it can't move above the line that sets it.
        FindDefinition();
        m_exists_position = syncData.ContainsKey(Keys.Position);
        m_position = syncData.GetSyncObject<SyncData_Vector3>(Keys.Position).ToVector3();

        // One flag covers both tap numbers, and the presence of TapsLeft alone decides it. The
        // harvest charges below follow the same pattern.
        m_exists_tapsLeft = syncData.ContainsKey(Keys.TapsLeft);
        m_tapsLeft = syncData.GetInt(Keys.TapsLeft);
        m_startingTaps = syncData.GetInt(Keys.StartingTaps);
        m_onTapCostPaid = syncData.GetBool(Keys.TapCostPaid);
        // Part sets the flag and returns the record together, so a true flag always comes with a
        // record that isn't null.
        m_tapRechargeTimer = Part<SaveData_Timer, SyncData_Timer>(Keys.TapRechargeTimer, static tree => new(tree),
            out m_exists_tapRechargeTimer);
        m_exists_harvestCharges = syncData.ContainsKey(Keys.HarvestChargesLeft);
        m_harvestChargesLeft = syncData.GetInt(Keys.HarvestChargesLeft);
        m_startingHarvestCharges = syncData.GetInt(Keys.StartingHarvestCharges);
        m_deathTimerData = Part<SaveData_Timer, SyncData_Timer>(Keys.DeathTimer, static tree => new(tree), out m_exists_deathTimer);
        m_constructibleData = Part<SaveData_Constructible, SyncData_Constructible>(Keys.ConstructibleData, static tree => new(tree),
            out m_exists_constructible);
        m_customLootData = Part<SaveData_LootBundle, SyncData_LootBundle>(Keys.CustomLootData, static tree => new(tree),
            out m_exists_customLootBundle);
        // The flag must be kept beside the number, since 0 charges left is different from an
        // object that doesn't count charges.
        m_exists_spawnChargesLeft = syncData.ContainsKey(Keys.SpawnChargesLeft);
        m_spawnChargesLeft = syncData.GetInt(Keys.SpawnChargesLeft);
        m_exists_dynamicStrength = syncData.ContainsKey(Keys.DynamicStrength);
        m_dynamicStrength = syncData.GetFloat(Keys.DynamicStrength);
        m_objectLabelComponent = Part<SaveData_ObjectLabelComponent, SyncData_ObjectLabelComponent>(Keys.ObjectLabel,
            static tree => new(tree), out m_exists_objectLabelComponent);
        m_monsterData = Part<SaveData_Monster, SyncData_Monster>(Keys.MonsterData, static tree => new(tree), out m_exists_monsterData);
        m_enemyNexus = Part<SaveData_EnemyNexus, SyncData_EnemyNexus>(Keys.EnemyNexus, static tree => new(tree), out m_exists_enemyNexus);
        m_monsterHomeComponent = Part<SaveData_MonsterHome, SyncData_MonsterHome>(Keys.MonsterHome, static tree => new(tree),
            out m_exists_monsterHome);
        m_hp = syncData.GetFloat(Keys.Hitpoints);
        m_isBeingCarried = syncData.GetBool(Keys.IsBeingCarried);
        m_wasDeadWhenSaved = syncData.GetBool(Keys.WasDeadWhenSaved);
        // The id's key decides for the whole bonus; the start time has no flag of its own.
        m_exists_alarmBonus = syncData.ContainsKey(Keys.AlarmBonusID);
        m_alarmBonusId = syncData.GetString(Keys.AlarmBonusID) ?? "";
        // A negative time is raised to 0: -5 becomes 0, while positive ticks pass unchanged.
        m_alarmBonusStartingTime = Math.Max(0, syncData.GetLong(Keys.AlarmBonusStartTime));
        m_widthInTiles = syncData.GetInt(Keys.WidthInTiles);
        m_heightInTiles = syncData.GetInt(Keys.HeightInTiles);
        m_requiresCellPlacement = syncData.GetBool(Keys.RequiresCellPlacement);
        // A tree without a version counts as initialized, whatever else it holds. With a version,
        // the stored flag decides.
        m_isOriginalObjectInitialized = !syncData.ContainsKey(Keys.Version) || syncData.GetBool(Keys.IsOriginalObjectInitialized);

        // Reads one optional nested record. The record's constructor runs only for a subtree with
        // content; otherwise the flag is false and the result null.
        TRecord? Part<TRecord,
            TTree>(Keys key, Func<TTree, TRecord> read, out bool exists) where TRecord : class where TTree : HWSyncObject, new()
        {
            var tree = syncData.GetSyncObject<TTree>(key);
            exists = !tree.IsEmpty();
            return exists ? read(tree) : null;
        }
    }
}

public sealed class SyncData_DrawnObject : HWSyncObject
{
    /// <summary>
    /// Export and Import must use the same member for a field, as these are the only link between
    /// the two.
    /// </summary>
    public enum Keys
    {
        Guid,
        PrefabName,
        Position,
        TapsLeft,
        /// <summary>
        /// Stored and dropped together with TapsLeft.
        /// </summary>
        StartingTaps,
        TapCostPaid,
        TapRechargeTimer,
        HarvestChargesLeft,
        /// <summary>
        /// Stored and dropped together with HarvestChargesLeft.
        /// </summary>
        StartingHarvestCharges,
        DeathTimer,
        ConstructibleData,
        CustomLootData,
        SpawnChargesLeft,
        DynamicStrength,
        ObjectLabel,
        MonsterData,
        EnemyNexus,
        MonsterHome,
        Hitpoints,
        IsBeingCarried,
        WasDeadWhenSaved,
        AlarmBonusID,
        AlarmBonusStartTime,
        WidthInTiles,
        HeightInTiles,
        RequiresCellPlacement,
        IsOriginalObjectInitialized,
        /// <summary>
        /// Export puts the record's Format here. Import tests only whether it is present, not its
        /// number.
        /// </summary>
        Version,
    }
}
