/*
 * Waits out a delay and then creates one enemy where the puddle lies. The owner and the enemy's
 * kind come from InitRivedirType_NoPositionChange or from a save record; without an owner OnStep
 * does nothing. _hasSpawned goes into the record, so that a loaded puddle does not let out a
 * second enemy.
 */
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Saves;

namespace Quillmere.Behaviours;

/// <summary>A puddle out of which one enemy climbs after some seconds.</summary>
public sealed class EnemySpawnNexus : Component
{
    private const float ChanceOfLaugh = 0.25f;

    private readonly Timer _delay = new(2, 4);
    private DrawnObject? _owner; // none for an icon
    /// <summary>
    /// The name that LetOut gives to DrawnObject.Create.
    /// </summary>
    private string _enemyKind = "";
    private bool _hasSpawned;

    protected override void OnStep()
    {
        if (_hasSpawned || _owner is null || Game.IsSimulationPaused)
            return;

        _delay.Update(Stage.Clock.Delta);
        if (_delay.Going)
            return;

        // Set before the attempt, so a kind that cannot be created is reported once and not at
        // each step.
        _hasSpawned = true;
        LetOut(_owner);
    }

    /// <param name="owner">The thing on the board.</param>
    /// <param name="rivedirPrefab">Who comes.</param>
    public void InitRivedirType_NoPositionChange(DrawnObject owner, string rivedirPrefab) => (_owner, _enemyKind) = (owner, rivedirPrefab);

    public void UniversalInit() => _owner = Get<DrawnObject>();

    /// <summary>
    /// The delay is not saved; a loaded puddle waits for it from the start.
    /// </summary>
    public SaveData_EnemyNexus GetSaveDataObject() => new() { m_enemyPrefabName = _enemyKind, m_spawned = _hasSpawned };

    public void InitFromSaveData(SaveData_EnemyNexus data)
    {
        (_enemyKind, _hasSpawned) = (data.m_enemyPrefabName, data.m_spawned);
        // The owner is not in the record and must be found before its death timer can be reset
        // below.
        UniversalInit();
        if (!_hasSpawned)
            _owner?.m_deathTimer?.Reset(); // as the delay begins anew, or the puddle would dry up first
    }

    private void LetOut(DrawnObject puddle)
    {
        var created = DrawnObject.Create(_enemyKind);
        // Create may give nothing, or a thing that is no enemy. The latter is already there and
        // has to be removed again.
        if (created is not Enemy enemy)
        {
            ErrorSink.Report($"No enemy comes, for \"{_enemyKind}\" is none.");
            created?.DestroyDrawnObject_Immediate(DeathReasonID.Error);
            return;
        }

        var (audio, place) = (AudioManager.Instance, puddle.m_root!.Position);
        enemy.SetRootPosition(place);
        enemy.SpawnInit();
        audio.PlayAt_ItemLevelBased(audio.SFX_Bundle_EnemyAppear, BundlePlayTypeID.BasedOnItemLevel, place, enemy.Definition.ItemLevel);
        if (Globals.Chance(ChanceOfLaugh))
            audio.PlayAt(audio.SFX_Bundle_EnemyLaugh, BundlePlayTypeID.Random, place);
        ObjectAnim.PlayNewEnemyAppear(enemy);
    }
}
