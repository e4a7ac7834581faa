/*
 * Sets the target's size to a blend of From and To by the factor it is handed.
 */
using System.Numerics;
using Quillmere.Engine.Motion;

namespace Quillmere.Engine.Widgets;

/// <summary>Changes the size of the widget on its object.</summary>
public sealed class SizeTweener : ValueTweener
{
    public Widget target = null!;

    public Vector2 From { get; set; }

    public Vector2 To { get; set; }

    public override void SetStartToCurrentValue() => From = target.Size;

    public override void SetEndToCurrentValue() => To = target.Size;

    /// <summary>
    /// From 100 to 200, factor 0.25 gives 125; a factor above 1 goes past To.
    /// </summary>
    protected override void OnUpdate(float factor, bool isFinished) => target.Size = From * (1 - factor) + To * factor;
}
