/*
 * Sets the local scale to a weighted mean of both ends; a factor beyond 1 overshoots, so 1.1 from
 * 1 to 2 gives 2.1.
 */
using System.Numerics;

namespace Quillmere.Engine.Motion;

/// <summary>Grows or shrinks its object between two scales.</summary>
public sealed class ScaleTweener : ValueTweener
{
    public Vector3 From { get; set; } = Vector3.One;

    public Vector3 To { get; set; } = Vector3.One;

    public override void SetStartToCurrentValue() => From = SceneObject.LocalScale;

    public override void SetEndToCurrentValue() => To = SceneObject.LocalScale;

    protected override void OnUpdate(float factor, bool isFinished) => SceneObject.LocalScale = From * (1 - factor) + To * factor;
}
