using System.Numerics;
using Quillmere.Analytics.GameEvents;
using Quillmere.Economy;
using Quillmere.Effects;
using Quillmere.Engine.Content;
using Quillmere.Flow;
using Quillmere.Services;

namespace Quillmere.Boards;

// A new object appears in the free block nearest the middle of the screen; on a full board it comes in a bubble.
public partial class DrawnObject
{
    /// <summary>Makes an object in the free block nearest the middle of the screen, or in a loot orb when there is none.</summary>
    /// <param name="prefabName">Nothing is made for an unknown name.</param>
    /// <param name="particlesPrefab">An effect to hang on the object.</param>
    /// <param name="shakeCameraVerticalImpact">For heavy things.</param>
    /// <param name="allowLootOrb">False makes nothing when the board is full.</param>
    /// <param name="specifySearchCenter">Searches near the next point instead.</param>
    /// <param name="searchCenterOverride">In the world.</param>
    /// <param name="particleZPush">Depth of the effect behind the object; negative is in front.</param>
    /// <param name="forceLootOrb">Even when there is room.</param>
    public static DrawnObject? CreateInFreeCell(string prefabName, Template? particlesPrefab, bool shakeCameraVerticalImpact,
        bool allowLootOrb, bool specifySearchCenter = false, Vector3 searchCenterOverride = default, float particleZPush = InFront,
        bool forceLootOrb = false)
    {
        if (!MatchObjectDefinition.Definitions.ContainsKey(prefabName) || ChooseDefinition(prefabName) is not { } definition)
            return null;

        var centre = specifySearchCenter
            ? new Vector2(searchCenterOverride.X, searchCenterOverride.Y)
            : CameraManager.Instance?.ScreenCenterWorldCoords ?? default;
        var (width, height) = (definition.WidthInTiles, definition.HeightInTiles);
        var around = Board.Instance.GetMetaCell_CenteredOn(centre.X, centre.Y, width, height, errorIfOverNullCell: false);
        var block = around is null
            ? null
            : Board.Instance.GetEmptyMetaCellNear(around, allowOverlapOfCenter: true, searchCellRadius: -1, width, height,
            CellProximitySearchTypeID.PreferCloser, CellAdjacencySearchTypeID.AllowAll, allowDeadCells: false, allowStickyCells: true);
        if (forceLootOrb || definition.RequiresCellPlacement && (block is null || Board.Instance.BoardTooFullFor(definition)))
            return allowLootOrb ? CreateLootOrb(definition.PrefabName, centre) : null;

        if (Create(definition.PrefabName) is not { } created)
            return null;

        if (definition.RequiresCellPlacement)
        {
            created.OccupyMetaCell(block);
            created.SetRootPosition(block!.Center);
        }
        else if (Board.Instance.GetRandomLivingCell(preferEmpty: true) is { } cell)
        {
            created.SetRootPosition(cell.Center);
        }

        ObjectAnim.PlayNewObjectAppear(created);
        created.ShowArrival(particlesPrefab, particleZPush, shakeCameraVerticalImpact);
        if (EFUtils.IsGemLockedChest(created))
            HWAnalyticsHelper.SendChestEvent("get", CurrentLevel?.ID ?? "", definition, (long)created.m_guid);
        return created;
    }

    /// <summary>Makes an object that holds loot at a point from which it swoops to a free block.</summary>
    public static DrawnObject? CreateAndSwoopAndSetCustomLootBundle(string prefabName, Vector2 creationPoint, string loot,
        Template? particlesPrefab, bool shakeCameraVerticalImpact, float particleZPush)
    {
        if (Create(prefabName) is not { } created)
            return null;

        created.CustomLootBundle.AddLoot(loot);
        created.SetRootPosition(creationPoint);
        ObjectAnim.PlayNewObjectAppear(created);
        CreateMatchParticlesFor(created);
        Globals.SwoopDropToFreeMetaCell(created);
        created.ShowArrival(particlesPrefab, particleZPush, shakeCameraVerticalImpact);
        return created;
    }

    private static DrawnObject? CreateLootOrb(string content, Vector2 place)
    {
        if (LootOrb.Create(content) is not { } orb)
            return null;

        orb.SetRootPosition(place);
        ObjectAnim.PlayNewObjectAppear(orb);
        Globals.SwoopDropToFreeMetaCell(orb);
        return orb;
    }
}
