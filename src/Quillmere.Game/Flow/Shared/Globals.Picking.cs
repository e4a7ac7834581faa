using System.Numerics;
using Quillmere.Boards;
using Quillmere.DevTools;
using Quillmere.Engine;
using Quillmere.Engine.Inputs;
using Quillmere.Interface;

namespace Quillmere.Flow;

/// <summary>Finds what lies under a point of the screen or the world.</summary>
public sealed partial class Globals
{
    /// <summary>
    /// The board object at a pixel. One that is a part of another gives that other one; beside all pictures, whatever stands on the cell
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
        return area.Get<DrawnObject>() is { } hit ? Outermost(hit) : null;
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
