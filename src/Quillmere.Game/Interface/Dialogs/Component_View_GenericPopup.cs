using Quillmere.Engine;

namespace Quillmere.Interface;

/// <summary>A question of which the screen around it takes care.</summary>
public sealed class Component_View_GenericPopup : Component
{
    private Action? _onConfirm;
    private Action? _onCancel;

    public void Init(Action? onConfirm, Action? onCancel) => (_onConfirm, _onCancel) = (onConfirm, onCancel);

    public void OnConfirmClicked() => _onConfirm?.Invoke();

    public void OnCancelClicked() => _onCancel?.Invoke();
}
