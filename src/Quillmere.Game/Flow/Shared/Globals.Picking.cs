using System.Numerics;
using Quillmere.Boards;
using Quillmere.DevTools;
using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Inputs;
using Quillmere.Interface;
using Quillmere.Progress;

namespace Quillmere.Flow;

/// <summary>Finds what lies under a point of the screen or the world.</summary>
public sealed partial class Globals
{
    private static readonly List<Area> _areasFound = [];

    /// <summary>
    /// The board object at a pixel. One that is a part of another gives that other one; beside all areas, whatever stands on the cell
    /// counts, then what towers over it, and then what a finger has only just missed.
    /// </summary>
    public static DrawnObject? GetObjectUnderScreenPoint(int screenX, int screenY)
    {
        if (CameraManager.Camera is not { } camera)
            return null;

        var point = camera.ScreenToWorld(new Vector2(screenX, screenY));
        if (Stage.Current.Picking.First(point, camera.CullingMask) is not { } area)
        {
            return Game.InLevelOrHome
                ? Board.Instance.GetCell(point.X, point.Y)?.m_occupant.OrNone() ?? FindTowering(point) ?? FindNearMiss(point, camera)
                : null;
        }

        if (DEBUG.PrintClickedObjects)
            GuiManager.Message($"Object clicked: {area.SceneObject.Name}");
        return area.Get<DrawnObject>() is { } hit ? FindBelow(area, hit, point, camera.CullingMask) ?? Outermost(hit) : null;
    }

    public static SceneObject? GetGameObjectUnderScreenPoint(int screenX, int screenY) =>
        CameraManager.Camera is { } camera
            ? Stage.Current.Picking.First(camera.ScreenToWorld(new Vector2(screenX, screenY)), camera.CullingMask)?.SceneObject
            : null;

    /// <summary>What a drag means that begins on something that hovers there and only waits for taps.</summary>
    public static DrawnObject? FindDraggableBelow(DrawnObject hovering, Vector2 pixel) =>
        !hovering.RequiresCellPlacement && Game.InLevelOrHome && CameraManager.Camera is { } camera
            && FindResting(camera.ScreenToWorld(pixel), camera.CullingMask).Resting is { } resting && resting.IsInADraggableState()
            ? resting
            : null;

    /// <summary>
    /// One that has several shapes to be picked by is listed once for each. Icons in the interface lie elsewhere, whatever their
    /// coordinates.
    /// </summary>
    public static List<DrawnObject> GetObjectsUnderWorldPoint(float worldX, float worldY)
    {
        var areas = new List<Area>();
        Stage.Current.Picking.Collect(new Vector2(worldX, worldY), areas, CameraManager.Camera?.CullingMask ?? Picking.AllLayers);
        var found = new List<DrawnObject>();
        foreach (var area in areas)
            if (area.Get<DrawnObject>() is { } hit)
                found.Add(hit);
        return found;
    }

    /// <summary>
    /// Dragons and all else that hovers over the board get in the way of what rests there, so that comes first, unless the point lies
    /// well inside the one that hovers and nearer to its middle. One that only waits for taps is meant up to its rim, and so is a bubble,
    /// which hides what lies below. What can't be taken is never meant. Dragons hover over what they work at, so while a star asks for
    /// dragons to be led to things, a press means them up to their rim, too.
    /// </summary>
    private static DrawnObject? FindBelow(Area area, DrawnObject hovering, Vector2 point, int layers)
    {
        const float WellInside = 0.5f;
        if (hovering.RequiresCellPlacement || hovering.IsAnEnemy || hovering.Selected || hovering.SceneObject.Has<LootOrb>()
            || !Game.InLevelOrHome)
            return null;

        var (resting, distance) = FindResting(point, layers);
        var isFirst = !hovering.Definition.Draggable
            || (hovering.IsAMonster && GoalManager.IsAwaited(GameActionTypeID.DropDragonOn));
        var reach = isFirst ? 1 : MathF.Min(WellInside, distance);
        var isMeant = hovering.IsInASelectableState() && area.Eccentricity(point) < reach;
        return isMeant || resting?.IsInASelectableState() != true ? null : resting;
    }

    /// <summary>Also how far the point lies from its middle: 1 at the edge of its picture and anywhere beside it.</summary>
    private static (DrawnObject? Resting, float Distance) FindResting(Vector2 point, int layers)
    {
        var found = (Board.Instance.GetCell(point.X, point.Y)?.m_occupant.OrNone(), 1f);
        Stage.Current.Picking.Collect(point, _areasFound, layers);
        foreach (var area in _areasFound)
            if (area.Get<DrawnObject>() is { RequiresCellPlacement: true } resting && resting.IsInASelectableState())
            {
                found = (Outermost(resting), area.Eccentricity(point));
                break;
            }

        _areasFound.Clear();
        return found;
    }

    /// <summary>
    /// Lighthouses and large trees are much higher than the areas by which they are picked, which leave room for what lies behind. Their
    /// tops hide free cells, and a drag that begins there would move the whole island.
    /// </summary>
    private static DrawnObject? FindTowering(Vector2 point)
    {
        const float Lowest = 1.2f, Highest = 4.8f, Step = 0.3f;
        for (var below = Highest; below >= Lowest; below -= Step) // the foremost first
            if (Board.Instance.GetCell(point.X, point.Y - below)?.m_occupant.OrNone() is { } thing && thing.IsInASelectableState()
                && thing.Get<SpriteRenderer>() is { Bounds: var picture }
                && (2 * (point - Vec2(picture.Centre)) / Vec2(picture.Size)).LengthSquared() < 1) // its corners are empty
                return thing;
        return null;
    }

    /// <summary>Else a drag that begins a hair's breadth beside a thing would move the whole island.</summary>
    private static DrawnObject? FindNearMiss(Vector2 point, CameraView camera)
    {
        const float Inches = 0.08f;
        const int Directions = 8;
        var reach = Inches * Stage.Current.Screen.DotsPerInch * 2 * camera.HalfHeight / Stage.Current.Screen.Height;
        for (var i = 0; i < Directions; i++)
        {
            var (sine, cosine) = MathF.SinCos(i * MathF.Tau / Directions);
            if (Stage.Current.Picking.First(point + reach * new Vector2(cosine, sine), camera.CullingMask)?.Get<DrawnObject>() is { } near
                && near.IsInADraggableState())
                return Outermost(near);
        }

        return null;
    }

    private static DrawnObject Outermost(DrawnObject hit)
    {
        if (hit.Root?.Parent is null)
            return hit;

        foreach (var candidate in hit.SceneObject.Top.GetAllBelow<DrawnObject>())
            if (candidate.Root is { Parent: null })
                return candidate;
        return hit;
    }
}
