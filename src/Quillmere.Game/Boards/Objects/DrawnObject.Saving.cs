/*
 * Turns an object into a SaveData_DrawnObject record and builds an object from such a record.
 * GetSaveDataObject reads the living object and its components, so it has to run before the object
 * is destroyed; Create_SaveData uses it to get the record of a kind without keeping an object.
 * LoadFromSave_Entity goes the other way: it settles the name, creates the object and only then
 * lets InitFromSaveData fill it in. Where neither the kind nor a placeholder can be made, the
 * record is kept in a loot orb.
 */
using System.Numerics;
using Quillmere.Behaviours;
using Quillmere.Core;
using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Saves;

namespace Quillmere.Boards;

// The object's record in a save file, and the way back to an object. A placeholder is saved as what it stands for.
public partial class DrawnObject
{
    /// <summary>What old events have left in camps now goes by other names.</summary>
    private static readonly Dictionary<string, string> _namesInCamp = MakeNamesInCamp();

    /// <summary>It lives just long enough for its record to be taken, and stands nowhere that a text could point to.</summary>
    public bool IsMadeForItsRecord { get; private set; }

    /// <summary>Makes an object from its record. What can't be made comes back as a placeholder or in a loot orb.</summary>
    /// <param name="loadData">None is reported.</param>
    /// <param name="droppedFromInstanceLoot">It lay in another object until now.</param>
    public static DrawnObject? LoadFromSave_Entity(SaveData_DrawnObject? loadData, bool droppedFromInstanceLoot)
    {
        if (loadData is null)
        {
            ErrorSink.Report("Save file contains prefab that no longer exists: ");
            return null;
        }

        var name = loadData.m_prefabName;
        // Names change in a home area only, and one without an entry stays as it is: there
        // Event_HauntedHouse_3 becomes HauntedHouse_3, while elsewhere the saved name is used.
        if (Game.InAHomeArea)
            name = _namesInCamp.GetValueOrDefault(name, name);

        // An unknown name gives a placeholder as large as the record says, or an orb if no
        // placeholder has that size. The orb is returned at once, because the record describes its
        // content and must not be used to fill in the orb itself.
        var loaded = Create(name);
        if (loaded is not null)
            loaded.DroppedFromInstanceLoot = droppedFromInstanceLoot;
        else if (GetTemporaryObjectDef(loadData.m_widthInTiles, loadData.m_heightInTiles) is null)
            return PutIntoLootOrb(loadData);
        else
            loaded = CreateTemporaryObject(name, loadData.m_widthInTiles, loadData.m_heightInTiles,
                MatchObjectDefinition.Definitions[name]);

        loaded?.InitFromSaveData(loadData);
        return loaded;
    }

    /// <summary>The record of a fresh object, of which nothing is left on the board.</summary>
    public static SaveData_DrawnObject? Create_SaveData(MatchObjectDefinition defToCreateFrom)
    {
        if (Create(defToCreateFrom.PrefabName) is not { } fresh)
            return null;

        // Set before the initialization, so that whatever runs on the object from here on can tell
        // that it won't stay.
        fresh.IsMadeForItsRecord = true;
        fresh.MainInitialization();
        SaveLoad.ProcessRewardObjectForSave(fresh);
        var data = fresh.GetSaveDataObject();
        fresh.DestroyDrawnObject_Immediate();
        return data;
    }

    public SaveData_DrawnObject GetSaveDataObject()
    {
        // Without a kind, the name and size come from the object itself, and dynamic strength and
        // harvest charges are flagged as present, since no kind can say that they don't matter.
        var kind = OriginalDefinition;
        var nexus = Get<EnemySpawnNexus>();
        var offer = Get<Component_AlarmBonus>();
        // A value may be filled in although its m_exists_ flag is false: m_tapsLeft is copied even
        // for a kind without taps. The flag of the death timer also asks for DiesAfterTimeout,
        // because m_deathTimer counts the shrinking of other kinds too. Spawn charges count for a
        // living spawner with limited spawns, or for a placeholder with spawnComponentExists set.
        return new SaveData_DrawnObject
        {
            Definition = kind,
            m_guid = m_guid,
            m_prefabName = kind?.PrefabName ?? PrefabName,
            m_widthInTiles = kind?.WidthInTiles ?? WidthCell,
            m_heightInTiles = kind?.HeightInTiles ?? HeightCell,
            m_requiresCellPlacement = RequiresCellPlacement,
            m_isOriginalObjectInitialized = isOriginalObjectInitialized,

            m_exists_position = HasSavablePosition(),
            m_position = HasSavablePosition() ? GetPositionToSave(kind) : default,
            m_wasDeadWhenSaved = Dead,
            m_isBeingCarried = State == MatchStateID.BeingCarried,
            m_hp = HP,
            m_exists_dynamicStrength = kind is null or { UsesDynamicStrength: true },
            m_dynamicStrength = m_dynamicStrength,

            m_exists_tapsLeft = kind is { NumTaps.Max: > 0 },
            m_tapsLeft = m_tapsLeft,
            m_startingTaps = m_startingTaps,
            m_exists_tapRechargeTimer = kind?.TapBehavior is { RechargesTaps: true } && m_tapRechargeTimer is not null,
            m_tapRechargeTimer = m_tapRechargeTimer?.GetSaveDataObject(),
            m_onTapCostPaid = m_onTapCostPaid,
            m_exists_harvestCharges = kind is null or { HarvestIsExhaustible: true },
            m_harvestChargesLeft = m_harvestChargesLeft,
            m_startingHarvestCharges = m_startingHarvestCharges,
            m_exists_deathTimer = kind is { DiesAfterTimeout: true } && m_deathTimer is not null,
            m_deathTimerData = m_deathTimer?.GetSaveDataObject(),
            m_exists_spawnChargesLeft = m_spawnComponent.IsAlive() && kind?.SpawnDefinition is { HasInfiniteSpawns: false }
                || IsTemporary && spawnComponentExists,
            m_spawnChargesLeft = m_spawnChargesLeft,

            m_exists_customLootBundle = HasCustomLoot,
            m_customLootData = m_customLootBundle?.GetSaveDataObject(),
            m_exists_objectLabelComponent = HasLabel && ObjectLabel!.Text.Length > 0,
            m_objectLabelComponent = ObjectLabel.OrNone()?.GetSaveDataObject(),
            m_exists_constructible = Constructible.IsAlive(),
            m_constructibleData = Constructible.OrNone()?.GetSaveDataObject(),
            m_exists_monsterData = IsAMonster,
            m_monsterData = AsMonster?.GetMonsterSaveDataObject(),
            m_exists_monsterHome = m_homeComponent.IsAlive(),
            m_monsterHomeComponent = m_homeComponent.OrNone()?.GetSaveDataObject(),
            m_exists_enemyNexus = nexus is not null,
            m_enemyNexus = nexus?.GetSaveDataObject(),
            m_exists_alarmBonus = offer is { alarmClock: not null },
            m_alarmBonusId = offer?.alarmClock?.id ?? "",
            m_alarmBonusStartingTime = offer?.startingTime ?? 0,
        };
    }

    private static DrawnObject? PutIntoLootOrb(SaveData_DrawnObject data)
    {
        var orb = LootOrb.Create([data]);
        // InitFromSaveData is not called for the orb, so its place has to be set here.
        orb?.SetRootPosition(data.m_position);
        return orb;
    }

    private static Dictionary<string, string> MakeNamesInCamp()
    {
        var names = new Dictionary<string, string>
        {
            ["Event_HauntedHouse_Seed"] = "HauntedHouse_Seed",
            ["Event_GreatPumpkin"] = "GreatPumpkin",
        };
        // Add throws on a name that is already there, and this runs while a static field is
        // initialized, so a duplicate would make the whole class unusable.
        for (var i = 1; i <= 10; i++)
            names.Add($"Event_HauntedHouse_{i}", $"HauntedHouse_{i}");
        foreach (var worthless in new[]
        {
            "Event_PileOfPumpkins", "Event_Pumpkin_1", "Event_Pumpkin_2", "Event_Pumpkin_3", "Event_Halloween_Chest_1",
            "Event_Halloween_Chest_2", "Event_Halloween_Vault_1", "Event_Halloween_Vault_2", "Event_Halloween_Vault_3",
        })
            names.Add(worthless, "Magic_Coin_3_Root");
        return names;
    }

    /// <summary>Whatever flies to its place has arrived there in the save.</summary>
    private Vector3 GetPositionToSave(MatchObjectDefinition? kind)
    {
        // On the grid the middle of the held block counts, even if the object is still on its way
        // there: a centre of (4, 6) and a Z of 2 give (4, 6, 2). Icon and DrawOnly objects have no
        // savable position and don't get here.
        var position = RequiresCellPlacement && m_metaCell is { } block ? new Vector3(block.Center, Z)
            : State == MatchStateID.SwoopingToOffGridLocation ? new Vector3(m_offGridSwoopTarget, Z)
            : m_root!.Position;
        // The bounds check needs the kind; without one the position is used as it is.
        return kind is null ? position : Globals.WideLevelBoundsCheck(kind, position);
    }
}
