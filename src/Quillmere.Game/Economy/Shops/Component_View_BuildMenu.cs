/*
 * Fills and shows the menu of things to build, and keeps the counts that the shop window puts on
 * its build tab. One static state holds the wares, the cards made for the current scene and the
 * last tally. Opening the menu makes the cards if there are none, otherwise updates them, then
 * sorts and shows them. The tally does not follow the cards: it stays as it was until
 * RefreshBuildCountButtonAndPips runs.
 */
using System.Linq;
using Quillmere.Boards;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Economy;

/// <summary>The menu of things to build.</summary>
public static class Component_View_BuildMenu
{
    private static State _state = new();

    public static List<BuildMenu_ItemDefinition> MenuItemDefinitions => _state.Wares;

    /// <summary>Made when the menu first opens in a scene.</summary>
    public static List<Component_View_BuildMenu_Scroll_Item> View_MenuItems => _state.Cards;

    public static bool IsBuildShopActive => _state.Tally.IsActive;

    /// <summary>What the player can afford.</summary>
    public static int BuildShopCount => _state.Tally.Affordable;

    public static int BuildShopUnlockCount => _state.Tally.New;

    private static IEnumerable<BuildMenu_ItemDefinition> WaresOfArea =>
        MenuItemDefinitions.Where(static ware => Game.InAHomeArea ? ware.ShowInHomeMenu : ware.ShowInLevelMenu);

    public static void BuildMenuButtonPressed() => TriggerBuildMenu();

    public static void TriggerBuildMenu()
    {
        if (Shelf.Hud is not { } hud)
            return;

        // Cards are only added while the list is empty; adding to a filled list would give each
        // ware a second card in the grid.
        if (View_MenuItems.Count > 0)
            UpdateAllMenuItems();
        else
            AddAllMenuItems();
        ReorderItem(hud.BuildMenu_Grid, View_MenuItems);
        Shelf.Show(hud.BuildMenu_Container);
        hud.Obj_BuildButtonSpendBannerTransitioner?.HideImmediate();
    }

    public static void HideBuildMenu() => Shelf.Hide(Shelf.Hud?.BuildMenu_Container, withSound: true);

    public static void AddAllMenuItems()
    {
        foreach (var ware in WaresOfArea)
        {
            var card = Shelf.AddCard<Component_View_BuildMenu_Scroll_Item>(
                PrefabDB.kPrefabName_View_BuildMenu_Scroll_Item, InLevel_UIEventHandler.Instance.BuildMenu_Grid);
            card.SetInfo(ware);
            View_MenuItems.Add(card);
        }
    }

    public static void UpdateAllMenuItems() => View_MenuItems.ForEach(static card => card.UpdateInfo());

    public static void ReorderItem(Grid grid, List<Component_View_BuildMenu_Scroll_Item> items) => Shelf.Sort(grid, items);

    public static void RefreshBuildCountButtonAndPips()
    {
        // Elsewhere the last tally is kept, not set to zero.
        if (!Game.InLevelOrHome)
            return;

        _state.Tally = ShopTally.Of(WaresOfArea);
        Shelf.Hud?.RefreshUberShop();
    }

    public static void ShowNoBuilders() => PopupManager.Show(
        ModalGeneric1ButtonDefinition.Presets.Simple1Button(
            ScriptLocalization.Get("Script/Dialog_NoBuilders_Title"), ScriptLocalization.Get("Script/Dialog_NoBuilders_Body")),
        PopupAdditionMode.STACK);

    /// <summary>
    /// Forgets the cards without destroying them, so the next opening makes new ones. Wares and
    /// tally stay.
    /// </summary>
    public static void SceneChangeCleanup() => View_MenuItems.Clear();

    /// <summary>
    /// Drops the wares as well, so the menu has nothing to show until MenuItemDefinitions is filled
    /// again.
    /// </summary>
    internal static void Reset() => _state = new();

    private sealed class State
    {
        public readonly List<BuildMenu_ItemDefinition> Wares = [];
        public readonly List<Component_View_BuildMenu_Scroll_Item> Cards = [];
        public ShopTally Tally;
    }
}
