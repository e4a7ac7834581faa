using Quillmere.Behaviours;
using Quillmere.Core;
using Quillmere.Core.Sheets;
using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Flow;

namespace Quillmere.Boards;

/// <summary>Presents that the wind carries across the board, in waves. The sheet of levels says how many, and how often.</summary>
public sealed class WindLoot
{
    /// <summary>Seconds between waves in a camp where nobody else brings anything.</summary>
    public static readonly RangeF s_campAllAsleepWaveTimerRange = new(6, 120);

    private readonly LootTable _loot;
    private readonly RangeF _speed;
    private readonly RangeI _countPerWave;
    private readonly Timer _spawnTimer;
    private readonly Timer _waveTimer;
    private int _leftInWave;
    private bool _isBetweenWaves;

    /// <param name="row">Of a level that has wind.</param>
    public WindLoot(ExcelRow row)
    {
        _loot = LootTable.GetLoot_CreateIfNecessary(row["Wind Loot"]);
        _speed = Required("Wind Loot Speed Range");
        _spawnTimer = new Timer(Required("Wind Loot Spawn Delay Range Seconds"));
        _countPerWave = row["Wind Loot Count per Wave Range"].RangeI() ?? new RangeI(1, 1);
        _waveTimer = new Timer(Required("Wind Loot Wave Delay Range Seconds"));

        RangeF Required(string column)
        {
            var range = row[column].RangeF();
            if (range is null)
                ErrorSink.Report($"{row["Level ID"].String()} has wind, but no {column}.");
            return range ?? new RangeF(1, 1);
        }
    }

    /// <summary>A level that was left between two waves begins between two waves.</summary>
    public void InitForNewLevel()
    {
        ResetSpawnCountForNewWave();
        _spawnTimer.Reset();
        _waveTimer.Reset();
    }

    /// <summary>Every frame of play.</summary>
    public void Update()
    {
        if (Game.IsSimulationPaused)
            return;

        var timer = _isBetweenWaves ? _waveTimer : _spawnTimer;
        timer.Update(Clock.Current.Delta);
        if (timer.Going)
            return;

        if (_isBetweenWaves)
        {
            _isBetweenWaves = false;
            ResetSpawnCountForNewWave();
        }
        else
        {
            SpawnAWindLootItem();
        }
    }

    /// <summary>The next wave may come sooner, never later.</summary>
    public void AllCampMonstersAsleep()
    {
        var seconds = s_campAllAsleepWaveTimerRange.Random();
        if (_isBetweenWaves && seconds < _waveTimer.TimeLeft)
            _waveTimer.TimeTravelTo(seconds);
    }

    private void ResetSpawnCountForNewWave() => _leftInWave = _countPerWave.Random();

    private void SpawnAWindLootItem()
    {
        DecrementSpawnCount();
        if (_loot.Drop() is { } present)
            present.SceneObject.Add<Component_WindCarried>().Init(_speed.Random());
        else
            ErrorSink.Report($"The wind brings nothing: {_loot.m_name} gave no object.");
    }

    private void DecrementSpawnCount()
    {
        if (--_leftInWave > 0)
        {
            _spawnTimer.Reset();
            return;
        }

        _isBetweenWaves = true;
        _waveTimer.Reset();
        if (Game.InAHomeArea && Monster.AllMonstersAlseep)
            _waveTimer.Set(s_campAllAsleepWaveTimerRange);
    }
}
