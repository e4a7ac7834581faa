using System.Numerics;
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
    private const float WidthForTexts = 560;
    private const float Height = 168;

    private static readonly Vector2 _sizeOfEmptyBar = new(680, 84);
    private static readonly Vector2 _sizeBehindButton = new(16, 32);

    // Point to where the bar would fold, or from where it would come.
    public SceneObject ShowHideButton_LeftArrow = null!;
    public SceneObject ShowHideButton_RightArrow = null!;

    private Component_View_UITransition? _transition;
    private Glide? _growing;
    private long _resizedIn = -1;
    private float _widthBefore;

    private static bool IsOpen => Game.Instance?.ShowingObjectInfoBar != false;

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
            GuiManager.ErrorMessage("Component_ObjectInfoBar expected to find a Component_View_UITransition, but could not.");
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
            : picture.Active ? new Vector2(Math.Max(UsualWidth, EndOfPicture + WidthForTexts + _widthOfTools), Height)
            : _sizeOfEmptyBar;
        var scale = Math.Clamp(_widthBefore / bar.Width, 0.85f, 1.1f);
        _growing?.Stop();
        Scale(scale);
        if (scale != 1)
            _growing = Stage.Motions.Change(SceneObject, scale, 1, new Pace(0.12f, Ease.OutQuad) { Unscaled = true }, Scale);
    }

    private void Scale(float scale) => SceneObject.LocalScale = new Vector3(scale, scale, 1);
}
