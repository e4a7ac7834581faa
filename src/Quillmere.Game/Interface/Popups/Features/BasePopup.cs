using Quillmere.Core;
using Quillmere.Engine.Inputs;
using Quillmere.Flow;

namespace Quillmere.Interface;

/// <summary>A screen of a feature module. What lies behind it stands still, and the back key closes it.</summary>
public abstract class BasePopup : UIElement
{
    private Action<BasePopup>? _closeCallback;

    /// <summary>Also while another popup hides it.</summary>
    public virtual bool IsOpen { get; private set; }

    public abstract PopupType Type { get; }

    protected IUIController Controller { get; private set; } = null!;

    /// <summary>An offer that doesn't come again stays when the back key closes a dialog over it.</summary>
    protected virtual bool ComesOnce => false;

    public void SetManager(IUIController uiController, Action<BasePopup>? closeCallback)
    {
        (Controller, _closeCallback) = (uiController, closeCallback);
        Register();
    }

    public virtual void Register() => Controller.RegisterPopup(this);

    public override void Open()
    {
        base.Open();
        IsOpen = true;
        EventManager.Broadcast(EventType.OnOpenScreen, Type);
    }

    public override void Close()
    {
        base.Close();
        IsOpen = false;
        _closeCallback?.Invoke(this);
        EventManager.Broadcast(EventType.OnCloseScreen, Type);
    }

    public virtual void HandleEscape() => Controller.ClosePopup(Type);

    protected override void OnEnable() => Component_View_IsModal.Hold(this);

    protected override void OnStep()
    {
        if (!Stage.Input.WasPressed(Key.Back) || (ComesOnce && PopupManager.GetFirstDialogs() is not null))
            return;

        AndroidBackPathItem.StayHere();
        Close();
    }

    protected override void OnDisable() => Component_View_IsModal.Release(this);
}
