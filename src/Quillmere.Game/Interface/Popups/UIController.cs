using Quillmere.Core;
using Quillmere.Engine;

namespace Quillmere.Interface;

/// <summary>Opens and closes the popups of features.</summary>
public sealed partial class UIController : Singleton<UIController>
{
    [Pending]
    public void OpenPopup(PopupType type) { }
}
