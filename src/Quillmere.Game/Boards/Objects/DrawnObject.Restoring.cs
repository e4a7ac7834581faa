/*
 * Applies a saved record to a freshly created board object. InitFromSaveData first turns down
 * records that lack a required part, then restores id, place, taps, harvest, lifetime and contents
 * in turn, hands component data to the components present, and ends in MainInitialization. Some
 * values missing from the record come from the kind's definition instead. Placeholders skip
 * several checks against the definition, so that their saved values survive until the next save.
 */
using System.Globalization;
using Quillmere.Behaviours;
using Quillmere.Core;
using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Languages;
using Quillmere.Saves;

namespace Quillmere.Boards;

// A fresh object takes on what its record tells. A placeholder keeps even what it has no use for, so that it can be saved again.
public partial class DrawnObject
{
    /// <summary>Ends with the initialisation. An object whose record lacks a part that it can't be without is gone instead.</summary>
    public void InitFromSaveData(SaveData_DrawnObject data)
    {
        var nexus = Get<EnemySpawnNexus>();
        // Both tests run before anything is restored, so a rejected object has not yet entered
        // GuidMap with its saved id.
        if (!IsTemporary && Constructible.IsAlive() && !data.m_exists_constructible)
        {
            ErrorSink.Report("Destroying object marked as Constructible in its definition, "
                + "but the save data for it had no Constructible entry: " + this);
            DestroyDrawnObject_Immediate();
            return;
        }

        if (nexus is not null && !data.m_exists_enemyNexus)
        {
            ErrorSink.Report(
                "Destroying object marked as having EnemyNexus in its definition, but the save data for it had no Nexus entry: " + this);
            DestroyDrawnObject_Immediate();
            return;
        }

        RestoreIdentity(data);
        RestorePlace(data);
        RestoreTaps(data);
        RestoreHarvestAndLifetime(data);
        RestoreContents(data);
        if (data.m_exists_constructible)
            Constructible.OrNone()?.InitFromSaveData(data.m_constructibleData!);
        if (data.m_exists_monsterData)
            AsMonster?.InitMonsterFromSaveData(data.m_monsterData!);
        nexus?.InitFromSaveData(data.m_enemyNexus!);
        if (data.m_exists_monsterHome)
        {
            m_homeComponent = Get<Component_MonsterHome>();
            m_homeComponent?.InitFromSaveData(data.m_monsterHomeComponent!);
        }

        HP = data.m_hp;
        if (data.m_exists_dynamicStrength && (IsTemporary || Definition.UsesDynamicStrength))
            m_dynamicStrength = data.m_dynamicStrength;
        if (data.m_isBeingCarried)
            SetMatchState(MatchStateID.BeingCarried);
        WasDeadWhenSaved = data.m_wasDeadWhenSaved;
        // Can only take the immunity away: an object saved as dead loses it, one saved alive keeps
        // the value it had.
        MakeImmuneToDeathOnCreation &= !WasDeadWhenSaved;
        if (data.m_exists_alarmBonus)
            Get<Component_AlarmBonus>()?.InitFromSave(data);
        MainInitialization();
    }

    private void RestoreIdentity(SaveData_DrawnObject data)
    {
        // Set before MainInitialization, because SetGuid then keeps the saved id and
        // AddToCategoryLists doesn't enter the object in GuidMap a second time.
        LoadedFromSave = true;
        (m_guid, m_guidString) = (data.m_guid, data.m_guid.ToString(CultureInfo.InvariantCulture));
        isOriginalObjectInitialized = data.m_isOriginalObjectInitialized;
        PrefabName = data.m_prefabName;
        (WidthCell, HeightCell, _requiresCellPlacement) = data.Definition is { } kind
            ? (kind.WidthInTiles, kind.HeightInTiles, kind.RequiresCellPlacement)
            : (data.m_widthInTiles, data.m_heightInTiles, data.m_requiresCellPlacement);
        AddToGuidMap();
    }

    private void RestorePlace(SaveData_DrawnObject data)
    {
        if (!data.m_exists_position)
            return;

        // The check needs a kind; without one the saved position is used as it stands. The result
        // is also written back into the record.
        if (OriginalDefinition is { } kind)
            data.m_position = Globals.WideLevelBoundsCheck(kind, data.m_position);
        SetRootPosition(data.m_position.X, data.m_position.Y, data.m_position.Z);
    }

    private void RestoreTaps(SaveData_DrawnObject data)
    {
        // A known kind without saved taps draws a number from its range; a draw of 4 gives 4 left
        // of 4, so the object counts as untouched. Otherwise the record's numbers are taken as
        // they are.
        if (OriginalDefinition is { } kind && !data.m_exists_tapsLeft)
            m_tapsLeft = m_startingTaps = kind.NumTaps.Random();
        else
            (m_tapsLeft, m_startingTaps) = (data.m_tapsLeft, data.m_startingTaps);
        m_onTapCostPaid = data.m_onTapCostPaid;

        var recharge = data.m_exists_tapRechargeTimer ? new Timer(data.m_tapRechargeTimer!) : null;
        if (IsTemporary)
        {
            // Kept without asking Definition, which here describes the placeholder and not the
            // kind it stands for.
            m_tapRechargeTimer = recharge;
            return;
        }

        if (Definition.TapBehavior is { RechargesTaps: true } tapping)
        {
            m_tapRechargeTimer = recharge ?? new Timer(tapping.RechargeTapEveryNSeconds);
            // A saved timer also gets its full length from the definition, so a changed interval
            // applies to old records too.
            m_tapRechargeTimer.SetOriginalTime(tapping.RechargeTapEveryNSeconds);
        }

        TryInitTapVisualizer();
    }

    private void RestoreHarvestAndLifetime(SaveData_DrawnObject data)
    {
        // Saved counts win; otherwise an exhaustible kind starts full. With neither, the fields
        // stay as they were.
        if (data.m_exists_harvestCharges)
            (m_harvestChargesLeft, m_startingHarvestCharges) = (data.m_harvestChargesLeft, data.m_startingHarvestCharges);
        else if (!IsTemporary && Definition.HarvestIsExhaustible)
            m_harvestChargesLeft = m_startingHarvestCharges = Definition.HarvestCharges;

        if (OriginalDefinition?.LifetimeRange is not { } lifetime)
            return;

        // Built from the kind first, then loaded with the saved state if there is one. Asking
        // OriginalDefinition lets a placeholder of a known kind keep its lifetime.
        m_deathTimer = new Timer(lifetime);
        if (data.m_exists_deathTimer)
            m_deathTimer.InitFromSaveData(data.m_deathTimerData!);
    }

    private void RestoreContents(SaveData_DrawnObject data)
    {
        // A bundle already present wins, and the saved one is not loaded.
        if (data.m_exists_customLootBundle && m_customLootBundle is not null)
            ErrorSink.Report(
                "Loading a custom loot bundle from save file, but this object already has a loot bundle. Is that okay? --> " + this);
        else if (data.m_exists_customLootBundle)
            m_customLootBundle = new LootBundle(data.m_customLootData!);

        // A record from before the kind began to spawn has its full charges.
        (spawnComponentExists, m_spawnChargesLeft) = (data.m_exists_spawnChargesLeft, data.m_spawnChargesLeft);
        if (!data.m_exists_objectLabelComponent)
            return;

        const string RewardTerm = "Script/Level_OrbRewardsLable";
        var label = data.m_objectLabelComponent!.m_labelText;
        SetLabel(label);
        // The saved label may be the term itself or its text in the language in use now; either
        // marks the bundle as a level reward. This relies on the bundle having been restored
        // above.
        if (m_customLootBundle is not null && (label == RewardTerm || label == ScriptLocalization.Get(RewardTerm)))
            m_customLootBundle.IsLevelReward = true;
    }
}
