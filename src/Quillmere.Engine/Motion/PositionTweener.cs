/*
 * Writes a weighted mean of both ends to the local position; the base class supplies the eased
 * factor, so 0.25 from 0 to 8 gives 2.
 */
using System.Numerics;

namespace Quillmere.Engine.Motion;

/// <summary>Moves its object between two local positions.</summary>
public sealed class PositionTweener : ValueTweener
{
    public Vector3 From { get; set; }

    public Vector3 To { get; set; }

    public override void SetStartToCurrentValue() => From = SceneObject.LocalPosition;

    public override void SetEndToCurrentValue() => To = SceneObject.LocalPosition;

    protected override void OnUpdate(float factor, bool isFinished) => SceneObject.LocalPosition = From * (1 - factor) + To * factor;
}
