/*
 * Keeps the callback given to Show until okay is pressed, then runs it and hides.
 */
using Quillmere.Engine;

namespace Quillmere.Interface;

/// <summary>Says that there is no film to watch.</summary>
public sealed class Component_View_VideoFailed : Component
{
    public Component_View_UITransition transition = null!;

    private Action? _callback;

    public void Show(Action? callback) => _callback = callback;

    public void OnOkay()
    {
        var callback = _callback;
        // Cleared first, so a second press runs nothing, and a callback set during the call is
        // kept.
        _callback = null;
        callback?.Invoke();
        transition.Hide();
    }
}
