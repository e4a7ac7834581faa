using System.Numerics;

namespace Quillmere.Engine.Inputs;

/// <summary>A box to be picked by. Its size also serves as layout data, such as the room for an icon.</summary>
public sealed class BoxArea : Area
{
    public Vector2 Size { get; set; } = Vector2.One;

    /// <summary>Only the oval in the box counts: its corners belong to what looks out from behind.</summary>
    public bool IsRound { get; set; }

    public override Vector2 HalfSize => Size / 2;

    protected override bool Covers(Vector2 point) => Vector2.Abs(2 * point / Size) is var share
        && (IsRound ? share.LengthSquared() <= 1 : share is { X: <= 1, Y: <= 1 });
}
