/*
 * Runs a pulse timer that drops loot around its owner, with a bar for the wait if the definition
 * asks for one. Init must come before OnStart, which reads the spawn definition and draws the
 * first interval. OnStep counts down while the game and the owner allow it, then calls Pulse,
 * which tries the drops, may use up a charge and draws the next interval.
 */
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Flow;

namespace Quillmere.Behaviours;

/// <summary>Drops things near its object from time to time, so often or for ever.</summary>
public sealed class Component_Spawner : Component
{
    private DrawnObject _owner = null!;
    private SpawnBehaviorDefinition _spawning = null!;
    private Component_ProgressMeter? _meter;

    /// <summary>Seconds from one pulse to the next, and what is left of them.</summary>
    private float _interval, _timeLeft;

    /// <summary>
    /// Charges are kept on the owner, not here. With 1 left there is still a pulse to come, with 0
    /// there is none.
    /// </summary>
    private bool IsExhausted => !_spawning.HasInfiniteSpawns && _owner.m_spawnChargesLeft < 1;

    /// <summary>For a kind that spawns.</summary>
    public void Init(DrawnObject owner) => (_owner, _spawning) = (owner, owner.Definition.SpawnDefinition!);

    protected override void OnStart()
    {
        DrawInterval();
        if (!Game.InLevelOrHome || !_spawning.ShowProgressBar)
            return;

        if (_owner.HasProgressMeter)
            ErrorSink.Report("Trying to attach a Spawner Progress Meter to an object that already has a progress meter.");
        else
            _meter = _owner.AttachProgressBar(PrefabDB.kPrefabName_ProgressBar_InWorldEmit, searchForLabelToUpdate: false,
                verticalOffset: 0, overrideRelativePosition: null);
    }

    protected override void OnStep()
    {
        if (Game.IsSimulationPaused || !Game.InLevelOrHome || Game.InAnEventArea_Type2_ScorePuzzle)
            return;

        if (IsExhausted)
        {
            // Nothing in this class enables it again, so handing out new charges later also means
            // switching it back on.
            Enabled = false;
            return;
        }

        // While the owner is blocked the countdown stands still and keeps its rest.
        if (!_owner.CanSpawnObjectsRightNow())
            return;

        _timeLeft -= Stage.Clock.Delta;
        if (_timeLeft <= 0)
            Pulse();
        // With an interval of 10 and 4 seconds left the bar shows 0.6. After a pulse both values
        // are new and equal, so it falls to 0.
        if (_meter.IsAlive())
            _meter.ProgressBarSlider?.Value = (_interval - _timeLeft) / _interval;
    }

    private void DrawInterval() => _timeLeft = _interval = _spawning.SpawnPulseSecondsRange.Random();

    /// <summary>Costs a charge only when there was room for all of it.</summary>
    private void Pulse()
    {
        // A draw of 0 costs no charge and plays nothing, but the wait starts anew.
        var count = _spawning.SpawnCountPerPulse.Random();
        if (count > 0 && TrySpawn(count))
        {
            ObjectAnim.PlaySpawnedSomething(_owner);
            if (!_spawning.HasInfiniteSpawns)
                _owner.m_spawnChargesLeft--;
        }

        DrawInterval();
    }

    private bool TrySpawn(int count)
    {
        for (; count > 0; count--)
        {
            // Items already dropped stay when a later one fails: with 3 wanted and room for 2, two
            // lie there and the pulse is free. A missing loot table also ends here.
            if (_spawning.SpawnNearby_LootTable?.TryDropWithinRadius(_owner, _spawning.SpawnRadius,
                useSwoop: !_spawning.SuppressSpawnSwoop) is not { } spawned)
                return false;

            AudioManager.Instance.PlayAt(_spawning.SFX_SpawnItem ?? AudioManager.Instance.SFX_ObjectGrowsOrMiscAppears,
                spawned.SceneObject);
        }

        return true;
    }
}
