/*
 * Holds the complete saved state of one board object and reads and writes it as a binary stream.
 * Optional parts are pairs of an m_exists_ flag and a value: the flag is written each time, the
 * value only when the flag is true. Read follows the order of Write step by step and uses the
 * format number to skip or consume what differs in lower formats. On the way it looks up the
 * object's definition by prefab name, which fills in missing spawn charges and stays cached for
 * the Definition property.
 */
using System.Numerics;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Flow;

namespace Quillmere.Saves;

/// <summary>One board object in a save file: on a board, inside another object, carried, or waiting to be taken home.</summary>
public sealed partial class SaveData_DrawnObject : ISyncObject
{
    /// <summary>
    /// Read checks this number in several places: up to 2 a dropped part follows the monster data,
    /// from 2 the dead flag is there, from 4 the alarm bonus, from 5 the size in tiles and from 6
    /// the initialized flag. A new field needs the next number and a check of its own.
    /// </summary>
    public const int Format = 6;

    public ulong m_guid;
    public string m_prefabName = "";

    /// <summary>Of its root, in the world.</summary>
    public Vector3 m_position;

    /// <summary>
    /// Set this along with m_position; when it is false, neither Write nor Export stores the
    /// position.
    /// </summary>
    public bool m_exists_position;

    /// <summary>
    /// Covers both m_tapsLeft and m_startingTaps.
    /// </summary>
    public bool m_exists_tapsLeft;
    public int m_tapsLeft;
    public int m_startingTaps;
    /// <summary>
    /// For this and the other flags with a nullable record, true requires the record to be set,
    /// since Write calls it without a check.
    /// </summary>
    public bool m_exists_tapRechargeTimer;
    public SaveData_Timer? m_tapRechargeTimer;
    public bool m_onTapCostPaid;

    public bool m_exists_harvestCharges;
    public int m_harvestChargesLeft;
    public int m_startingHarvestCharges;

    public bool m_exists_deathTimer;
    public SaveData_Timer? m_deathTimerData;

    public bool m_exists_constructible;
    public SaveData_Constructible? m_constructibleData;

    public bool m_exists_customLootBundle;
    public SaveData_LootBundle? m_customLootData;

    /// <summary>
    /// Can be false while m_spawnChargesLeft holds a number, because Read may take that number from
    /// the definition.
    /// </summary>
    public bool m_exists_spawnChargesLeft;
    public int m_spawnChargesLeft;

    public bool m_exists_objectLabelComponent;
    public SaveData_ObjectLabelComponent? m_objectLabelComponent;

    public bool m_exists_monsterData;
    public SaveData_Monster? m_monsterData;

    public bool m_exists_enemyNexus;
    public SaveData_EnemyNexus? m_enemyNexus;

    public float m_hp;

    public bool m_exists_dynamicStrength;
    public float m_dynamicStrength;

    public bool m_exists_monsterHome;
    public SaveData_MonsterHome? m_monsterHomeComponent;

    public bool m_isBeingCarried;
    public bool m_wasDeadWhenSaved;

    /// <summary>
    /// Covers the id and the starting time together.
    /// </summary>
    public bool m_exists_alarmBonus;
    public string m_alarmBonusId = "";

    /// <summary>UTC, in ticks of 100 nanoseconds since the year 1.</summary>
    public long m_alarmBonusStartingTime;

    // Of use when the kind no longer exists.
    public int m_widthInTiles;
    public int m_heightInTiles;
    public bool m_requiresCellPlacement;

    public bool m_isOriginalObjectInitialized;

    /// <summary>
    /// Filled by FindDefinition, the setter or the first use of Definition. A later change of
    /// m_prefabName alone doesn't renew it.
    /// </summary>
    private MatchObjectDefinition? _definition;

    public SaveData_DrawnObject() { }

    public SaveData_DrawnObject(HWBinaryReader r) => Read(r);

    public SaveData_DrawnObject(SyncData_DrawnObject data) => Import(data);

    /// <summary>None when there is no such kind any more.</summary>
    public MatchObjectDefinition? Definition
    {
        get
        {
            // Looks the name up only while nothing is cached. For an unknown name every call
            // searches again and reports the error again.
            _definition ??= MatchObjectDefinition.Definitions[m_prefabName];
            if (_definition is null)
                Reports.Error($"Couldn't find definition for {m_prefabName}");
            return _definition;
        }
        // Replaces the cached definition without touching m_prefabName; setting null makes the
        // next read search by name.
        set => _definition = value;
    }

    /// <summary>
    /// Asks the table itself and reports nothing, so it suits a check before Definition is used. A
    /// definition given through the setter has no influence on it.
    /// </summary>
    public bool IsValid => MatchObjectDefinition.Definitions.ContainsKey(m_prefabName);

    public void Write(HWBinaryWriter w)
    {
        // Values carry no names in the stream, so each line here has its counterpart at the same
        // place in Read. Moving one without the other would garble everything after it.
        w.Write(Format);
        w.Write(m_guid);
        w.Write(m_prefabName);
        w.Write(m_exists_position);
        // The checked position is also put back into the field, so memory and file hold the same
        // value.
        if (m_exists_position)
            w.Write(m_position = Globals.InfinityAndNaNCheck(m_position));

        w.Write(m_exists_tapsLeft);
        if (m_exists_tapsLeft)
        {
            w.Write(m_tapsLeft);
            w.Write(m_startingTaps);
        }

        w.Write(m_exists_tapRechargeTimer);
        if (m_exists_tapRechargeTimer)
            m_tapRechargeTimer!.Write(w);
        // Stands outside the timer's condition, as it is stored for each object with or without a
        // timer.
        w.Write(m_onTapCostPaid);

        w.Write(m_exists_harvestCharges);
        if (m_exists_harvestCharges)
        {
            w.Write(m_harvestChargesLeft);
            w.Write(m_startingHarvestCharges);
        }

        w.Write(m_exists_deathTimer);
        if (m_exists_deathTimer)
            m_deathTimerData!.Write(w);
        w.Write(m_exists_constructible);
        if (m_exists_constructible)
            m_constructibleData!.Write(w);
        w.Write(m_exists_customLootBundle);
        if (m_exists_customLootBundle)
            m_customLootData!.Write(w);
        w.Write(m_exists_spawnChargesLeft);
        if (m_exists_spawnChargesLeft)
            w.Write(m_spawnChargesLeft);
        w.Write(m_exists_objectLabelComponent);
        if (m_exists_objectLabelComponent)
            m_objectLabelComponent!.Write(w);
        w.Write(m_exists_monsterData);
        if (m_exists_monsterData)
            m_monsterData!.Write(w);
        w.Write(m_exists_enemyNexus);
        if (m_exists_enemyNexus)
            m_enemyNexus!.Write(w);

        w.Write(m_hp);
        w.Write(m_exists_dynamicStrength);
        if (m_exists_dynamicStrength)
            w.Write(m_dynamicStrength);
        w.Write(m_exists_monsterHome);
        if (m_exists_monsterHome)
            m_monsterHomeComponent!.Write(w);
        w.Write(m_isBeingCarried);
        w.Write(m_wasDeadWhenSaved);

        w.Write(m_exists_alarmBonus);
        if (m_exists_alarmBonus)
        {
            w.Write(m_alarmBonusId);
            w.Write(m_alarmBonusStartingTime);
        }

        // The size and placement rule are written even if the definition exists, because it may be
        // missing when the file is loaded.
        w.Write(m_widthInTiles);
        w.Write(m_heightInTiles);
        w.Write(m_requiresCellPlacement);
        w.Write(m_isOriginalObjectInitialized);
    }

    public void Read(HWBinaryReader r)
    {
        var format = r.ReadFormat(nameof(SaveData_DrawnObject), Format);
        m_guid = r.Read<ulong>();
        m_prefabName = r.Read<string>();
        // Has to run before the spawn charges are read, as their fallback uses _definition.
        FindDefinition();
        m_exists_position = r.Read<bool>();
        if (m_exists_position)
            m_position = Globals.InfinityAndNaNCheck(r.Read<Vector3>());

        m_exists_tapsLeft = r.Read<bool>();
        if (m_exists_tapsLeft)
        {
            m_tapsLeft = r.Read<int>();
            m_startingTaps = r.Read<int>();
        }

        m_exists_tapRechargeTimer = r.Read<bool>();
        if (m_exists_tapRechargeTimer)
            m_tapRechargeTimer = new SaveData_Timer(r);
        m_onTapCostPaid = r.Read<bool>();

        m_exists_harvestCharges = r.Read<bool>();
        if (m_exists_harvestCharges)
        {
            m_harvestChargesLeft = r.Read<int>();
            m_startingHarvestCharges = r.Read<int>();
        }

        m_exists_deathTimer = r.Read<bool>();
        if (m_exists_deathTimer)
            m_deathTimerData = new SaveData_Timer(r);
        m_exists_constructible = r.Read<bool>();
        if (m_exists_constructible)
            m_constructibleData = new SaveData_Constructible(r);
        m_exists_customLootBundle = r.Read<bool>();
        if (m_exists_customLootBundle)
            m_customLootData = new SaveData_LootBundle(r);
        m_exists_spawnChargesLeft = r.Read<bool>();
        // Without a stored number, an object with limited spawns starts with a full cycle:
        // SpawnCycleCharges of 5 gives 5 charges left. The flag stays false, so Write won't store
        // that number. With infinite spawns or no spawn definition the field isn't touched.
        if (m_exists_spawnChargesLeft)
            m_spawnChargesLeft = r.Read<int>();
        else if (_definition?.SpawnDefinition is { HasInfiniteSpawns: false } spawning)
            m_spawnChargesLeft = spawning.SpawnCycleCharges;
        m_exists_objectLabelComponent = r.Read<bool>();
        if (m_exists_objectLabelComponent)
            m_objectLabelComponent = new SaveData_ObjectLabelComponent(r);
        m_exists_monsterData = r.Read<bool>();
        if (m_exists_monsterData)
            m_monsterData = new SaveData_Monster(r);
        // The flag is read only for formats 1 and 2. If it is true, the list must be consumed
        // though its content is thrown away, or the enemy nexus would be read from the wrong
        // place.
        if (format <= 2 && r.Read<bool>())
            r.ReadList<string>(); // a part that is gone
        m_exists_enemyNexus = r.Read<bool>();
        if (m_exists_enemyNexus)
            m_enemyNexus = new SaveData_EnemyNexus(r);

        m_hp = r.Read<float>();
        m_exists_dynamicStrength = r.Read<bool>();
        if (m_exists_dynamicStrength)
            m_dynamicStrength = r.Read<float>();
        m_exists_monsterHome = r.Read<bool>();
        if (m_exists_monsterHome)
            m_monsterHomeComponent = new SaveData_MonsterHome(r);
        m_isBeingCarried = r.Read<bool>();
        // Format 1 has no such byte, and the field keeps its value.
        if (format >= 2)
            m_wasDeadWhenSaved = r.Read<bool>();

        // For format 3 the test fails before anything is read, so the bonus is absent and the
        // stream stays in step.
        m_exists_alarmBonus = format >= 4 && r.Read<bool>();
        if (m_exists_alarmBonus)
        {
            m_alarmBonusId = r.Read<string>();
            m_alarmBonusStartingTime = r.Read<long>();
        }

        // Below format 5 the three fields keep their values, which in a new record are 0, 0 and
        // false.
        if (format >= 5)
        {
            m_widthInTiles = r.Read<int>();
            m_heightInTiles = r.Read<int>();
            m_requiresCellPlacement = r.Read<bool>();
        }

        // A record of format 5 ends before this flag, and reading it would run into the next
        // record.
        if (format >= 6)
            m_isOriginalObjectInitialized = r.Read<bool>();
    }

    private void FindDefinition()
    {
        // An empty name is reported and leaves _definition as it was. An unknown name sets it to
        // null without a report; that comes when Definition is read.
        if (m_prefabName.Length == 0)
            ErrorSink.Report("m_prefabName is null!");
        else
            _definition = MatchObjectDefinition.Definitions[m_prefabName];
    }
}
