/*
 * Helpers shared by the shops: they create cards from a template in a grid, show or hide a panel
 * through its transition, and put cards in the order of PlaceInMenu.
 */
using System.Linq;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;

namespace Quillmere.Economy;

/// <summary>What all shops do with their panel and its cards.</summary>
internal static class Shelf
{
    public static InLevel_UIEventHandler? Hud => InLevel_UIEventHandler.Exists ? InLevel_UIEventHandler.Instance : null;

    public static T AddCard<T>(string template, Grid grid) where T : Component =>
        Stage.Current.Templates.Create(template, grid.SceneObject)!.Get<T>()!;

    public static void Show(Widget container) => container.Get<Component_View_UITransition>()?.Show();

    public static void Hide(Widget? container, bool withSound = false) =>
        container?.Get<Component_View_UITransition>()?.HideWithParams(withSound);

    public static void Sort(Grid grid, IEnumerable<CatalogueCard> cards)
    {
        // OrderBy is stable, so cards with equal places keep the order in which they came.
        foreach (var (place, card) in cards.OrderBy(static card => card.Row.PlaceInMenu).Index())
        {
            // Cards already in place are skipped, so a sorted grid is not repositioned at all.
            if (card.SceneObject.SiblingIndex == place)
                continue;

            card.SceneObject.SiblingIndex = place;
            grid.Reposition();
        }
    }
}
