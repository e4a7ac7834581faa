/*
 * Ties operation names to the static methods that run when an object is created, is destroyed or
 * has land restored beside it, and holds several of those methods. The keys come from nameof, so a
 * method's name is also its key, and renaming the method changes what the Find methods answer to.
 * Operations that need a component fetch it from the object at each call and report to ErrorSink
 * when it is missing instead of throwing.
 */
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Flow;
using Quillmere.Interface;

namespace Quillmere.Behaviours;

/// <summary>
/// What single kinds of objects do when they come, go or see their neighbour land wake. The object sheets name these operations.
/// </summary>
public static partial class CustomCalls
{
    /// <summary>They run again for objects that come out of a save.</summary>
    private static readonly Dictionary<string, Action<DrawnObject>> _created = new()
    {
        [nameof(Created_CurrencyStorage)] = Created_CurrencyStorage,
        [nameof(Created_EnemyNexus_Rivedir1)] = Created_EnemyNexus_Rivedir1,
        [nameof(Created_EnemyNexus_Rivedir2)] = Created_EnemyNexus_Rivedir2,
        [nameof(Created_EnemyNexus_Rivedir3)] = Created_EnemyNexus_Rivedir3,
        [nameof(Created_EnemyNexus_Rivedir4)] = Created_EnemyNexus_Rivedir4,
        [nameof(Created_DragonPortal_Random)] = Created_DragonPortal_Random,
        [nameof(Created_DragonPortal_Harvester)] = Created_DragonPortal_Harvester,
        [nameof(Created_DragonPortal_Trophy)] = Created_DragonPortal_Trophy,
        [nameof(Created_DragonPortal_Defender)] = Created_DragonPortal_Defender,
        [nameof(Created_DragonPortal_Zoomer)] = Created_DragonPortal_Zoomer,
        [nameof(Created_PlayFireworks_1)] = Created_PlayFireworks_1,
        [nameof(Created_GoldChest_SetCustomLootContents)] = Created_GoldChest_SetCustomLootContents,
        [nameof(Created_TimeBundleChest)] = Created_TimeBundleChest,
        [nameof(Created_GoldVault_SetCustomLootContents)] = Created_GoldVault_SetCustomLootContents,
        [nameof(Created_DragonGrass_1_Root)] = Created_DragonGrass_1_Root,
        [nameof(Created_ProgressionDupe_Case)] = Created_ProgressionDupe_Case,
        [nameof(Created_ProgressionDupe_Case_Purchased)] = Created_ProgressionDupe_Case_Purchased,
        [nameof(Created_Home)] = Created_Home,
    };

    /// <summary>
    /// Separate from the creation table because these operations also take the reason of death. A
    /// name is found only in the table of its own event.
    /// </summary>
    private static readonly Dictionary<string, Action<DrawnObject, DeathReasonID>> _destroyed = new()
    {
        [nameof(Destroyed_CurrencyStorage)] = Destroyed_CurrencyStorage,
        [nameof(Destroyed_MonsterHome)] = Destroyed_MonsterHome,
    };

    /// <summary>
    /// NeighborHealerActivate_Tapped is in none of the tables, so it can't be found by name and has
    /// to be called directly.
    /// </summary>
    private static readonly Dictionary<string, Action<DrawnObject>> _adjacentTileRestored = new()
    {
        [nameof(NeighborHealerActivate)] = NeighborHealerActivate,
    };

    /// <summary>None for an unknown name, here and below.</summary>
    public static Action<DrawnObject>? FindCreated(string name) => _created.GetValueOrDefault(name);

    public static Action<DrawnObject, DeathReasonID>? FindDestroyed(string name) => _destroyed.GetValueOrDefault(name);

    /// <summary>For dead land beside the object that wakes.</summary>
    public static Action<DrawnObject>? FindAdjacentTileRestored(string name) => _adjacentTileRestored.GetValueOrDefault(name);

    /// <summary>
    /// The reason goes unused; the parameter is there to fit the delegate type of the table.
    /// </summary>
    public static void Destroyed_MonsterHome(DrawnObject home, DeathReasonID deathReason)
    {
        if (home.Get<Component_MonsterHome>() is { } house)
            house.EjectAllMonstersWithoutRest();
        else
            ErrorSink.Report("Could not find Component_MonsterHome on what is supposed to be a Monster Home in the custom "
                + $"Destroyed_MonsterHome method. {home}");
    }

    /// <summary>
    /// The table's delegate passes nothing but the object, so each of these four wrappers supplies
    /// the prefab that its nexus works with.
    /// </summary>
    public static void Created_EnemyNexus_Rivedir1(DrawnObject nexus) => InitEnemyNexus(nexus, PrefabDB.kPrefabName_Enemy_Rivedir_1_Root);

    public static void Created_EnemyNexus_Rivedir2(DrawnObject nexus) => InitEnemyNexus(nexus, PrefabDB.kPrefabName_Enemy_Rivedir_2_Root);

    public static void Created_EnemyNexus_Rivedir3(DrawnObject nexus) => InitEnemyNexus(nexus, PrefabDB.kPrefabName_Enemy_Rivedir_3_Root);

    public static void Created_EnemyNexus_Rivedir4(DrawnObject nexus) => InitEnemyNexus(nexus, PrefabDB.kPrefabName_Enemy_Rivedir_4_Root);

    /// <summary>
    /// Hands the prefab to the object's EnemySpawnNexus, then makes Zeza look worried. Without that
    /// component it reports and returns, and her expression stays as it was.
    /// </summary>
    public static void InitEnemyNexus(DrawnObject drawnObject, string rivedirPrefab)
    {
        if (drawnObject.Get<EnemySpawnNexus>() is not { } nexus)
        {
            ErrorSink.Report(
                $"Enemy Spawn Nexus is null on an object that should have one: {drawnObject} -- a nexus for {rivedirPrefab}");
            return;
        }

        nexus.InitRivedirType_NoPositionChange(drawnObject, rivedirPrefab);
        // An object can be created while no level interface exists, and the interface may have no
        // Zeza, so both are checked before her face changes.
        if (InLevel_UIEventHandler.Exists)
            InLevel_UIEventHandler.Instance.zezaHud?.SetExpression(HWZezaHud.Expression.Worried, 1);
    }

    public static void Created_PlayFireworks_1(DrawnObject created)
    {
        // Creation operations run again for objects out of a save, so the merge is asked for; a
        // portal of any other origin gets no fireworks.
        if (created.CreatedByMatch)
            Globals.Instance.PlayFireworksAt(1, created.Position2D);
    }

    /// <summary>Grass comes from the first harvest: time to tell that dragons can be asked for more.</summary>
    public static void Created_DragonGrass_1_Root(DrawnObject grass)
    {
        // The tip needs a level in play, this very level, and at least one flower of either kind:
        // no LifeFlower2 and one LifeFlower3 is enough. Outside a level CurrentLevel may be null,
        // which simply fails the comparison.
        if (Game.GameState == GameStateID.InLevel && DrawnObject.CurrentLevel?.ID == "Level_Grasslands_1"
            && (CountOf(PrefabDB.kPrefabName_LifeFlower2) > 0 || CountOf(PrefabDB.kPrefabName_LifeFlower3) > 0))
            TomeTip.ShowDialog("Tip_DoubleTap");

        // A kind without a definition counts as 0, so it can't trigger the tip.
        static int CountOf(string kind) =>
            MatchObjectDefinition.Definitions[kind] is { } definition ? DrawnObject.GetObjectCountOfType(definition) : 0;
    }

    /// <summary>
    /// Both glass case operations leave the work to the controller and differ only in which of its
    /// methods they call, so a case must name the operation that matches how it was obtained.
    /// </summary>
    public static void Created_ProgressionDupe_Case(DrawnObject glassCase) =>
        HWProgressionDupeController.Instance.OnProgressionDupeCaseCreation(glassCase);

    public static void Created_ProgressionDupe_Case_Purchased(DrawnObject glassCase) =>
        HWProgressionDupeController.Instance.OnProgressionDupeCasePurchasedCreation(glassCase);

    /// <summary>
    /// Does nothing by itself, but its entry in the table lets FindCreated return a delegate for
    /// this name instead of null.
    /// </summary>
    public static void Created_Home(DrawnObject home) { }

    /// <summary>
    /// Reached through the table when land beside the healer wakes. Nothing happens if FindHealer
    /// returns null.
    /// </summary>
    public static void NeighborHealerActivate(DrawnObject neighborHealer) => FindHealer(neighborHealer)?.NeighborWasHealed();

    /// <summary>
    /// The counterpart for a tap, with the same silent end for a dying object or a missing healer.
    /// </summary>
    public static void NeighborHealerActivate_Tapped(DrawnObject neighborHealer) => FindHealer(neighborHealer)?.Tapped();

    /// <summary>
    /// Null has two meanings here: the owner is dying, which is normal and goes unreported, or the
    /// component is missing, which is reported. Callers treat both alike and skip their call.
    /// </summary>
    private static Component_NeighborHealer? FindHealer(DrawnObject owner)
    {
        // Has to come before the lookup, so that a dying object is never reported for lacking its
        // component.
        if (owner.IsDying())
            return null;

        var healer = owner.Get<Component_NeighborHealer>();
        if (healer is null)
            ErrorSink.Report($"Neighbor Healer had a meta didn't have a Component_NeighborHealer. {owner}");
        return healer;
    }
}
