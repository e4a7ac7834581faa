/*
 * Links the DragonBook to the board on one side and to the DragonBookView on the other. The
 * constructor loads or creates the record, builds the book, fills the tabs and subscribes to the
 * static board events, which then add and remove entries until Destroy. Show drops entries whose
 * object is gone, draws a page through ShowPage and refreshes the tabs. The record is saved when a
 * breed is first discovered or its page first opened, since it holds breed ids and no entries.
 */
using System.Linq;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Saves;
using MergeInfo = Quillmere.Progress.DragonBookItem.MergeInfo;
using TabState = Quillmere.Progress.DragonBookTabView.State;

namespace Quillmere.Progress;

/// <summary>Fills the pages of the dragon book, and keeps the book in step with the board, also while it is shut.</summary>
public sealed partial class DragonBookController
{
    public readonly DragonBook book;
    public readonly DragonBookView view;

    private static readonly Colour _darkInk = new(0.2f, 0.2f, 0.2f);

    public DragonBookController(DragonBookView view)
    {
        this.view = view;
        // Without a saved record, one is made from the present board and saved at once.
        book = DragonBookBuilder.BuildBook(HWSaveLoad.LoadDragonBook() ?? PersistDragonBookFirstTime());
        UpdateTabViews(view.InitTabs(book.breedCount), book.GetBreeds());
        // The events are static and hold on to this controller, so each subscription needs its
        // counterpart in Destroy.
        DrawnObject.OnBecomeAlive += OnObjBecomeAlive;
        DrawnObject.OnObjectDestroy += OnObjDestroy;
        DrawnObject.OnObjectSpawn += OnObjSpawn;
        DrawnObject.OnMergeStart += OnMergeStart;
    }

    /// <summary>How a dragon's name is shown.</summary>
    public static string GetName(string name) => name;

    public static string GetBorderSpriteName(RarityID rarity) => rarity switch
    {
        RarityID.Premium or RarityID.Event => "DragonBookTabGold",
        RarityID.Rare => "DragonBookTabSilver",
        _ => "DragonBookTabBronze",
    };

    /// <summary>
    /// A Rare breed gives "DragonBookTabSilverEdge".
    /// </summary>
    public static string GetStripSpriteName(RarityID rarity) => GetBorderSpriteName(rarity) + "Edge";

    /// <summary>
    /// Dark text goes with the gold and silver borders, white with the bronze one.
    /// </summary>
    public static Colour GetBreedNameColor(RarityID rarity) =>
        rarity is RarityID.Rare or RarityID.Premium or RarityID.Event ? _darkInk : Colour.White;

    /// <summary>
    /// Focused is never returned, as it depends on the view; UpdateTabViews decides it.
    /// </summary>
    public static TabState GetTabState(DragonBookTab tab) => tab.isDiscovered ? TabState.Unfocused : TabState.Undiscovered;

    /// <summary>The record of a player who has had dragons before the book: what they know already is no news.</summary>
    public static SaveData_DragonBook PersistDragonBookFirstTime()
    {
        // What is on the board now counts as discovered, while seen comes from the discovery
        // chains. A breed that is on the board but not in those chains therefore gets the new
        // badge.
        var record = new SaveData_DragonBook
        {
            discoveredBreeds = [.. DragonBookBuilder.GetAllObjs().Select(DragonBook.GetBreedId).Distinct()],
            seenBreeds = [.. GameData.breeds.Select(static breed => breed.id).Where(DiscoveryChain.IsDiscoveredBreed)],
        };
        HWSaveLoad.SaveDragonBook(record);
        return record;
    }

    public void PersistDragonBook() => HWSaveLoad.SaveDragonBook(book.GetSaveObj());

    public void Destroy()
    {
        DrawnObject.OnBecomeAlive -= OnObjBecomeAlive;
        DrawnObject.OnObjectDestroy -= OnObjDestroy;
        DrawnObject.OnObjectSpawn -= OnObjSpawn;
        DrawnObject.OnMergeStart -= OnMergeStart;
    }

    /// <summary>
    /// Entries are pruned before anything is drawn, so that the pages and totals count only objects
    /// that Find still accepts.
    /// </summary>
    public void Show()
    {
        book.RemoveWhere(static entry => Find(entry.guid) is null); // what was packed into a sack as it came left without a word
        view.SetStats(DrawnObject.TotalDragonPower, Monster.GetTotalDragonsDiscovered());
        // An open tab is drawn again; otherwise the first discovered one is opened, going by the
        // states of the last UpdateTabViews. With no breed discovered, no page is drawn.
        if (view.GetActiveTab() is { } open)
            ShowPage(open);
        else if (Array.Find(view.GetTabs(), static tab => tab.state == TabState.Unfocused) is { } first)
            OnSwitchTab(first);
        // Comes last, because opening a page changes which tab is focused and whether its breed is
        // seen.
        UpdateTabViews(view.GetTabs(), book.GetBreeds());
    }

    public void OnSwitchTab(DragonBookTabView tab)
    {
        // A tap on the open tab does nothing, and the page is drawn only if the view really
        // switched to the tab asked for.
        if (tab != view.GetActiveTab() && view.SwitchTab(tab) == tab)
            ShowPage(tab);
    }

    public void UpdateTabViews(DragonBookTabView[] views, DragonBookTab[] tabs)
    {
        DragonBook.ClearMergeInfoCache();
        // Views and breeds are paired by position. After SortBreeds a view may stand for another
        // breed, so everything on it is set anew, its id included.
        foreach (var (shown, tab) in views.Zip(tabs))
        {
            var entries = book.GetItems(tab.breedId);
            shown.Init(tab.breedId, OnSwitchTab);
            shown.SetIcon(tab.prefab);
            shown.SetBorder(GetBorderSpriteName(tab.rarity));
            shown.SetEventBadge(tab.rarity == RarityID.Event);
            shown.SetNewBadge(tab is { isDiscovered: true, isSeen: false });
            shown.SetBreed(tab.breedName, GetBreedNameColor(tab.rarity));
            shown.SetItemCount(entries.Count);
            shown.SetDragonPower(entries.Sum(static entry => entry.dragonPower));
            // CanMerge compares enum values and so relies on the order None, Merge3, Merge5.
            shown.SetIsMergeable(entries.Exists(CanMerge));
            shown.SetState(shown == view.GetActiveTab() ? TabState.Focused : GetTabState(tab));
        }
    }

    public void UpdateItemViews(List<DragonBookItem> entries, DragonBookItemView[] views)
    {
        DragonBook.ClearMergeInfoCache();
        foreach (var (shown, entry) in views.Zip(entries))
        {
            // Kept in the entry because the merge dialog reads it later, through CountToMerge.
            entry.merge = book.GetMergeInfo(entry.prefab);
            if (Find(entry.guid) is { } thing) // it may have been named on the board, or the language have changed
                entry.name = thing is Monster dragon ? dragon.FirstName : thing.Definition.Name;
            var (isDragon, merges) = (entry.type == DragonBookItem.Type.Dragon, entry.merge != MergeInfo.None);
            shown.SetRarityFrame(book.GetBreed(entry.breedId)!.rarity);
            shown.Init(entry.guid, OnInfo, OnMerge, OnRename);
            shown.SetIcon(entry.prefab, entry.type);
            // None also passes 5, but the merge button is hidden then.
            shown.SetTexts(entry.name, entry.level, entry.dragonPower, entry.merge == MergeInfo.Merge3 ? 3 : 5);
            shown.SetLevelVisibility(isDragon);
            shown.SetRenameVisibility(isDragon);
            shown.SetMergeButtonVisibility(merges);
            // Must follow SetMergeButtonVisibility, which shows the power whenever the button is
            // hidden. For an egg that cannot merge, that call turns the power on and this one
            // turns it off again.
            shown.SetDragonPowerVisibility(isDragon && !merges);
        }

        if (views.Length > 0 && Devices.Device.Current.Gyroscope is not null)
            view.UpdateGyroTextures(views[0]);
    }

    /// <summary>Whether its tab calls for a merge. Who likes to wait for five is not called for three.</summary>
    public bool CanMerge(DragonBookItem entry) =>
        book.GetMergeInfo(entry.prefab) >= (Game.PreferDragonMerge5 ? MergeInfo.Merge5 : MergeInfo.Merge3);

    /// <summary>
    /// Serves several callers: the spawn event, OnObjBecomeAlive and a refused merge. An object
    /// already in the book is passed over here, before AddObj would warn of a duplicate.
    /// </summary>
    public void OnObjSpawn(DrawnObject obj)
    {
        if (!book.IsValidObj(obj) || book.GetItem(obj.GUID) is not null)
            return;

        // Read before AddObj, which sets the flag itself. Only the first of a breed changes the
        // tabs' order and the record, so only then are the tabs refreshed and the record saved.
        var wasDiscovered = book.GetBreed(DragonBook.GetBreedId(obj))!.isDiscovered;
        if (book.AddObj(obj, doSort: true) is null || wasDiscovered)
            return;

        UpdateTabViews(view.GetTabs(), book.GetBreeds());
        PersistDragonBook();
    }

    public void OnObjBecomeAlive(DrawnObject obj) => OnObjSpawn(obj);

    public void OnMergeStart(DrawnObject obj) => book.RemoveObj(obj);

    public void OnObjDestroy(DrawnObject obj) => book.RemoveObj(obj);

    /// <summary>
    /// Gives the object only if it is in the GuidMap, alive and passes Verify; callers take null as
    /// gone.
    /// </summary>
    private static DrawnObject? Find(ulong guid) =>
        DrawnObject.GuidMap.TryGetValue(guid, out var obj) && obj.IsAlive() && obj.Verify() ? obj : null;

    /// <summary>Also for a tab that is open already: when a discovery has reordered the tabs, it may stand for another breed.</summary>
    private void ShowPage(DragonBookTabView tab)
    {
        var (breed, entries) = (book.GetBreed(tab.id)!, book.GetItems(tab.id));
        view.SetStrip(GetStripSpriteName(breed.rarity));
        view.SetHeading(breed.breedName);
        // The first opening marks the breed as seen, takes the badge off at once and saves, so
        // that it is not new again next time.
        if (!breed.isSeen)
        {
            book.SetSeen(tab.id);
            tab.SetNewBadge(false);
            PersistDragonBook();
        }

        UpdateItemViews(entries, view.RefreshItems(entries.Count));
    }
}
