using System.Numerics;

namespace Quillmere.Engine.Inputs;

/// <summary>Answers which objects lie under a point, by their <see cref="Area"/>s. The nearest (smallest z) comes first.</summary>
public sealed class Picking
{
    /// <summary>A layer mask that leaves no object out.</summary>
    public const int AllLayers = -1;

    private readonly List<Area> _areas = [];

    /// <param name="worldPoint">A point in the world.</param>
    /// <param name="layers">The layers that count, a bit for each.</param>
    public Area? First(Vector2 worldPoint, int layers = AllLayers)
    {
        Area? nearest = null;
        foreach (var area in _areas)
            if (IsHit(area, worldPoint, layers) && (nearest is null || area.Depth <= nearest.Depth))
                nearest = area;
        return nearest;
    }

    /// <summary>Adds every area under the point to <paramref name="into"/>.</summary>
    public void Collect(Vector2 worldPoint, List<Area> into, int layers = AllLayers)
    {
        var first = into.Count;
        foreach (var area in _areas)
        {
            if (!IsHit(area, worldPoint, layers))
                continue;

            var place = into.Count;
            while (place > first && into[place - 1].Depth >= area.Depth)
                place--;
            into.Insert(place, area);
        }
    }

    internal void Add(Area area) => _areas.Add(area);

    internal void Remove(Area area) => _areas.Remove(area);

    private static bool IsHit(Area area, Vector2 worldPoint, int layers) =>
        (layers >> area.SceneObject.Layer & 1) != 0 && area.Contains(worldPoint);
}
