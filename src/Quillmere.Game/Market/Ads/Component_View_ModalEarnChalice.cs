using Quillmere.Engine;
using Quillmere.Interface;

namespace Quillmere.Market.Ads;

/// <summary>Asks whether the player would watch a video for energy, and thanks for it afterwards.</summary>
public sealed class Component_View_ModalEarnChalice : Component, IModalDialog
{
    private Action? _confirmCallback;

    public void InitFromDefinition(ModalDialogDefinition def) => _confirmCallback = def.ConfirmCallback;

    public void Confirm()
    {
        Cancel();
        _confirmCallback?.Invoke();
    }

    public void Cancel() => Get<Component_View_UITransition>()?.Hide();
}
