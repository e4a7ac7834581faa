using System.Numerics;

namespace Quillmere.Engine.Drawing;

/// <summary>
/// Hides what is drawn at and below its object outside a rectangle in the object's own space. Areas inside each other all count.
/// </summary>
public sealed class ClipArea : Component
{
    private readonly Vector2[] _corners = new Vector2[4];
    private int _placeSeen = -1;
    private int _outerSeen;

    public Vector2 Low { get; private set; }

    public Vector2 High { get; private set; }

    /// <summary>Grows when the rectangle has changed or moved.</summary>
    internal int Version { get; private set; }

    /// <summary>The next area above this one, if any.</summary>
    internal ClipArea? Outer { get; set; }

    /// <summary>The corners in the world, counter-clockwise; a mirrored area has them the other way round.</summary>
    internal ReadOnlySpan<Vector2> Corners => _corners;

    /// <summary>Whether no area above the object hides what it has at that point of the world.</summary>
    public static bool Shows(SceneObject thing, Vector2 worldPoint)
    {
        for (var above = thing.Parent; above is not null; above = above.Parent)
        {
            if (above.Get<ClipArea>() is not { IsLive: true } clip)
                continue;

            var point = above.ToLocal(new Vector3(worldPoint, 0));
            if (point.X < clip.Low.X || point.X > clip.High.X || point.Y < clip.Low.Y || point.Y > clip.High.Y)
                return false;
        }

        return true;
    }

    public void Set(Vector2 low, Vector2 high)
    {
        if (Low == low && High == high)
            return;

        (Low, High) = (low, high);
        _placeSeen = -1;
    }

    protected override void OnEnable() => Renderer.LookAboveFrom(SceneObject);

    protected override void OnDisable() => Renderer.LookAboveFrom(SceneObject);

    /// <summary>Brings corners and version up to date.</summary>
    internal void Follow()
    {
        Outer?.Follow();
        var outerVersion = Outer?.Version ?? 0;
        if (_placeSeen == SceneObject.PlaceVersion && _outerSeen == outerVersion)
            return;

        (_placeSeen, _outerSeen) = (SceneObject.PlaceVersion, outerVersion);
        Version++;
        var world = SceneObject.World;
        _corners[0] = Place(Low.X, Low.Y);
        _corners[1] = Place(High.X, Low.Y);
        _corners[2] = Place(High.X, High.Y);
        _corners[3] = Place(Low.X, High.Y);

        Vector2 Place(float x, float y)
        {
            var place = Vector3.Transform(new Vector3(x, y, 0), world);
            return new Vector2(place.X, place.Y);
        }
    }
}
