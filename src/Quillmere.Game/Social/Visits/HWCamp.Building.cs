/*
 * Builds a camp to look at from a friend's save. BuildLand has to come first: it lays out the
 * shared board, whose bounds Show checks, and fills visibleIndices, from which the dragons take
 * their destinations. Fog, things and dragons are all created through Show, which gives null for
 * whatever can't be shown, and Strip then removes the parts that would make them behave as in
 * play. Dragons get new components afterwards, so that they wander and fly.
 */
using System.Linq;
using System.Numerics;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Economy;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Particles;
using Quillmere.Flow;
using Quillmere.Levels;
using Quillmere.Progress;
using Quillmere.Services;

namespace Quillmere.Social;

// From a save to a picture. The save is another player's word: what this version doesn't know, or what makes no sense, is left out.
public sealed partial class HWCamp
{
    private const int MostThings = 2500;

    /// <summary>All that stands in the camp hangs below it.</summary>
    public SceneObject things = null!;

    public HWGrid<Cell> ground { get; private set; } = new();

    /// <summary>Ground without fog.</summary>
    public List<HWIndex> visibleIndices { get; } = [];

    public List<HWIndex> foggedIndices { get; } = [];

    private static LevelData Home => LevelDataManager.LevelData[Globals.k_homeLevelID]!;

    public static Vector3 GetCenterPosition(HWIndex index) => iso.GetPosition3D(index.x + 0.5f, index.y + 0.5f);

    /// <summary>
    /// Needs at least one visible square, since an empty list has no element to pick; BuildDragons
    /// checks that before it hands this method on.
    /// </summary>
    public HWDestination GetDragonDestination()
    {
        var square = visibleIndices[Chance.Current.Range(0, visibleIndices.Count)];
        return new HWDestination(iso.GetPosition3D(square.x, square.y));
    }

    /// <summary>
    /// True only for an asset that belongs to a known bundle which isn't loaded. An asset without a
    /// bundle counts as present.
    /// </summary>
    private static bool IsInMissingBundle(string name) => HWServices.GetAssetBundleService() is var bundles
        && bundles.GetBundleInfoForAsset(name) is { } bundle && !bundles.IsAssetBundleLoaded(bundle.name);

    /// <summary>Leaves a thing only what draws it.</summary>
    private static void Strip(SceneObject thing)
    {
        // Inactive parts are included, or they could come to life when something switches them on
        // later.
        foreach (var part in thing.GetAllBelow<Component>(includeInactive: true))
        {
            if (part is Renderer or SortingGroup or ParticleSystem)
                continue;

            part.StopAllRoutines();
            part.Enabled = false;
            // Board objects are removed by their own method instead of the general Destroy.
            if (part is DrawnObject boardObject)
                boardObject.DestroyComponent();
            else
                part.Destroy();
        }
    }

    /// <summary>The board only lends its cells to the scenery, which is drawn around them.</summary>
    private void BuildLand()
    {
        var (board, saved) = (Board.Instance, friendCampData.level.m_boardData);
        board.LayOutToBeSeen(friendCampData.map, FogAt);
        ground = new HWGrid<Cell>(board.m_widthInCells, board.m_heightInCells);
        ground.Init(index => board.GetCell(index.x, index.y));
        ground.Enumerate((index, cell) =>
        {
            // A square without a cell is listed as fogged only if the fog map says so; otherwise
            // it lies outside the land and is in neither list.
            if (cell is not null)
                visibleIndices.Add(index);
            else if (board.m_fogMap.FoggedAt(index.x, index.y))
                foggedIndices.Add(index);
        });

        foreach (var square in saved?.m_cellsData ?? [])
        {
            // Dead ground needs positive hit points, a known dead level and an existing cell that
            // isn't dead yet. Anything else, a null entry included, is skipped and the cell stays
            // as it is.
            if (square is not { m_exists_deathComponent: true, m_deathSaveData: { m_HP_Target: > 0, m_maxHP: > 0 } death }
                || board.GetCell(square.m_xIndex, square.m_yIndex) is not { Dead: false } cell
                || !Component_FilledWithDeath.DeadLevels.ContainsKey(death.m_deadLevel))
                continue;

            board.AddDeathComponentToCell(cell).InitFromSave(death, cell.SceneObject);
            // Switched off only after InitFromSave has set it up.
            cell.DeathComponent!.Enabled = false;
        }

        Scenery.Surround(board, Home.SceneryName);
        foreach (var area in foggedIndices.GroupBy(index => FogAt(index.x, index.y)))
            BuildFog(area.Key, area);

        // A group for which the home level has no goal becomes NONE, so each other group returned
        // here is a key of the table that BuildFog reads. Layout and grouping use the same
        // function and so agree.
        FogGroupID FogAt(int x, int y) =>
            friendCampData.FogAt(x, y) is { } group && Home.FogGoals.ContainsKey(group) ? group : FogGroupID.NONE;
    }

    private void BuildFog(FogGroupID group, IEnumerable<HWIndex> squares)
    {
        var goal = Home.FogGoals[group]!.GoalType;
        var pieces = new List<(SpriteRenderer, HWIndex)>();
        // A square whose piece can't be shown is left out, and the group's fog is made of the
        // rest.
        foreach (var square in squares)
        {
            if (Show(FogMap.GetFogPrefabName(goal), GetCenterPosition(square)) is not { } piece)
                continue;

            pieces.Add((piece.Get<SpriteRenderer>()!, square));
            Strip(piece.m_root!);
        }

        Stage.Find<FogBank>()?.ShowForEver(group, isPremium: goal != GameActionTypeID.DragonPower, pieces);
    }

    /// <summary>
    /// The limit counts saved entries, not shown ones: of 3000, the first 2500 are looked at, even
    /// if some of them are then skipped.
    /// </summary>
    private void BuildThings()
    {
        foreach (var saved in (friendCampData.level.m_drawnObjectsData ?? []).Take(MostThings))
        {
            // Only the first loot name is used, and only if it is a known kind, because it comes
            // from the save and is used to look up a template.
            var loot = saved.m_customLootData?.m_lootPrefabNames is [var first, ..] && MatchObjectDefinition.Definitions.ContainsKey(first)
                ? PrefabDB.GetSpriteRendererFromPrefab(first)
                : null;
            var isOrb = saved.m_prefabName.StartsWith("Loot_Orb", StringComparison.Ordinal);
            // An orb without usable loot is left out whole, while any other thing is shown without
            // it.
            if (saved.m_prefabName == PrefabDB.kPrefabName_DailyQuest_Ship || (isOrb && loot is null) || Show(saved.m_prefabName, saved.m_position) is not { } thing)
                continue;

            if (loot is not null)
                thing.Get<LootOrb>()?.SetTreasureSprite(loot);
            thing.m_root!.FindBelow<LockedChestTestGraphicSwap>()?.Init();
            if (saved.m_wasDeadWhenSaved)
                thing.SceneObject.Add<Component_FilledWithDeath>().InitDeadLevel(1, thing.m_root, giveRevivalScore: false);
            // Has to come last: the steps above use components such as LootOrb, which this
            // removes.
            Strip(thing.m_root);
        }
    }

    private void BuildDragons()
    {
        // Choose gives at most 20 dragons, whatever the size of the roster.
        foreach (var saved in DragonCatalog.Choose([.. friendCampData.monsters.OwnedMonsters.Values]))
        {
            if (visibleIndices.Count == 0 || Show(saved.m_prefabName, saved.m_position) is not { m_root: { } root } dragon)
                continue;

            // Has to come before the new components are added, or it would remove them as well.
            Strip(root);
            var wanderer = root.Add<HWWanderer>();
            // The method itself is passed, not a result, so the wanderer can ask for a fresh
            // random square each time.
            wanderer.Init(speed: 2, speedFactor: 0.65f, new RangeF(2.5f, 5.5f), GetDragonDestination);
            wanderer.StartWandering();
            var flight = dragon.SceneObject.Add<HWFlying>();
            flight.Init(displacementY: 0.22f, animationDuration: 2, new RangeF(0, 1));
            flight.StartFlying();
            dragon.SceneObject.Add<HWRotator>();
        }
    }

    /// <summary>Only kinds of board objects can be asked for, never any other template.</summary>
    private DrawnObject? Show(string name, Vector3 place)
    {
        // The name is looked up among the definitions first, so an unknown one never reaches the
        // template store. The saved Z is ignored: with Y at 3 and a ZPush of 0.5, the thing stands
        // at Z 3.5.
        if (!MatchObjectDefinition.Definitions.TryGetValue(name, out var kind) || !Board.Instance.InWideBounds_WorldSpace(place)
            || !PrefabDB.PrefabExists(name) || IsInMissingBundle(name)
            || Globals.CreateFromPrefabAt(name, place with { Z = place.Y + kind.ZPush }) is not { } root)
            return null;

        root.SetParent(things);
        // Also null when the template has no DrawnObject, so callers must check the result even
        // for a known name.
        var thing = root.FindBelow<DrawnObject>(includeInactive: true);
        thing?.SetDefinition(kind);
        return thing;
    }
}
