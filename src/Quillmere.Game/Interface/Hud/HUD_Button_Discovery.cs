/*
 * Opens the menu for the first entry of the list of new discoveries, and tells
 * HUDButtonSpotManager whether there is any.
 */
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Levels;

namespace Quillmere.Interface;

/// <summary>Leads to the kinds of things that the player has just discovered, one after the other.</summary>
public sealed class HUD_Button_Discovery : Component
{
    /// <summary>
    /// Null outside a level or home, or while no event handler exists, so callers must allow for
    /// that.
    /// </summary>
    public static HUD_Button_Discovery? Instance =>
        Game.InLevelOrHome && InLevel_UIEventHandler.Exists ? InLevel_UIEventHandler.Instance.DiscoveryHudButton : null;

    public bool WantsToShow =>
        Game.Instance?.CurrentLevel is { m_state: LevelStateID.Playing } && Menu_ItemsDiscovered.NewDiscoveryList.Count > 0;

    public bool IsShowing => SceneObject.Active;

    public void Pressed()
    {
        // Only looks at the first entry and doesn't remove it here. With an empty list the press
        // just hides the button.
        if (Menu_ItemsDiscovered.NewDiscoveryList is [var first, ..])
            PopupManager.Show(new DiscoveryMenuDefinition(first, DiscoveryMenuTypeID.Discovery), PopupAdditionMode.STACK);
        else
            SceneObject.Active = false;
    }
}
