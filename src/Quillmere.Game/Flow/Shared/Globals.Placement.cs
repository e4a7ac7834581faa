/*
 * Puts objects on the board when they are dropped, created or left over, either at once (Jump) or
 * in flight (Swoop). The Swoop and Jump forms lead to MoveDropToFreeMetaCell, which looks for free
 * cells if the object needs them and for a free point if not. The OrShoveIntoOrb forms first ask
 * whether the board is too full and may replace the object with an orb, so callers must go on with
 * the object they get back. SwoopDropToMetaCell skips the search because its caller has already
 * chosen the cells.
 */
using System.Globalization;
using System.Numerics;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Economy;
using Quillmere.Effects;
using Quillmere.Engine;

namespace Quillmere.Flow;

/// <summary>Finds a place for what has no place on the board yet.</summary>
public sealed partial class Globals
{
    /// <summary>Beyond it a coordinate can't be meant.</summary>
    public static readonly RangeF k_CRAZY_FLOAT_POSITION_CHECK_RANGE = new(-9999, 9999);

    private const int WholeBoard = -1;

    /// <summary>Brings an object to the nearest free cells, or to a free spot if it needs none.</summary>
    public static void MoveDropToFreeMetaCell(DrawnObject obj, ObjectPlacementMoveTypeID moveType, bool allowStickyCells = true)
    {
        // Objects with KeepAtBirthPoint stay where they were made, even when a caller asks for a
        // move.
        var definition = obj.Definition;
        if (definition.KeepAtBirthPoint)
            return;

        var near = obj.Position2D;
        if (!obj.RequiresCellPlacement)
        {
            // Without a need for cells nothing is occupied: the object only gets a point, and
            // others may be given the same cells later.
            var spot = Board.Instance.GetEmptyWorldPointNear(near, WholeBoard, CellProximitySearchTypeID.PreferCloser,
                allowDeadCells: false);
            spot = Vec2(WideLevelBoundsCheck(definition, Vec3(spot))); // on a full board it is where the object is, be that out of reach
            if (moveType == ObjectPlacementMoveTypeID.Jump)
                obj.RestAt(spot);
            else
                obj.SwoopOffGridTo(spot.X, spot.Y, showGreenArrow: false, userDirected: false);
            return;
        }

        // The search starts from a single cell, 1 by 1, under the object and looks for a block of
        // the object's own size, so a 2 by 2 object gets four cells together.
        var block = Board.Instance.GetEmptyMetaCellNear(
            near, innerCellWidth: 1, innerCellHeight: 1, allowOverlapOfCenter: true, WholeBoard, definition.WidthInTiles,
            definition.HeightInTiles, CellProximitySearchTypeID.PreferCloser, CellAdjacencySearchTypeID.AllowAll, allowDeadCells: false,
            allowStickyCells);
        // Without a block the object keeps its position and occupies no cells; the caller learns
        // of it only through the report. Callers are expected to ask BoardTooFullFor first, as the
        // OrShoveIntoOrb form does.
        if (block is null)
        {
            ErrorSink.Report("Globals::SwoopDropToFreeCell failed to find a free cell, "
                + "but Board.BoardTooFull returned false and thus said there were some : (.");
            return;
        }

        // The cells are taken before the object moves, because TrySwitchToSwooping is handed no
        // target, whereas RestAt is given the centre of the block.
        obj.OccupyMetaCell(block);
        if (moveType == ObjectPlacementMoveTypeID.Jump)
            obj.RestAt(block.Center);
        else
            obj.TrySwitchToSwooping();
    }

    public static void SwoopDropToFreeMetaCell(DrawnObject obj) => MoveDropToFreeMetaCell(obj, ObjectPlacementMoveTypeID.Swoop);

    public static void JumpDropToFreeMetaCell(DrawnObject obj) => MoveDropToFreeMetaCell(obj, ObjectPlacementMoveTypeID.Jump);

    /// <summary>On a board that is too full, an orb with the object in it takes its place. Answers what was placed.</summary>
    public static DrawnObject MoveDropToFreeMetaCell_OrShoveIntoOrb(DrawnObject obj, bool wasObjectCreatedThisFrame,
        ObjectPlacementMoveTypeID moveType)
    {
        if (!Board.Instance.BoardTooFullFor(obj.Definition))
        {
            MoveDropToFreeMetaCell(obj, moveType);
            return obj;
        }

        if (wasObjectCreatedThisFrame)
            obj.MainInitialization(); // or the orb would get half an object
        // Without an orb the object itself is handed back, neither moved nor destroyed.
        if (LootOrb.CreateFromInstance(obj) is not { } orb)
            return obj;

        // The orb is placed while the old object still exists. Only then is the old one destroyed,
        // at once if it was made in this frame, so obj must not be used after an orb has been
        // returned.
        MoveDropToFreeMetaCell(orb, moveType);
        if (wasObjectCreatedThisFrame)
            obj.DestroyDrawnObject_Immediate();
        else
            obj.DestroyDrawnObject();
        return orb;
    }

    public static DrawnObject SwoopDropToFreeMetaCell_OrShoveIntoOrb(DrawnObject obj, bool wasObjectCreatedThisFrame) =>
        MoveDropToFreeMetaCell_OrShoveIntoOrb(obj, wasObjectCreatedThisFrame, ObjectPlacementMoveTypeID.Swoop);

    public static DrawnObject JumpDropToFreeMetaCell_OrShoveIntoOrb(
        DrawnObject obj, bool wasObjectCreatedThisFrame, string? particlesPrefab, bool parentParticles, bool shakeCameraVerticalImpact)
    {
        const float InFront = -0.5f;
        // From here on only placed counts: it may be the orb, and the effect and its parent have
        // to follow that one.
        var placed = MoveDropToFreeMetaCell_OrShoveIntoOrb(obj, wasObjectCreatedThisFrame, ObjectPlacementMoveTypeID.Jump);
        if (particlesPrefab is not null)
        {
            var particles = CreateFromPrefabAt(particlesPrefab, placed.SceneObject.Position + new Vector3(0, 0, InFront));
            // The effect becomes a sibling of the placed object, not its child, as it is hung
            // below the same parent.
            if (parentParticles)
                particles?.SetParent(placed.SceneObject.Parent);
        }

        // The shake doesn't depend on the effect; it also comes when particlesPrefab is null.
        if (shakeCameraVerticalImpact)
            Tween.ShakeCamera_VerticalImpact();
        return placed;
    }

    /// <summary>Lets an object fly from a point to a block of cells that is meant for it.</summary>
    public static void SwoopDropToMetaCell(DrawnObject obj, MetaCell target, Vector2 startingPosition)
    {
        if (obj.Definition.KeepAtBirthPoint)
            return;

        // The object is set to its starting point before the flight begins, so it is seen to come
        // from there and not from where it was before. Whether the target is free isn't checked
        // here.
        obj.SetRootPosition(startingPosition);
        if (obj.RequiresCellPlacement)
        {
            obj.OccupyMetaCell(target);
            obj.TrySwitchToSwooping();
        }
        else
        {
            obj.SwoopOffGridTo(target.X, target.Y, showGreenArrow: false, userDirected: false);
        }
    }

    /// <summary>Brings a position from a save file back to the board if it can't be meant.</summary>
    public static Vector3 WideLevelBoundsCheck(MatchObjectDefinition definition, Vector3 pos)
    {
        // Outside a level or home the position is given back unchecked, before the board is asked
        // for its bounds.
        if (!Game.InLevelOrHome)
            return pos;

        // Two measures apply. Objects that may drop far out are only held to the wide numeric
        // range, on all three axes, so X = 5000 passes and X = 20000 is reported and replaced. All
        // others must lie within the wide bounds of the board and are moved without a report.
        if (definition.CanDropFarOutOfBounds)
        {
            var sane = k_CRAZY_FLOAT_POSITION_CHECK_RANGE;
            if (sane.Contains(pos.X) && sane.Contains(pos.Y) && sane.Contains(pos.Z))
                return pos;
            Reports.Error($"Fixing a position that seems crazy for {definition.PrefabName} with position: {pos}");
        }
        else if (Board.Instance.InWideBounds_WorldSpace(pos))
        {
            return pos;
        }

        // The replacement is a random point of the grid, not the nearest one, and its depth is 0.
        return Vec3(Board.Instance.GetRandomPointOnInternalGridJoint());
    }

    /// <summary>Drops what did not fit into the player's store as a thing of its own.</summary>
    public static void HandleCurrencyRemainderCreation(Vector3 startLocation, string remainderPrefab, int remainder)
    {
        // The remainder is given up here on purpose: creating it on a board that is too full could
        // yield an orb, which can't carry the amount.
        if (Board.Instance.BoardTooFullFor(remainderPrefab))
        {
            LogEngineMessage($"Lost currency because board was too full to drop remainder! [ {remainderPrefab}, {remainder}]");
            return;
        }

        if (DrawnObject.CreateAtPointAndSwoopToFreeCell(remainderPrefab, Vec2(startLocation)) is not { } created)
        {
            ErrorSink.Report($"Tried to create: {remainderPrefab} but got null back.");
            return;
        }

        // The amount may only go to the prefab that was asked for. Anything else is destroyed at
        // once, so that no stray object with a wrong strength stays on the board.
        if (created.Definition.PrefabName != remainderPrefab)
        {
            ErrorSink.Report(created.HasCategory(CategoryID.LootOrbs)
                ? $"{remainderPrefab} Currency collection had a remainder, but when creating a remainder object, "
                    + "got a loot orb when we already checked for not having enough room, and tried to skip this case from happening."
                : $"{remainderPrefab} collection had a remainder, but when creating a remainder object, "
                    + $"got an unexpected type: {created.Definition.PrefabName}");
            created.DestroyDrawnObject_Immediate(DeathReasonID.Error);
            return;
        }

        // Strength carries the amount and the label only shows it: a remainder of 25 reads "x25".
        created.Strength = remainder;
        created.SetLabel("x" + remainder.ToString(CultureInfo.CurrentCulture));
    }

    /// <summary>
    /// Covers the whole tree from the root, inactive shadows included; an object without a root is
    /// left alone.
    /// </summary>
    public static void RemoveShadows(DrawnObject obj)
    {
        foreach (var shadow in obj.Root?.GetAllBelow<ShadowCompanion>(includeInactive: true) ?? [])
            shadow.TurnOffShadow();
    }
}
