using System.Numerics;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Motion;
using Quillmere.Engine.Widgets;

namespace Quillmere.Progress;

/// <summary>A reward with a wheel of two faces below it: once, and twice.</summary>
public sealed class Component_View_LiveEvent_RewardDisc_Slot : Component_View_LiveEvent_RewardDisc
{
    // In turns of the wheel.
    private const float PlainFace = 0.5f;
    private const float TurnsOfASpin = 5;

    /// <summary>Of the way; from there on the wheel is slow enough to be read.</summary>
    private const float SharpFrom = 0.8f;

    public SceneObject FrameGlow = null!;

    // Behind a window one face high. Each shows the doubled face, the plain one, and the doubled one again to close the circle.
    public Image BlurredNumbers = null!;
    public Image UnblurredImage = null!;

    protected override void OnCreate()
    {
        FrameGlow.Active = false;
        Show(PlainFace, isSharp: true);
    }

    /// <param name="value">Whole numbers show the doubled face, halves the plain one.</param>
    public void SetWheel(float value)
    {
        var place = Vector3.UnitY * (1 - 2 * (value - MathF.Floor(value))) * UnblurredImage.Height / 3;
        BlurredNumbers.SceneObject.LocalPosition = UnblurredImage.SceneObject.LocalPosition = place;
    }

    /// <param name="targetNumber">True stops at the plain face.</param>
    /// <param name="onSpinComplete">Called when the wheel stands.</param>
    /// <param name="slotIndex">The wheels stop one after the other.</param>
    public void SpinTheWheel(bool targetNumber, Action onSpinComplete, int slotIndex)
    {
        FrameGlow.Active = false;
        var stop = targetNumber ? TurnsOfASpin + PlainFace : TurnsOfASpin;
        var pace = new Pace(1.2f + 0.2f * slotIndex + Chance.Current.Range(0, 0.1f), Ease.OutBack);
        Stage.Motions.Change(SceneObject, 0, 1, pace, value => Show(stop * value, value >= SharpFrom)).Finished = () =>
        {
            FrameGlow.Active = !targetNumber;
            if (!targetNumber)
                AudioManager.Instance.Play(AudioManager.Instance.SFX_Moon_GaugeUp);
            onSpinComplete();
        };
    }

    private void Show(float value, bool isSharp)
    {
        SetWheel(value);
        (UnblurredImage.SceneObject.Active, BlurredNumbers.SceneObject.Active) = (isSharp, !isSharp);
    }
}
