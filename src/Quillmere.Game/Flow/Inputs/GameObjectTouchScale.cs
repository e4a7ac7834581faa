/*
 * Swells an object above the scale it had on creation, and brings it back once the calls stop.
 * Pressed or Hovered must come again in each frame, since each call grows it one step and restarts
 * the frame count by which OnStep decides to shrink. At the original scale the component switches
 * itself off, and IncreaseScale wakes it.
 */
using System.Numerics;
using Quillmere.Engine;

namespace Quillmere.Flow;

/// <summary>Lets its object grow while it is told of a finger or the mouse in every frame, and shrink back afterwards.</summary>
public sealed class GameObjectTouchScale : Component
{
    private const float ScalePerSecond = 2;
    private const int FramesToHold = 3;

    public float maxScaleAddPressed = 0.35f;
    public float maxScaleAddHovered = 0.16f;

    private Vector3 _originalScale;
    private int _framesWithNoIncrease;

    private Vector3 Growth => new(ScalePerSecond * Stage.Clock.Delta);

    protected override void OnCreate() => _originalScale = SceneObject.LocalScale;

    protected override void OnStep()
    {
        // With 3 frames to hold, the fourth step in a row without a call is the first to shrink.
        if (++_framesWithNoIncrease > FramesToHold)
            DecreaseScale();
    }

    public void Pressed() => IncreaseScale(maxScaleAddPressed);

    public void Hovered() => IncreaseScale(maxScaleAddHovered);

    public void IncreaseScale(float maxScaleIncrease)
    {
        // The cap bites at once: from an original scale of 1, an object pressed to 1.35 and now
        // only hovered drops to 1.16.
        SceneObject.LocalScale = Vector3.Min(SceneObject.LocalScale + Growth, _originalScale + new Vector3(maxScaleIncrease));
        _framesWithNoIncrease = 0;
        Enabled = true;
    }

    public void DecreaseScale()
    {
        SceneObject.LocalScale = Vector3.Max(SceneObject.LocalScale - Growth, _originalScale);
        // Max hands back the original components themselves, so exact equality is reached in spite
        // of rounding.
        if (SceneObject.LocalScale == _originalScale)
            Enabled = false;
    }
}
