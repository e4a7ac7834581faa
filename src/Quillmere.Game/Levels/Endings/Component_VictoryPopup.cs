/*
 * Plays a banner and takes it away again. Show picks the clip and locks input; OnHeaderAnimOver
 * then either hides the banner or opens the panel below it, and only OnBulletsAnimOver lets the
 * main action close it. Both ways out go through Hide, which runs the caller's action.
 */
using Quillmere.Devices;
using Quillmere.Engine;
using Quillmere.Engine.Timelines;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;

namespace Quillmere.Levels;

/// <summary>A banner for a great moment. By itself it passes; with something to read below it, it waits for a tap.</summary>
public sealed class Component_VictoryPopup : Component
{
    public Label title = null!;
    public Label description = null!;
    public SceneObject bulletPanel = null!;

    /// <summary>Has the clips "Play" and "Play_Bulletted".</summary>
    public Timeline animator = null!;

    private Action? _onPopupHidden;

    public bool inputEnabled { get; private set; }

    public bool showBulletPoints { get; private set; }

    public void Show(string titleText, string? descriptionText = null, Action? onPopupHidden = null)
    {
        // Stays raised for as long as the banner is up; Hide lowers it.
        NativeRefral.openedOtherToptips = true;
        bulletPanel.Active = false;
        (showBulletPoints, inputEnabled, _onPopupHidden) = (!string.IsNullOrEmpty(descriptionText), false, onPopupHidden);
        SceneObject.Active = true;
        animator.Play(showBulletPoints ? "Play_Bulletted" : "Play");
        (title.Text, description.Text) = (titleText, descriptionText ?? "");
    }

    public void Hide()
    {
        NativeRefral.openedOtherToptips = false;
        animator.Stop();
        SceneObject.Active = false;
        // Comes last, when the banner is already off, so the action may call Show on this same
        // popup.
        _onPopupHidden?.Invoke();
    }

    public void OnHeaderAnimOver()
    {
        if (showBulletPoints)
            bulletPanel.Active = true;
        else
            Hide();
    }

    public void OnBulletsAnimOver() => inputEnabled = true;

    protected override void OnStep()
    {
        if (inputEnabled && InputManager.InputJustPressed(KeyInputID.MainAction))
            Hide();
    }
}
