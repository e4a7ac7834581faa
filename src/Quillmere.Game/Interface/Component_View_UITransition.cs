/*
 * Opens and closes by setting the object's Active flag, which IsShowing reads back, so the answer
 * changes with the call itself.
 */
using Quillmere.Engine;

namespace Quillmere.Interface;

/// <summary>Opens and closes a panel.</summary>
public sealed partial class Component_View_UITransition : Component
{
    public bool IsShowing => SceneObject.Active;

    [Pending]
    public void Show(bool playOpenPageSound) => SceneObject.Active = true;

    [Pending]
    public void HideWithParamsEx(bool playCloseSound, bool skipAutoTransDelay) => SceneObject.Active = false;
}
