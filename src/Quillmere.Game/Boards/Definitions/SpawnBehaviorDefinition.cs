using Quillmere.Core;
using Quillmere.Core.Sheets;
using Quillmere.Economy;
using Quillmere.Effects;
using Quillmere.Engine.Sounds;

namespace Quillmere.Boards;

/// <summary>How an object drops things around itself from time to time.</summary>
public sealed class SpawnBehaviorDefinition
{
    /// <summary>Seconds between two pulses, drawn anew each time.</summary>
    public readonly RangeF SpawnPulseSecondsRange;

    /// <summary>In cells.</summary>
    public readonly int SpawnRadius;

    /// <summary>What drops appears in its place instead of flying there.</summary>
    public readonly bool SuppressSpawnSwoop;

    public readonly RangeI SpawnCountPerPulse;

    /// <summary>Pulses until the object stops; below 0 it never does.</summary>
    public readonly int SpawnCycleCharges = -1;

    public readonly bool ShowProgressBar;

    private readonly LootTableRef _spawnNearby_LootTableRef;
    private readonly AudioClipRef? _sfxSpawnItemRef;

    public SpawnBehaviorDefinition(ExcelRow row)
    {
        _spawnNearby_LootTableRef = new LootTableRef(row["Loot Spawn Nearby"]);
        SpawnPulseSecondsRange = row["Loot Spawn Pulse Time Range"].RangeF() ?? new RangeF(1, 1);
        SpawnRadius = row["Loot Spawn Radius"];
        SuppressSpawnSwoop = row["Loot Spawn Suppress Swoop"];
        if (row.Optional("Loot Spawn SFX") is { HasValue: true } sound)
            _sfxSpawnItemRef = new AudioClipRef(sound);
        SpawnCountPerPulse = row["Loot Spawn Count Range"].RangeI() ?? new RangeI(1, 1);
        if (row["Loot Spawn Cycle Charges"] is { HasValue: true } charges)
            SpawnCycleCharges = charges;
        ShowProgressBar = row.Optional("Loot Spawn Show Progress Bar");
    }

    public LootTable? SpawnNearby_LootTable => _spawnNearby_LootTableRef.LootTable;

    /// <summary>None for the usual sound of things that appear.</summary>
    public SoundClip? SFX_SpawnItem => _sfxSpawnItemRef?.AudioClip;

    public bool HasInfiniteSpawns => SpawnCycleCharges < 0;
}
