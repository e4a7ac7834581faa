/*
 * Runs the chest shop and the egg shop from one static state, with separate cards and tallies for
 * each but wares in common, filed by tag. The tags of the current level pick the candidates, the
 * shop's own flag narrows them, and CanShowInShop decides which of them get a card and are
 * counted. Opening a shop makes its cards if it has none, otherwise updates them, and then sorts
 * and shows them. The tallies change only in RefreshShopCountButtonAndPips, so reading a count
 * never recounts the wares.
 */
using System.Linq;
using Quillmere.Backend.RemoteConfig;
using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Levels;
using TutorialState = Quillmere.Levels.HWChallengeLevelController.TutorialState;

namespace Quillmere.Economy;

public enum ShopButtonID { NONE, ChestShop, EggShop }

/// <summary>The two shops for chests and for eggs.</summary>
public static class Component_View_ShopMenu
{
    private const string TutorialTag = "shop_tutorial";

    private static State _state = new();

    public static Dictionary<string, List<ShopMenu_ItemDefinition>> MenuItemDefinitionsPerTag => _state.Wares;

    // Made when a shop first opens in a scene.
    public static List<Component_View_ShopMenu_Scroll_Item> View_ChestButton_ShopItems => _state.ChestCards;

    public static List<Component_View_ShopMenu_Scroll_Item> View_EggButton_ShopItems => _state.EggCards;

    public static ShopButtonID s_mostRecentShopButton => _state.LastOpened;

    public static bool IsShopActive => _state.Chests.IsActive;

    public static bool IsEggShopActive => _state.Eggs.IsActive;

    // What the player can afford.
    public static int ShopCount => _state.Chests.Affordable;

    public static int EggShopCount => _state.Eggs.Affordable;

    public static int ShopReadyToUnlockCount => _state.Chests.New;

    public static int EggShopReadyToUnlockCount => _state.Eggs.New;

    /// <summary>How far the lesson has come in which a challenge shows its shop.</summary>
    internal static TutorialState Lesson =>
        Game.InAChallengeArea ? HWChallengeLevelController.Instance.ShopTutorialState : TutorialState.Disabled;

    /// <summary>What this level has in one of the shops, discovered or not.</summary>
    public static List<ShopMenu_ItemDefinition> GetCandidateShopItemDefinitions(ShopButtonID shopButton)
    {
        // Without a current level there are no tags, and the result is an empty list unless the
        // lesson adds its own.
        IEnumerable<string> tags = DrawnObject.CurrentLevel?.Data.ShopTags ?? [];
        if (Lesson != TutorialState.Disabled)
            tags = tags.Prepend(TutorialTag);
        // A ware filed under two of the tags is taken once, and a tag without wares adds nothing.
        // NONE matches no ware, so it gives an empty list.
        return
        [
            .. tags.SelectMany(static tag => MenuItemDefinitionsPerTag.GetValueOrDefault(tag) ?? []).Distinct()
                .Where(ware => shopButton switch
            {
                ShopButtonID.EggShop => ware.ShowInShopMenu_Eggs,
                ShopButtonID.ChestShop => ware.ShowInShopMenu_Chest,
                _ => false,
            }),
        ];
    }

    public static void ShopMenuButtonPressed(ShopButtonID shopButton) => TriggerShopMenu(shopButton);

    public static void TriggerShopMenu(ShopButtonID shopButton)
    {
        if (Shelf.Hud is not { } hud)
            return;

        // Remembered so that RefreshCurrentlyShowingMenuItems knows which cards to update.
        _state.LastOpened = shopButton;
        // Whatever isn't ChestShop falls to the egg side, here and in CardsOf. The two must agree,
        // or cards would be sorted in a grid that doesn't hold them.
        var (container, grid) = shopButton == ShopButtonID.ChestShop
            ? (hud.ShopMenu_Container, hud.ShopMenu_Grid)
            : (hud.EggMenu_Container, hud.EggMenu_Grid);
        var cards = CardsOf(shopButton);
        if (cards.Count > 0)
        {
            // Only the cards already made are updated. A ware that begins to pass CanShowInShop
            // later gets its card once the list has been cleared and the shop opens again.
            UpdateAllMenuItems(shopButton);
        }
        else
        {
            foreach (var ware in WaresOf(shopButton))
            {
                cards.Add(Shelf.AddCard<Component_View_ShopMenu_Scroll_Item>(PrefabDB.kPrefabName_View_ShopMenu_Scroll_Item, grid));
                cards[^1].SetInfo(ware, shopButton);
            }
        }

        Shelf.Sort(grid, cards);
        Shelf.Show(container);
        if (shopButton == ShopButtonID.EggShop)
            hud.Obj_EggButtonSpendBannerTransitioner?.HideImmediate();
        // The lesson moves on only from ShowShopButton; opening a shop at another stage leaves it
        // where it is.
        if (EmberfoldAppConfig.CHALLENGE_LEVELS_ENABLED && Lesson == TutorialState.ShowShopButton)
            HWChallengeLevelController.Instance.ShopTutorialState = TutorialState.ShopIsOpen;
    }

    public static void Hide()
    {
        Shelf.Hide(Shelf.Hud?.ShopMenu_Container);
        Shelf.Hide(Shelf.Hud?.EggMenu_Container);
    }

    public static void RefreshCurrentlyShowingMenuItems() => UpdateAllMenuItems(s_mostRecentShopButton);

    public static void UpdateAllMenuItems(ShopButtonID shopButton) => CardsOf(shopButton).ForEach(static card => card.UpdateInfo());

    public static void RefreshShopCountButtonAndPips()
    {
        if (!Game.InLevelOrHome)
            return;

        _state.Chests = ShopTally.Of(WaresOf(ShopButtonID.ChestShop));
        // The default tally is inactive with both counts at zero, which closes the egg tab in
        // event areas.
        _state.Eggs = Game.InAnEventArea ? default : ShopTally.Of(WaresOf(ShopButtonID.EggShop));
        Shelf.Hud?.RefreshUberShop();
    }

    /// <summary>The shop for chests gets new cards when it opens next.</summary>
    public static void ClearGrid()
    {
        // Unlike SceneChangeCleanup, this runs while the scene goes on, so the cards must be
        // destroyed and not just forgotten, or the old ones would stay in the grid beside the new.
        // A card that is already gone is skipped.
        View_ChestButton_ShopItems.ForEach(static card => card.OrNone()?.SceneObject.DestroyNow());
        View_ChestButton_ShopItems.Clear();
    }

    public static void SceneChangeCleanup()
    {
        View_ChestButton_ShopItems.Clear();
        View_EggButton_ShopItems.Clear();
    }

    internal static void Reset() => _state = new();

    private static List<ShopMenu_ItemDefinition> WaresOf(ShopButtonID shop) =>
        GetCandidateShopItemDefinitions(shop).FindAll(static ware => ware.CanShowInShop());

    private static List<Component_View_ShopMenu_Scroll_Item> CardsOf(ShopButtonID shop) =>
        shop == ShopButtonID.ChestShop ? View_ChestButton_ShopItems : View_EggButton_ShopItems;

    private sealed class State
    {
        public readonly Dictionary<string, List<ShopMenu_ItemDefinition>> Wares = [];
        public readonly List<Component_View_ShopMenu_Scroll_Item> ChestCards = [];
        public readonly List<Component_View_ShopMenu_Scroll_Item> EggCards = [];
        public ShopButtonID LastOpened;
        public ShopTally Chests;
        public ShopTally Eggs;
    }
}
