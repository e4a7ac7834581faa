using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Interface;

namespace Quillmere.Economy;

/// <summary>The panels that the world map and the levels each have of their own; none while the player is in neither.</summary>
internal static class OfferHud
{
    public static WorldMap_UIEventHandler? Map => Game.InWorld && WorldMap_UIEventHandler.Exists ? WorldMap_UIEventHandler.Instance : null;

    public static InLevel_UIEventHandler? Level => Game.InWorld ? null : Shelf.Hud;

    public static Modal_CRMOffer? ServerOffer => Map?.ModalCRMOffer ?? Level?.ModalCRMOffer;

    public static Modal_TimedBundle? Bundle => Map?.ModalTimedBundle ?? Level?.ModalTimedBundle;

    public static Component_View_UberShop? OpenShop => Level?.UberShop is { SceneObject.Active: true } shop ? shop : null;

    /// <summary>What a menu of cards needs; none, after a report, when a part is missing.</summary>
    public static (Component_View_UITransition Transition, Grid Grid)? PartsOf(SceneObject? menu)
    {
        if (menu is null)
            ErrorSink.Report("Had a problem instantiating the Dragon Gem menu.");
        else if (menu.FindBelow<Grid>(includeInactive: true) is not { } grid)
            ErrorSink.Report("Had a problem grabbing the UI grid from the Premium menu.");
        else if (menu.Get<Component_View_UITransition>() is not { } transition)
            ErrorSink.Report("Could not find the UI Transition component on the Premium menu.");
        else
            return (transition, grid);
        return null;
    }

    /// <summary>They leave their grid at once, and the scene when the frame ends.</summary>
    public static void Discard<T>(List<T> cards) where T : Component
    {
        foreach (var card in cards)
        {
            card.SceneObject.Active = false;
            card.SceneObject.Destroy();
        }

        cards.Clear();
    }
}
