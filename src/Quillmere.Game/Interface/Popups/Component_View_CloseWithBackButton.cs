/*
 * Watches the back key late in each step and, when it is pressed, runs the callback and then
 * closes the panel through its transition, or switches the object off if it has none.
 */
using Quillmere.DevTools;
using Quillmere.Engine;
using Quillmere.Flow;

namespace Quillmere.Interface;

/// <summary>Closes a panel with the back key, and with nothing else.</summary>
public sealed class Component_View_CloseWithBackButton : Component
{
    public Action? HideCallback;

    private Component_View_UITransition? _transition;

    protected override void OnEnable() => _transition = Get<Component_View_UITransition>();

    protected override void OnLateStep()
    {
        if (!Game.AndroidBackButtonOrESCPressed)
            return;

        // Takes back a simulated press, which would otherwise stay set.
        ConsoleCommands.TEST_SimulateAndroidBackButtonPress = false;
        HideCallback?.Invoke();
        if (_transition.IsAlive())
            _transition.Hide();
        else
            SceneObject.Active = false;
    }
}
