/*
 * Indexes the camp's eggs and dragons twice, by breed in items and by guid in itemsByGuid; AddObj
 * and Remove change both, so that they agree. The constructor lays out the breeds, restores the
 * saved flags, passes the board objects through AddObj and sorts at the end. GetItems hands out
 * the live list of a known breed and GetBreeds the live array, while GetAllItems copies. Removing
 * an entry leaves its breed discovered, and GetSaveObj writes just the two sets of breed ids.
 */
using System.Linq;
using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Saves;
using MergeInfo = Quillmere.Progress.DragonBookItem.MergeInfo;

namespace Quillmere.Progress;

/// <summary>The eggs and dragons of the camp by breed, and which breeds are new to the player. None is ever forgotten.</summary>
public sealed class DragonBook
{
    /// <summary>
    /// Static, so shared by all books, and untouched by AddObj and Remove: a result can go stale,
    /// which is why UpdateTabViews and UpdateItemViews clear the cache before they ask.
    /// </summary>
    public static readonly Dictionary<string, MergeInfo> MERGE_INFO_CACHE = [];

    /// <summary>Those that are discovered come first.</summary>
    public readonly DragonBookTab[] breeds;

    public readonly HashSet<string> breedIds;
    public readonly Dictionary<string, List<DragonBookItem>> items;
    public readonly Dictionary<ulong, DragonBookItem> itemsByGuid = [];
    public readonly HashSet<string> seenBreeds;
    public readonly HashSet<string> discoveredBreeds;

    private const int CountedLevels = 11;

    public DragonBook(IEnumerable<DragonBreed> breeds, IEnumerable<DrawnObject> objects, SaveData_DragonBook? record)
    {
        (seenBreeds, discoveredBreeds) = ([.. record?.seenBreeds ?? []], [.. record?.discoveredBreeds ?? []]);
        this.breeds = [.. breeds.Select(DragonBookBuilder.BuildBreed)];
        breedIds = [.. this.breeds.Select(static tab => tab.breedId)];
        // Every known breed gets a list, if an empty one, so AddObj can index items without a
        // check.
        items = breedIds.ToDictionary(static id => id, static _ => new List<DragonBookItem>());
        foreach (var tab in this.breeds)
            (tab.isDiscovered, tab.isSeen) = (discoveredBreeds.Contains(tab.breedId), seenBreeds.Contains(tab.breedId));
        foreach (var obj in objects)
            AddObj(obj);
        SortBreeds();
        foreach (var list in items.Values)
            SortItems(list);
    }

    public int breedCount => breeds.Length;

    public static string GetBreedId(DrawnObject obj) => obj.Definition.m_locKey_Chain;

    /// <summary>
    /// The guid settles ties between entries of the same order, since List.Sort does not keep equal
    /// elements in their places.
    /// </summary>
    public static void SortItems(List<DragonBookItem> list) => list.Sort(static (a, b) => (a.order, a.guid).CompareTo((b.order, b.guid)));

    public static void ClearMergeInfoCache() => MERGE_INFO_CACHE.Clear();

    public bool IsValidObj(DrawnObject obj) => obj is { Definition: not null, IsIcon: false, Dead: false }
        && (obj.IsAMonster || obj.HasCategory(CategoryID.Eggs)) && breedIds.Contains(GetBreedId(obj));

    /// <summary>None for what does not belong into the book, or is in it already.</summary>
    public DragonBookItem? AddObj(DrawnObject obj, bool doSort = false)
    {
        if (!IsValidObj(obj) || DragonBookBuilder.BuildItem(obj) is not { } item)
            return null;

        // TryAdd comes first, so that a guid already known leaves the list of its breed as it was.
        if (!itemsByGuid.TryAdd(item.guid, item))
        {
            Reports.Warning($"Duplicate item in dragon book: {item.guid}={obj.Definition.Name}");
            return null;
        }

        items[item.breedId].Add(item);
        // IsValidObj has checked breedIds, so the breed is there to be found.
        GetBreed(item.breedId)!.isDiscovered = true;
        discoveredBreeds.Add(item.breedId);
        if (doSort)
        {
            SortItems(items[item.breedId]);
            SortBreeds();
        }

        return item;
    }

    public bool RemoveObj(DrawnObject obj) => IsValidObj(obj) && GetItem(obj.GUID) is { } item && Remove(item);

    /// <summary>
    /// GetAllItems returns a copy, so entries can be removed while it is being walked.
    /// </summary>
    public void RemoveWhere(Predicate<DragonBookItem> isGone) => GetAllItems().FindAll(isGone).ForEach(item => Remove(item));

    public void SetSeen(string id)
    {
        GetBreed(id)?.isSeen = true;
        seenBreeds.Add(id);
    }

    public DragonBookTab? GetBreed(string id) => Array.Find(breeds, tab => tab.breedId == id);

    public DragonBookTab[] GetBreeds() => breeds;

    public DragonBookItem? GetItem(ulong guid) => itemsByGuid.GetValueOrDefault(guid);

    public List<DragonBookItem> GetItems(string id) => items.GetValueOrDefault(id) ?? [];

    public List<DragonBookItem> GetAllItems() => [.. itemsByGuid.Values];

    /// <summary>
    /// False sorts before true: a discovered breed of order 7, (false, 7), precedes an undiscovered
    /// one of order 2, (true, 2).
    /// </summary>
    public void SortBreeds() => Array.Sort(breeds, static (a, b) => (!a.isDiscovered, a.order).CompareTo((!b.isDiscovered, b.order)));

    /// <summary>Remembered until <see cref="ClearMergeInfoCache"/>.</summary>
    public MergeInfo GetMergeInfo(string prefab)
    {
        if (MERGE_INFO_CACHE.TryGetValue(prefab, out var known))
            return known;

        // A prefab that is unknown or has no MatchRecipe counts as 0, however many of it the book
        // holds.
        var merges = MatchObjectDefinition.Definitions.TryGetValue(prefab, out var kind) && kind.MatchRecipe is not null;
        var count = merges ? itemsByGuid.Values.Count(item => item.prefab == prefab) : 0;
        // Five is tried first, so Merge3 is given only where that test fails.
        return MERGE_INFO_CACHE[prefab] = MergeTally.IsEnough(count, inFives: true) ? MergeInfo.Merge5
            : MergeTally.IsEnough(count) ? MergeInfo.Merge3 : MergeInfo.None;
    }

    /// <summary>An egg counts one level below its own.</summary>
    public int[] GetCountPerLevel(string id)
    {
        // The slots run from 0 to 10. A dragon of level 3 adds to counts[3], an egg of level 3 to
        // counts[2]; level 11 and above is reported and left out.
        var counts = new int[CountedLevels];
        foreach (var item in GetItems(id))
        {
            if (item.level < CountedLevels)
                counts[item.type == DragonBookItem.Type.Egg ? item.level - 1 : item.level]++;
            else
                Reports.Error("Dragon level is higner then expected. Increase array size.");
        }

        return counts;
    }

    public SaveData_DragonBook GetSaveObj() => new() { seenBreeds = [.. seenBreeds], discoveredBreeds = [.. discoveredBreeds] };

    internal static void Reset() => ClearMergeInfoCache();

    private bool Remove(DragonBookItem item) => itemsByGuid.Remove(item.guid) && items[item.breedId].Remove(item);
}
