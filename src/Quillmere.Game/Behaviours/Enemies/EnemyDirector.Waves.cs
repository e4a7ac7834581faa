/*
 * Runs the onslaughts beside the batches. SetUpWaves scales the pause between waves to the level's
 * good time and plans the first wave. StepWaves counts that pause down, enters Wave and makes one
 * attempt whenever _withinWaveTimer is done. After _waveSize attempts PlanWave sizes the next wave
 * and returns to BetweenWaves.
 */
using Quillmere.Core;

namespace Quillmere.Behaviours;

// Onslaughts: many at once, and more each time.
public sealed partial class EnemyDirector
{
    /// <summary>Seconds by which the pace of a wave may differ from an even one, half of them to each side.</summary>
    public const float k_intervalVariationDuringOnslaughtWave = 3;

    private OnslaughtStateID _onslaughtState;
    private RangeF _secondsBetweenWaves = new(0, 0);
    private Timer _nextWaveTimer = new(0);
    private Timer _withinWaveTimer = new(0);
    private int _wave; // the running or the next one, from 1
    private int _waveSize;
    private int _attemptsInWave;

    /// <summary>
    /// StepWaves changes the state at its next step. During a wave this has no lasting effect,
    /// because PlanWave resets the timer.
    /// </summary>
    public void ForceNextOnslaught() => _nextWaveTimer.TimeTravelTo(0);

    private void SetUpWaves(EnemyScenarioDefinition scenario, float goodSeconds)
    {
        // With a good time of 600 seconds, shares of 0.1 to 0.2 give pauses of 60 to 120 seconds.
        var shares = scenario.Onslaught_BetweenWaveTimeRange;
        _secondsBetweenWaves = new RangeF(shares.Min * goodSeconds, shares.Max * goodSeconds);
        _nextWaveTimer = new Timer(_secondsBetweenWaves);
        PlanWave(scenario);
    }

    private void StepWaves(EnemyScenarioDefinition scenario)
    {
        _nextWaveTimer.Update(Stage.Clock.Delta);
        switch (_onslaughtState)
        {
            case OnslaughtStateID.NoOnslaughts:
                break;
            case OnslaughtStateID.BetweenWaves:
                if (_nextWaveTimer.Done)
                    _onslaughtState = OnslaughtStateID.Wave;
                break;
            case OnslaughtStateID.Wave:
                _withinWaveTimer.Update(Stage.Clock.Delta);
                if (_withinWaveTimer.Done)
                    AttemptOneOfWave(scenario);
                break;
            default:
                ErrorSink.Report($"Hey bro. You aren't handling a state in the EnemeyDirector Update: {_onslaughtState}");
                break;
        }
    }

    private void AttemptOneOfWave(EnemyScenarioDefinition scenario)
    {
        TrySpawnAnEnemy();
        _withinWaveTimer.Reset();
        // Failed attempts count too, so a wave ends even when no cave is left.
        if (++_attemptsInWave >= _waveSize)
            PlanWave(scenario);
    }

    private void PlanWave(EnemyScenarioDefinition scenario)
    {
        const float Variation = k_intervalVariationDuringOnslaughtWave / 2;
        (_onslaughtState, _attemptsInWave) = (OnslaughtStateID.BetweenWaves, 0);
        _wave++;
        _nextWaveTimer.Reset();

        var usual = scenario.Onslaught_NumEnemiesRange.Random();
        // The usual number is rolled for each wave. A roll of 4 with a multiplier of 0.5 gives 4 +
        // 0.5 * 2 * 4 = 8 in wave 3; a fraction is cut off.
        _waveSize = usual + (int)(scenario.Onslaught_WaveEnemyAdditiveMutliplier * (_wave - 1) * usual);
        // Math.Max keeps a wave of size 0 from dividing by zero. 20 seconds for 8 attempts is a
        // pace of 2.5, so each wait lies between 1 and 4 seconds.
        var evenPace = scenario.Onslaught_WaveDurationTimeRange.Random() / Math.Max(_waveSize, 1);
        _withinWaveTimer.Set(new RangeF(MathF.Max(evenPace - Variation, 0), evenPace + Variation));
    }
}
