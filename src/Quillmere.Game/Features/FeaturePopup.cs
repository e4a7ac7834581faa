using Quillmere.Interface;

namespace Quillmere.Features;

/// <summary>A popup whose template can name <see cref="Dismiss"/> for its buttons.</summary>
public abstract class FeaturePopup : BasePopup
{
    /// <summary>Opens a popup on top of the others; none in a scene that has no place for popups.</summary>
    public static T? Show<T>(PopupType type) where T : BasePopup => UIController.Current?.OpenPopup<T>(type);

    public void Dismiss() => Controller.ClosePopup(Type);
}
