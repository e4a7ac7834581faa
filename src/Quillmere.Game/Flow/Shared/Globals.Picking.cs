using System.Linq;
using System.Numerics;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Engine.Inputs;
using Quillmere.Interface;

namespace Quillmere.Flow;

/// <summary>Finds what lies under a point of the screen or the world.</summary>
public sealed partial class Globals
{
    private static readonly List<Area> _areasFound = [];

    /// <summary>
    /// The board object at a pixel. One that is a part of another gives that other one; beside all areas, whatever stands on the cell
    /// counts.
    /// </summary>
    public static DrawnObject? GetObjectUnderScreenPoint(int screenX, int screenY)
    {
        if (CameraManager.Camera is not { } camera)
            return null;

        var point = camera.ScreenToWorld(new Vector2(screenX, screenY));
        if (Stage.Current.Picking.First(point, camera.CullingMask) is not { } area)
            return Game.InLevelOrHome ? Board.Instance.GetCell(point.X, point.Y)?.m_occupant.OrNone() : null;

        if (DEBUG.PrintClickedObjects)
            GuiManager.Message($"Object clicked: {area.SceneObject.Name}");
        return area.Get<DrawnObject>() is { } hit ? FindBelow(area, hit, point, camera.CullingMask) ?? Outermost(hit) : null;
    }

    public static SceneObject? GetGameObjectUnderScreenPoint(int screenX, int screenY) =>
        CameraManager.Camera is { } camera
            ? Stage.Current.Picking.First(camera.ScreenToWorld(new Vector2(screenX, screenY)), camera.CullingMask)?.SceneObject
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
    /// Large things reach over what stands behind them, so of those that rest, the one whose middle is nearest is meant, measured by its
    /// size. Dragons and all else that hovers over the board get in the way of what rests there, so that comes first, unless the point
    /// lies well inside the one that hovers and nearer to its middle. One that only waits for taps is meant up to its rim, and so is a
    /// bubble, which hides what lies below. What can't be taken counts only if it rests and nothing lies above it: a sleeper as if
    /// it were awake, anything else up to its rim.
    /// </summary>
    private static DrawnObject? FindBelow(Area area, DrawnObject first, Vector2 point, int layers)
    {
        const float WellInside = 0.5f;
        var rests = Rests(first);
        if (!Game.InLevelOrHome || first.IsAnEnemy || first.SceneObject.Has<LootOrb>()
            || (rests ? !first.Dead && !first.IsInASelectableState() : first.Selected))
            return null;

        if (FindResting(point, layers, first) is not { } resting)
            return null;

        var reach = first.Definition.Draggable ? MathF.Min(WellInside, resting.Eccentricity(point)) : 1;
        var isMeant = !rests && first.IsInASelectableState() && area.Eccentricity(point) < reach;
        return isMeant ? null : Outermost(resting.Get<DrawnObject>()!);
    }

    private static Area? FindResting(Vector2 point, int layers, DrawnObject first)
    {
        Stage.Current.Picking.Collect(point, _areasFound, layers);
        var found = _areasFound
            .Where(area => area.Get<DrawnObject>() is { } thing && Rests(thing) && (thing == first || thing.IsInASelectableState()))
            .MinBy(area => area.Eccentricity(point));
        _areasFound.Clear();
        return found;
    }

    /// <summary>What a tree has just dropped flies past it, and the second tap is still for the tree.</summary>
    private static bool Rests(DrawnObject thing) => thing is { RequiresCellPlacement: true, State: not MatchStateID.SwoopingToCell };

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
