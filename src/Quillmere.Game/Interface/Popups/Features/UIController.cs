/*
 * Collects the menus and popups below it when it is created, and makes further popups from
 * templates when they are first asked for. OpenPopup hides the popup on top and puts the new one
 * on _openPopups; closing comes back through OnPopupClosed, which takes it off and shows the one
 * beneath. So a popup must pass through Adopt, or the stack does not learn that it closed. When
 * the gem shop opens or closes, OnLateStep hides or shows the top one.
 */
using System.Linq;
using Quillmere.Core.Locators;
using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Engine.Content;

namespace Quillmere.Interface;

/// <summary>Owns the screens of the feature modules in a scene. Open popups form a stack, of which only the top is seen.</summary>
public sealed class UIController : UIElement, IUIController
{
    /// <summary>Popups that are made on their first use go into it.</summary>
    public SceneObject _popupsContainer = null!;

    private readonly Dictionary<PopupType, BasePopup> _popups = [];
    private readonly Dictionary<MenuType, BaseMenu> _menus = [];
    private readonly List<BasePopup> _openPopups = [];
    private PopupRepository _repository = null!;
    private BaseMenu? _currentMenu;
    private bool _isGemShopOpen;

    /// <summary>That of the present scene.</summary>
    public static IUIController? Current => (ServiceLocator.Resolve<IUIController>() as UIController).OrNone();

    public BasePopup? TopPopup => _openPopups is [.., var top] ? top : null;

    /// <summary>
    /// Add throws on a second popup of the same type, so a type can stand for one screen only.
    /// </summary>
    public void RegisterPopup(BasePopup popup) => _popups.Add(popup.Type, popup);

    public void RegisterMenu(BaseMenu menu) => _menus.Add(menu.Type, menu);

    public override void Open()
    {
        base.Open();
        GotoMenu(MenuType.MainMenu);
    }

    public BaseMenu? GotoMenu(MenuType menuType)
    {
        if (_menus.TryGetValue(menuType, out var menu))
            GotoMenu(menu);
        return menu;
    }

    public void GotoMenu(BaseMenu menu)
    {
        // Closes the old menu first, even when it is the same one, which is then opened again.
        _currentMenu?.Close();
        _currentMenu = menu;
        menu.Open();
    }

    public void OpenPopup(PopupType popupType)
    {
        var popup = _popups.GetValueOrDefault(popupType);
        var template = popup is null ? _repository.GetPopup(popupType) : null;
        // Decided before the top popup is hidden, so a type without a template leaves the view as
        // it was.
        if (popup is null && template is null)
            return;

        TopPopup?.SceneObject.Active = false;
        popup ??= Create(template!);
        // An open popup keeps its place on the stack and is not opened twice; if it was the top,
        // the step above has just hidden it.
        if (popup.IsOpen)
        {
            popup.SceneObject.Active = true;
            return;
        }

        popup.SceneObject.SiblingIndex = popup.SceneObject.Parent!.Children.Count - 1;
        popup.Open();
        // If it closed itself, OnPopupClosed has already shown the former top again, and adding it
        // would leave a closed popup on the stack.
        if (popup.IsOpen) // it may have found that it has nothing to show
            _openPopups.Add(popup);
    }

    public T? OpenPopup<T>(PopupType popupType) where T : Component
    {
        OpenPopup(popupType);
        return GetPopup<T>(popupType);
    }

    public T? GetPopup<T>(PopupType popupType) where T : Component => _popups.GetValueOrDefault(popupType) as T;

    public bool IsPopupOpen(PopupType popupType) => _popups.GetValueOrDefault(popupType) is { IsOpen: true };

    public bool IsAnyPopupOpen() => TopPopup is not null;

    public void ClosePopup(PopupType popupType) => _popups.GetValueOrDefault(popupType)?.Close();

    public void CheckAndClosePopup(PopupType popupType)
    {
        if (IsPopupOpen(popupType))
            ClosePopup(popupType);
    }

    public void CloseAllPopup()
    {
        // The list is taken before anything closes: with A under B, closing B shows A, which must
        // not be caught by the same sweep.
        foreach (var popup in _popups.Values.Where(static popup => popup.IsActive).ToList())
            ClosePopup(popup.Type);
    }

    public void ManagerEscapeButton()
    {
        if (TopPopup is { } top)
            top.HandleEscape();
        else
            _currentMenu?.HandleEscape();
    }

    internal void Adopt(BasePopup popup) => popup.SetManager(this, OnPopupClosed);

    protected override void OnCreate()
    {
        _repository = Stage.Content.Asset<PopupRepository>(nameof(PopupRepository)) ?? new PopupRepository();
        foreach (var menu in SceneObject.GetAllBelow<BaseMenu>(includeInactive: true))
            menu.SetManager(this);
        foreach (var popup in SceneObject.GetAllBelow<BasePopup>(includeInactive: true))
            Adopt(popup);
        // Comes last, so that whoever resolves the controller finds the screens of the scene
        // registered.
        ServiceLocator.Register<IUIController>(this);
    }

    /// <summary>A popup that lacks gems leads to their shop. That lies below the popups, so they make way until it is closed.</summary>
    protected override void OnLateStep()
    {
        // Acts only when the shop has opened or closed since the last step, and leaves the popups
        // alone in between.
        if (_isGemShopOpen == Component_View_PremiumCurrencyMenu.IsShowing)
            return;

        _isGemShopOpen = !_isGemShopOpen;
        TopPopup?.SceneObject.Active = !_isGemShopOpen;
    }

    private BasePopup Create(Template template)
    {
        // The template must carry a BasePopup on its top object.
        var popup = template.Create(_popupsContainer).Get<BasePopup>()!;
        Adopt(popup);
        return popup;
    }

    private void OnPopupClosed(BasePopup popup)
    {
        _openPopups.Remove(popup);
        TopPopup?.SceneObject.Active = true;
    }
}
