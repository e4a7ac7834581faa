/*
 * Brings a dragon from the home area to a portal that was made by a merge. The creation operations
 * only fix the wanted type; SummonDragonFromPortal asks for a matching record, builds the dragon
 * from it and places it at the portal. Without a match it calls itself once more with RANDOM, and
 * if that finds nobody either, a red text appears at the portal.
 */
using Quillmere.Boards;
using Quillmere.Effects;
using Quillmere.Languages;

namespace Quillmere.Behaviours;

// A merged portal calls a dragon from the camp into the level.
public static partial class CustomCalls
{
    public static void Created_DragonPortal_Random(DrawnObject portal) => SummonDragonFromPortal(portal, MonsterTypeID.RANDOM);

    public static void Created_DragonPortal_Harvester(DrawnObject portal) => SummonDragonFromPortal(portal, MonsterTypeID.Harvester);

    public static void Created_DragonPortal_Trophy(DrawnObject portal) => SummonDragonFromPortal(portal, MonsterTypeID.Trophy);

    public static void Created_DragonPortal_Defender(DrawnObject portal) => SummonDragonFromPortal(portal, MonsterTypeID.Defender);

    public static void Created_DragonPortal_Zoomer(DrawnObject portal) => SummonDragonFromPortal(portal, MonsterTypeID.Zoomer);

    /// <param name="portalCreated">Where the dragon appears.</param>
    /// <param name="monsterType">Who is wanted. When nobody of that type is at home, anybody comes.</param>
    /// <param name="isBackupSummon">Somebody else was wanted, so nothing is said.</param>
    /// <param name="backupForType">Who that was.</param>
    public static void SummonDragonFromPortal(DrawnObject portalCreated, MonsterTypeID monsterType, bool isBackupSummon = false,
        MonsterTypeID backupForType = MonsterTypeID.NONE)
    {
        _ = backupForType;
        if (!portalCreated.CreatedByMatch)
            return;

        if (OwnedMonsterManager.GetMonsterOfTypeFromHomeArea(monsterType, allowCarrying: false) is { } record)
        {
            /// <summary>
            /// A record that doesn't load as a Monster ends the summons silently, with neither a
            /// backup nor a text.
            /// </summary>
            if (DrawnObject.LoadFromSave_Entity(record, droppedFromInstanceLoot: false) is not Monster dragon)
                return;

            /// <summary>
            /// The move comes first because the effects and the text below are given the dragon,
            /// not the portal.
            /// </summary>
            dragon.SetRootPosition(portalCreated.Position2D);
            dragon.InitLevelIDs();
            ObjectAnim.PlayNewObjectAppear(dragon);
            DrawnObject.CreateMatchParticlesFor(dragon);
            if (!isBackupSummon)
                FloatingText.CreateInfoText(ScriptLocalization.Get("Script/SummonedFromCamp"), InfoTextColorID.Green, dragon);
        }
        else if (monsterType != MonsterTypeID.RANDOM)
        {
            // This can't recurse twice: a failed Trophy request comes back as RANDOM, and a failed
            // RANDOM goes to the last branch.
            SummonDragonFromPortal(portalCreated, MonsterTypeID.RANDOM, isBackupSummon: true, backupForType: monsterType);
        }
        else
        {
            // Shown for a backup summons too, since isBackupSummon silences only the success text.
            FloatingText.CreateInfoText(ScriptLocalization.Get("Script/NoDragonsToSummon"), InfoTextColorID.Red, portalCreated);
        }
    }
}
