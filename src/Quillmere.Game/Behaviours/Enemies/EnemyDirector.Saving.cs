/*
 * Copies the director's counts, states and timers into a save record and back again.
 * InitFromSaveData has to run before SetUp: it raises _isFromSave, and SetUp then fetches the
 * scenario but leaves the restored numbers alone. The scenario itself is not in the record, since
 * it comes from the level's data.
 */
using Quillmere.Core;
using Quillmere.Flow;
using Quillmere.Saves;

namespace Quillmere.Behaviours;

// A level goes on with the counts and timers with which it was left.
public sealed partial class EnemyDirector
{
    public SaveData_EnemyDirector GetSaveDataObject()
    {
        // A director that was never set up is reported, yet still gives a record. Its interval is
        // 0, which InitFromSaveData reads as a set-up still to come.
        if (!SetupComplete)
            CrashReporter.RecordCustomException("EnemyDirector GetSaveDataObject nullref",
                $"EnemyDirector is not setup but is queried to be saved; frame count: {_frames}", Globals.GetStackTrace());

        // _batchTimer and _frames are left out, so after a load the first frames are counted anew.
        return new SaveData_EnemyDirector
        {
            m_spawnState = _spawnState,
            m_onslaughtState = _onslaughtState,
            m_normalSpawnIntervalSeconds = _intervalSeconds,
            m_numToSpawnThisInterval = _batchSize,
            m_totalSpawned_Normal = _spawnedInBatches,
            m_numSpawned_thisOnslaught = _attemptsInWave,
            m_numSpawnedThisInterval = _attemptsInBatch,
            m_onslaughtWave = _wave,
            m_numToSpawnThisOnslaught = _waveSize,
            m_onslaughtTimeRange = _secondsBetweenWaves.GetSaveDataObject(),
            m_spawnTimer = _intervalTimer.GetSaveDataObject(),
            m_onslaughtTimer = _nextWaveTimer.GetSaveDataObject(),
            m_onslaughtRapidSpawnTimer = _withinWaveTimer.GetSaveDataObject(),
            m_initialSpawnPointItemLevelTotal = _caveLevelsAtFirst,
        };
    }

    public void InitFromSaveData(SaveData_EnemyDirector data)
    {
        _isFromSave = data.m_normalSpawnIntervalSeconds != 0; // else it was saved before its set-up, which is still to come
        // The fields keep their initial values here, and SetUp works them out as for a new level.
        if (!_isFromSave)
            return;

        _spawnState = data.m_spawnState;
        _onslaughtState = data.m_onslaughtState;
        _intervalSeconds = data.m_normalSpawnIntervalSeconds;
        _batchSize = data.m_numToSpawnThisInterval;
        _spawnedInBatches = data.m_totalSpawned_Normal;
        // Tries are restored here, failed ones included, though the record's names speak of
        // spawns.
        _attemptsInWave = data.m_numSpawned_thisOnslaught;
        _attemptsInBatch = data.m_numSpawnedThisInterval;
        _wave = data.m_onslaughtWave;
        _waveSize = data.m_numToSpawnThisOnslaught;
        _secondsBetweenWaves = new RangeF(data.m_onslaughtTimeRange);
        _intervalTimer = new Timer(data.m_spawnTimer);
        _nextWaveTimer = new Timer(data.m_onslaughtTimer);
        _withinWaveTimer = new Timer(data.m_onslaughtRapidSpawnTimer);
        _caveLevelsAtFirst = data.m_initialSpawnPointItemLevelTotal;
    }
}
