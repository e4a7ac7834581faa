namespace Quillmere.Interface;

/// <summary>What the service locator knows the owner of the feature screens by.</summary>
public interface IUIController : IUINavigator
{
    BasePopup? TopPopup { get; }

    void RegisterPopup(BasePopup popup);

    void RegisterMenu(BaseMenu menu);
}
