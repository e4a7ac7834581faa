/*
 * Holds the values that set one kind of dragon apart and reads them from the data sheets.
 * LoadSheet makes one definition per usable row, fills the shared fields first and the dragon's
 * own second, and then adds it to the dictionary of definitions. Monsters read the finished values
 * through MonsterDef while they walk, harvest and build.
 */
using Quillmere.Boards;
using Quillmere.Core.Sheets;
using Quillmere.Languages;

namespace Quillmere.Behaviours;

/// <summary>One kind of dragon.</summary>
public sealed class MonsterDefinition : BeingDefinition
{
    public const float k_fastSpeedMultiplierOnWalkSpeed = 2;

    /// <summary>
    /// Hides the list of the same name in the base class, so LoadSheet reads the dragons' own
    /// files. Rows of both files go into the same dictionary.
    /// </summary>
    public static new readonly IReadOnlyList<string> k_DataResourceFileNames =
    [
        "_Data_Monster Definitions", "_Data_Monster Definitions - Event",
    ];

    public MonsterTypeID MonsterType;

    /// <summary>Without being asked.</summary>
    public bool Harvests;

    /// <summary>
    /// Divides the harvest time, while the build multiplier scales the progress per second; for
    /// both, 2 means twice as fast.
    /// </summary>
    public float HarvestSpeedMultiplier = 1;
    public float BuildSpeedMultiplier = 1;

    /// <summary>Jobs in a camp before the dragon has to sleep.</summary>
    public int WorkCapacity;

    public override string InfoPanelHeadlineText =>
        MonsterType == MonsterTypeID.Normal
            ? base.InfoPanelHeadlineText
            : $"{base.InfoPanelHeadlineText} {GetMonsterTypeLocalizedString()}";

    public static void LoadMonsterDefs() => LoadSheet();

    public static void LoadSheet()
    {
        foreach (var row in new ExcelTextDatabase([.. k_DataResourceFileNames]).Rows)
        {
            // Rows without a prefab, such as blank ones, make no definition.
            if (!row["Prefab"].HasValue)
                continue;

            var definition = new MonsterDefinition();
            definition.LoadRowBaseData(row);
            // Comes before the definition is added, so that nobody finds a half-filled one in the
            // dictionary.
            definition.LoadRowMonsterData(row);
            AddDefinitionToDictionary(definition);
        }
    }

    public void LoadRowMonsterData(ExcelRow row)
    {
        Type = MatchObjectDefinitionTypeID.Monster;
        RequiresCellPlacement = false;
        ImmuneToDeathComponent = true;
        Harvests = row["Harvests"];
        // HarvestSeconds divides by this, so a cell left empty has to count as 1 and not as 0.
        HarvestSpeedMultiplier = row["Harvest Multiplier"].Float(usual: 1);
        WalkSpeed = row["Walk Speed"];
        // Needs WalkSpeed from the line before: 1.5 gives a fast speed of 3. The sheet has no
        // column of its own for it here.
        FastSpeed = WalkSpeed * k_fastSpeedMultiplierOnWalkSpeed;
        CarrySpeed = row["Carry Speed"];
        MonsterType = row["Type"].Enum<MonsterTypeID>();
        WorkCapacity = row["Work Capacity"];
        BuildSpeedMultiplier = row["Build Multiplier"].Float(usual: 1);
    }

    /// <summary>Empty for types that have no word.</summary>
    public string GetMonsterTypeLocalizedString() => ScriptLocalization.Get(MonsterType switch
    {
        MonsterTypeID.Harvester => "Script/DragonType_Harvester",
        MonsterTypeID.Builder => "Script/DragonType_Builder",
        MonsterTypeID.Zoomer => "Script/DragonType_Zoomer",
        MonsterTypeID.Defender => "Script/DragonType_Defender",
        MonsterTypeID.Worker => "Script/DragonType_Worker",
        MonsterTypeID.Trophy => "Script/DragonType_Trophy",
        _ => "",
    });
}
