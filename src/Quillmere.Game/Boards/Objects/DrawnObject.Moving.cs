using System.Numerics;
using Quillmere.Engine;
using Quillmere.Flow;

namespace Quillmere.Boards;

// Where the object is on the board, and how it is moved.
public partial class DrawnObject
{
    /// <summary>Shorter ways have no direction.</summary>
    private const float ShortestWay = 1e-5f;

    public float X => m_root?.Position.X ?? 0;

    public float Y => m_root?.Position.Y ?? 0;

    public float Z => m_root?.Position.Z ?? 0;

    public Vector2 Position2D => new(X, Y);

    /// <summary>With what an animation adds.</summary>
    public float DrawnX => X + (m_localPositionAnimTarget?.LocalPosition.X ?? 0);

    public float DrawnY => Y + (m_localPositionAnimTarget?.LocalPosition.Y ?? 0);

    public Vector2 DrawnObjectPosition2D => new(DrawnX, DrawnY);

    public Vector3 DrawnObjectPosition => new(DrawnX, DrawnY, Z);

    public Vector3 PositionTopCenter => new(DrawnX, DrawnY + HalfHeight, Z);

    /// <summary>From the middle of the picture to where the object stands.</summary>
    public Vector3 DrawnPivotOffsetFromCenter => DrawnObjectPosition - DrawnCenter;

    public Vector3 DrawnCenter => Renderer?.Bounds.Centre ?? DrawnObjectPosition;

    public float Width => Renderer?.Bounds.Size.X ?? 0;

    public float Height => Renderer?.Bounds.Size.Y ?? 0;

    public float HalfWidth => Width / 2;

    public float HalfHeight => Height / 2;

    /// <summary>Keeps the depth.</summary>
    public void SetRootPosition(Vector2 pos) => m_root!.Position = new Vector3(Globals.InfinityAndNaNCheck(pos), Z);

    public void SetRootPosition(float x, float y) => SetRootPosition(new Vector2(x, y));

    /// <summary>Keeps the depth all the same.</summary>
    public void SetRootPosition(Vector3 pos) => SetRootPosition(new Vector2(pos.X, pos.Y));

    public void SetRootPosition(float x, float y, float z) => m_root!.Position = Globals.InfinityAndNaNCheck(new Vector3(x, y, z));

    /// <summary>An idle object gets no new depth by itself, so it takes the exact one now.</summary>
    public void RestAt(Vector2 place)
    {
        SetRootPosition(place);
        UpdateZ(forceUpdate: true);
    }

    public void MoveRootPosition(Vector2 movementVector) => m_root!.Position += new Vector3(movementVector, 0);

    public void MoveRootPositionAtSpeedInDirection(Vector2 movementVector, float speed) =>
        MoveRootPosition(DirectionOf(movementVector) * (speed * Stage.Clock.Delta));

    /// <summary>Does not stop at the destination.</summary>
    public void MoveRootTowardAtSpeed(Vector2 destination, float speed) =>
        MoveRootPositionAtSpeedInDirection(destination - Position2D, speed);

    public void MoveRootToward_WithRubberBand(Vector2 destination, float ratioOfDistanceToCoverPerFrame, float maxSpeed)
    {
        var step = (destination - Position2D) * ratioOfDistanceToCoverPerFrame;
        var speed = step.Length() / Stage.Clock.Delta;
        MoveRootPosition(speed > maxSpeed ? step * (maxSpeed / speed) : step);
    }

    /// <summary>An object off the grid that left the board comes back to a random point of it.</summary>
    public void MoveOffGridObjInBoundsIfNeeded()
    {
        var bounds = Board.Instance.m_bounds;
        if (!RequiresCellPlacement && !bounds.Contains(Position2D))
            SetRootPosition(Globals.Random(bounds.Min.X, bounds.Max.X), Globals.Random(bounds.Min.Y, bounds.Max.Y));
    }

    public void SetLocalRootPosition(Vector2 pos) => m_root!.LocalPosition = new Vector3(pos, m_root.LocalPosition.Z);

    public void SetLocalRootPosition(float x, float y) => SetLocalRootPosition(new Vector2(x, y));

    /// <summary>Keeps the depth all the same.</summary>
    public void SetLocalRootPosition(Vector3 pos) => SetLocalRootPosition(new Vector2(pos.X, pos.Y));

    public void SetLocalRootPosition(float x, float y, float z) => m_root!.LocalPosition = new Vector3(x, y, z);

    /// <summary>Moves the root so that the object is drawn there.</summary>
    public void SetDrawnPosition(Vector3 pos)
    {
        var animated = m_localPositionAnimTarget!.LocalPosition;
        m_root!.Position = new Vector3(pos.X - animated.X, pos.Y - animated.Y, Z);
    }

    /// <summary>The pictures of the two touch.</summary>
    public bool Intersects(DrawnObject target)
    {
        return Renderer is { } own && target.Renderer is { } other && Flat(own.Bounds).Intersects(Flat(other.Bounds));

        static Bounds Flat(Bounds box) => new(box.Min with { Z = 0 }, box.Max with { Z = 0 });
    }

    private static Vector2 DirectionOf(Vector2 way) => way.Length() <= ShortestWay ? Vector2.Zero : Vector2.Normalize(way);
}
