using System.Numerics;

namespace Quillmere.Engine.Inputs;

/// <summary>A box to be picked by. Its size also serves as layout data, such as the room for an icon.</summary>
public sealed class BoxArea : Area
{
    public Vector2 Size { get; set; } = Vector2.One;

    public override Vector2 HalfSize => Size / 2;

    protected override bool Covers(Vector2 point) => MathF.Abs(point.X) * 2 <= Size.X && MathF.Abs(point.Y) * 2 <= Size.Y;
}
