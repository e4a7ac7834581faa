using System.Numerics;
using Quillmere.Core;
using Quillmere.Economy;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Content;
using Quillmere.Engine.Inputs;
using Quillmere.Flow;

namespace Quillmere.Boards;

// Creation by name, also on a full board. The object's set-up runs inside, its initialisation only before its first frame: creators fill
// it in between.
public partial class DrawnObject
{
    /// <summary>The usual depth of effects, seen from their object.</summary>
    private const float InFront = -0.5f;

    /// <summary>Makes an object that its creator still has to place.</summary>
    /// <param name="prefabName">Also the placeholder for the level's eggs.</param>
    /// <param name="particlesToAddPrefab">An effect to hang on the object.</param>
    /// <param name="particleZPush">Depth of the effect behind the object; negative is in front.</param>
    /// <returns>None when no kind has that name.</returns>
    public static DrawnObject? Create(string prefabName, Template? particlesToAddPrefab = null, float particleZPush = InFront)
    {
        if (string.IsNullOrEmpty(prefabName))
        {
            ErrorSink.Report("Tried to create drawnObject with null prefab!");
            return null;
        }

        if (ChooseDefinition(prefabName) is not { } definition)
            return null;
        if (!CanCreateObjectPrefab(definition.PrefabName))
            return CreateTemporaryObject(definition.PrefabName, definition.WidthInTiles, definition.HeightInTiles, definition);
        if (Globals.CreateFromPrefab(definition.PrefabName) is not { } instance)
            return null;

        if (instance.FindBelow<DrawnObject>(includeInactive: true) is not { } created)
        {
            Reports.Error("error=" + instance.Name);
            instance.Destroy();
            return null;
        }

        created.SetDefinition(definition);
        if (DEBUG.CheckErrors_ThisIsASlowOperation && definition.Selectable && instance.FindBelow<Area>(includeInactive: true) is null)
        {
            ErrorSink.Report($"{definition.PrefabName} has no area, so nobody could take hold of it.");
            created.DestroyDrawnObject_Immediate();
            return null;
        }

        created.AttachParticles(particlesToAddPrefab, particleZPush);
        return created;
    }

    /// <summary>Makes an object at a point from which it swoops to a free block; on a full board it comes in a loot orb.</summary>
    /// <param name="prefabName">An unknown name comes in an orb too.</param>
    /// <param name="creationPoint">In the world.</param>
    /// <param name="lootOrb">Takes what the board has no room for, instead of a new orb.</param>
    /// <param name="particlesPrefab">An effect to hang on the object.</param>
    /// <param name="shakeCameraVerticalImpact">For heavy things.</param>
    /// <param name="particleZPush">Depth of the effect behind the object; negative is in front.</param>
    public static DrawnObject? CreateAtPointAndSwoopToFreeCell(string prefabName, Vector2 creationPoint, LootOrb? lootOrb = null,
        Template? particlesPrefab = null, bool shakeCameraVerticalImpact = false, float particleZPush = InFront)
    {
        if (string.IsNullOrEmpty(prefabName))
        {
            ErrorSink.Report("Trying to create a null prefab, most likely from requesting a prefab for an malformed ID.");
            return null;
        }

        var definition = MatchObjectDefinition.Definitions[prefabName];
        var isTooFull = definition is not null && Board.Instance.BoardTooFullFor(definition);
        if (isTooFull && lootOrb is not null)
        {
            lootOrb.AddTreasure(prefabName);
            return lootOrb.Get<DrawnObject>();
        }

        var created = isTooFull || ShouldSpawnIntoLootOrb(prefabName) ? LootOrb.Create(prefabName) : Create(prefabName);
        if (created is null)
            return null;

        created.SetRootPosition(creationPoint);
        ObjectAnim.PlayNewObjectAppear(created);
        CreateMatchParticlesFor(created);
        Globals.SwoopDropToFreeMetaCell(created);
        created.ShowArrival(particlesPrefab, particleZPush, shakeCameraVerticalImpact);
        return created;
    }

    public void SetDefinition(MatchObjectDefinition? def) => (Definition, OriginalDefinition) = (def!, def);

    public void SetDefinition(string prefabName)
    {
        var definition = MatchObjectDefinition.Definitions[prefabName];
        if (definition is null)
            ErrorSink.Report(
                "Trying to create a DrawnObject from a prefab name that does not link to any MatchObjectDefinition: " + prefabName);
        SetDefinition(definition);
    }

    /// <summary>An effect and a jolt for an object that has just come down.</summary>
    private void ShowArrival(Template? particles, float particleZPush, bool shakesCamera)
    {
        AttachParticles(particles, particleZPush);
        if (shakesCamera)
            Tween.ShakeCamera_VerticalImpact();
    }

    /// <summary>The kind of that name, or what takes its place in this area.</summary>
    private static MatchObjectDefinition? ChooseDefinition(string prefabName)
    {
        if (prefabName == Globals.k_LEVEL_EGG)
            return ChooseLevelEgg();

        var definition = MatchObjectDefinition.Definitions[prefabName];
        return definition is not null && Game.InAnEventArea && definition.HasCategory(CategoryID.NotInEvents)
            ? DropSubstitute()
            : definition;
    }

    /// <summary>In the camp and in events the player gets a chest in place of an egg that is worth more.</summary>
    private static MatchObjectDefinition? ChooseLevelEgg()
    {
        var definitions = MatchObjectDefinition.Definitions;
        var names = Board.Exists ? Board.Instance.LevelEggPrefabNames : null;
        var egg = (names is { Count: > 0 } ? definitions[Globals.RandomElement(names)!] : CurrentLevel?.Data.GetRandomEggRewardDef())
            ?? definitions[Globals.k_DEFAULT_EGG];
        var isEvent = Game.InAnEventArea || Game.InAChallengeArea;
        if (egg is null || egg.LEVEL_EGG_HomeProxy.Length == 0 || !isEvent && !Game.InAHomeArea)
            return egg;
        if (isEvent || TotalDragonPower < egg.LEVEL_EGG_Proxy_MinDragonPower)
            return DropSubstitute();

        var isSecondTier = egg.LEVEL_EGG_HomeProxy_Tier2.Length > 0
            && TotalDragonPower >= (int)(Globals.k_minDragonPowerMultiplierToDropT2ProxyChest * egg.LEVEL_EGG_Proxy_MinDragonPower)
            && Globals.Chance(Globals.k_chanceOfTier2HomeEggProxyChest);
        return definitions[isSecondTier ? egg.LEVEL_EGG_HomeProxy_Tier2 : egg.LEVEL_EGG_HomeProxy];
    }

    private static MatchObjectDefinition? DropSubstitute() =>
        MatchObjectDefinition.Definitions[LootTable.GetLoot_CreateIfNecessary(LootTable.k_LOOT_FOR_HOME_EGG_PROXY_BELOW_MIN_DP)
            .DropPrefab()];
}
