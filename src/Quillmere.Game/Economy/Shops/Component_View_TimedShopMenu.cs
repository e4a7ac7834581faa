/*
 * Chooses the goods of the timed shop, restores them from the save and shows them as cards. There
 * are four pools, three regular and one for the mystery, and the saved entries run parallel to
 * them, one for each pool even when nothing could be chosen. The list of chosen wares has no such
 * gaps, so its positions can't be used to find a slot. The pools must be filled before goods are
 * generated or loaded. The mystery is shown as a closed panel until the three regular entries are
 * sold out, and UpdateAllMenuItems then swaps the panel for a card.
 */
using System.Linq;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Saves;
using Quillmere.Services;

namespace Quillmere.Economy;

/// <summary>Rivu's shop, whose goods change with her quest: three slots, and a mystery that opens when those are sold out.</summary>
public static class Component_View_TimedShopMenu
{
    internal const string SeenKey = "have_new_timed_shop_items_been_seen";

    /// <summary>
    /// Also the index of the mystery's pool and of its entry, as both come right after the regular
    /// ones.
    /// </summary>
    private const int RegularSlots = 3;

    private static State _state = new();

    public static List<TimedShopMenu_ItemDefinition> Slot1MenuItemDefinitions => _state.Pools[0];

    public static List<TimedShopMenu_ItemDefinition> Slot2MenuItemDefinitions => _state.Pools[1];

    public static List<TimedShopMenu_ItemDefinition> Slot3MenuItemDefinitions => _state.Pools[2];

    public static List<TimedShopMenu_ItemDefinition> SlotMysteryMenuItemDefinitions => _state.Pools[RegularSlots];

    /// <summary>What she has chosen, in the order of the slots.</summary>
    public static List<TimedShopMenu_ItemDefinition> smartTimedShopIds { get => _state.Chosen; set => _state.Chosen = value; }

    public static List<Component_View_TimedShopMenu_Scroll_Item> View_MenuItems => _state.Cards;

    /// <summary>Stands in for the mystery while that is closed.</summary>
    public static Component_View_TimedShopMenu_Mystery_Item? View_MysteryItemUnlockPanel => _state.ClosedMystery;

    /// <summary>What the player can afford.</summary>
    public static int TimedShopCount => _state.Tally.Affordable;

    /// <summary>1 until the player has looked at the goods of the day.</summary>
    public static int TimedShopNewItemCount => _state.Tally.New;

    /// <summary>
    /// Read anew at each use, so entries added after the saved list is replaced go into the new
    /// list.
    /// </summary>
    private static List<SaveData_TimedShopEntry> Entries => ShopSaveManager.SmartTimedShopEntries;

    public static void GenerateItemsForSmartTimedShop()
    {
        (ShopSaveManager.SmartTimedShopEntries, smartTimedShopIds) = ([], []);
        // Each pool adds exactly one entry, because loading and the mystery's lock both find slots
        // by position.
        foreach (var pool in _state.Pools)
        {
            var ware = Choose(pool);
            Entries.Add(ware?.Roll() ?? new SaveData_TimedShopEntry()); // an empty slot is sold out
            if (ware is not null)
                smartTimedShopIds.Add(ware);
        }

        // Cleared before the refresh, which reads it to decide whether the goods are new.
        HWServices.GetDB().SetBool(SeenKey, false, flush: true);
        RefreshCountButtonAndPips();
        ShopSaveManager.SaveNow();
    }

    public static void LoadItemsForSmartTimedShopFromSave()
    {
        smartTimedShopIds = [];
        if (Entries.Count == 0)
        {
            // Generating already refreshes the counts and saves, so nothing is left to do here.
            GenerateItemsForSmartTimedShop();
            return;
        }

        // Entry and pool are paired by position. If the ware has left its pool or can't be
        // restored, the slot gets no card, but its entry stays and still counts towards the
        // mystery's lock.
        foreach (var (entry, pool) in Entries.Zip(_state.Pools))
            if (pool.Find(ware => ware.TimedShopId == entry.m_timedShopId) is { } ware && ware.TryRestore(entry))
                smartTimedShopIds.Add(ware);
        RefreshCountButtonAndPips();
    }

    /// <summary>
    /// With fewer than three entries the mystery stays closed; without that check an empty list
    /// would count as sold out.
    /// </summary>
    public static bool IsMysteryItemUnlocked() => Entries.Count >= RegularSlots && Entries.Take(RegularSlots).All(IsSoldOut);

    /// <summary>Everything that the mystery can be; a loot table shares its weight among its things.</summary>
    public static List<(string PrefabName, int Weight, RangeI SaleLimit)> GetMysteryOdds()
    {
        // Multiplying by the product of all table sizes keeps the division exact. With weights 10
        // and 5 and tables of 2 and 3 things, shares is 6: each thing of the first gets 10 * 6 / 2
        // = 30, each of the second 5 * 6 / 3 = 10. The totals of 60 and 30 keep the ratio of 2 to
        // 1.
        var shares = SlotMysteryMenuItemDefinitions.Aggregate(1, static (product, ware) => product * ware.Kinds.Count);
        return
        [
            .. SlotMysteryMenuItemDefinitions.SelectMany(
                static ware => ware.Kinds, (ware, kind) => (kind, ware.Weight * shares / ware.Kinds.Count, ware.SaleLimitRange)),
        ];
    }

    /// <summary>Every price is held against the player's gems, whatever it is paid in.</summary>
    public static void RefreshCountButtonAndPips()
    {
        if (!Game.InAHomeArea)
            return;

        // The mystery counts only once it is open, and goods that are sold out don't count.
        var affordable = smartTimedShopIds.Count(static ware => (!ware.IsMystery || IsMysteryItemUnlocked())
            && ware.Entry is { } entry && !IsSoldOut(entry) && Currencies.CanAfford(CurrencyID.Premium, ware.GetCurrentCost()));
        var isNew = smartTimedShopIds.Count > 0 && !HWServices.GetDB().GetBool(SeenKey, false);
        _state.Tally = new ShopTally(smartTimedShopIds.Count > 0, affordable, isNew ? 1 : 0);
        Shelf.Hud?.RefreshUberShop();
    }

    public static void MenuButtonPressed()
    {
        if (Shelf.Hud is not { } hud)
            return;

        if (View_MenuItems.Count > 0)
            UpdateAllMenuItems();
        else if (Game.InAHomeArea)
            AddAllMenuItems(hud.TimedShopMenu_Grid);
        Shelf.Show(hud.TimedShopMenu_Container);
    }

    public static void HideTimedShopMenu() => Shelf.Hide(Shelf.Hud?.TimedShopMenu_Container);

    public static void UpdateAllMenuItems()
    {
        View_MenuItems.ForEach(static card => card.UpdateInfo());
        if (_state.ClosedMystery is not { } closed)
            return;

        // Runs even while the mystery stays closed, so the panel follows each regular slot that
        // sells out.
        closed.RefreshTicks();
        if (!IsMysteryItemUnlocked() || Shelf.Hud is not { } hud)
            return;

        // The panel is removed and forgotten before the grid is laid out again, so the swap
        // happens only once.
        closed.SceneObject.DestroyNow();
        _state.ClosedMystery = null;
        if (smartTimedShopIds.Find(static ware => ware.IsMystery) is { } mystery)
            AddCard(mystery, hud.TimedShopMenu_Grid);
        hud.TimedShopMenu_Grid.Reposition();
    }

    public static void SceneChangeCleanup()
    {
        // The cards are forgotten, not destroyed; the chosen goods and the tally outlast the
        // scene.
        View_MenuItems.Clear();
        _state.ClosedMystery = null;
    }

    internal static bool IsSoldOut(SaveData_TimedShopEntry entry) => entry.m_timesPurchased >= entry.m_saleLimit;

    internal static List<TimedShopMenu_ItemDefinition>? PoolOf(string slot) => slot switch
    {
        "1" => Slot1MenuItemDefinitions,
        "2" => Slot2MenuItemDefinitions,
        "3" => Slot3MenuItemDefinitions,
        "Mystery" => SlotMysteryMenuItemDefinitions,
        _ => null,
    };

    /// <summary>
    /// The goods already chosen stay until they are generated or loaded again.
    /// </summary>
    internal static void ClearPools() => Array.ForEach(_state.Pools, static pool => pool.Clear());

    internal static void Reset() => _state = new();

    /// <summary>By weight, among those that wait for no discovery.</summary>
    private static TimedShopMenu_ItemDefinition? Choose(List<TimedShopMenu_ItemDefinition> pool)
    {
        // A ware that requires no discovery passes too, since null differs from Undiscovered.
        var candidates = pool.FindAll(static ware => ware.RequireDiscoveryOf?.m_discoveryState != DiscoveryItemStateID.Undiscovered);
        // The weights are taken off the draw in turn until it falls below zero. With weights 5 and
        // 3, a draw of 6 leaves 1 after the first and -2 after the second, so the second is
        // chosen. If it never falls below zero, the heaviest is taken; without candidates the
        // result is null.
        var draw = Globals.Random(candidates.Sum(static ware => ware.Weight));
        return candidates.Find(ware => (draw -= ware.Weight) < 0) ?? candidates.MaxBy(static ware => ware.Weight);
    }

    private static void AddAllMenuItems(Grid grid)
    {
        var isOpen = IsMysteryItemUnlocked();
        foreach (var ware in smartTimedShopIds)
            if (isOpen || !ware.IsMystery)
                AddCard(ware, grid);
        if (isOpen)
            return;

        // If no card was made, the next opening comes through here again, and the panel that is
        // already there is kept.
        _state.ClosedMystery ??= Shelf.AddCard<Component_View_TimedShopMenu_Mystery_Item>(
            PrefabDB.kPrefabName_View_TimedShopMenu_Mystery_Item, grid);
        _state.ClosedMystery.RefreshTicks();
    }

    private static void AddCard(TimedShopMenu_ItemDefinition ware, Grid grid)
    {
        var card = Shelf.AddCard<Component_View_TimedShopMenu_Scroll_Item>(PrefabDB.kPrefabName_View_TimedShopMenu_Scroll_Item, grid);
        // True only for a mystery of which none has been bought yet.
        card.SetInfo(ware, isMysteryLocked: ware is { IsMystery: true, Entry.m_timesPurchased: 0 });
        View_MenuItems.Add(card);
    }

    private sealed class State
    {
        public readonly List<TimedShopMenu_ItemDefinition>[] Pools = [[], [], [], []];
        public readonly List<Component_View_TimedShopMenu_Scroll_Item> Cards = [];
        public List<TimedShopMenu_ItemDefinition> Chosen = [];
        public Component_View_TimedShopMenu_Mystery_Item? ClosedMystery;
        public ShopTally Tally;
    }
}
