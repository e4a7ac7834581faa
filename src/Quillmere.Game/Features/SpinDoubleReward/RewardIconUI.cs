/*
 * Shows one prize in either of two states: plain with a count of one, or highlighted and enlarged
 * with a count of two. Both go through Show, which sets highlight, label, colour and scale
 * together, so that nothing of the former state is left. Initialize starts the cell plain.
 */
using System.Numerics;
using Quillmere.Engine;
using Quillmere.Engine.Content;
using Quillmere.Engine.Motion;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Features.SpinDoubleReward;

/// <summary>One prize on the tray, once or doubled.</summary>
public sealed class RewardIconUI : Component
{
    public Component_View_DrawnObjectIcon rewardIcon = null!;
    public SceneObject highlight = null!;
    public Label countLabel = null!;
    public Colour deselectColor = Colour.White;
    public Colour selectColor = Colour.White;
    public Template sparks = null!;
    public float largeScale = 1.15f;
    public float tweenDuration = 0.3f;

    public void Initialize(string rewardId)
    {
        Deselect();
        rewardIcon.Show(rewardId);
    }

    public void Deselect() => Show(count: 1, deselectColor, scale: 1, seconds: 0);

    public void Selected()
    {
        Show(count: 2, selectColor, largeScale, tweenDuration);
        Globals.CreateParticlesOverUI(sparks.Name, countLabel, SceneObject);
    }

    private void Show(int count, Colour colour, float scale, float seconds)
    {
        highlight.Active = count > 1;
        (countLabel.Text, countLabel.TextColour) = ($"{Digits.Of(count)} x", colour);
        // The tween starts from scale one whatever the present size, so a cell that is selected
        // again springs up anew.
        var tween = ValueTweener.Begin<ScaleTweener>(SceneObject, seconds);
        (tween.From, tween.To, tween.Ease) = (Vector3.One, new Vector3(scale, scale, 1), Ease.OutBack);
    }
}
