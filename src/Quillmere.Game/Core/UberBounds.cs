/*
 * Keeps a rectangle as four edges and derives its centre, size and hit tests from them at each
 * read, so a changed edge shows at once.
 */
using System.Numerics;
using Quillmere.Engine;

namespace Quillmere.Core;

/// <summary>A rectangle in the picture plane; up is positive.</summary>
public sealed class UberBounds
{
    public float Left;
    public float Right;
    public float Top;
    public float Bottom;

    public UberBounds() { }

    public UberBounds(float left, float right, float bottom, float top) =>
        (Left, Right, Bottom, Top) = (left, right, bottom, top);

    public float X => Left + HalfWidth;

    public float Y => Bottom + HalfHeight;

    public float Width => Right - Left;

    public float Height => Top - Bottom;

    public float HalfWidth => Width * 0.5f;

    public float HalfHeight => Height * 0.5f;

    public void CenterOn(float x, float y)
    {
        // The halves are read before the edges change, as they derive from them: edges 0 and 4
        // centred on 10 become 8 and 12.
        var (halfWidth, halfHeight) = (HalfWidth, HalfHeight);
        (Left, Right, Bottom, Top) = (x - halfWidth, x + halfWidth, y - halfHeight, y + halfHeight);
    }

    public bool ContainsX(float x) => Left <= x && x <= Right;

    public bool ContainsY(float y) => Bottom <= y && y <= Top;

    /// <summary>
    /// Depth is ignored, and a point on an edge counts as inside.
    /// </summary>
    public bool Contains(Vector3 position) => ContainsX(position.X) && ContainsY(position.Y);

    public bool Contains(SceneObject sceneObject) => Contains(sceneObject.Position);
}
