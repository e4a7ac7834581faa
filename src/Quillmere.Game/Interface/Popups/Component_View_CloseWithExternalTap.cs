using Quillmere.Engine;
using Quillmere.Flow;

namespace Quillmere.Interface;

/// <summary>
/// Closes a dialog with a tap outside of it or with the back key. Dialogs that must not close so say it in their record, a
/// <see cref="ModalDialogDefinition"/>.
/// </summary>
public sealed class Component_View_CloseWithExternalTap : Component
{
    public Action? Event_ToCallWhenHideIsActivated;

    private Component_View_UITransition? _transition;
    private bool _justCreated = true;

    public void Hide()
    {
        Event_ToCallWhenHideIsActivated?.Invoke();
        if (_transition.IsAlive())
            _transition.Hide();
        else
            SceneObject.Active = false;
    }

    protected override void OnEnable()
    {
        Game.NumAndroidBackButtonHandlersShowing++;
        _justCreated = true;
        _transition = Get<Component_View_UITransition>();
    }

    protected override void OnStep()
    {
        if (_justCreated)
            _justCreated = false; // the tap that opened the dialog must not close it, nor its second half
        else if (Game.AndroidBackButtonOrESCPressed
            || (InputManager.InputJustPressed(KeyInputID.MainAction) && !Stage.Widgets.Pointer.IsSecondTap
                && IsOutside(InputManager.View_TouchedObject)))
            Hide();
    }

    protected override void OnDisable() =>
        Game.NumAndroidBackButtonHandlersShowing = Math.Max(0, Game.NumAndroidBackButtonHandlersShowing - 1);

    private bool IsOutside(SceneObject? touched)
    {
        if (touched is not null && (touched.Has<Component_View_IsModal>() || touched.Parent?.Has<Component_View_IsModal>() == true))
            return false;

        for (var above = touched; above is not null; above = above.Parent)
            if (above == SceneObject)
                return false;
        return Get<Component_View_IsModal>() is not { _isNotForceClose: true };
    }
}
