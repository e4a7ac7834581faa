/*
 * Picks by a circle round the point's origin; a point right on the rim counts.
 */
using System.Numerics;

namespace Quillmere.Engine.Inputs;

public sealed class CircleArea : Area
{
    public float Radius { get; set; } = 0.5f;

    public override Vector2 HalfSize => new(Radius);

    protected override bool Covers(Vector2 point) => point.LengthSquared() <= Radius * Radius;
}
