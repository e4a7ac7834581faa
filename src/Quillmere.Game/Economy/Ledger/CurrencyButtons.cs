/*
 * Opens the popup that belongs to a currency's bar; the handlers keep no state and leave the
 * balances alone.
 */
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Interface;

namespace Quillmere.Economy;

// A tap on a bar tells more about what it counts.

public sealed class Component_View_Button_Coins : Component
{
    public void Event_ButtonPressed() => PopupManager.Show("ModalCoins", PopupAdditionMode.STACK);
}

public sealed class Component_View_Button_Stones : Component
{
    public void Event_ButtonPressed() => PopupManager.Show("ModalStone", PopupAdditionMode.STACK);
}

public sealed class Component_View_Button_Energy : Component
{
    /// <summary>
    /// Chosen at the moment of the press, since energy has a popup of its own in the world.
    /// </summary>
    public void Event_ButtonPressed() => PopupManager.Show(Game.InWorld ? "ModalEnergyWorldMap" : "ModalEnergy", PopupAdditionMode.STACK);
}
