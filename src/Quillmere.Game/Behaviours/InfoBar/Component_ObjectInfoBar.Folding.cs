using System.Numerics;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Engine.Motion;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Interface;

namespace Quillmere.Behaviours;

// The player can fold the bar away, and it stays so for the whole run.
public sealed partial class Component_ObjectInfoBar
{
    private const float OpacityOfEmptyBar = 0.88f;
    private const float UsualWidth = 1240;
    private const float LeastForTexts = 560;
    private const float MostForTexts = 720;
    private const float Height = 168;
    private const float WidthOfShopButton = 236;
    private const float WidthOfGuide = 350;

    private static readonly Vector2 _sizeOfEmptyBar = new(680, 84);
    private static readonly Vector2 _sizeBehindButton = new(16, 32);

    // Point to where the bar would fold, or from where it would come.
    public SceneObject ShowHideButton_LeftArrow = null!;
    public SceneObject ShowHideButton_RightArrow = null!;

    private Component_View_UITransition? _transition;
    private Glide? _growing;
    private long _resizedIn = -1;
    private float _widthBefore;
    private float _fittedTo;

    private static bool IsOpen => Game.Instance?.ShowingObjectInfoBar != false;

    private float WidthOfScreen => Stage.Widgets.Root?.Width ?? float.MaxValue;

    /// <summary>Between what stands in the corners.</summary>
    private float Room =>
        WidthOfScreen - 2 * (InLevel_UIEventHandler.Instance.zezaHud is { SceneObject.Active: true } ? WidthOfGuide : WidthOfShopButton);

    public void ShowHideButtonPressed()
    {
        if (Game.Instance is not { } game)
            return;

        game.ShowingObjectInfoBar = !game.ShowingObjectInfoBar;
        UpdateVisibilityOfInfoBarBasedOnCurrentState(playSound: true);
        if (!game.ShowingObjectInfoBar)
            TomeTip.ShowGameTip(GameTipTypeID.Tip_InfoBar);
    }

    public void UpdateVisibilityOfInfoBarBasedOnCurrentState(bool playSound)
    {
        if (IsOpen)
            _transition?.Show(playSound);
        else
            _transition?.HideWithParamsEx(playSound, skipAutoTransDelay: false);
        (ShowHideButton_LeftArrow.Active, ShowHideButton_RightArrow.Active) = (IsOpen, !IsOpen);
        Resize();
    }

    protected override void OnCreate()
    {
        _transition = ObjectInfoPanel.Get<Component_View_UITransition>();
        if (_transition is null)
            ErrorSink.Report("Component_ObjectInfoBar expected to find a Component_View_UITransition, but could not.");
    }

    protected override void OnLateStep()
    {
        if (WidthOfScreen != _fittedTo)
            Resize();
    }

    /// <summary>
    /// Folded, the bar leaves only its button at the edge of the screen. It takes its new size at once and then grows into place, or the
    /// texts would shrink to fit every size that it passes.
    /// </summary>
    private void Resize()
    {
        var bar = Get<Widget>()!;
        if (_resizedIn != Stage.Frame) // one thing is let go and the next selected within a frame
            (_resizedIn, _widthBefore) = (Stage.Frame, bar.Width);

        bar.Opacity = IsOpen && !picture.Active ? OpacityOfEmptyBar : 1;
        bar.Size = !IsOpen ? _sizeBehindButton
            : picture.Active ? new Vector2(WidthWithTools(), Height)
            : _sizeOfEmptyBar;
        _fittedTo = WidthOfScreen;
        var scale = Math.Min(1, Room / bar.Width); // many tools are too wide for a narrow screen
        var before = Math.Clamp(_widthBefore / bar.Width, 0.85f, 1.1f) * scale;
        _growing?.Stop();
        Scale(before);
        if (before != scale)
            _growing = Stage.Motions.Change(SceneObject, before, scale, new Pace(0.12f, Ease.OutQuad) { Unscaled = true }, Scale);
    }

    private float WidthWithTools()
    {
        var others = EndOfPicture + _widthOfTools;
        return Math.Max(UsualWidth, others + Math.Clamp(Room - others, LeastForTexts, MostForTexts));
    }

    private void Scale(float scale) => SceneObject.LocalScale = new Vector3(scale, scale, 1);
}
