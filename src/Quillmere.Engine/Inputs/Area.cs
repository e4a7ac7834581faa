using System.Numerics;

namespace Quillmere.Engine.Inputs;

/// <summary>A shape in the picture plane by which <see cref="Picking"/> finds an object. Nothing ever collides with it.</summary>
public abstract class Area : Component
{
    private Matrix3x2 _toLocal;
    private int _placeVersion = -1;
    private bool _flat;

    /// <summary>The middle of the shape in the object's own space.</summary>
    public Vector2 Centre { get; set; }

    /// <summary>Half the width and height of the shape, before scale and angle.</summary>
    public abstract Vector2 HalfSize { get; }

    /// <summary>The box around the shape in the world; known even while the object is inactive.</summary>
    public Bounds Bounds
    {
        get
        {
            var world = SceneObject.World;
            var centre = SceneObject.ToWorld(new Vector3(Centre, 0));
            var half = HalfSize;
            return Bounds.Around(centre, 2 * new Vector3(
                MathF.Abs(half.X * world.M11) + MathF.Abs(half.Y * world.M21),
                MathF.Abs(half.X * world.M12) + MathF.Abs(half.Y * world.M22),
                0));
        }
    }

    /// <summary>The depth by which the nearest area is found.</summary>
    internal float Depth { get; private set; }

    public bool Contains(Vector2 worldPoint)
    {
        UpdatePlace();
        return !_flat && Covers(Vector2.Transform(worldPoint, _toLocal) - Centre);
    }

    /// <summary>How far a point lies from the middle: 0 there, 1 at the edge.</summary>
    public float Eccentricity(Vector2 worldPoint)
    {
        UpdatePlace();
        return _flat ? float.PositiveInfinity : ((Vector2.Transform(worldPoint, _toLocal) - Centre) / HalfSize).Length();
    }

    protected override void OnEnable() => Stage.Picking.Add(this);

    protected override void OnDisable() => Stage.Picking.Remove(this);

    /// <summary>Whether a point, seen from the centre in the object's own space, lies in the shape.</summary>
    protected abstract bool Covers(Vector2 point);

    private void UpdatePlace()
    {
        if (_placeVersion != SceneObject.PlaceVersion)
        {
            var world = SceneObject.World;
            _placeVersion = SceneObject.PlaceVersion;
            _flat = !Matrix3x2.Invert(new Matrix3x2(world.M11, world.M12, world.M21, world.M22, world.M41, world.M42), out _toLocal);
            Depth = world.M43;
        }
    }
}
