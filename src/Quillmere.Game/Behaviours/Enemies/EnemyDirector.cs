/*
 * Decides when and where enemies come to a level. OnStep waits until the level is loaded and its
 * first frames have passed, then SetUp takes the scenario and works out the interval between
 * batches. From then on each unpaused step runs StepBatches and, if the scenario has onslaughts,
 * StepWaves. Both spawn through TrySpawnAnEnemy, which rolls against the caves that are left and
 * calls ForceAnEnemy to put a nexus on the board. _intervalTimer holds a batch back, and
 * _batchTimer spaces the attempts within it.
 */
using System.Numerics;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Levels;

namespace Quillmere.Behaviours;

/// <summary>Sends the enemies of a level: a fixed number in batches, and waves for as long as a cave stands.</summary>
public sealed partial class EnemyDirector : Singleton<EnemyDirector>
{
    public const string k_NexusBaseName = "Nexus_Rivedir";

    /// <summary>The caves are counted only when everything on the board has surely had its first frame.</summary>
    private const int FramesBeforeSetUp = 5;

    private const float SecondsWithinBatch = 0.3f;

    private readonly Timer _batchTimer = new(SecondsWithinBatch);
    private Timer _intervalTimer = new(0);
    private EnemyDirectorSpawnStateID _spawnState;
    /// <summary>
    /// Also the mark in a save record that the set-up was done, by not being 0.
    /// </summary>
    private float _intervalSeconds;
    /// <summary>
    /// The number of attempts in a batch, not of successes.
    /// </summary>
    private int _batchSize;
    private int _attemptsInBatch;
    /// <summary>
    /// Only attempts of batches that TrySpawnAnEnemy let through; waves and forced enemies do not
    /// use up the scenario's total.
    /// </summary>
    private int _spawnedInBatches;
    /// <summary>
    /// The whole against which TrySpawnAnEnemy measures the caves that are left.
    /// </summary>
    private int _caveLevelsAtFirst;
    private int _frames;
    private bool _isFromSave;

    /// <summary>None until it is set up.</summary>
    public EnemyScenarioDefinition? Scenario { get; private set; }

    public bool SetupComplete => Scenario is not null;

    private static IReadOnlyList<DrawnObject> Caves =>
        DrawnObject.CategoryObjects.TryGetValue(CategoryID.RivedirSpawner, out var caves) ? caves : Array.Empty<DrawnObject>();

    private static int CaveLevels
    {
        get
        {
            // Levels are summed, not caves: one cave of level 3 weighs as much as three of level
            // 1.
            var (caves, sum) = (Caves, 0);
            for (var i = 0; i < caves.Count; i++)
                sum += caves[i].Definition.ItemLevel;
            return sum;
        }
    }

    protected override void OnStep()
    {
        if (DrawnObject.CurrentLevel is not { LoadComplete: true } level)
            return;

        if (Scenario is null)
        {
            // Each call counts, so the first five give false and the sixth goes on to SetUp.
            if (FirstFramesPassed())
                SetUp(level.Data);
            return;
        }

        // Returning before the timers are updated makes them stand still, so a pause costs the
        // player no time.
        if (Game.IsSimulationPaused || DEBUG.EnemiesOff || level.m_state == LevelStateID.Complete)
            return;

        StepBatches(Scenario);
        if (Scenario.HasOnslaughts)
            StepWaves(Scenario);
    }

    /// <summary>Counts a frame.</summary>
    public bool FirstFramesPassed() => ++_frames > FramesBeforeSetUp;

    /// <summary>The fewer caves are left, the more attempts fail.</summary>
    public bool TrySpawnAnEnemy()
    {
        // If the caves had 6 levels at first and 3 are left, half of the attempts succeed on
        // average. A level that began without caves fails here each time, which also keeps the
        // division from a zero.
        var left = CaveLevels;
        if (left == 0 || _caveLevelsAtFirst == 0 || !Globals.Chance((float)left / _caveLevelsAtFirst))
            return false;

        ForceAnEnemy();
        return true;
    }

    /// <summary>Whatever the chance and the counts; a level without a scenario gets the smallest kind.</summary>
    public void ForceAnEnemy()
    {
        var place = ChoosePlace();
        // An enemy level of 2 gives "Nexus_Rivedir2_Root".
        var name = $"{k_NexusBaseName}{Scenario?.EnemyLevelsRange.Random() ?? 1}_Root";
        if (DrawnObject.Create(name) is { } nexus)
            nexus.SetRootPosition(place);
        else
            ErrorSink.Report($"No enemy comes, for there is no {name}.");
    }

    public void Cheat_SpawnNextEnemy()
    {
        _intervalTimer.TimeTravelTo(0);
        // With the timer alone, StepBatches would call PlanBatch, which starts the interval again.
        // Going straight to InSpawnZone avoids that wait; _batchSize is still 0, so this batch
        // ends after one attempt.
        if (_spawnState == EnemyDirectorSpawnStateID.LeadInToSpawnZone)
        {
            _spawnState = EnemyDirectorSpawnStateID.InSpawnZone;
        }
        else if (_spawnState == EnemyDirectorSpawnStateID.FinishedNormalSpawns)
        {
            Reports.Info($"Finished all {Scenario?.TotalEnemiesAllowed}enemy spawns. Forcing an enemy.");
            ForceAnEnemy();
        }
    }

    /// <summary>For a player who leaves in the first frames. Everything on the board must have been initialised.</summary>
    internal void SetUpNow(LevelData level)
    {
        // A second SetUp would work out the interval and the waves anew and lose their progress.
        if (Scenario is null)
            SetUp(level);
    }

    /// <summary>At a cave; without one at the edge of the board, where it is dead if there is such a place.</summary>
    private static Vector2 ChoosePlace()
    {
        if (Globals.RandomElement(Caves) is { } cave)
            return cave.m_metaCell?.Center ?? cave.Position2D;

        var board = Board.Instance;
        // A dead cell of the outer ring is preferred, then any cell of it; with neither, the place
        // is the zero point.
        return (Globals.RandomElement(board.OutterRingDeadCells) ?? Globals.RandomElement(board.OutterRingCells))?.Center ?? default;
    }

    private void SetUp(LevelData level)
    {
        // Once this is set, SetupComplete is true and OnStep goes on to the batches. A level
        // without a scenario has no use for a director, so it destroys itself.
        Scenario = level.EnemyScenario;
        if (Scenario is null)
        {
            Destroy();
            return;
        }

        // Only the scenario was missing after a load. Going on would overwrite the restored timers
        // and counts.
        if (_isFromSave)
            return;

        _caveLevelsAtFirst = CaveLevels;
        if (_caveLevelsAtFirst == 0)
            ErrorSink.Report("EnemyDirector exists for this level, but there are no Rivedir Caves. (Maybe they're under clouds, "
                + "in which case cool. Either way, this doesn't cause any problems, just making sure you meant to do it.");
        if (Scenario.HasOnslaughts)
            SetUpWaves(Scenario, level.TimeTarget_Good);

        // With a good time of 600 and a range of 0.1 to 0.9 the window is 480 seconds. 20 enemies
        // at a midpoint of 2 make 10 batches, so the interval is 48 seconds.
        var window = level.TimeTarget_Good * (Scenario.SpawnTimerRange.Max - Scenario.SpawnTimerRange.Min);
        _intervalSeconds = window / (Scenario.TotalEnemiesAllowed / Scenario.SpawnAtOnceRange.Midpoint);
        _intervalTimer = new Timer(_intervalSeconds);
    }

    private void StepBatches(EnemyScenarioDefinition scenario)
    {
        _intervalTimer.Update(Stage.Clock.Delta);
        switch (_spawnState)
        {
            case EnemyDirectorSpawnStateID.LeadInToSpawnZone when _intervalTimer.Done:
                // This resets the interval timer, so the first batch waits one more interval after
                // the lead-in.
                PlanBatch(scenario);
                _spawnState = EnemyDirectorSpawnStateID.InSpawnZone;
                break;
            // The interval timer stays done while the batch runs, until PlanBatch resets it.
            // _batchTimer moves only in that time.
            case EnemyDirectorSpawnStateID.InSpawnZone when _intervalTimer.Done:
                _batchTimer.Update(Stage.Clock.Delta);
                if (_batchTimer.Done)
                    AttemptOneOfBatch(scenario);
                break;
            // Takes the known states whose timer still runs, and the finished one, so that only an
            // unknown value is reported below.
            case >= EnemyDirectorSpawnStateID.LeadInToSpawnZone and <= EnemyDirectorSpawnStateID.FinishedNormalSpawns:
                break;
            default:
                ErrorSink.Report($"Hey dude. You aren't handling a state in the EnemeyDirector Update: {_spawnState}");
                break;
        }
    }

    private void AttemptOneOfBatch(EnemyScenarioDefinition scenario)
    {
        // On a crowded board the rest of the batch is dropped and the interval starts again. The
        // attempt below then counts as the first of the new batch.
        if (Enemy.GetNumLivingEnemies() > scenario.MaxConcurrentEnemies)
            PlanBatch(scenario); // this one comes all the same
        if (TrySpawnAnEnemy())
            _spawnedInBatches++;
        // A failed attempt uses up a place in the batch but not in the total, so lost caves
        // stretch the spawning over more batches.
        _attemptsInBatch++;
        _batchTimer.Reset();

        if (_spawnedInBatches >= scenario.TotalEnemiesAllowed)
            _spawnState = EnemyDirectorSpawnStateID.FinishedNormalSpawns;
        else if (_attemptsInBatch >= _batchSize)
            PlanBatch(scenario);
    }

    private void PlanBatch(EnemyScenarioDefinition scenario)
    {
        _intervalTimer.Reset();
        _attemptsInBatch = 0;
        // The cap keeps the total exact: with 20 allowed and 18 spawned, a roll of 4 gives a batch
        // of 2.
        _batchSize = Math.Min(scenario.SpawnAtOnceRange.Random(), scenario.TotalEnemiesAllowed - _spawnedInBatches);
    }
}
