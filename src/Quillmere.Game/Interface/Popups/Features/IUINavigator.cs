using Quillmere.Engine;

namespace Quillmere.Interface;

/// <summary>Opens and closes the screens of the feature modules.</summary>
public interface IUINavigator
{
    /// <summary>None, and no change, when there is no such menu.</summary>
    BaseMenu? GotoMenu(MenuType menuType);

    void GotoMenu(BaseMenu menu);

    /// <summary>Shows it in place of the popup on top, which comes back afterwards.</summary>
    void OpenPopup(PopupType popupType);

    /// <summary>None when there is no such screen, or it is of another class.</summary>
    T? OpenPopup<T>(PopupType popupType) where T : Component;

    /// <summary>None before it was opened for the first time, unless the scene brings it.</summary>
    T? GetPopup<T>(PopupType popupType) where T : Component;

    bool IsPopupOpen(PopupType popupType);

    bool IsAnyPopupOpen();

    void ClosePopup(PopupType popupType);

    /// <summary>Closes what can be seen: a popup under another stays open.</summary>
    void CloseAllPopup();

    void CheckAndClosePopup(PopupType popupType);
}
