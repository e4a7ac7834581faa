using Quillmere.Engine;

namespace Quillmere.Interface;

/// <summary>Opens the screens of the feature modules.</summary>
[Pending]
public interface IUINavigator
{
    /// <summary>None when there is no such screen.</summary>
    T? OpenPopup<T>(PopupType popupType) where T : Component;
}
