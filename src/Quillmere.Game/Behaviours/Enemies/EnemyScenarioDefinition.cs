using Quillmere.Core;
using Quillmere.Core.Sheets;

namespace Quillmere.Behaviours;

/// <summary>How enemies come to a level: a row of the scenario sheet. Times that say so are shares of the level's good time.</summary>
public sealed class EnemyScenarioDefinition
{
    public const string k_DataResourceFileName = "_Data_Enemy Scenarios";
    public const string k_DataTabName = "Enemy Scenarios";

    public readonly string ID;

    /// <summary>Onslaughts come on top of them.</summary>
    public readonly int TotalEnemiesAllowed;

    /// <summary>With more than these on the board, batches are cut short.</summary>
    public readonly float MaxConcurrentEnemies;

    public readonly RangeI EnemyLevelsRange;

    /// <summary>Shares of the good time; all batches are spread over its span.</summary>
    public readonly RangeF SpawnTimerRange;

    public readonly RangeI SpawnAtOnceRange;

    public readonly bool HasOnslaughts;

    /// <summary>Shares of the good time.</summary>
    public readonly RangeF Onslaught_BetweenWaveTimeRange = new(0, 0);

    /// <summary>Seconds.</summary>
    public readonly RangeF Onslaught_WaveDurationTimeRange = new(0, 0);

    public readonly RangeI Onslaught_NumEnemiesRange = new(1, 1);

    /// <summary>Each wave is larger than the one before by this share of the first.</summary>
    public readonly float Onslaught_WaveEnemyAdditiveMutliplier;

    public EnemyScenarioDefinition(ExcelRow row)
    {
        ID = row["Scenario ID"];
        TotalEnemiesAllowed = row["Total Enemies"];
        MaxConcurrentEnemies = row["Max Concurrent Enemies"];
        EnemyLevelsRange = row["Enemy Level Range"].RangeI() ?? new RangeI(1, 1);
        SpawnTimerRange = row["Spawn Timer Range"].RangeF() ?? new RangeF(0, 1);
        SpawnAtOnceRange = row["Spawn At Once Range"].RangeI() ?? new RangeI(1, 1);
        if (row["Onslaught: Every Time Range"].RangeF() is not { } between)
            return;

        (HasOnslaughts, Onslaught_BetweenWaveTimeRange) = (true, between);
        Onslaught_WaveDurationTimeRange = row["Onslaught: Lasts For Seconds"].RangeF() ?? Onslaught_WaveDurationTimeRange;
        Onslaught_NumEnemiesRange = row["Onslaught: Num Enemies Range"].RangeI() ?? Onslaught_NumEnemiesRange;
        Onslaught_WaveEnemyAdditiveMutliplier = row["Onslaught: Enemy Count Additional Multiplier Per Wave"];
    }

    /// <summary>Levels name them.</summary>
    public static UberDictionary<string, EnemyScenarioDefinition> Scenarios { get; } = new(k_DataTabName, nameof(EnemyScenarioDefinition));

    public static void LoadEnemyScenarioDefs()
    {
        foreach (var row in new ExcelTextDatabase(k_DataResourceFileName).Rows)
            if (row["Scenario ID"] is { HasValue: true } id)
                Scenarios.Add(id, new EnemyScenarioDefinition(row));
    }

    internal static void Reset() => Scenarios.Clear();
}
