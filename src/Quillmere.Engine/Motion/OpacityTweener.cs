/*
 * Blends the renderer's opacity linearly between two values by the factor that the base class has
 * already eased.
 */
using Quillmere.Engine.Drawing;

namespace Quillmere.Engine.Motion;

/// <summary>Fades what its object shows, and with a widget everything below it.</summary>
public sealed class OpacityTweener : ValueTweener
{
    public float From { get; set; } = 1;

    public float To { get; set; } = 1;

    /// <summary>
    /// A renderer once found is kept; while there is none, each use looks again and the tweener
    /// changes nothing.
    /// </summary>
    private Renderer? Renderer => field ??= Get<Renderer>();

    public override void SetStartToCurrentValue() => From = Renderer?.Opacity ?? From;

    public override void SetEndToCurrentValue() => To = Renderer?.Opacity ?? To;

    protected override void OnUpdate(float factor, bool isFinished)
    {
        if (Renderer is { } renderer)
            renderer.Opacity = From * (1 - factor) + To * factor;
    }
}
