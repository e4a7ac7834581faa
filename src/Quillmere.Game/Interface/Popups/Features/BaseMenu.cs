namespace Quillmere.Interface;

public enum MenuType { None, MainMenu }

/// <summary>A screen that lies behind the popups of the feature modules; one is open at a time.</summary>
public abstract class BaseMenu : UIElement
{
    public abstract MenuType Type { get; }

    protected IUIController Controller { get; private set; } = null!;

    public void SetManager(IUIController uiController)
    {
        Controller = uiController;
        Register();
    }

    public virtual void Register() => Controller.RegisterMenu(this);

    public abstract void HandleEscape();
}
