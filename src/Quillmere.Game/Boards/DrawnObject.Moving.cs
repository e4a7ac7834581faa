using System.Numerics;
using Quillmere.Engine;

namespace Quillmere.Boards;

// Where the object is, where it is drawn, and how both are changed.
public partial class DrawnObject
{
    /// <summary>Where the object was drawn at the end of the last frame.</summary>
    public Vector3 LastPosition { get; set; }

    /// <summary>Computes the depth anew in every frame.</summary>
    public bool ForceUpdateZ { get; set; }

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
    [Pending]
    public void SetRootPosition(Vector2 pos) { }

    public void SetRootPosition(float x, float y) => SetRootPosition(new Vector2(x, y));

    /// <summary>Keeps the depth all the same.</summary>
    public void SetRootPosition(Vector3 pos) => SetRootPosition(new Vector2(pos.X, pos.Y));

    [Pending]
    public void SetRootPosition(float x, float y, float z) { }

    [Pending]
    public void MoveRootPosition(Vector2 movementVector) { }

    [Pending]
    public void MoveRootPositionAtSpeedInDirection(Vector2 movementVector, float speed) { }

    /// <summary>Does not stop at the destination.</summary>
    [Pending]
    public void MoveRootTowardAtSpeed(Vector2 destination, float speed) { }

    [Pending]
    public void MoveRootToward_WithRubberBand(Vector2 destination, float ratioOfDistanceToCoverPerFrame, float maxSpeed) { }

    /// <summary>An object off the grid that left the board comes back to a random point of it.</summary>
    [Pending]
    public void MoveOffGridObjInBoundsIfNeeded() { }

    [Pending]
    public void SetLocalRootPosition(Vector2 pos) { }

    public void SetLocalRootPosition(float x, float y) => SetLocalRootPosition(new Vector2(x, y));

    /// <summary>Keeps the depth all the same.</summary>
    public void SetLocalRootPosition(Vector3 pos) => SetLocalRootPosition(new Vector2(pos.X, pos.Y));

    [Pending]
    public void SetLocalRootPosition(float x, float y, float z) { }

    /// <summary>Moves the root so that the object is drawn there.</summary>
    [Pending]
    public void SetDrawnPosition(Vector3 pos) { }

    [Pending]
    public void RestoreLocalPositionScaleRotation() { }

    [Pending]
    public void RestoreLocalRotation() { }

    [Pending]
    public void RestoreLocalScale() { }

    [Pending]
    public void ScaleRestingScale(float scaleAmount) { }

    [Pending]
    public void SetLocalScaleToXOnLargestSide(float largestSideTargetSize) { }

    /// <summary>The pictures of the two touch.</summary>
    [Pending]
    public bool Intersects(DrawnObject target) => false;

    /// <summary>Gives the object the depth of its place: what stands lower is nearer.</summary>
    [Pending]
    public void UpdateZ(bool forceUpdate) { }

    [Pending]
    public float GetProperZDepth() => 0;

    /// <summary>A tween of the root has ended.</summary>
    [Pending]
    public void Tween_MoveTo_Root_OnCompleteCallback() { }
}
