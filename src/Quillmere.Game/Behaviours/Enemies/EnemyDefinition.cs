/*
 * Holds the numbers that steer one kind of enemy and fills them from a data sheet. LoadEnemyDefs
 * makes a definition for each row with a prefab, reads the base data and then the enemy's own, and
 * only then adds it to the dictionary. Enemy reads the fields when it chooses and carries out its
 * actions.
 */
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Core.Sheets;

namespace Quillmere.Behaviours;

/// <summary>One kind of enemy. What it may do besides wandering has a weight in its choice.</summary>
public sealed class EnemyDefinition : BeingDefinition
{
    public const string k_DataResourceFileName = "_Data_Enemy Definitions";
    public const string k_DataTabName = "Enemy Definitions";

    /// <summary>Seconds between two actions.</summary>
    public RangeF IdleTimeRange = new(0, 0);

    /// <summary>
    /// Handed to Globals.Chance when the enemy chooses outside a home area: 0.25 means harm is
    /// tried about once in four choices.
    /// </summary>
    public float Chance_EvilAction;

    /// <summary>How near it has to be, in world units.</summary>
    public float AttackObjectRange;

    public string ChannelSpellPrefabEffectName = "";

    public bool Breaks;
    public float Weight_Break;
    /// <summary>
    /// Inclusive: with 3, things of level 3 can still be chosen.
    /// </summary>
    public int Break_UpToLevel;
    public RangeF SecondsToAttackForRange = new(0, 0);

    public bool KillsTiles;
    public float Weight_KillTile;

    /// <summary>The highest level of dead land that it makes.</summary>
    public int KillTile_UpToLevel;

    /// <summary>
    /// Divides the step time in StepKillingCell, so a larger number fades a cell more slowly.
    /// </summary>
    public float KillTile_Seconds;

    public bool Steals;
    public float Weight_Steal;
    public int Steal_UpToLevel;
    public float Steal_SecondsPerLevel;

    public static void LoadEnemyDefs()
    {
        foreach (var row in new ExcelTextDatabase(k_DataResourceFileName).Rows)
        {
            if (!row["Prefab"].HasValue)
                continue;

            var definition = new EnemyDefinition();
            definition.LoadRowBaseData(row);
            definition.LoadRowEnemyData(row);
            AddDefinitionToDictionary(definition);
        }
    }

    public void LoadRowEnemyData(ExcelRow row)
    {
        Type = MatchObjectDefinitionTypeID.Enemy;
        RequiresCellPlacement = false;
        ImmuneToDeathComponent = true;
        WalkSpeed = row["Move Speed (Normal)"];
        FastSpeed = row["Move Speed (Fast)"];
        // A cell that gives no range leaves the field's default, here and for the attack time
        // below.
        IdleTimeRange = row["Idle Time Range Seconds"].RangeF() ?? IdleTimeRange;
        Chance_EvilAction = row["Evil Action Chance"];
        AttackObjectRange = row["Attack Object Range"];
        ChannelSpellPrefabEffectName = row["Channel Spell Particle Prefab"];

        // The weight is the switch for an ability: without one its flag stays false, its other
        // columns aren't read, and TryBeginHarm doesn't put it in the bag.
        if (row["Break Obj: Weight"] is { HasValue: true } breaking)
        {
            (Breaks, Weight_Break, Break_UpToLevel) = (true, breaking, row["Break Obj: Up to Level"]);
            SecondsToAttackForRange = row["Break Obj: Seconds to Attack For"].RangeF() ?? SecondsToAttackForRange;
        }

        if (row["Kill Tile: Weight"] is { HasValue: true } killing)
            (KillsTiles, Weight_KillTile, KillTile_UpToLevel, KillTile_Seconds) =
                (true, killing, row["Kill Tile: Death Level"], row["Kill Tile: Seconds"]);
        if (row["Steal: Weight"] is { HasValue: true } stealing)
            (Steals, Weight_Steal, Steal_UpToLevel, Steal_SecondsPerLevel) =
                (true, stealing, row["Steal: Up To Level"], row["Steal: Secs per Item Level"]);
    }
}
